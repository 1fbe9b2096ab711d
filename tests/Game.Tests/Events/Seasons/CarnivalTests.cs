/*
 * Plays the carnival, with its daily missions, track of marks, board of prizes and shop, from the
 * server's message to what the player holds. Push sends the definition together with a bare client
 * record, whose run id and sequence decide whether the game's own progress is kept. Tests then act
 * on the Carnival object directly or through the pages of its popup. Some read the state before
 * World.Run and the screen after it, because a result is booked before its animation ends.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Simple;

namespace Quorvel.Game.Tests;

public sealed class CarnivalTests : EventTest
{
    private const int Days = 14;

    private static Carnival Party => Center.Instance.Get<Carnival>()!;

    [Fact]
    public void Whoever_comes_daily_and_buys_nothing_empties_the_board_once_and_wins_each_prize_once()
    {
        Start();
        Push();
        var won = new List<int>();
        for (var day = 0; day < Days; day++)
        {
            // Adding the full amount at once finishes the mission, whatever its goal is.
            foreach (var mission in Party.server.dailyMissions)
                Center.Instance.GetOrCreate<Quest>()!.Add(mission.key, mission.num, Why_SourceSink.Event, Where_SourceSink.Event);
            Claim(Party.server.dailyMissions.Select(mission => mission.reward));
            for (var mark = 0; mark < Party.server.mRewards.Count; mark++)
            {
                Assert.Equal(Carnival.MarkReady, Party.MarkStage(mark));
                Party.SetClaimMark(mark);
            }

            // Only the stones are taken from the marks, since the board is paid for with them.
            Claim(Party.server.mRewards.Where(reward => reward == ItemTypeEnum.RioStone));
            while (Party is { IsRoll: true, IsEnoughStone: true })
            {
                // The price is paid before the slot is marked as won: after the last prize
                // CurrentStone is null and reading its Value would throw.
                won.Add(Party.GetItem());
                Party.SubtractStone(Party.CurrentStone!.Value, "", Where_SourceSink.LuckyWheel, "");
                Party.SetClaimHome(won[^1]);
            }

            PassDays(1);
            // Each push sets the time left back to ten days, which is why the loop can run for
            // fourteen.
            Push();
        }

        // Sorted, the won slots must be 0, 1, 2 and so on without a gap or a double, so no prize
        // is missing or won twice.
        Assert.Equal([.. Enumerable.Range(0, Party.server.homeRewards.Count)], won.Order());
        Assert.Equal((false, false, null), (Party.IsRoll, Party.IsEnoughStone, Party.CurrentStone));
    }

    [Fact]
    public void A_claim_outlives_an_older_copy_of_the_server_and_midnight_keeps_the_stones()
    {
        Start();
        Push();
        Party.AddStone(30, send: true, Why_SourceSink.Event, Where_SourceSink.Event, "");
        var page = Page<UIRioMission>(Open<Popup_Event_Rio_2022>(), "missions");
        page.Load().Single(row => row.key == "daily_login").NextState!();
        Assert.Equal((10, 1), (Party.client.mark, Party.client.mData![0].stage));

        // This record knows nothing of the claim and the stones. The game's own 10 marks, 30
        // stones and claimed stage must survive it.
        Push(sequence: 1);
        Assert.Equal((10, 30, 1), (Party.client.mark, Party.client.stone, Party.client.mData[0].stage));
        BackTo<Popup_Event_Rio_2022>();
        // A second claim of the same mission adds nothing, so the marks stay at 10.
        page.Load()[0].NextState!();
        Assert.Equal(10, Party.client.mark);

        Party.SetClaimMark(0);
        var track = Page<UIRioMark>(HomeUIManager.Instance!.GetPopup<Popup_Event_Rio_2022>()!, "missions");
        track.UpdateMark();
        Assert.True(track.items[0].mark.Active);
        PassDays(1);
        Push(sequence: 1);
        Assert.False(track.items[0].mark.Active);
        // The new day clears marks and claims but not the stones. Progress is already 1, as the
        // login of the new day counts at once.
        Assert.Equal((0, 30, 0, 1), (Party.client.mark, Party.client.stone, Party.client.mData[0].stage, Party.client.mData[0].progress));
    }

    /// <summary>
    /// The game holds run 2 at sequence 50. A lower sequence is ignored for either run id, but
    /// sequence 100 wins even with the lower id 1, and its record without stones replaces the 30.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 30)]
    [InlineData(2, 1, 30)]
    [InlineData(1, 100, 0)]
    public void Stones_outlast_a_message_that_is_behind(int run, int sequence, int stones)
    {
        Start();
        Push(run: 2);
        Party.AddStone(30, send: true, Why_SourceSink.Event, Where_SourceSink.Event, "");
        Party.client.sequence = 50;
        Push(sequence: sequence, run: run);
        Assert.Equal(stones, Party.client.stone);
    }

    [Fact]
    public void The_icon_that_announces_it_counts_down_as_soon_as_it_begins_and_says_when_all_is_over()
    {
        Start();
        // Tag 0 announces the carnival. The tab stays open through all three messages, so its icon
        // has to follow them by itself.
        Push(server => server["tag"] = 0);
        var tab = HomeUIManager.Instance!.GetPopup<Popup_Event_Home_2022>()!;
        tab.Active();
        Assert.Equal(ScriptLocalization.label_coming_soon, tab.Object.GetAll<UIERioCarnival>().Single().lCountDown.Text);

        Push();
        Assert.Equal("Ends in 10:00:00:00", tab.Object.GetAll<UIERioCarnival>().Single().lCountDown.Text);
        Push(server => (server["remainTimeEndEvent"], server["remainTimeEndReward"]) = (0, 1));
        // One tick uses up the single second that was left for the rewards, and with it the
        // carnival is over.
        Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.Equal(ScriptLocalization.msg_event_ended, tab.Object.GetAll<UIERioCarnival>().Single().lCountDown.Text);
    }

    [Theory]
    [InlineData(0, 864_000, false)] // announced
    [InlineData(1, 864_000, true)]
    [InlineData(1, 0, false)] // only its rewards are left
    public void A_mission_is_told_as_done_only_while_it_can_be_claimed(int tag, int left, bool isTold)
    {
        Start();
        // Changed are only the tag and the time for playing; the time for taking rewards stays, so
        // it alone must not bring up the notification.
        Push(server => (server["tag"], server["remainTimeEndEvent"]) = (tag, left));
        Center.Instance.GetOrCreate<Quest>()!.Add("kill_a_enemies", 200, Why_SourceSink.Event, Where_SourceSink.Event);
        Assert.Equal(isTold, Center.Instance.Get<MissionNotification>()!.IsShown);
    }

    [Fact]
    public void A_roll_waits_for_the_cards_of_the_boxes_and_takes_price_and_prize_together()
    {
        Start();
        Push();
        Party.client.time = 1;
        Party.AddStone(25, send: true, Why_SourceSink.Event, Where_SourceSink.Event, "");
        var board = Open<Popup_Event_Rio_2022>().Object.GetAll<UIRioHome>().First();
        // Slots 14 to 16 are boxes whose card has not been chosen yet. The spin is refused, and
        // even after eight seconds no stone is gone.
        board.Spin();
        World.Run(8);
        Assert.Equal((25, 1), (Party.client.stone, Party.client.time));

        foreach (var slot in (int[])[14, 15, 16]) Party.realRewards[slot].rewardString = nameof(ItemTypeEnum.Aircraft1Card);
        board.Spin();
        // Read before any time passes: 10 stones, the roll and the prize are booked together,
        // while the reward popup comes only after the wheel has run.
        Assert.Equal((15, 2, 1), (Party.client.stone, Party.client.time, Party.client.rHomeStage!.Sum()));
        Assert.False(PopupStageManager.isTop(typeof(PopupRewardItem)));
        World.Run(8);
        Assert.True(PopupStageManager.isTop(typeof(PopupRewardItem)));
    }

    [Theory]
    [InlineData(1, nameof(ItemTypeEnum.Drone1Card))]
    [InlineData(2, nameof(ItemTypeEnum.ItemSelectBoxDroneCard))]
    public void A_picked_card_is_still_there_after_a_new_start_of_the_same_run(int run, string card)
    {
        Start();
        Push();
        Party.Pick(14, ItemTypeEnum.Drone1Card);
        // Dropping the object stands for a restart, so the choice has to come from outside it. It
        // belongs to the run: with id 2 the slot shows its box again.
        Center.Instance.Remove<Carnival>();
        Push(run: run);
        Assert.Equal((card, nameof(ItemTypeEnum.ItemSelectBoxAircraftCard)), (Party.realRewards[14].rewardString, Party.realRewards[15].rewardString));
    }

    [Fact]
    public void A_box_that_is_tapped_while_it_pulses_gets_its_size_back()
    {
        Start();
        Push();
        var board = Open<Popup_Event_Rio_2022>().Object.GetAll<UIRioHome>().First();
        // The boxes have no cards yet, so this spin only makes them pulse.
        board.Spin();
        World.Run(2);
        // Makes sure that the pulse is under way; otherwise the check at the end would pass
        // without proving anything.
        Assert.NotEqual(Vector2.One, board.items[14].Object.LocalScale);
        board.Load()[14].onClick();
        World.Run(1);
        Assert.Equal(Vector2.One, board.items[14].Object.LocalScale);
    }

    [Fact]
    public void A_new_board_costs_gems_once_a_prize_is_gone_and_keeps_the_picked_cards()
    {
        Start();
        Push();
        CacheGame.SetTotalGem(150, Why_SourceSink.Event, Where_SourceSink.Event);
        var board = Open<Popup_Event_Rio_2022>().Object.GetAll<UIRioHome>().First();
        Party.realRewards[14].rewardString = nameof(ItemTypeEnum.Drone1Card);
        var renew = board.btnResetGem.Need<Button>();
        Assert.False(renew.Usable);
        Party.SetClaimHome(2);
        // The prize was marked without the page, so the page must be told before its button
        // becomes usable.
        board.UpdateUI();
        renew.Click();
        World.Run(0.6);
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        World.Run(0.6);
        // The new board cost 100 of 150 gems and cleared rolls and prizes, but slot 14 keeps the
        // chosen card.
        Assert.Equal((50, 0, 0, nameof(ItemTypeEnum.Drone1Card)),
            (Gems, Party.client.time, Party.client.rHomeStage!.Sum(), Party.realRewards[14].rewardString));
    }

    [Fact]
    public void A_carnival_that_ends_while_the_question_waits_takes_no_gems_for_a_new_board()
    {
        Start();
        Push();
        CacheGame.SetTotalGem(150, Why_SourceSink.Event, Where_SourceSink.Event);
        var board = Open<Popup_Event_Rio_2022>().Object.GetAll<UIRioHome>().First();
        board.OnClickResetGem();
        World.Run(0.6);
        // The end comes between question and answer, so the time has to be checked again on OK and
        // not only when the question opens.
        Party.server.remainTimeEndReward = 0;
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        World.Run(0.6);
        Assert.Equal(150, Gems);
    }

    [Fact]
    public void The_pressed_pack_is_granted_also_when_another_has_its_product()
    {
        Start();
        // Gives the second pack a product that another pack has too. Delivery must go by the pack
        // that was pressed, not by a search for its product.
        Push(server => server["iapKeys"]![1] = "inapp_event_5_usd");
        var popup = Open<Popup_Event_Rio_2022>();
        Page<UIRioShop>(popup, "shop").OnClick1();
        PayWithout(popup);
        Assert.Equal(260, Party.client.stone);
    }

    /// <summary>
    /// The ratio counts marks, with the part of the way to the next one: 4 points reach the first
    /// mark and 8 the second, so 6 give 1.5.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(4, 1)]
    [InlineData(6, 1.5f)]
    [InlineData(8, 2)]
    [InlineData(100, 25)]
    public void The_track_fills_from_mark_to_mark(int points, float ratio)
    {
        Start();
        Push();
        Party.client.mark = points;
        Assert.Equal(ratio, Party.Ratio);
    }

    [Fact]
    public void The_last_mark_fills_the_whole_track()
    {
        Start();
        Push();
        Party.client.mark = Party.server.mPoints[^1];
        var track = Page<UIRioMark>(Open<Popup_Event_Rio_2022>(), "missions");
        Assert.Equal(track.maxLength, track.LengthByRatio(Party.Ratio));
    }

    /// <summary>
    /// Goes through the game's own collector, so that stones among the rewards land in the carnival
    /// as they do in play.
    /// </summary>
    private void Claim(IEnumerable<RewardInfo> rewards) =>
        new BaseCollector().Claim(rewards.ToList(), GetType(), Where_SourceSink.Event, Why_SourceSink.Event);

    private void Push(Action<JsonNode>? change = null, int sequence = 0, int run = 1)
    {
        var row = EventRows.Read("carnival");
        var server = row["definition"]!.DeepClone();
        (server["tag"], server["remainTimeEndEvent"], server["remainTimeEndReward"]) = (1, 864_000, 900_000);
        // Runs after the defaults, so a test can override them, and works on a clone, so the row
        // that was read stays as it was.
        change?.Invoke(server);
        Say($"{row["push"]}", new { client = new { id = run, code = CachePvp.Code, sequence }, server });
    }
}
