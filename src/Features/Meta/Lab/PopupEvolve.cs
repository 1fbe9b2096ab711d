using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A popup with the lab's machine, for one ship, drone or wing. Its deal is closed at the press; the machine only shows it.</summary>
public abstract class LabPopup<T> : BasePopup<T> where T : LabPopup<T>
{
    public Rig skeleton = null!;
    public SceneObject fx = null!;
    public Button sBtn = null!;

    // While the machine runs, the popup keeps showing what went in.
    private bool _lockUI;

    protected HangarShelf Shelf { get; private set; } = HangarShelf.Ships;

    /// <summary>0 until it is set.</summary>
    protected int Type { get; private set; }

    protected override void OnEnable()
    {
        (_lockUI, fx.Active) = (false, false);
        foreach (var change in (string[])[MessageID.ON_CHANGE_SPECIFIC_CARD.Name, MessageID.ON_CHANGE_GENERAL_CARD.Name,
            MessageID.ON_CHANGE_RESOURCE_GEM.Name]) Listen(change, _ => Refresh());
        Refresh();
    }

    public T Set(HangarShelf shelf, int type)
    {
        (Shelf, Type, _lockUI) = (shelf, type, false);
        Refresh();
        return (T)this;
    }

    protected void Refresh()
    {
        if (!_lockUI && Type > 0) sBtn.Sprite = ShowItem() ? "UI5_Hangar_T2Upgrade_BtnYl" : "UI5_Hangar_T2Upgrade_BtnYl_d";
    }

    /// <summary>True if nothing is missing.</summary>
    protected abstract bool ShowItem();

    /// <summary>Closes the deal, runs the machine for so long, rests, and celebrates.</summary>
    protected IEnumerator Work(Action deal, float seconds, float secondsOfRest, Action celebrate)
    {
        using (PopupStageManager.Lock())
        {
            _lockUI = true;
            deal();
            fx.Active = true;
            skeleton.Play("power");
            yield return Wait.RealSeconds(seconds);
            fx.Active = false;
            skeleton.Play("idle", loops: true);
            yield return Wait.RealSeconds(secondsOfRest);
        }
        celebrate();
    }
}

/// <summary>Raises a ship, drone or wing by one rank: what it is now, what it becomes, and what that takes.</summary>
public sealed class PopupEvolve : LabPopup<PopupEvolve>
{
    public const string Evolved = MessageID.ON_EVOLVE_SUCCESSED;

    private const float SecondsOfPower = 2.6f, SecondsOfRest = 0.4f;

    public LabCondition[] labConditions = [];
    public LabLabel[] labLabels = [];
    public UISpriteAnimation2 sLowerRankAnimation = null!, sHigherRankAnimation = null!;
    public Label lName = null!, lStarLower = null!, lStarHigher = null!;
    public InfoPowerEvolve? infoPowerEvolve;

    private Action<Rank>? _rankCallback;

    private bool NeedsServer => (int)Shelf.RankOf(Type) > RemoteConfigManager.Config.rank_hangar_check_connection_available
        || Shelf.LevelOf(Type) > RemoteConfigManager.Config.level_hangar_check_connection_available;

    /// <summary>Told the new rank.</summary>
    public PopupEvolve On(Action<Rank> rankCallback)
    {
        _rankCallback = rankCallback;
        return this;
    }

    public void OnClickEvolve()
    {
        SoundManager.SoundEvolve();
        if (PopupStageManager.isWaiting || Type == 0 || (NeedsServer && !HomeWays.IsOnline())) return;
        Refresh();
        if (!Shelf.IsOwned(Type) || HangarUpgrade.HasHighestRank(Shelf, Type) || !labConditions.All(condition => condition.Validate(Shelf, Type))) return;
        Run(Work(() => HangarUpgrade.Evolve(Shelf, Type, Pay), SecondsOfPower, SecondsOfRest, Celebrate));
    }

    public override void OnClickBtnBack()
    {
        if (!TutorialManager.HoldsInput) base.OnClickBtnBack();
    }

    protected override bool ShowItem()
    {
        if (HangarUpgrade.HasHighestRank(Shelf, Type)) return false;
        var rank = Shelf.RankOf(Type);
        sLowerRankAnimation.Play(Shelf.FramesOf(Type, rank));
        sHigherRankAnimation.Play(Shelf.FramesOf(Type, rank + 1));
        (lName.Text, lStarLower.Text, lStarHigher.Text) = (Shelf.NameOf(Type), rank.ToStarString(), (rank + 1).ToStarString());
        infoPowerEvolve?.ShowPower(Shelf, Type, rank, Shelf.LevelOf(Type));
        foreach (var label in labLabels) label.Init(Shelf, Type);
        // Each one shows itself, also after one that is not met.
        return labConditions.Count(condition => condition.Init(Shelf, Type)) == labConditions.Length;
    }

    private void Pay()
    {
        foreach (var condition in labConditions) condition.Execute(Shelf, Type);
    }

    private void Celebrate()
    {
        var rank = Shelf.RankOf(Type);
        _rankCallback?.Invoke(rank);
        PopupRegistry.Current?.GetPopup<PopupEvolveSuccess>()?.Show(Shelf, Type, rank.ToStar(), PopupEvolveSuccess.CongraType.NewRank);
        Messages.Send(Evolved);
    }
}
