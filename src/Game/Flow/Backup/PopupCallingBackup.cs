namespace Quorvel.Game.Flow;

/// <summary>After a defeat: another of the player's ships may take the fallen one's place, each once a day.</summary>
public sealed class PopupCallingBackup : BasePopup<PopupCallingBackup>
{
    /// <summary>The level's revivals: after a backup the next defeat is the last.</summary>
    private const int LivesOfCall = 2;

    public Label lTimePerDay = null!, lReduceLife = null!;
    public SceneObject itemAircraft = null!, tranList = null!;

    private PopupRevival? _offer;

    public List<ElementCallingBackup> listElements { get; } = [];

    public ElementCallingBackup? selectedCallingBackup { get; private set; }

    /// <summary>One of the player's other ships has not come today.</summary>
    public static bool HasShip => OtherShips.Any(ElementCallingBackup.IsReady);

    private static AircraftTypeEnum Flown => AllPlayerManager.Ship?.AircraftType ?? (AircraftTypeEnum)CacheGame.GetZizurShipUserSelected();

    private static IEnumerable<AircraftTypeEnum> OtherShips => GameContext.AIR_CRAFT_TIER_1.Concat(GameContext.AIR_CRAFT_TIER_2).Except([Flown]);

    protected override void OnEnable()
    {
        Listen(ElementCallingBackup.Chosen, OnSelectedCallingBackup);
        lTimePerDay.Text = ScriptLocalization.msg_aircraft_used_time_per_day.Replace("%{use_time}", $"{GameContext.CALLING_BACKUP_TIMES}");
        lReduceLife.Text = ScriptLocalization.calling_backup_reduce_life.Replace("%{life_number}", $"{LivesOfCall}");
        InitListElements();
    }

    /// <summary>The strongest first; the one that came last is chosen if it can come again.</summary>
    public void InitListElements()
    {
        selectedCallingBackup = null;
        var ships = OtherShips.OrderByDescending(type => CacheGame.GetZizurShipLevel((int)type)).ThenBy(type => type).ToArray();
        while (listElements.Count < ships.Length) listElements.Add(itemAircraft.Copy(tranList).Need<ElementCallingBackup>());
        foreach (var (element, ship) in listElements.Zip(ships)) element.CreateItem(ship);
        var ready = listElements.FindAll(element => element.CanCome);
        (ready.Find(element => (int)element.AircraftType == OrrinCacheGame.GetLastCallingBackUpAircraftUsed()) ?? ready.FirstOrDefault())?.SetAsSelected();

        // A new ship stands behind locked ones. The list first goes to its top.
        if (selectedCallingBackup?.Object is { } chosen)
            _ = Delay(2 * Time.StepSeconds, () => chosen.GetInParent<ScrollView>()!.BringToMiddle(chosen, 0), Clock.Real);
    }

    public void OnSelectedCallingBackup(Message<ElementCallingBackup> message)
    {
        if (message.Data == selectedCallingBackup) return;
        selectedCallingBackup?.SetAsDeselected();
        selectedCallingBackup = message.Data;
    }

    public PopupCallingBackup From(PopupRevival offer)
    {
        _offer = offer;
        return this;
    }

    public void OnClickBtnConfirm()
    {
        if (PopupStageManager.isWaiting || MainScene.Instance is not { Result: null } session) return;
        if (selectedCallingBackup?.AircraftType is not { } ship)
        {
            Notifier.Tell(ScriptLocalization.msg_use_another_aircraft, clickSuccess: false, 1.5f);
            return;
        }
        OrrinCacheGame.SetAircraftUsedTimePerDay(ship, OrrinCacheGame.GetAircraftUsedTimePerDay(ship) + 1);
        OrrinCacheGame.SetLastCallingBackUpAircraftUsed((int)ship);
        Choose(PopupAnswer.Confirmed);
        _ = Chain.Start().Play(CoClickBtnBack());
        session.GoOnWithBackup(ship, LivesOfCall);
    }

    /// <summary>No backup: the offer that led here stands again. Without one the level is lost.</summary>
    public void OnClickOutsidePopUp()
    {
        if (PopupStageManager.isWaiting) return;
        if (_offer != null) InGameUIManager.Instance?.ShowOverLevel(_offer);
        else MainScene.Instance?.GiveUp();
    }

    public override void OnClickBtnBack()
    {
        if (!PopupStageManager.isWaiting) SoundManager.PlayClickButton();
        OnClickOutsidePopUp();
    }

    protected override void OnTapBeside() => OnClickOutsidePopUp();
}
