using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The campaign map: worlds, levels and difficulties, and the ways into the side modes.</summary>
[ReopensAfter(ReloadPopupEnum.SelectLevelHome)]
public sealed partial class PopupSelectLevelHome : BasePopup<PopupSelectLevelHome>
{
    private const int LastLevelOfPlainMap = 7, SecondLevel = 2;
    private const float SecondsToRoad = 0.18f, SecondsFromRoad = 0.12f;

    public ChangeDifficultCampaign changeDifficultCampaign = null!;
    public ButtonWorldListControl panelWorld = null!;
    public ButtonRankSelectLevel panelTopPlayer = null!;

    /// <summary>What a player of the first world does not see yet.</summary>
    public SceneObject level7Switch = null!;
    public SideModeButton btnEndless = null!, btnBoss = null!, btnTrial = null!;

    /// <summary>Told once it stands.</summary>
    public Action? actionEndShow;

    private SelectLevelScene? _road;

    /// <summary>What the player left the map for.</summary>
    public enum OnHidePopupCase { Default = 0, ClickLevelObj = 1, BossAssault = 2, Extra = 3, Endless = 4, Event = 5 }

    public OnHidePopupCase onHidePopupCase { get; private set; }

    /// <summary>A list or the long road lies over the map.</summary>
    public bool IsCovered => panelWorld.IsOpen || panelTopPlayer.IsOpen || _road != null;

    protected override void OnEnable()
    {
        level7Switch.Active = HomeWays.BestNormalLevel > LastLevelOfPlainMap;
        btnEndless.Show(SideMode.To(OnHidePopupCase.Endless).Gate);
        btnBoss.Show(SideMode.To(OnHidePopupCase.BossAssault).Gate);
        btnTrial.Show(SideMode.To(OnHidePopupCase.Extra).Gate);
        if (TutorialManager.Instance is { } runner && CacheGame.GetMaxLevel3Difficult() == SecondLevel) _ = Run(NameSecondLevel(runner));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        CloseLongRoad();
    }

    /// <summary>Remembers the level to play, in the save and for this run.</summary>
    public static void Choose(int level, GameContext.LevelCampaignMode mode = default, GameContext.LevelCampaignType type = default)
    {
        Flight.Choose(Flight.OnMap(level) with { Campaign = mode, Kind = type });
        CacheGame.SetCurrentLevel(level);
    }

    public void ClickLevelItemObj(GameContext.LevelCampaignMode mode, GameContext.LevelCampaignType type, int level)
    {
        onHidePopupCase = OnHidePopupCase.ClickLevelObj;
        Choose(level, mode, type);
        HomeUIManager.Instance?.GetPopup<PopupLevelPrepareInfo>()?.ShowPopup(PopupLevelPrepareInfoType.Campaign);
    }

    /// <summary>All levels in one piece, in place of the worlds' pages.</summary>
    public void OnClickLongRoad()
    {
        if (HomeWays.IsBusy || IsCovered) return;
        _road = Templates.Spawn("LongRoad", Object).Need<SelectLevelScene>();
        _road.Open(this);
        var screen = _road.Object.Need<Panel>();
        screen.Alpha = 0;
        _ = screen.FadeTo(1, SecondsToRoad).Real();
    }

    public void OnClickButtonEndless() => Enter(SideMode.To(OnHidePopupCase.Endless));

    public void OnClickButtonBossAssault() => Enter(SideMode.To(OnHidePopupCase.BossAssault));

    public void OnClickButtonExtra() => Enter(SideMode.To(OnHidePopupCase.Extra));

    /// <summary>Waits below the popup that is shown next, and comes when that one is closed.</summary>
    public void PushToStack(OnHidePopupCase hideCase)
    {
        onHidePopupCase = hideCase;
        NeedBack = true;
        PopupStack.Push(this);
    }

    public void PushToStack(OnHidePopupCase hideCase, GameContext.ModeGamePlay mode, GameContext.LevelCampaignMode campaign)
    {
        Flight.Choose(campaign == GameContext.LevelCampaignMode.Normal ? Flight.In(mode) : Flight.Current with { Mode = mode, Campaign = campaign });
        PushToStack(hideCase);
    }

    public override IEnumerator OnShowPopup()
    {
        Flight.Choose(Flight.OnMap());
        SoundManager.PlayMapBG();
        // Who comes from a level has not tapped home's button, and may have beaten a boss.
        HomeUIManager.Instance?.PopupHome.SendUpdateTopCampaign(sendUpdate: true);
        yield return fadeEffect.FadeIn;
        if (TutorialManager.HasLessonOnMap) _ = Simple.Center.Instance.GetOrCreate<TutorialQuib>();
        Messages.Send(MessageID.TUTORIAL_START, true);
        actionEndShow?.Invoke();
        HomeUIManager.Instance?.CheckForceupdateCantPlay(enqueue: false);
    }

    public override IEnumerator OnHidePopup()
    {
        if (onHidePopupCase == OnHidePopupCase.Default) SoundManager.LeaveMapBG();
        foreach (var page in changeDifficultCampaign.listTabLevelController) page.StopEffectNode();
        Object.GetInChildren<StarChestManager>()?.StopFx();
        // A side mode's page stands in the dark, and home would flash up before it.
        if (onHidePopupCase != OnHidePopupCase.Default) FadeUtil.ShowFadeImmediately(uiPanel, DimAlpha);
        yield return fadeEffect.FadeOut;
        FadeUtil.HideFadeImmediately(uiPanel);
        (onHidePopupCase, actionEndShow) = (OnHidePopupCase.Default, null);
    }

    public override void OnForceClosePopup()
    {
        SoundManager.LeaveMapBG();
        base.OnForceClosePopup();
    }

    public override void OnClickBtnBack()
    {
        if (TutorialManager.HoldsInput) return;
        if (panelWorld.IsOpen) panelWorld.DeActive();
        else if (panelTopPlayer.IsOpen) panelTopPlayer.DeActive();
        else if (_road != null) CloseLongRoad();
        else base.OnClickBtnBack();
    }

    /// <summary>What lay over the map is closed, and no other mode is chosen any more.</summary>
    public override IEnumerator OnBackFromPrevious()
    {
        Flight.Choose(Flight.OnMap());
        onHidePopupCase = OnHidePopupCase.Default;
        return base.OnBackFromPrevious();
    }

    private void CloseLongRoad()
    {
        if (_road == null) return;
        if (_road.OrNull()?.Object is { } road) _ = road.Need<Panel>().FadeTo(0, SecondsFromRoad).Real().WhenDone(road.Destroy);
        _road = null;

        // Chest and ranks have followed the road from world to world.
        Messages.Send(MessageID.ON_CHANGE_SELECT_LEVEL_WORLD, ChangeDifficultCampaign.World);
    }

    // The pages get their levels after the map itself is switched on.
    private IEnumerator NameSecondLevel(TutorialManager runner)
    {
        yield return null;
        runner.AddBtnToDictionary("btnLevel2", changeDifficultCampaign.listTabLevelController[1].listLevelNode[SecondLevel - 1].levelObject.button);
        Messages.Send(TutorialManager.ButtonsChanged, true);
    }

    /// <summary>After a download there is no way back to the map.</summary>
    private void Enter(SideMode way)
    {
        if (HomeWays.IsBusy || way.IsHeldBack || !way.Gate.AsksAloud()) return;
        DownloadAddressableManager.Instance.CheckDownload(ContentLabels.Extra, () => Open(canBack: false), () => Open(canBack: true));

        void Open(bool canBack)
        {
            // What the map took the place of belongs to another mode, and would come back when the side mode is closed.
            PopupStackNext.ClearImmediate();
            Flight.Choose(Flight.In(way.Mode));
            onHidePopupCase = way.Leaving;
            if (canBack && way.Popup != nameof(PopupLevelInfo)) HomeWays.Show(way.Popup);
            else HomeWays.Replace(way.Popup, canBack, way.Mode);
        }
    }
}
