/*
 * Fills three tabs with the surprise offers and runs their clocks. Fill reads the lists behind
 * SurprisePeriod and passes each one to the tab at that period's Flag, and the tab deals the
 * offers out to its elements by place. The daily countdown drives the popup: a tick also redraws
 * the weekly and monthly clocks, and its end closes the popup. A tab's dot is worked out anew from
 * SurprisePeriod, so the tab holds no copy of that state.
 */
namespace Quorvel.Game.Meta;

/// <summary>The surprise packs of the day, the week and the month, a tab each.</summary>
public sealed class PopupSuprisePack() : PackListPopup<PopupSuprisePack>(MessageID.ON_UPDATE_SUPRISE_PACK)
{
    public const string DAILY_PACK = "daily_pack", WEEKLY_PACK = "weekly_pack", MONTHLY_PACK = "monthly_pack";

    private const int UsualValue = 300;

    public Label lSale = null!;
    public PopupSuprisePackTab[] popupSuprisePackTabs = [];
    public PackClock lTimeWeekly = null!, lTimeMonthly = null!;

    protected override bool HasOffers => SurprisePeriod.Daily.Offers.Count > 0;

    protected override long SecondsLeft => TimeOf(SurprisePeriod.Daily.Countdown);

    public PopupSuprisePack SetDataTabDaily(List<ItemShop> offers)
    {
        // A first offer that saves 80 shows 80; with no offers, or a saving of 0, the label falls
        // back to 300.
        lSale.Number = offers is [{ save: > 0 and var value }, ..] ? value : UsualValue;
        return Set(SurprisePeriod.Daily, offers);
    }

    public PopupSuprisePack SetDataTabWeekly(List<ItemShop> offers) => Set(SurprisePeriod.Weekly, offers);

    public PopupSuprisePack SetDataTabMonthly(List<ItemShop> offers) => Set(SurprisePeriod.Monthly, offers);

    // A week and a month end with a day, so its end closes the popup for all three.
    public override void OnCountDown(long seconds)
    {
        OnCountDownDaily(seconds);
        OnCountDownWeekly(TimeOf(SurprisePeriod.Weekly.Countdown));
        OnCountDownMonthly(TimeOf(SurprisePeriod.Monthly.Countdown));
    }

    protected override void Fill() =>
        SetDataTabDaily(SurprisePeriod.Daily.Offers).SetDataTabMonthly(SurprisePeriod.Monthly.Offers).SetDataTabWeekly(SurprisePeriod.Weekly.Offers);

    private void OnCountDownDaily(long seconds)
    {
        Clock.Show(seconds);
        if (seconds < 1) CloseAtRest();
    }

    private void OnCountDownWeekly(long seconds) => lTimeWeekly.Show(seconds);

    private void OnCountDownMonthly(long seconds) => lTimeMonthly.Show(seconds);

    private PopupSuprisePack Set(SurprisePeriod period, List<ItemShop> offers)
    {
        // Flag is the index here, so the tabs must stand in the order day 0, week 1, month 2.
        popupSuprisePackTabs[period.Flag].SetDataStart(period.Key, offers);
        return this;
    }
}

/// <summary>The packs of one period; its dot is lit while the free one waits.</summary>
public sealed class PopupSuprisePackTab : Behaviour
{
    public PopupSuprisePackElementBase[] popupSuprisePackElementBases = [];
    public SceneObject notice = null!;

    private SurprisePeriod? _period;

    public void SetDataStart(string key, List<ItemShop> offers)
    {
        _period = SurprisePeriod.Of(key);
        foreach (var (index, element) in popupSuprisePackElementBases.Index())
        {
            // With three offers and five elements the last two are hidden; offers beyond the last
            // element are not shown.
            element.Object.Active = index < offers.Count;
            if (index < offers.Count) element.SetData(key, index, offers[index]);
        }
        ShowNotice();
    }

    /// <summary>
    /// Until SetDataStart has found a period, the null compares as not true and the dot stays dark.
    /// </summary>
    public void ShowNotice() => notice.Active = _period?.Calls == true;

    protected override void OnEnable()
    {
        foreach (var news in Clips.News) Listen(news, _ => ShowNotice());
        ShowNotice();
    }
}
