using Simple;
using static Quorvel.Game.Events.WeeklyEvent;

namespace Quorvel.Game.Tests;

public sealed class WeeklyEventTests : EventTest
{
    private static WeeklyEvent Week => Center.Instance.Get<WeeklyEvent>()!;

    [Theory]
    [InlineData(MergeRule.WhenAhead, 5, false, false)]
    [InlineData(MergeRule.WhenAhead, 4, false, true)]
    [InlineData(MergeRule.WhenAhead, 4, true, false)]
    [InlineData(MergeRule.UnlessBehind, 5, false, true)]
    [InlineData(MergeRule.UnlessBehind, 6, false, false)]
    [InlineData(MergeRule.UnlessBehind, 4, true, false)]
    [InlineData(MergeRule.UnlessOverruled, 9, false, true)]
    [InlineData(MergeRule.UnlessOverruled, 4, true, true)]
    [InlineData(MergeRule.UnlessOverruled, 5, true, false)]
    public void A_copy_at_five_stays_by_its_rule_and_never_for_another_run_or_owner(MergeRule rule, int server, bool isForced, bool stays)
    {
        RecordMark?[] locals = [new(1, 5, "a"), new(2, 5, "a"), new(1, 5, "b"), null];
        Assert.Equal([stays, false, false, false], locals.Select(local => rule.KeepsLocal(local, new(1, server, "a"), isForced)));
    }

    [Fact]
    public void Eleven_endless_runs_of_a_day_pay_and_the_next_day_pays_again()
    {
        Start();
        Push();
        Assert.Equal([.. Enumerable.Repeat(50, 11), 0, 0], Enumerable.Range(0, 13).Select(_ => Use(Key.complete_endless)));
        Assert.Equal((550, 12), (Week.client.medal, Week.GetTimePlayMode(Key.complete_endless)));
        Assert.Equal((30, 0, 0), (Use(Key.golden), Use(Key.mystic), Week.GetTimePlayMode(Key.mystic)));

        Week.AddMedalCollectInGame(70);
        Push();
        Assert.Equal(70, Week.medalCollectInGame);

        PassDays(1);
        Push();
        Assert.Equal((50, 1, 0), (Use(Key.complete_endless), Week.GetTimePlayMode(Key.golden), Week.medalCollectInGame));
    }

    [Fact]
    public void The_toast_of_medals_is_not_hidden_by_a_completed_mission()
    {
        Start();
        Push();
        var (toast, missions) = (Center.Instance.Get<NotifyWeeklyPoint>()!, Center.Instance.Get<MissionNotification>()!);
        missions.Add();
        Week.Add(30, Why_SourceSink.Event, Where_SourceSink.Event, "");
        World.Run(0.6);
        Assert.True(toast.root.Active && toast.root.LocalPosition.Y < missions.root.LocalPosition.Y - 100);
    }

    [Fact]
    public void Medals_come_from_rewards_and_packs_until_the_week_ends()
    {
        Start();
        Push(seconds: 2, times: 40);
        Assert.Equal(9, Week.client.listTime.Count);
        new BaseCollector().Claim(new[] { new RewardInfo(ItemTypeEnum.WeeklyMedal, 7) }, GetType(), Where_SourceSink.Event, Why_SourceSink.Event);
        foreach (var points in (int[])[1, 100, 400]) Week.AddPack(points);
        Assert.Equal(507, Sent(Net.Events.WEEKLY_EVENT_MEDAL_UPDATE)[^1].GetProperty("medal").GetInt32());

        for (var second = 0; second < 2; second++) Center.Instance.Get<ScheduleManager>()!.Tick();
        Week.AddPack(100);
        Assert.Equal((507, EventState.Ended, null), (Week.client.medal, Week.State, IWeeklyMedals.Running));

        // The server has no other week by now than the next.
        Week.OnReConnect();
        Assert.Equal(3, Sent(Net.Events.WEEKLY_EVENT_MEDAL_UPDATE).Count);
    }

    [Theory]
    [InlineData(false, ClaimedAsUnit, 0, "aircraft8_e2_idle_0")]
    [InlineData(true, Claimed, 40, "A8")]
    public void A_ship_of_the_track_is_claimed_once_as_itself_or_as_its_cards(bool isOwned, int state, int cards, string picture)
    {
        Start();
        if (isOwned) CacheGame.SetZizurShipIsUnlocked(8, 1);
        Push();
        Week.Add(100, Why_SourceSink.Event, Where_SourceSink.Event, "");
        var cells = Open<Popup_Event_Weekly>().Object.GetAll<UIItemWeekly>().ToList();
        foreach (var cell in (int[])[0, 0, 1])
        {
            cells[cell].thisBtn.Click();
            BackTo<Popup_Event_Weekly>();
        }
        Assert.Equal([state, 0], Week.client.listReceived);
        Assert.Equal((1, cards, isOwned, picture),
            (CacheGame.GetZizurShipIsUnlocked(8), HangarShelf.Ships.CardsOf(8).Own, cells[0].card.Active, cells[0].sReward.Sprite));
    }

    [Fact]
    public void Each_chest_and_each_ticket_of_the_wheel_earns_its_medals()
    {
        Start();
        Push();
        ChestKind.Golden.Claim([], 10, () => { }, GetType());
        ChestKind.Diamond.Claim([], 1, () => { }, GetType());
        LuckyWheel.Bank("Gem", 5, LuckyWheel.BigBet, () => { });
        Assert.Equal((500, 10, 10), (Week.client.medal, Week.GetTimePlayMode(Key.golden), Week.GetTimePlayMode(Key.ticket)));
    }

    [Fact]
    public void A_pack_of_medals_arrives_once_without_its_screen()
    {
        Start();
        Push();
        var popup = Open<Popup_Event_Weekly>();
        Page<UIWeeklyPackElement>(popup, "shop").OnClick();
        PayWithout(popup);
        Assert.Equal(100, Week.client.medal);
    }

    [Fact]
    public void A_shop_that_is_open_when_the_week_ends_takes_no_money_for_medals()
    {
        Start();
        Push(seconds: 1);
        var pack = Page<UIWeeklyPackElement>(Open<Popup_Event_Weekly>(), "shop");
        for (var second = 0; second < 2; second++) Center.Instance.Get<ScheduleManager>()!.Tick();
        pack.OnClick();
        World.Run(1);
        Assert.IsType<Popup_Event_Weekly>(PopupStack.Peek());
    }

    private static int Use(string key)
    {
        var medals = Week.GetAmountMedal(key);
        Week.Add(medals, Why_SourceSink.Event, Where_SourceSink.Event, "");
        Week.UpdateTime(key, 1);
        return medals;
    }

    private void Push(long seconds = 500_000, int times = 0) => Say(Net.Events.WEEKLY_EVENT, new
    {
        client = new { code = "4711", season = 1, listTime = new int[times] },
        server = new
        {
            state = 1, remainTime = seconds,
            listKey = (string[])[Key.complete_endless, Key.ticket, "c", "d", "e", "f", "g", Key.golden, Key.purchase_inapp_100],
            listMedalRequired = (int[])[100, 101], listReward = (RewardInfo[])[new("StarBomb", 40, "Aircraft8Card"), new(ItemTypeEnum.Gem, 5)],
            listKeyIAP = (string[])["inapp_event_2_usd"], listNumberIAP = (int[])[100],
        },
    });
}
