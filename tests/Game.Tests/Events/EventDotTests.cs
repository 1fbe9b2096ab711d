using Simple;

namespace Quorvel.Game.Tests;

/// <summary>Who looks at home's Event tab learns of all that calls inside an event.</summary>
public sealed class EventDotTests : EventTest
{
    [Theory]
    [InlineData("christmas_season", "login15_christmas", "timePlay", 5, nameof(Popup_EventChristmas), "home shop calendar")]
    [InlineData("halloween_season", "login15_halloween", "brooms", 0, nameof(Popup_EventHalloween), "home shop calendar")]
    [InlineData("zezi_ruvuzed", "login15_zezi_ruvuzed", "card", 0, nameof(Popup_EventZeziRuvuzed), "home shop calendar")]
    [InlineData("summer_season", "login15_summer", "timePlay", 3, nameof(Popup_EventSummer_2022), "home shop calendar")]
    [InlineData("lunar_new_year", "", "blossom", 0, nameof(Popup_Events_LNY), "home shop sale")]
    [InlineData("feast", "", "bullets", 0, nameof(PopupThanksgiving2023), "fight missions shop")]
    [InlineData("climb_tower", "", "ticket", 0, "PopupClimbTower", "tab2 tab4")]
    public void Each_page_that_calls_counts_for_the_events_own_dot(string row, string calendar, string plays, int usedUp, string popup, string calling)
    {
        Start();
        PushRow(row, (plays, usedUp));
        if (calendar.Length > 0) PushRow(calendar);
        var waiting = Center.Instance.All<IEWrapper>().Max(wrapper => wrapper.Notices);
        HomeWays.Show(popup);
        World.Run(1);

        var tabs = HomeWays.Find(popup)!.Object.Find("tabs")!.Children.Where(tab => tab.Child("notice") is { Active: true }).Select(tab => tab.Name).ToArray();
        Assert.Equal(calling, string.Join(' ', tabs));
        Assert.InRange(waiting, tabs.Length, int.MaxValue);
    }

    [Theory]
    [InlineData(7, false)] // the tab is still locked
    [InlineData(8, true)]
    public void A_clip_alone_lights_the_tab_until_the_events_page_was_seen(int level, bool calls)
    {
        Start(level);
        PushRow("christmas_season");
        while (Center.Instance.Get<WrapperChristmas>()!.PayPlay()) { }
        World.Run(1.1);
        Assert.Equal(calls, HomeOffers.HasDot("Event"));

        HomeWays.Show(nameof(Popup_EventChristmas));
        HomeWays.CloseAll();
        World.Run(1.1);
        Assert.False(HomeOffers.HasDot("Event"));
    }
}
