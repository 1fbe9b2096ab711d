/*
 * Runs the trial shop: three groups of goods, each with its own saved start time, length and
 * countdown. Opening the popup sets the start times if there are none, loads or draws the groups,
 * asks for the time and then starts the countdowns. A countdown that reaches zero fetches the time
 * again, saves it as the new start, draws the group and counts on. The day's group can also be
 * renewed early for gems. Buying is left to the rows, which check isGetTimeSucced here, so nothing
 * is sold while the time is being fetched.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Where trial coins are spent: three groups of items that are drawn anew after a day, a week and a month.</summary>
public sealed class PopupShopTrial : BasePopup<PopupShopTrial>
{
    private const int numberGemReset1Day = 50, MostDoublings = 20, DrawnCards = 3;
    private const float SecondsForTime = 0.5f, HoursAheadAllowed = 1.5f;

    /// <summary>
    /// The arguments are length in days, index of the saved start, first row in the sheet, and
    /// countdown. Draw takes as many sheet rows as the popup has places, so the month starts at row
    /// 1, the week at 5 and the day at 9. With four places the week takes rows 5 to 8; a fifth
    /// would run into the day's goods.
    /// </summary>
    private static readonly Period Day = new(1, 1, 9, CountDownType.GroupShopTrial1Day);
    private static readonly Period Week = new(7, 2, 5, CountDownType.GroupShopTrial7Day);
    private static readonly Period Month = new(30, 3, 1, CountDownType.GroupShopTrial30Day);

    /// <summary>
    /// Their lengths decide how many goods are drawn, and how many a saved group must at least have
    /// to be used again.
    /// </summary>
    public ElementPopupShopTrial[] element1Day = [], element7Day = [], element30Day = [];
    public Label lReset1Day = null!, lReset7Day = null!, lReset30Day = null!, lGemReset1Day = null!, lResource = null!;

    /// <summary>The groups; hidden until there are some.</summary>
    public SceneObject Shelves = null!;

    /// <summary>
    /// The time found by the latest GetTimeOnline; new periods start from it and countdowns are
    /// measured against it.
    /// </summary>
    private DateTime _timeOpen;

    /// <summary>Nothing is sold before the time is known.</summary>
    public bool isGetTimeSucced { get; private set; }

    // A clock that was put forward brings no new goods.
    private static DateTime Now
    {
        get
        {
            // A device 2 hours ahead of the server gets the server's time; one that is 1 hour
            // ahead, or behind, keeps its own.
            var (device, server) = (WallClock.Now, DateTime.SpecifyKind(CachePvp.dateTime, DateTimeKind.Utc).ToLocalTime());
            return (device - server).TotalHours < HoursAheadAllowed ? device : server;
        }
    }

    /// <summary>
    /// The price doubles with each paid renewal: 50, 100, 200 and so on. The limit of 20 doublings
    /// keeps the shift within an int, at 52,428,800.
    /// </summary>
    private static int PriceOfReset => numberGemReset1Day << Math.Clamp(AnticheatCache.GetNumberCountReset1DayShopTrial(), 0, MostDoublings);

    // Home counts the paid renewals anew in this very moment.
    protected override void OnEnable() => Listen(SecondTicker.NewDay, _ => Delay(1, ShowPurse, Clock.Real));

    /// <summary>A card by chance in the place of a random card.</summary>
    public static string GetTypeItem(string? name) => (name switch
    {
        nameof(ItemTypeEnum.AircraftRandomCard) => CardManager.CardAirCraft,
        nameof(ItemTypeEnum.DroneRandomCard) => CardManager.CardDrone,
        _ => CardManager.CardWing,
    }).Random().ToString();

    public override IEnumerator OnShowPopup()
    {
        Object.Active = true;
        // Open runs beside the base's own showing, so the popup need not wait for the time to
        // arrive.
        Run(Open());
        return base.OnShowPopup();
    }

    public override IEnumerator OnHidePopup()
    {
        // Sent on every close, whether or not something was bought.
        Messages.Send(EventName.EVENT_BUY_SHOP_TRIAL);
        return base.OnHidePopup();
    }

    public void ShowPurse() =>
        (lResource.Text, lGemReset1Day.Text) = (GameContext.FormatNumber(AnticheatCache.GetNumberResourceModeTrial()), GameContext.FormatNumber(PriceOfReset));

    public void ClickButtonResetItem1Day()
    {
        if (PopupStageManager.isWaiting || PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetBtnCancel(null, autoClose: true) is not { } notice)
            return;
        // Remembered so that PayForReset can tell whether the day's group was renewed while the
        // notice was open.
        var begun = AnticheatCache.GetTimeStartTrialShopGroupElement(Day.Index);
        if (CacheGame.GetTotalGem() >= PriceOfReset)
            notice.SetContent("", ScriptLocalization.msg_are_you_sure).SetBtnOK(() => PayForReset(begun), autoClose: true).SetPrice(PriceOfReset);
        else notice.SetContent("", ScriptLocalization.notifi_not_enough_gem)
            .SetBtnOK(() => PopupRegistry.Current?.GetPopup<PopupGemShop>()?.ShowPopupReplace(canBack: false), autoClose: false);
    }

    private static void Upload(Action change)
    {
        // All changes are made together before the player's state is sent, so one call means one
        // upload however many groups it touches.
        Prefs.Together(change);
        PvpUtil.SendUpdatePlayer(nameof(Why_SourceSink.ShopTrial), "");
    }

    private IEnumerator Open()
    {
        ShowPurse();
        Shelves.Active = false;
        // Only the day's start is looked at, as the three starts are first written together.
        if (!AnticheatCache.HasTrialShopBegun(Day.Index)) yield return SetDataTimeStart();
        // With no draw on record, or with the day's group missing, all three are drawn; otherwise
        // each group is checked by itself in Load.
        if (WexoCacheGame.GetNumberReset() != 0 && AnticheatCache.GetGroupItemElementShopTrial(Day.Days) != null) SetDataElementShop();
        else CreatDataItemElement();
        Shelves.Active = true;
        yield return SetDataTime();
    }

    private IEnumerator GetTimeOnline()
    {
        // Closes the sale until the wait is over; the rows refuse a press meanwhile.
        isGetTimeSucced = false;
        TimeServer.Get(_ => { });
        yield return Wait.RealSeconds(SecondsForTime);
        (_timeOpen, isGetTimeSucced) = (Now, true);
    }

    private IEnumerator SetDataTimeStart()
    {
        yield return GetTimeOnline();
        foreach (var period in (Period[])[Day, Week, Month]) AnticheatCache.SetTimeStartTrialShopGroupElement(period.Index, _timeOpen);
    }

    private IEnumerator SetDataTime()
    {
        // The goods open with their times; what has ended is drawn anew once the server was asked.
        foreach (var (period, label) in ((Period, Label)[])[(Day, lReset1Day), (Week, lReset7Day), (Month, lReset30Day)])
            ShowTime(label, period.SecondsLeft(Now));
        yield return GetTimeOnline();
        Count(Day, SetTimeCountDownEnd1Day);
        Count(Week, SetTimeCountDownEnd7Day);
        Count(Month, SetTimeCountDownEnd30Day);
    }

    private void Count(Period period, Action<long> tick)
    {
        // For a day's group begun 6 hours ago, the start lies 0.25 days back, and adding the
        // length of 1 leaves 0.75 days. A period that has run out gives 0, never less.
        var left = period.SecondsLeft(_timeOpen);
        TimeCountdownManager.Instance.InitCountDown(period.Clock, left);
        TimeCountdownManager.Instance.AddCountDown(period.Clock, tick);
        // Called at once rather than at the first tick, so a group that ran out while the popup
        // was closed is renewed right away.
        tick(left);
    }

    private static void ShowTime(Label label, long left) => label.Text = ScriptLocalization.reset_in.WithTime(left, colour: "E22121");

    private void SetTimeCountDownEnd1Day(long left) => Tick(Day, lReset1Day, left, ResetItemElement1Day);

    private void SetTimeCountDownEnd7Day(long left) => Tick(Week, lReset7Day, left, ResetItemElement7Day);

    private void SetTimeCountDownEnd30Day(long left) => Tick(Month, lReset30Day, left, ResetItemElement30Day);

    private void Tick(Period period, Label label, long left, Func<IEnumerator> renewal)
    {
        // A countdown can outlive the popup; a closed one neither draws nor renews, and the next
        // opening catches up through Count.
        if (!this.Alive() || !InPlay) return;
        ShowTime(label, left);
        if (left > 0) return;
        // Removed before the renewal, which starts the same clock again through Count; otherwise
        // further ticks at zero could start more renewals.
        TimeCountdownManager.Instance.RemoveCountdown(period.Clock);
        Run(renewal());
    }

    private IEnumerator ResetItemElement1Day() => Renew(Day, ResetDataItemElementGroup1Day, SetTimeCountDownEnd1Day);

    private IEnumerator ResetItemElement7Day() => Renew(Week, ResetDataItemElementGroup7Day, SetTimeCountDownEnd7Day);

    private IEnumerator ResetItemElement30Day() => Renew(Month, ResetDataItemElementGroup30Day, SetTimeCountDownEnd30Day);

    // The new period begins now, not where the old one ended.
    private IEnumerator Renew(Period period, Action draw, Action<long> tick)
    {
        yield return GetTimeOnline();
        // The start is saved before Count, which reads it back to find the time left.
        AnticheatCache.SetTimeStartTrialShopGroupElement(period.Index, _timeOpen);
        draw();
        Count(period, tick);
    }

    // The day's goods may have come anew for nothing while the player thought it over.
    private void PayForReset(DateTime begun)
    {
        if (!isGetTimeSucced || begun != AnticheatCache.GetTimeStartTrialShopGroupElement(Day.Index) || CacheGame.GetTotalGem() < PriceOfReset) return;
        Upload(() =>
        {
            // Paid before the counter goes up, because PriceOfReset is worked out from it; the
            // other way round a renewal for 50 would cost 100.
            Purse.Gems.Pay(PriceOfReset, Why_SourceSink.ResetShopTrial, Where_SourceSink.Home);
            AnticheatCache.SetNumberCountReset1DayShopTrial(AnticheatCache.GetNumberCountReset1DayShopTrial() + 1);
            // The plain draw is used, since this already runs inside an Upload. The saved start
            // stays as it was, so a paid renewal does not lengthen the day.
            CreatDataItemElementGroup1Day();
        });
        ShowPurse();
    }

    private void ResetDataItemElementGroup1Day() => Upload(CreatDataItemElementGroup1Day);

    private void ResetDataItemElementGroup7Day() => Upload(CreatDataItemElementGroup7Day);

    private void ResetDataItemElementGroup30Day() => Upload(CreatDataItemElementGroup30Day);

    private void CreatDataItemElement() => Upload(() =>
    {
        CreatDataItemElementGroup30Day();
        CreatDataItemElementGroup7Day();
        CreatDataItemElementGroup1Day();
        // Marks that the goods were drawn, so that the next opening loads them.
        WexoCacheGame.SetNumberReset(1);
    });

    private void CreatDataItemElementGroup30Day() => Keep(Month.Draw(element30Day.Length), element30Day);

    private void CreatDataItemElementGroup7Day() => Keep(Week.Draw(element7Day.Length), element7Day);

    private void CreatDataItemElementGroup1Day()
    {
        var group = Day.Draw(element1Day.Length);
        // The first three places always end as cards: a name that is neither the random aircraft
        // nor the random drone card becomes a wing card. The items are copies made by Draw, so the
        // sheet keeps its names.
        foreach (var item in group.itemElementShopTrials.Take(DrawnCards)) item.itemName = GetTypeItem(item.itemName);
        group.itemElementShopTrials[Rng.Play.Range(0, DrawnCards)].isSale = true;
        // Comes last, since it saves and shows the group with its cards and sale settled.
        Keep(group, element1Day);
    }

    private void SetDataElementShop()
    {
        SetDataItemElementGroup1Day();
        SetDataItemElementGroup7Day();
        SetDataItemElementGroup30Day();
    }

    private void SetDataItemElementGroup1Day() => Load(Day, element1Day, ResetDataItemElementGroup1Day);

    private void SetDataItemElementGroup7Day() => Load(Week, element7Day, ResetDataItemElementGroup7Day);

    private void SetDataItemElementGroup30Day() => Load(Month, element30Day, ResetDataItemElementGroup30Day);

    /// <summary>A group that the save has lost is drawn anew.</summary>
    private static void Load(Period period, ElementPopupShopTrial[] rows, Action draw)
    {
        // A group with another length in days or too few items for the rows counts as lost, and
        // only that group is drawn again.
        if (AnticheatCache.GetGroupItemElementShopTrial(period.Days) is { } saved && saved.group == period.Days
            && saved.itemElementShopTrials.Length >= rows.Length) Show(saved, rows);
        else draw();
    }

    private static void Keep(GroupItemElementShopTrial group, ElementPopupShopTrial[] rows)
    {
        AnticheatCache.SetGroupItemElementShopTrial(group.group, group);
        Show(group, rows);
    }

    private static void Show(GroupItemElementShopTrial group, ElementPopupShopTrial[] rows)
    {
        for (var k = 0; k < rows.Length; k++) rows[k].SetIndex(group, k);
    }

    /// <param name="Index">Under which its start is saved.</param>
    private sealed record Period(int Days, int Index, int FirstRow, CountDownType Clock)
    {
        /// <summary>0 also for a group that was drawn on a date far ahead.</summary>
        public long SecondsLeft(DateTime now) =>
            (AnticheatCache.GetTimeStartTrialShopGroupElement(Index) - now).TotalDays is var ahead && ahead > TimeServer.MostDaysSetBack ? 0
                : Math.Max(0, (long)((ahead + Days) * TimeServer.SecondsPerDay));

        /// <summary>
        /// Fresh items are built from the sheet's rows, because purchases, sales and card names are
        /// later written into them.
        /// </summary>
        public GroupItemElementShopTrial Draw(int count) => new()
        {
            group = Days,
            itemElementShopTrials = [.. Enumerable.Range(FirstRow, count).Select(ItemElementShopTrialSheetSource.Get)
                .Select(row => new ItemElementShopTrial { itemName = row.itemName, amount = row.amount, timeBuyMax = row.timeBuyMax, price = row.price })],
        };
    }
}
