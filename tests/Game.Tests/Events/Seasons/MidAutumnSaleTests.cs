/*
 * Checks the mid-autumn login sale, whose pages open one a day for seven days. Push sets the day
 * on which the sale began, and the page shown, the dots and the free packs all follow from it. The
 * tests tap packs in the open popup and compare the wrapper's counts with what the screen shows.
 */
using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Tests;

public sealed class MidAutumnSaleTests : EventTest
{
    private static LogInSale Sale => WrapperLogInSale.Of(login_event_type.module_of_mid_autumn)!.client;

    /// <summary>
    /// The page is the number of days passed plus one and stops at the seventh: after ten days it
    /// is still day7.
    /// </summary>
    [Theory]
    [InlineData(0, "day1")]
    [InlineData(3, "day4")]
    [InlineData(10, "day7")]
    public void It_opens_on_the_page_of_the_day(int daysAgo, string page)
    {
        Start();
        Push(daysAgo);
        var selector = Open<Popup_EventMidAutumn_2022>().Object.GetAll<MidAutumnLoginSelector>().First();
        Assert.Equal(page, ((Behaviour)selector.Current!).Object.Name);
    }

    [Fact]
    public void The_engines_of_a_day_stay_until_the_next()
    {
        Start();
        Push(daysAgo: 0);
        var today = Sale.idEngine!;
        // An engine belongs to its slot: id less slot index is 1, 7 or 13, so slot 2 can hold 3, 9
        // or 15.
        Assert.All(today.Index(), slot => Assert.Contains(slot.Item - slot.Index, (int[])[1, 7, 13]));

        // The message brings six zeros again, which must not replace the engines drawn for today.
        Push(daysAgo: 0);
        Assert.Equal(today, Sale.idEngine);
    }

    [Fact]
    public void Free_packs_of_the_days_that_came_are_pointed_at_until_they_are_taken()
    {
        Start();
        Push(daysAgo: 2);
        var page = Open<Popup_EventMidAutumn_2022>().Object;
        // Begun two days ago, the sale has reached three days, each with a free pack waiting.
        Assert.Equal((3, "1110000"), (Waiting(), Dots()));

        page.GetAll<UIEventFreePackElement>().First().OnClickBuy();
        // The popup opened on the third day, so it is that day's dot that goes out.
        Assert.Equal((2, "1100000"), (Waiting(), Dots()));

        int Waiting() => WrapperLogInSale.Of(login_event_type.module_of_mid_autumn)!.Module!.Notices;
        string Dots() => string.Concat(page.GetAll<DayCheckLogInSale>().Select(day => day.Dot.Active ? 1 : 0));
    }

    [Fact]
    public void A_pack_says_that_the_sale_is_over()
    {
        Start();
        Push(daysAgo: 0);
        var gift = Open<Popup_EventMidAutumn_2022>().Object.GetAll<UIEventFreePackElement>().First();
        // The sale runs out while the popup is open, so the tap itself has to check the time.
        WrapperLogInSale.Of(login_event_type.module_of_mid_autumn)!.client.remainTime = 0;
        gift.OnClickBuy();
        Assert.Equal((0, ScriptLocalization.msg_event_ended), (gift.manager.GetBuyTime(0), Toast));
    }

    [Fact]
    public void A_broken_line_holds_back_the_gift_but_not_the_video()
    {
        Start();
        Push(daysAgo: 0);
        var page = Open<Popup_EventMidAutumn_2022>().Object;
        // Without a connection the free pack stays at 0, while the pack for a video is counted.
        Server.Break();
        page.GetAll<UIEventFreePackElement>().First().OnClickBuy();
        page.GetAll<UIEventAdsPackElement>().First().OnClickBuy();
        World.Run(1);
        Assert.Equal([0, 1], WrapperLogInSale.Of(login_event_type.module_of_mid_autumn)!.TakenOn(0)[..2]);
    }

    private void Push(int daysAgo) => Say(Net.Events.LOG_IN_SALE_2022_EVENT, new
    {
        type = (int)login_event_type.module_of_mid_autumn,
        client = new { id = 1, code = CachePvp.Code, remainTime = 5000, dayStart = TimeServer.ToDay - daysAgo, packTime = Enumerable.Repeat(new int[5], 7),
            idEngine = new int[6] },
    });
}
