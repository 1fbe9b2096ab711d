/*
 * Drives the summer season through pushed server records and checks what the client makes of them:
 * tiers, spins, missions, trips, packs, the battle pass and the phases in which the season closes.
 * A test calls Start, then Push, which lays named changes over the season's row, and reads the
 * outcome from Season or from an opened popup. Two remaining times set the phase: with the event's
 * at zero only claims are left, and with the reward's at zero too the season has ended. Some tests
 * push sequence -1 after a local change and expect the change to survive.
 */
using Simple;

namespace Quorvel.Game.Tests;

public sealed class SummerTests : EventTest
{
    private static WrapperSummer Season => Center.Instance.Get<WrapperSummer>()!;

    /// <summary>
    /// A tier costs 100 and 30 is the last. Tier 3 with 70 gains 250, makes 320, and so climbs
    /// three tiers and keeps 20. Tier 28 gains 500, pays 200 for the two tiers that remain and
    /// keeps 300. At tier 30 nothing is converted, so 300 and 40 simply add up to 340.
    /// </summary>
    [Theory]
    [InlineData(3, 70, 250, 6, 20)]
    [InlineData(5, 50, 30, 5, 80)]
    [InlineData(28, 0, 500, 30, 300)]
    [InlineData(30, 300, 40, 30, 340)]
    public void A_hundred_ice_cream_are_a_tier_up_to_the_last(int tier, int before, int gain, int tierAfter, int left)
    {
        Start();
        Push(("tier", tier), ("creamsTier", before));
        Season.AddIceCream(gain, "test", GetType());
        // A record with this sequence must not undo the gain made before it, or the tier would
        // fall back to the pushed one.
        Push(("sequence", -1));
        Assert.Equal((tierAfter, left, gain, gain), (Season.Tier, Season.client.creamsTier, Season.client.creams, Season.client.iceCreamLeaderBoard));
    }

    /// <summary>
    /// The counter that has reached its limit returns to 0 and the other keeps its value: 50 clears
    /// the first and leaves 11, while 240 clears the second and leaves 3.
    /// </summary>
    [Theory]
    [InlineData(50, 11, 0, 11)]
    [InlineData(3, 240, 3, 0)]
    public void Bad_luck_ends_in_a_big_prize(int big, int ultimate, int bigAfter, int ultimateAfter)
    {
        Start();
        Push(("clams", 1));
        Season.client.timeSpin = [big, ultimate];
        var home = Open<Popup_EventSummer_2022>().Object.GetAll<UISummerHome>().First();
        home.OnClickSpin();
        Assert.True(PopupStageManager.isWaiting, "a player could leave the reels, or read the prize off the purse");
        // Clam, counters and ice cream are settled by the press itself, before any game time runs;
        // the reels only show a result that already stands.
        Assert.Equal((0, bigAfter, ultimateAfter, true),
            (Season.client.clams, Season.client.timeSpin[0], Season.client.timeSpin[1], Season.client.creams is >= 15 and <= 25));
        // The purse is empty by now, so this second press cannot pay for another spin and has to
        // lead on to the prize.
        home.OnClickSpin();
        World.Run(5);
        Assert.True(PopupStageManager.isTop(typeof(PopupRewardItem)));
    }

    [Theory]
    [InlineData(100, 0)]
    [InlineData(0, 1)]
    public void Clams_can_be_spun_until_the_days_of_claims_are_over(int secondsOfClaims, int left)
    {
        Start();
        Push(("clams", 1));
        var home = Open<Popup_EventSummer_2022>().Object.GetAll<UISummerHome>().First();
        // The popup is open before the times change, so the press itself must check them. With 100
        // left for claims the clam is spent, and with both times at 0 it stays.
        Push(("remainTimeEndEvent", 0), ("remainTimeEndReward", secondsOfClaims));
        home.OnClickSpin();
        Assert.Equal(left, Season.client.clams);
    }

    [Fact]
    public void The_clams_count_up_as_the_summer_opens()
    {
        Start();
        Push(("clams", 14));
        var home = Open<Popup_EventSummer_2022>().Object.GetAll<UISummerHome>().First();
        // The range ends at 13 because a label that began with the full 14 would show no counting
        // at all.
        Assert.InRange(int.Parse(home.lClam.Text), 0, 13);
        // Whoever leaves in the middle finds the whole number on his return.
        HomeWays.CloseAll();
        World.Run(0.1);
        Open<Popup_EventSummer_2022>();
        World.Run(2);
        Assert.Equal("14", home.lClam.Text);
    }

    [Fact]
    public void A_pack_for_gems_asks_with_a_Yes_alone()
    {
        Start();
        Push();
        CacheGame.SetTotalGem(100, Why_SourceSink.Test, Where_SourceSink.Unknown);
        _ = Page<UISummerClamPack>(Open<Popup_EventSummer_2022>(), "shop");
        // The shop holds several packs, so the wanted one is picked by its index, and Single fails
        // the test if that index is missing or doubled.
        PopupStack.Peek()!.GetGameObject().GetAll<UISummerClamPack>().Single(pack => pack.packIndex == 1).OnClickBuy();
        World.Run(1);
        var question = Assert.IsType<PopupNotice>(PopupStack.Peek());
        Assert.Equal((true, false), (question.bOK.Active, question.bCancel.Active));
        question.OnOK();
        World.Run(1);
        Assert.Equal(2, Season.client.clams);
    }

    [Fact]
    public void Three_trips_to_the_beach_a_day_and_new_ones_at_midnight()
    {
        Start();
        Push();
        // PayPlay spends a trip as it answers, so the fourth call of the day finds none and
        // returns false.
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => Season.PayPlay()));
        PassDays(1);
        Push(("sequence", -1));
        Assert.True(Season.PayPlay());
    }

    [Fact]
    public void Goals_count_on_beyond_their_last_target()
    {
        Start();
        Push();
        // The sums 300 + 50 and 120 + 5 must be stored whole. Both id tables turn a goal's name
        // into its place in the matching progress array.
        foreach (var kills in (int[])[300, 50]) Season.AddMission("kill_a_enemies", kills);
        foreach (var clams in (int[])[120, 5]) Season.AddClam(clams, "test");
        Assert.Equal((350, 125),
            (Season.client.progressMission![Season.MissionId["kill_a_enemies"]], Season.client.progressAchievement![Season.AchievementId["collect_clam"]]));
    }

    [Fact]
    public void A_gift_box_takes_from_the_purse_and_from_the_surplus()
    {
        Start();
        // Tier 30 is the last, so creamsTier is surplus here. Two boxes take 300 from each store:
        // 350 falls to 50 and 650 to 350.
        Push(("tier", 30), ("creams", 350), ("creamsTier", 650));
        var boxes = Open<Popup_EventSummer_BattlePass_OpenChest>().Object.GetAll<Summer_BattlePass_OpenChest_Behaviour>().First();
        boxes.Open1Chest();
        BackTo<Popup_EventSummer_BattlePass_OpenChest>();
        boxes.Open1Chest();
        Assert.Equal((50, 350), (Season.client.creams, Season.client.creamsTier));
    }

    [Fact]
    public void Whoever_comes_daily_and_buys_nothing_reaches_the_last_tier()
    {
        Start();
        Push();
        for (var day = 0; day < 21; day++)
        {
            // The last quantity in the list is the goal's highest step, so one call completes the
            // whole goal for the day.
            foreach (var goal in Season.sourceMission) Season.AddMission(goal.NAME_ID, goal.list_Quantity[^1]);
            for (var row = 0; row < Season.sourceMission.Count; row++)
                foreach (var reward in Season.sourceMission[row].list_Reward)
                {
                    // One claim is made for each reward of the row, and the test adds the ice
                    // cream itself.
                    Season.ClaimMission(row, "");
                    Season.AddIceCream(reward, "test", GetType());
                }

            Season.AddClam(9, "test");
            Prefs.Together(() => new BaseCollector().Claim(Season.Spin(9).Prizes, GetType(), Where_SourceSink.Event, Why_SourceSink.Event));
            PassDays(1);
            // Pushed after the day has passed, with the sequence that leaves the progress of
            // earlier days in place.
            Push(("sequence", -1));
        }

        Assert.Equal(30, Season.Tier);
    }

    [Fact]
    public void Who_comes_in_the_days_of_claims_reads_that_they_are_the_last()
    {
        Start();
        Push(("remainTimeEndEvent", 0), ("remainTimeEndReward", 100));
        Assert.Equal(ScriptLocalization.msg_event_last_days, Open<Popup_EventSummer_2022>().lCountDown.Text);
    }

    [Fact]
    public void Trips_that_are_left_when_the_summer_is_over_lead_to_no_beach()
    {
        Start();
        Push();
        var home = Open<Popup_EventSummer_2022>().Object.GetAll<UISummerHome>().First();
        // Both times run out while the page is open, so the button still works and must answer
        // with the toast instead of a level.
        Push(("remainTimeEndEvent", 0), ("remainTimeEndReward", 0));
        home.Play_Enable();
        World.Run(1);
        Assert.Equal((typeof(Popup_EventSummer_2022), ScriptLocalization.msg_event_ended_mail), (PopupStack.Peek()!.GetType(), Toast));
    }

    [Fact]
    public void What_was_won_can_be_claimed_after_the_last_day_of_play()
    {
        Start();
        List<IEWrapper> told = [];
        // This first push comes before the listener is added, so the Opened news collected below
        // can only stem from the change to the days of claims.
        Push(("tier", 2));
        Messages.Add(LiveEventNews.Opened, message => told.Add(message.Data));
        Push(("tier", 2), ("remainTimeEndEvent", 0), ("remainTimeEndReward", 100));
        Assert.Equal((EventState.InReward, true), (Season.State, told.Contains(Season)));
        Open<Popup_EventSummer_BattlePass>().Object.GetAll<Summer_LI_BattlePass_Generator_2023>().First().ClaimAll();
        // Tier 2 covers rows 0 and 1 of the free lane, so these are marked as received and row 2
        // is not. Pass 0 shows that no pass was needed.
        Assert.Equal((0, 1, 1, 0), (Season.Pass, Season.client.basicsReceived![0], Season.client.basicsReceived[1], Season.client.basicsReceived[2]));
        // Emptied so that the last check sees only the news of the closing.
        told.Clear();
        Messages.Add(LiveEventNews.Closed, message => told.Add(message.Data));
        Push(("remainTimeEndEvent", 0), ("remainTimeEndReward", 0));
        Assert.Equal((EventState.Ended, true), (Season.State, told.Contains(Season)));
    }

    [Fact]
    public void Home_keeps_the_way_in_when_play_ends_and_claims_begin()
    {
        Start();
        Push(("remainTimeEndEvent", 2), ("remainTimeEndReward", 100));
        List<string> told = [];
        foreach (var word in (string[])[nameof(EventName.Event.OnNewEvent), nameof(EventName.Event.OnEventClosed)]) Messages.Add(word, _ => told.Add(word));
        // Two ticks use up the 2 that were left for play. The order of the news matters: the
        // closing has to come first, or it would take away the entrance that the new phase has
        // just opened.
        for (var second = 0; second < 2; second++) Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.Equal((EventState.InReward, "OnEventClosed OnNewEvent"), (Season.State, string.Join(' ', told)));
    }

    [Fact]
    public void An_order_to_take_the_servers_copy_is_not_kept()
    {
        Start();
        var (push, record) = EventRows.First("summer_season");
        record["forceUpdate"] = true;
        Say(push, new { eventId = 1, data = record });
        // Reads the copy in the preferences, not the one in memory, because a stored true would
        // outlive the push that brought it.
        Assert.False(StoredJson.ReadValue<Summer.Client>("Client_summer", AntiCheat.GetString("Client_summer"))!.Value.forceUpdate);
    }

    /// <summary>
    /// Sends the season's row with the given changes. The sequence is 0 unless a test names its
    /// own, so the number in the row never decides how a record is received.
    /// </summary>
    private void Push(params (string Name, int Value)[] changes)
    {
        var (push, record) = EventRows.First("summer_season", changes);
        if (!changes.Any(change => change.Name == "sequence")) record["sequence"] = 0;
        Say(push, new { eventId = 1, data = record });
    }
}
