using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests;

/// <summary>Somebody has left an event's page open over its last midnight, with all its gifts unclaimed and a full purse, and presses everything.</summary>
public sealed class EventEndTests : EventTest
{
    private const int SecondsLeft = 3, Plenty = 100_000, Some = 40;

    private static readonly string[] Progress = ["progress", "score", "medal", "mark"];

    private readonly HashSet<string> _pressed = [];
    private readonly PlayerHand _hand = new();
    private string _update = "";

    [Theory]
    [InlineData("christmas_season", nameof(Popup_EventChristmas))]
    [InlineData("lucky_draw", nameof(Popup_EventGaChaChristmas))]
    [InlineData("lunar_new_year", nameof(Popup_Events_LNY))]
    [InlineData("halloween_season", nameof(Popup_EventHalloween))]
    [InlineData("zezi_ruvuzed", nameof(Popup_EventZeziRuvuzed))]
    [InlineData("feast", nameof(PopupThanksgiving2023))]
    [InlineData("mid_autumn", nameof(PopupMidAutumn2023))]
    [InlineData("black_friday", nameof(PopupBlackFriday2023))]
    [InlineData("hunting_season", nameof(PopupHuntingSeason))]
    [InlineData("summer_season", nameof(Popup_EventSummer_2022))]
    [InlineData("anniversary_season", nameof(PopupAnniversary4th))]
    [InlineData("carnival", nameof(Popup_Event_Rio_2022))]
    [InlineData("log_in_sale_new_year", nameof(Popup_EventNewYear_2022))]
    [InlineData("weekly", nameof(Popup_Event_Weekly))]
    [InlineData("climb_tower", "PopupClimbTower")]
    [InlineData("seven_days", nameof(PopupEvent7Days))]
    [InlineData("log_in_sale_mid_autumn", nameof(Popup_EventMidAutumn_2022))]
    public void An_open_page_claims_sells_and_pays_nothing_after_its_events_end(string row, string popup)
    {
        Start(60);
        PushRow(row, record => Enrich(record, SecondsLeft));
        HomeWays.Show(popup);
        World.Run(1);
        if (PopupStack.Peek() is PopupSelectEngine prize)
        {
            prize.OnClickEngine(prize.entries.Children[0].Need<SelectEngine>());
            prize.OnClickBtnConfirm();
            World.Run(1);
        }
        Assert.Equal(popup, PopupStack.Peek()!.GetType().Name);
        for (var second = 0; second < 2 * SecondsLeft; second++) Simple.Center.Instance.Get<ScheduleManager>()!.Tick();
        // The summer's time to claim ends with a word of the server.
        if (EventRows.Read(row)["tellsEnd"] != null) PushRow(row, record => Enrich(record, secondsLeft: 0));
        Assert.DoesNotContain(Simple.Center.Instance.All<IEWrapper>(), one => one.Available);
        Purse.Gems.Become(Plenty);
        Purse.Gold.Become(Plenty);
        World.Run(1);
        (_update, _) = ($"{EventRows.Read(row)["update"]}", Server.TakeHeard());
        var purse = Worth();

        PressAll(HomeWays.Find(popup)!.GetType(), purse, depth: 0);
        Assert.True(_pressed.Count > 3, $"Only {string.Join(", ", _pressed)}");
    }

    private static (int, int, int) Worth() => (CacheGame.GetTotalGem(), CacheGame.GetTotalCoin(), CacheGame.GetTotalEnergy());

    private static void Enrich(JsonObject record, int secondsLeft)
    {
        foreach (var (member, value) in record.ToList())
        {
            if (member.StartsWith("remainTime", StringComparison.Ordinal)) record[member] = secondsLeft;
            else if (member.Contains("day", StringComparison.OrdinalIgnoreCase)) record[member] = TimeServer.ToDay;
            else if (value is JsonArray list && Array.Exists(Progress, word => member.StartsWith(word, StringComparison.Ordinal)))
                record[member] = JsonSerializer.SerializeToNode(Enumerable.Repeat(Plenty, list.Count));
        }
        foreach (var member in (string[])["tier", "cookies", "star", "lollipop", "hat", "ticket", "envelopes", "candies", "brooms", "card", "medals", "fires",
            "moonPieces", "chickens", "chickenThighs", "token"]) record[member] = Some;
        // A new day would begin the missions anew.
        (record["tier"], record["isDoneTutorial"], record["lastDayLogin"], record["day"]) = (10, true, TimeServer.ToDay, TimeServer.ToDay);
    }

    /// <summary>Every button of the page and of those that it leads to, one tab after the other.</summary>
    private void PressAll(Type page, (int, int, int) purse, int depth)
    {
        while (new Glance().Controls.Where(control => control.Widget is Button and not CloseButton && !_pressed.Contains(control.Path)
            && control.Widget.Object.GetInParent<IPopup>()?.GetType() == page).MinBy(control => control.Widget is TabHandle) is { } control)
        {
            _pressed.Add(control.Path);
            _hand.Use(control);
            World.Run(0.8);
            var top = PopupStack.Peek()!;
            Assert.False(top is PopupRewardItem or PopupPurchase, $"{control.Path} opens {top.GetType().Name}");
            if (top is PopupNotice) Confirm(control);
            Assert.False(Server.TakeHeard().Contains(_update) && control.Widget is not TabHandle, $"{control.Path} changes the record");
            Assert.True(purse == Worth(), $"{control.Path} changes the purse: {purse}, {Worth()}");
            if (top.GetType() != page && depth < 2 && top.GetType().Namespace == page.Namespace) PressAll(top.GetType(), purse, depth + 1);
            for (var tries = 0; tries < 5 && PopupStack.Peek()!.GetType() != page; tries++) PressBack();
            if (PopupStack.Peek()!.GetType() != page) return;
        }
    }

    private static void Confirm(ScreenControl asked)
    {
        Press(GameKey.Confirm);
        World.Run(0.8);
        Assert.False(PopupStack.Peek() is PopupRewardItem or PopupPurchase, $"{asked.Path} pays after a Yes");
    }
}
