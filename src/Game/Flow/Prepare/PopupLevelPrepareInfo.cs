using System.Collections;

namespace Quorvel.Game.Flow;

public enum PopupLevelPrepareInfoType { Campaign = 0, EndLess = 1, Event = 2, BossAssault = 3, Extra = 4, ClanWar = 5 }

/// <summary>What is looked at before a fight: one page for each way to play, from the template "Prepare" + its kind. An event may have its own: "PrepareEventLunar".</summary>
public sealed class PopupLevelPrepareInfo : BasePopup<PopupLevelPrepareInfo>
{
    private const string Prefix = "Prepare";

    public SceneObject pages = null!;
    public SkipLevelController skipLevelController = null!;

    /// <summary>Told once it stands, unless the level is an extra one.</summary>
    public Action? actionEndShow;

    private Action? _actionCloseComplete;

    // Its level may be open on this difficulty alone, and an extra level is another one than that of its number.
    private (string Difficulty, GameContext.LevelCampaignMode Mode, GameContext.LevelCampaignType Kind) _road;
    private TypeEvent _event;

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
        (_road, _event) = ((GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode, GameContext.levelCampaignType), GameContext.typeEvent);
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
        ChooseAgain();
        yield return base.OnShowPopup();
        if (GameContext.levelCampaignMode != GameContext.LevelCampaignMode.Extra) actionEndShow?.Invoke();
    }

    /// <summary>Also from what lay over it, as the assault to which the hangar leads.</summary>
    public override IEnumerator OnBackFromPrevious()
    {
        if (!LoadingSceneManager.isLoadingScene) ChooseAgain();
        return base.OnBackFromPrevious();
    }

    public override IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        actionEndShow = null;
    }

    /// <summary>At three levels a pack is offered before the fight, if it is on sale.</summary>
    public static IEnumerator WaitForFrames(int frames)
    {
        for (; frames > 0; frames--) yield return null;
        var pack = CacheGame.GetMaxLevel3Difficult() switch { 11 => "PopupStarterPack", 27 => "PopupVipPack", 28 => "PopupPremiumPack", _ => null };
        if (pack != null) HomeWays.Prepare(pack)?.ShowPopup();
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
        if (kind == PopupLevelPrepareInfoType.Event && Templates.Has(name + GameContext.typeEvent)) name += GameContext.typeEvent;
        if (pages.Child(name) is { } known) return known;
        var page = Templates.Find(name)?.Copy(pages);
        page?.Name = name;
        return page;
    }

    /// <summary>It may have waited while the player looked at another mode or difficulty, and PLAY would fly that one.</summary>
    private void ChooseAgain()
    {
        GameContext.modeGamePlay = popupLevelPrepareInfoType switch
        {
            PopupLevelPrepareInfoType.Campaign => GameContext.ModeGamePlay.Campaign,
            PopupLevelPrepareInfoType.EndLess => GameContext.ModeGamePlay.EndLess,
            PopupLevelPrepareInfoType.Event => GameContext.ModeGamePlay.Events,
            PopupLevelPrepareInfoType.BossAssault => GameContext.ModeGamePlay.BossAssault,
            PopupLevelPrepareInfoType.Extra => GameContext.ModeGamePlay.Extra,
            _ => GameContext.modeGamePlay,
        };
        if (popupLevelPrepareInfoType == PopupLevelPrepareInfoType.Event) GameContext.typeEvent = _event;
        if (popupLevelPrepareInfoType != PopupLevelPrepareInfoType.Campaign) return;
        (GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode, GameContext.levelCampaignType) = _road;
        CacheGame.SetDifficultCampaign(_road.Difficulty);
    }

    private static void LeaveMode()
    {
        if (GameContext.modeGamePlay == GameContext.ModeGamePlay.Events) GameContext.modeGamePlay = GameContext.ModeGamePlay.Campaign;
        if (GameContext.modeGamePlay != GameContext.ModeGamePlay.Campaign) return;
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.InGame;
        if (GameContext.levelCampaignMode != GameContext.LevelCampaignMode.Extra) return;
        GameContext.levelCampaignMode = GameContext.LevelCampaignMode.Normal;
        Messages.Send(MessageID.ON_EXIT_EXTRA_CAMPAIGN_MODE);
    }
}
