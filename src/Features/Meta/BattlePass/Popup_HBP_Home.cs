/*
 * Shows the season and the player's progress, and leads to the missions and the offers. On
 * opening, the season is drawn, the progress counts up, and news of the pass redraws what it
 * touches. Half a second later Offer may open the offers by itself, through the same method as the
 * unlock button. Closing the popup drops the watch on the season's end.
 */
namespace Quorvel.Game.Meta;

/// <summary>The pass: its season, the player's tier, the list of tiers, and the ways to missions and to the offers.</summary>
public sealed class Popup_HBP_Home : SimplePopup<Popup_HBP_Home>, ITakesData
{
    private const float SecondsToOffer = 0.5f;

    public Label lEndIn = null!, lUnlock = null!, lSeason = null!, lSeasonName = null!, lTier = null!, lProgress = null!;
    public Picture fill = null!;
    public Button bUnlock = null!, btnQuest = null!;
    public Curve? curve;

    private readonly ScheduleWatch _end = new();

    /// <summary>The offers have opened by themselves in this run of the game.</summary>
    public static bool isShowPack { get; set; }

    private static bool IsNewToIt => Gates.BattlePass.IsNew;

    /// <summary>
    /// Built anew at each read, which works because a running count is found by its bar and not by
    /// this value.
    /// </summary>
    private PassProgress Progress => new(lTier, lProgress, fill);

    protected override void OnEnable()
    {
        if (HomeBattlePass.Current is not { } pass) return;

        ShowSeason(pass);
        // Comes after ShowSeason, which draws the full progress at once and would otherwise
        // overwrite the start of the count.
        Progress.CountUp(pass, curve);
        Listen(PassNews.Tier, _ => Progress.Show(pass));
        Listen(PassNews.Coin, _ => Progress.Show(pass));
        Listen(PassNews.Bought, _ => ShowSeason(pass));
        Listen(PassNews.Arrived, _ => ShowSeason(pass));
        Delay(SecondsToOffer, () => Offer(pass), Clock.Real);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _end.Drop();
    }

    public bool Take(object? data) => HomeBattlePass.Current != null;

    public void OnClickUnlockPremium()
    {
        // While the pass is new to the player and the level tutorial runs, a tap does nothing.
        if (!(IsNewToIt && TutorialManager.Instance?.CheckLevelTutorial() == true) && Presses.MayAct()) HomeWays.Show(nameof(Popup_HBP_BuyAdvance));
    }

    public void OnClickMission()
    {
        if (Presses.MayAct()) HomeWays.Show(nameof(Popup_MissionAchivement_2022));
    }

    private void Offer(HomeBattlePass pass)
    {
        // These early returns leave isShowPack as it was, so an offer held back now can still come
        // at a later opening.
        if (IsNewToIt || isShowPack || pass.IsOver || pass is { BuyPremium: true, BuyAdvance: true } || !PopupStack.IsTopType(this)) return;
        // Premium owners are offered the upgrade, others the premium pack; without a pack, or if
        // the store check fails, nothing opens.
        if ((pass.BuyPremium ? pass.UpgradePack : pass.PremiumPack) is not { } offer || !HouseStore.Affords(offer.productID)) return;

        isShowPack = true;
        OnClickUnlockPremium();
    }

    private void ShowSeason(HomeBattlePass pass)
    {
        (lSeason.Text, lSeasonName.Text, bUnlock.Usable) = (pass.Season, pass.SeasonName, !pass.BuyAdvance);
        lUnlock.Text = pass.BuyAdvance ? ScriptLocalization.xmas_advanced_pass_unlocked
            : pass.BuyPremium ? ScriptLocalization.msg_upgrade_advance_pass : ScriptLocalization.msg_unlock_premium_pass;
        Progress.Show(pass);
        _end.Follow(HomeBattlePass.GetTag("end_in"), seconds => lEndIn.Text = PassProgress.SeasonEnd(seconds, "\n"));
    }
}
