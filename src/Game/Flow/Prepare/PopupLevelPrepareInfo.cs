using System.Collections;

namespace Quorvel.Game.Flow;

public enum PopupLevelPrepareInfoType { Campaign = 0, EndLess = 1, Event = 2, BossAssault = 3, Extra = 4, ClanWar = 5 }

/// <summary>
/// What is looked at before a fight: one page for each way to play, from the template "Prepare" + its kind. An event may have its own: "PrepareEventLunar".
/// </summary>
[ReopensAfter(ReloadPopupEnum.LevelCampaignRetry, typeof(PopupSelectLevelHome))]
[ReopensAfter(ReloadPopupEnum.LevelCampaignNext, typeof(PopupSelectLevelHome))]
public sealed partial class PopupLevelPrepareInfo : BasePopup<PopupLevelPrepareInfo>
{
    private const string Prefix = "Prepare";

    public SceneObject pages = null!;
    public SkipLevelController skipLevelController = null!;

    /// <summary>Told once it stands, unless the level is an extra one.</summary>
    public Action? actionEndShow;

    private Action? _actionCloseComplete;

    // Whatever the player looks at while the page waits, this is what PLAY flies.
    private Flight _flight = Flight.Current;

    /// <summary>Off once a fight is on its way.</summary>
    public bool isClickBack { get; set; } = true;

    public PopupLevelPrepareInfoType popupLevelPrepareInfoType { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        if (pages.Children.Count == 0) ActivePopup(popupLevelPrepareInfoType);
        // Its boosters count from the first showing on, not when home makes it ready.
        HomeScene.ResetBooster();
    }

    protected override void OnEnable() => isClickBack = true;

    public void ShowPopup(PopupLevelPrepareInfoType kind) => SetPopup(kind).ShowPopup();

    /// <summary>Takes the place of the popup on top, which comes back later if it can.</summary>
    public void ShowPopup(PopupLevelPrepareInfoType kind, bool canBack) => SetPopup(kind).ShowPopupReplace(canBack);

    public PopupLevelPrepareInfo SetPopup(PopupLevelPrepareInfoType kind)
    {
        ActivePopup(popupLevelPrepareInfoType = kind);
        return this;
    }

    public void ActivePopup(PopupLevelPrepareInfoType kind)
    {
        _flight = Flight.Current with { Mode = ModeRules.All.FirstOrDefault(rules => rules.PreparesOn == kind)?.Flight.Mode ?? Flight.Current.Mode };
        var shown = PageOf(kind);
        foreach (var page in pages.Children) page.Active = page == shown;
        skipLevelController.SetMode(kind);
    }

    /// <summary>Hands the chosen event's page to its event, to be filled.</summary>
    public PopupLevelPrepareInfo SetUpPrepareEvent(Action<PopupSelectLvEvent>? setUp)
    {
        if (PageOf(PopupLevelPrepareInfoType.Event)?.Get<PopupSelectLvEvent>() is { } page) setUp?.Invoke(page);
        return this;
    }

    /// <summary>Told once, after the back button has closed it.</summary>
    public void SetCloseCompleteAction(Action? action) => _actionCloseComplete = action;

    public override IEnumerator OnShowPopup()
    {
        Offer();
        yield return base.OnShowPopup();
        if (GameContext.levelCampaignMode != GameContext.LevelCampaignMode.Extra) actionEndShow?.Invoke();
    }

    /// <summary>Also from what lay over it, as the assault to which the hangar leads.</summary>
    public override IEnumerator OnBackFromPrevious()
    {
        if (!LoadingSceneManager.isLoadingScene) Offer();
        return base.OnBackFromPrevious();
    }

    public override IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        actionEndShow = null;
    }

    public override void OnClickBtnBack()
    {
        if (!isClickBack || LoadingSceneManager.isLoadingScene || PopupStageManager.isWaiting || TutorialManager.HoldsInput) return;
        base.OnClickBtnBack();
        HomeScene.ResetBooster();
        LeaveMode();
        var closed = _actionCloseComplete;
        _actionCloseComplete = null;
        closed?.Invoke();
    }

    private SceneObject? PageOf(PopupLevelPrepareInfoType kind)
    {
        var name = Prefix + kind;
        if (kind == PopupLevelPrepareInfoType.Event && Templates.Has(name + _flight.Event)) name += _flight.Event;
        if (pages.Child(name) is { } known) return known;
        var page = Templates.Find(name)?.Copy(pages);
        page?.Name = name;
        return page;
    }

    private void Offer()
    {
        // Other modes leave the map where it stands.
        var isOnMap = popupLevelPrepareInfoType == PopupLevelPrepareInfoType.Campaign;
        Flight.ChooseAgain(isOnMap ? _flight : _flight with { Level = Flight.Current.Level, Road = Flight.Current.Road });
        if (isOnMap) CacheGame.SetDifficultCampaign(_flight.Road);
    }

    private void LeaveMode()
    {
        if (popupLevelPrepareInfoType is not (PopupLevelPrepareInfoType.Campaign or PopupLevelPrepareInfoType.Event)) return;
        var isExtra = GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Extra;
        Flight.Choose(Flight.OnMap());
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.InGame;
        if (isExtra) Messages.Send(MessageID.ON_EXIT_EXTRA_CAMPAIGN_MODE);
    }
}
