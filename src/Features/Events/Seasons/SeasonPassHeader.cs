/*
 * Draws the state of a season's pass above its tiers and starts the purchases that belong to it.
 * OnWake has to come first: it finds the widgets, wires the buttons and measures the bar. After
 * that OnEvent redraws the header from the season it is given. The buttons lead to the offer, to
 * the gift box or to a tier for gems, where a confirmed question fills the bar and then, after a
 * delay, settles the sale. The bar's drawn share is the one value carried from redraw to redraw.
 */
namespace Quorvel.Game.Events;

/// <summary>The widgets above the tiers, in the piece "SeasonPassPage".</summary>
public sealed class SeasonPassFace : Behaviour
{
    public Label lTopDes = null!, lRedundancy = null!, lAvailable = null!, lUnlock = null!, lGem = null!, lChestUnlockAtTier = null!;
    /// <summary>
    /// The 30 in these names sets no limit: OnEvent chooses between them by the season's MaxTier.
    /// </summary>
    public Label lTier = null!, lCookieUnder30 = null!, lCookie30 = null!;
    public SceneObject tierGroupUnder30 = null!, tierGroup30 = null!, effectBoxUnlock = null!, chestLock = null!;
    public Button bUpgradeAdvance = null!, bBuyTier = null!, bChest = null!;
    /// <summary>
    /// The width that cookieFill has when OnWake runs is taken as the full bar, so it must not be
    /// narrowed before then.
    /// </summary>
    public Picture cookieFill = null!, sChest = null!, sCurrency = null!;
    public TweenScale effectBoxScale = null!;

    /// <summary>What fills the tiers, and the gift box.</summary>
    [PictureName] public string Currency = "cookie", Box = "box_gift";
}

/// <summary>
/// The header of a season's pass: the tier, the way to the next, a tier for gems, the offer and the gift box. It sits beside a <see cref="SeasonPassFace"/>.
/// </summary>
public abstract partial class SeasonPassHeader<W> : SeasonView<W> where W : class, ISeasonPass
{
    /// <summary>
    /// Times both the bar's movement and the wait before Buy, so the sale follows as the bar gets
    /// full. A change here moves both.
    /// </summary>
    private const float SecondsToFill = 0.33f;

    private static readonly Colour Locked = new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// The share of the bar drawn at this moment, from 0 to 1, and the width that stands for 1.
    /// Fill starts from the first, so a new target moves on from where the bar is.
    /// </summary>
    private float _share, _barWidth;

    protected SeasonPassFace Face { get; private set; } = null!;

    protected abstract (Why_SourceSink Why, Where_SourceSink Where, string Detail) GemReason { get; }

    /// <summary>Off: the question is asked at the last tier too.</summary>
    protected virtual bool RefusesFirst => true;

    /// <summary>Who lacks the gems reads the question all the same, with what is missing, in place of the pass.</summary>
    protected virtual bool TellsPriceFirst => !RefusesFirst;

    /// <summary>The term of what the surplus buys.</summary>
    protected virtual string ChestTerm => "gift_box";

    /// <summary>The pass's name stands out in the text like its currency.</summary>
    protected virtual bool StressesPass => true;

    protected override void OnWake()
    {
        Face = Object.Need<SeasonPassFace>();
        Face.bUpgradeAdvance.Clicked.Add(ShowBuyAdvance);
        Face.bBuyTier.Clicked.Add(UpgradeTierByGem);
        Face.bChest.Clicked.Add(OpenChest);
        (Face.sCurrency.Sprite, Face.sChest.Sprite, _barWidth) = (Face.Currency, Face.Box, Face.cookieFill.Size.X);
    }

    public override void OnEvent(W season)
    {
        // A season without a gift box has no popup for it, and then the chest and the surplus
        // group stay hidden.
        var (isLast, hasBox) = (season.Tier >= season.MaxTier, season.Popups.GiftBox != null);
        ShowTexts(season);
        (Face.lTier.Number, Face.lGem.Number) = (season.Tier, season.GemsPerTier);
        // The inner assignment comes first, so exactly one group shows. At the last tier without a
        // box the ordinary group stays, and its label says that the top is reached.
        Face.tierGroupUnder30.Active = !(Face.tierGroup30.Active = isLast && hasBox);
        Face.lCookieUnder30.Text = isLast ? ScriptLocalization.season_max_tier : AmountText.OutOf(season.TierProgress, season.TierCost);
        Face.lCookie30.Text = GameContext.FormatNumber(season.Surplus);
        Face.bChest.Object.Active = hasBox;
        (Face.effectBoxScale.Enabled, Face.effectBoxUnlock.Active, Face.chestLock.Active, Face.sChest.Tint) = (isLast, isLast, !isLast,
            isLast ? Colour.White : Locked);
        // Goes by IsUpgraded, not HasAdvance, because a player who has the lanes can still buy the
        // booster.
        Face.bUpgradeAdvance.Object.Active = !season.IsUpgraded;
        // A tap still tells why.
        Face.bUpgradeAdvance.Dull = Face.bBuyTier.Dull = season is IEWrapper { Available: false };
        Face.lUnlock.Text = season.HasAdvance ? ScriptLocalization.xmas_advanced_pass_unlocked : ScriptLocalization.xmas_unlock_advanced_pass;
        // Progress 45 of a cost of 60 fills 0.75 of the bar. At the last tier it is full without a
        // division, and progress beyond the cost is held to 1.
        Fill(isLast ? 1 : Math.Clamp((float)season.TierProgress / season.TierCost, 0, 1));
    }

    public void ShowBuyAdvance()
    {
        if (!EventScreens.TellsEnd(wrapper)) Open(wrapper.Popups.Offer);
    }

    public void UpgradeTierByGem()
    {
        // Without a notice popup to ask the question in, the press does nothing.
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper) || PopupRegistry.Current?.GetPopup<PopupNotice>() is not { } notice) return;

        var season = wrapper;
        // The question names the whole TierCost, not what is still missing: at 45 of 60 it says
        // 60.
        var question = ScriptLocalization.msg_warning_buy_tier.Replace("%{amount}", $"{season.TierCost}").Replace("%{event_currency}", CurrencyOf(season))
            .Replace("%{currency}", $"{season.GemsPerTier}");
        // The order of cases matters: the last tier is refused before gems are looked at, unless
        // RefusesFirst is off. Holding exactly the price is enough, so 50 gems at a price of 50
        // lead to the question, while 40 lead to a notice whose OK opens the gem shop.
        if (RefusesFirst && season.Tier >= season.MaxTier) EventScreens.Refuse(ScriptLocalization.noti_reach_max_rank);
        else if (CacheGame.GetTotalGem() >= season.GemsPerTier)
            notice.ShowPopup2().SetContent("", question).SetBtnOK(FillAndBuy, autoClose: true).SetBtnCancel(null, autoClose: true);
        else (TellsPriceFirst
                ? notice.ShowPopupReplace2(canBack: false).SetContent("", $"{question}\n[c][E34646]{ScriptLocalization.notifi_not_enough_gem}[-][c]")
                : notice.ShowPopup2().SetContent("", ScriptLocalization.notifi_not_enough_gem))
            .SetBtnOK(() => HomeWays.Replace("PopupGemShop", canBack: false, ResourceType.Gem), autoClose: false).SetBtnCancel(null, autoClose: true);
    }

    public void OpenChest()
    {
        if (EventScreens.TellsEnd(wrapper)) return;
        // The box is there by then, since OnEvent shows this button only when the season has one.
        // Below the last tier the press just names the tier that unlocks it.
        if (wrapper.Tier >= wrapper.MaxTier) Open(wrapper.Popups.GiftBox!);
        else if (Presses.MayAct()) EventScreens.Refuse(ScriptLocalization.unlock_at_tier.WithNumber(wrapper.MaxTier));
    }

    private static string CurrencyOf(W season) => LocalizationManager.GetTranslation(season.CurrencyTerm);

    private void ShowTexts(W season)
    {
        Face.lTopDes.Text = WordOfDay(season);
        Face.lRedundancy.Text = ScriptLocalization.xmas_redundant_cookies_can_buy_more_chest.Replace("%{currency}", CurrencyOf(season))
            .Replace("%{chest}", LocalizationManager.GetTranslation(ChestTerm));
        Face.lAvailable.Text = ScriptLocalization.available_until.Replace("%{time}", DateText.Of(season.EndDate));
        Face.lChestUnlockAtTier.Text = ScriptLocalization.label_pass_tier.WithNumber(season.MaxTier);
    }

    /// <summary>How the pass is climbed; on the last day what is lost with it, and then where the rest went.</summary>
    private string WordOfDay(W season)
    {
        if (season is IEWrapper { Available: false }) return EventScreens.EndOf(season);
        // A season event may leave more time for spending than for play, so its last day is
        // counted from SecondsToSpend; another pass has only SecondsLeft.
        var left = season is SeasonEvent { SecondsToSpend: var toSpend } ? toSpend : season.SecondsLeft;
        // Exactly one day left counts as the last day. Zero or less falls through to the usual
        // text.
        if (left is > 0 and <= TimeServer.SecondsPerDay) return ScriptLocalization.season_last_day;
        return ScriptLocalization.xmas_obtain_more_cookies_to_tier_up.Replace("%{currency}", CurrencyOf(season).Stressed())
            .Replace("%{pass}", StressesPass ? season.PassName.Stressed() : season.PassName);
    }

    private Tween Fill(float share)
    {
        var bar = Face.cookieFill;
        // A movement still running would go on writing _share and the width against the new one,
        // so it is stopped first.
        Tweens.KillAll(bar);
        return Tweens.To(() => _share, now => bar.SetWidth((int)((_share = now) * _barWidth)), share, SecondsToFill).Real().For(bar);
    }

    private void FillAndBuy()
    {
        // With RefusesFirst off the question also appears at the last tier; confirming it there
        // ends here, before the bar moves.
        if (wrapper.Tier >= wrapper.MaxTier) return;
        Fill(1);
        // Runs on the real clock like the bar, so the two keep the same pace.
        Delay(SecondsToFill, Buy, Clock.Real);
    }

    private void Buy()
    {
        // Checked again because the tier may have risen during the delay. The sale counts as
        // confirmed, since the player has already answered the question in UpgradeTierByGem.
        if (wrapper.Tier < wrapper.MaxTier)
            new EventSale(EventSale.Gem, _ => wrapper.BuyTier())
            {
                Event = wrapper as IEWrapper, Price = wrapper.GemsPerTier, GemReason = GemReason
            }.Settle(wasConfirmed: true);
    }
}
