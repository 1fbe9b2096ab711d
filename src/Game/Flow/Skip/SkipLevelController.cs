namespace Quorvel.Game.Flow;

/// <summary>The skip button of the preparation, with the energy that skips cost.</summary>
public sealed class SkipLevelController : Behaviour
{
    public const string Skipped = "update_after_skip";

    private const int LastLevelWithoutButton = 3;
    private const float LeftOfStock = -120;

    /// <summary>The button and its energy.</summary>
    public SceneObject btnSkip = null!;

    /// <summary>What is left for skipping today.</summary>
    public SceneObject Stock = null!;

    /// <summary>What a skip takes of it.</summary>
    public SceneObject Price = null!;

    /// <summary>On the button, until skipping is open and this very play has been earned.</summary>
    public SceneObject Padlock = null!;

    public Picture sBtnSkip = null!;
    public SceneObject btnAddEnergy = null!;
    public Label lEnergy = null!, lPrice = null!;

    private PopupLevelPrepareInfoType _kind;
    private bool _isWithheld;

    private static PopupNotice? Notice => PopupRegistry.Current?.GetPopup<PopupNotice>();

    protected override void OnEnable()
    {
        Listen(Skipped, _ => Show());
        // Home gives the new day's energy and plays in this very moment.
        Listen(SecondTicker.NewDay, _ => Delay(1, Show, Clock.Real));
        Show();
    }

    public void SetMode(PopupLevelPrepareInfoType kind)
    {
        _kind = kind;
        _isWithheld &= LevelSkips.ModeOf(kind) is { MayWithholdSkip: true };
        foreach (var rules in ModeRules.All) rules.OnSkipOffered();
        Show();
    }

    /// <summary>A page withholds the skip while the squad lacks somebody.</summary>
    public void Offer(bool isOffered)
    {
        _isWithheld = !isOffered;
        Show();
    }

    public void ClickBtnSkip()
    {
        if (PopupStageManager.isWaiting || LoadingSceneManager.isLoadingScene || !SCVersionConfig.isFeatureEnable(CachePvp.sCVersionConfig.skipLevel)) return;
        if (LevelSkips.Refusal(_kind) is { } refusal) Tell(refusal);
        else Ask(ScriptLocalization.msg_notice_skip_level, GetRewardEndSkip);
    }

    public static void NoticeUnlockMode(int difficulty) => Tell(LevelSkips.ClearFirst(ModeRules.All.First(rules => rules.IsAssault).ShortTitle, difficulty));

    public void OnClickBtnBuyEnergy()
    {
        if (PopupStageManager.isWaiting) return;
        var refills = WexoCacheGame.GetTimeBuyEnergy();
        if (refills < 1) Tell(ScriptLocalization.msg_not_enough_reset_quota);
        else if (CacheGame.GetTotalGem() < LevelSkips.gemResetEnergy) ReuseFunctions.NotEnoughGem();
        else Ask(ScriptLocalization.msg_reset_full_energy.Replace("%{number}", $"{LevelSkips.gemResetEnergy}")
            .Replace("%{times}", $"{refills}/{LevelSkips.timeMaxBuyEnergy}"), () =>
            {
                _ = LevelSkips.Refill();
                Show();
            });
    }

    public void GetRewardEndSkip()
    {
        if (LevelSkips.Skip(_kind) is not { } rewards) return;
        Messages.Send(Skipped);
        _ = Run(ShowResult(rewards));
    }

    // The question is still on its way out.
    private static System.Collections.IEnumerator ShowResult(SkipRewards rewards)
    {
        while (!PopupStageManager.isTop(typeof(PopupLevelPrepareInfo))) yield return null;
        PopupRegistry.Current?.GetPopup<PopupGameWinSkip>()?.SetData(GameContext.modeGamePlay, rewards).ShowPopupReplace(canBack: false);
    }

    private void Show()
    {
        var energy = WexoCacheGame.GetEnergySkip();
        btnSkip.Active = LevelSkips.ModeOf(_kind) is { IsDayFull: false } && !_isWithheld
            && CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) > LastLevelWithoutButton;
        sBtnSkip.Sprite = LevelSkips.IsUnlocked ? "UI5_Hanga_Btn_New_Yl" : "UI5_Hanga_Btn_New_Grey";
        // Beside the purse a newcomer would take it for his energy.
        Stock.Active = Price.Active = LevelSkips.IsUnlocked;
        Padlock.Active = !LevelSkips.IsEarned(_kind);
        sBtnSkip.Object.LocalPosition = new Vector2(LevelSkips.IsUnlocked ? LeftOfStock : 0, 0);
        (lEnergy.Text, lPrice.Number) = ($"{energy}/{LevelSkips.FullEnergy}", LevelSkips.energySkipRequire);
        btnAddEnergy.Active = energy == 0 && WexoCacheGame.GetTimeBuyEnergy() > 0;
    }

    private static void Tell(string text) => Notice?.ShowPopup2().SetContent("", text).SetBtnOK(null, autoClose: true);

    private static void Ask(string text, Action yes) =>
        Notice?.ShowPopup2().SetContent("", text).SetBtnOK(yes, autoClose: true).SetBtnCancel(null, autoClose: true);
}
