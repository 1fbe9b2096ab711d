namespace Quorvel.Game.Flow;

/// <summary>After a defeat: another of the player's ships may take the fallen one's place, each once a day.</summary>
public sealed class PopupCallingBackup : BasePopup<PopupCallingBackup>
{
    private const int LivesOfCall = 2;

    public Label lTimePerDay = null!, lReduceLife = null!;
    public SceneObject itemAircraft = null!, tranList = null!;

    public List<ElementCallingBackup> listElements { get; } = [];

    public ElementCallingBackup? selectedCallingBackup { get; private set; }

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
        var flown = AllPlayerManager.Ship?.AircraftType ?? (AircraftTypeEnum)CacheGame.GetZizurShipUserSelected();
        var ships = GameContext.AIR_CRAFT_TIER_1.Concat(GameContext.AIR_CRAFT_TIER_2).Where(type => type != flown)
            .OrderByDescending(type => CacheGame.GetZizurShipLevel((int)type)).ThenBy(type => type).ToArray();
        while (listElements.Count < ships.Length) listElements.Add(itemAircraft.Copy(tranList).Need<ElementCallingBackup>());
        foreach (var (element, ship) in listElements.Zip(ships)) element.CreateItem(ship);
        var ready = listElements.FindAll(element => element.CanCome);
        (ready.Find(element => (int)element.AircraftType == OrrinCacheGame.GetLastCallingBackUpAircraftUsed()) ?? ready.FirstOrDefault())?.SetAsSelected();
    }

    public void OnSelectedCallingBackup(Message message)
    {
        if (message.Sender is not ElementCallingBackup chosen || chosen == selectedCallingBackup) return;
        selectedCallingBackup?.SetAsDeselected();
        selectedCallingBackup = chosen;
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
        base.OnClickBtnBack();
        session.GoOn(() => AllPlayerManager.Instance?.playerCampaign.InitAircraftBackup(ship));
    }

    /// <summary>No backup: the level is lost.</summary>
    public void OnClickOutsidePopUp()
    {
        if (!PopupStageManager.isWaiting) MainScene.Instance?.GiveUp();
    }

    public override void OnClickBtnBack() => OnClickOutsidePopUp();

    protected override void OnTapBeside() => OnClickOutsidePopUp();
}
