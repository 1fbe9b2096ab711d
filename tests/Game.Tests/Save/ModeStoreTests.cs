/*
 * Covers what the game modes keep in the save: boss assault, endless quests, the tower, random
 * videos, the rotating event, daily values and campaign stars. The tests call the static caches
 * directly and read the values back, sometimes after a server message has been applied with OnData
 * or after the clock has moved. Tower maps and rewards are drawn at random, so those tests check
 * rules that hold for any draw, or repeat the draw many times. Dispose gives the wall clock back.
 */
namespace Quorvel.Game.Tests;

public sealed class ModeStoreTests : GameTest
{
    public override void Dispose()
    {
        WallClock.Set(null);
        base.Dispose();
    }

    [Fact]
    public void Boss_assault_brings_five_boxes_a_run_and_a_skip_draws_them_anew()
    {
        // Six boxes are asked for, but a run has five: the sixth comes back with the value 0. The
        // third holds cards of an aircraft.
        var boxes = Enumerable.Range(0, 6).Select(_ => WexoCacheGame.GetNextRewardResult(difficulty: 2)).ToArray();
        Assert.All(boxes[..5], box => Assert.True(box.value > 0));
        Assert.Contains((ItemTypeEnum)boxes[2].key, CardManager.CardAirCraft_NoAcientTitan);
        Assert.Equal(0, boxes[5].value);

        // The skip leaves the six stored results readable. The next draw begins a new list, so two
        // draws make two entries and not eight.
        WexoCacheGame.ClearDataBossAssaultSkip();
        Assert.Equal(6, StoredJson.Read<DataJsonRewardBossAssault>("", WexoCacheGame.GetRewardResultBossAssault())!.listRewards.Count);
        WexoCacheGame.GetNextRewardResult(2);
        WexoCacheGame.GetNextRewardResult(2);
        Assert.Equal(2, WexoCacheGame.GetListRewardResult().listRewards.Count);
    }

    [Fact]
    public void A_run_that_was_begun_on_another_machine_goes_on_at_its_difficulty()
    {
        WexoCacheGame.DifficultBossAssault = 4;
        var copy = CacheGame.GetClientData();
        WexoCacheGame.DifficultBossAssault = 0;
        // The difficulty in the copy, 4, has to win over this selection once the copy is applied.
        WexoCacheGame.CurrentDifficultBossAssaultSelected = 1;
        CacheGame.SetClientData(copy);
        Assert.Equal(94, WexoCacheGame.CoeffBossAssaultByDifficult());
    }

    [Fact]
    public void A_new_run_keeps_the_days_ships_and_attempts_and_a_new_day_keeps_the_record()
    {
        WexoCacheGame.SetCurrentWaveBossAssault(4);
        WexoCacheGame.SetHighestWaveBossAssault(4);
        // The lower wave must not replace the record of 4.
        WexoCacheGame.SetHighestWaveBossAssault(2);
        WexoCacheGame.SetTimePlayBossAssaultInDay(2);
        WexoCacheGame.AddAicraftUsed(6);
        static (int, int, int, int) State() =>
            (WexoCacheGame.GetCurrentWaveBossAssault(), WexoCacheGame.GetTimePlayBossAssaultInDay(), WexoCacheGame.GetListAircraftUsed().Count,
                WexoCacheGame.GetHighestWaveBossAssault());

        // Despite its name this call keeps the day's attempts and used ships and sets the wave
        // back to 1. ClearDataBossAssault below clears those two as well; the record survives
        // both.
        WexoCacheGame.ClearDataBossAssaultInDay();
        Assert.Equal((1, 2, 1, 4), State());
        WexoCacheGame.ClearDataBossAssault();
        Assert.Equal((1, 0, 0, 4), State());
        // Types 4 and 5 are not offered even when no ship has been used.
        Assert.DoesNotContain(WexoCacheGame.GetListAircraftCanUseBossAssault(), type => type is 4 or 5);
    }

    [Fact]
    public void Each_endless_quest_has_words_and_a_counter_of_its_own_that_stops_at_the_target()
    {
        var quests = Enum.GetNames<TypeQuestEndless>()
            .Where(quest => quest is not (nameof(TypeQuestEndless.none) or nameof(TypeQuestEndless.kill_laser_cannon))).ToArray();
        // Each quest gets a different count, so two quests that shared a counter would show up
        // below.
        for (var i = 0; i < quests.Length; i++) RuvoCacheGame.SetCurrentQuest(quests[i], i + 2);
        for (var i = 0; i < quests.Length; i++)
        {
            RuvoCacheGame.SetEndlessQuest(2, quests[i]);
            RuvoCacheGame.SetMaxLevel(2, 1000);
            Assert.Equal((quests[i], i + 2), (quests[i], RuvoCacheGame.GetCurrentQuest(quests[i])));
            // The count is at least 2, so lowering the target to 1 shows that reading stops at the
            // target.
            RuvoCacheGame.SetMaxLevel(2, 1);
            Assert.Equal(1, RuvoCacheGame.GetCurrentQuest(quests[i]));
            RuvoCacheGame.ResetCountForQuest(quests[i]);
            Assert.Equal(0, RuvoCacheGame.GetCurrentQuest(quests[i]));
            // Words start with a capital and have no underscore; a raw key in place of the text
            // would fail.
            Assert.All([RuvoCacheGame.GetEndlessQuestName(quests[i]), RuvoCacheGame.GetEndlessQuestDescription(quests[i])],
                text => Assert.Matches("^[A-Z][^_]+$", text.Replace("%{", "")));
        }
    }

    [Fact]
    public void Every_room_of_a_tower_is_reached_and_leads_on_and_no_ways_cross()
    {
        for (var tower = 0; tower < 50; tower++)
        {
            _ = QuibCacheGame.InitMap();
            for (var floor = 0; floor < QuibCacheGame.MAX_FLOOR - 1; floor++)
            {
                Assert.All(Rooms(floor), room => Assert.InRange(room.nextNodeList.Count, 1, QuibCacheGame.MAX_LINE));
                var ways = Rooms(floor).SelectMany(room => room.nextNodeList).ToArray();
                // The ways are listed room by room from the left, so ascending order means that
                // none cross: 0, 1 then 1, 2 is fine, while 0, 2 then 1 is not.
                Assert.Equal(ways.Order(), ways);
                // The distinct targets equal the rooms of the next floor, so no room is left
                // without a way to it.
                Assert.Equal(Rooms(floor + 1).Select(room => room.index), ways.Distinct());
                // Neighbouring floors differ by exactly one room.
                Assert.Equal(1, Math.Abs(Rooms(floor).Length - Rooms(floor + 1).Length));
            }
            Assert.Equal((int)ClimbTowerRoomType.Boss, Assert.Single(Rooms(QuibCacheGame.MAX_FLOOR - 1)).type);
        }
    }

    [Fact]
    public void A_chosen_room_leaves_what_can_be_reached_from_it_also_after_a_restart()
    {
        _ = QuibCacheGame.InitMap();
        // The widest floor is taken, as choosing there removes the most rooms.
        var floor = Enumerable.Range(0, QuibCacheGame.MAX_FLOOR).MaxBy(QuibCacheGame.GetNumRoomByFloor);
        _ = QuibCacheGame.RemoveNode(1, floor);
        QuibCacheGame.GetClientMapData();

        Assert.Equal(1, Assert.Single(Rooms(floor)).index);
        // From the chosen floor up, a room remains exactly if a remaining room below leads to it.
        for (; floor < QuibCacheGame.MAX_FLOOR - 1; floor++)
            Assert.Equal(Rooms(floor).SelectMany(room => room.nextNodeList).Distinct(), Rooms(floor + 1).Select(room => room.index));
    }

    [Fact]
    public void The_servers_tower_is_the_one_to_climb_until_one_was_drawn_here()
    {
        QuibCacheGame.ClientMapData[] servers = [Drawn(), Drawn(), Drawn()];
        // Drawing the maps has left one of this game's own in the save. It has to go, or the
        // server's map would be refused.
        CachePvp.ClearPlayerPref();
        foreach (var map in servers[..2])
        {
            new SCMapClimbTower { client = map }.OnData();
            Assert.Equal(StoredJson.Write(map), StoredJson.Write(QuibCacheGame.GetClientMapData()));
        }

        var own = StoredJson.Write(Drawn());
        // Once a map was drawn here the server's is ignored, whereas above the second server map
        // replaced the first.
        new SCMapClimbTower { client = servers[2] }.OnData();
        Assert.Equal(own, StoredJson.Write(QuibCacheGame.GetClientMapData()));

        static QuibCacheGame.ClientMapData Drawn()
        {
            _ = QuibCacheGame.InitMap();
            return QuibCacheGame.GetClientMapData();
        }
    }

    [Fact]
    public void Random_videos_of_a_run_pay_from_one_table_that_a_reward_doubled_later_leaves_as_it_is()
    {
        // The values are copied out first, because comparing with the live table would hide a
        // change to it.
        var table = CachePvp.dtcRewardRandomVideo.Values.Select(reward => (reward.rs, reward.ra)).ToArray();
        for (var video = 0; video < 100; video++)
        {
            var reward = CachePvp.GetRewardFromVideo();
            Assert.Contains((reward.rs, reward.ra), table);
            // If GetRewardFromVideo handed out the table's own object, this would change the
            // table, and a later draw of the same kind would fail.
            reward.ra *= 2;
        }
    }

    /// <summary>
    /// The rows sit on the edges: a tier roll of 12 is still tier 0 and 13 is tier 1, and a kind
    /// roll of 29 gives kind 0 where 30 gives kind 1.
    /// </summary>
    [Theory]
    [InlineData(12, 29, 0, 0)]
    [InlineData(13, 30, 1, 1)]
    [InlineData(100, 99, 5, 4)]
    [InlineData(0, 100, 1, 0)] // past the last kind the next tier begins
    public void A_random_video_pays_by_two_rolls_from_0_to_100(int tierRoll, int kindRoll, int tier, int kind) =>
        Assert.Same(CachePvp.dtcRewardRandomVideo[(tier, kind)], CachePvp.VideoReward(tierRoll, kindRoll));

    [Fact]
    public void The_rotating_event_counts_each_mission_up_to_its_cap()
    {
        // Three times 7 would be 21, but the mission stops at 10. With 7 from the campaign the
        // total is 17, and resetting the progress does not take it away.
        foreach (var found in new[] { 7, 7, 7 }) OrrinCacheGame.AddRotateEventResourcesCollected(RotateEventMissionType.Open_Chest, found);
        OrrinCacheGame.AddRotateEventResourcesCollected(RotateEventMissionType.Campaign, 7);
        OrrinCacheGame.ResetAllRotateEventMissionProgress();
        Assert.Equal((17, 10),
            (OrrinCacheGame.GetRotateEventTotalResources(), OrrinCacheGame.GetRotateEventCollectedToShow(RotateEventMissionType.Open_Chest, 99)));
    }

    [Fact]
    public void The_same_day_of_the_next_month_is_another_day()
    {
        SetMonth(11);
        NewDay.Begin();
        OrrinCacheGame.SetDayUseFreeLuckyWheel(26, sendUpdate: false);
        OrrinCacheGame.SetLastDayRate();
        Assert.Equal((true, 26, 26), (NewDay.IsToday, OrrinCacheGame.GetDayUseFreeLuckyWheel(), OrrinCacheGame.GetLastDayRate()));
        // The day number is 26 in both months, so a comparison by day alone would take December
        // for the same day. The getters fall back to 0 and -1.
        SetMonth(12);
        Assert.Equal((false, 0, -1), (NewDay.IsToday, OrrinCacheGame.GetDayUseFreeLuckyWheel(), OrrinCacheGame.GetLastDayRate()));

        static void SetMonth(int month) => WallClock.Set(() => new DateTime(2026, month, 26, 12, 0, 0, DateTimeKind.Utc));
    }

    [Fact]
    public void Stars_that_lie_under_a_key_each_are_taken_into_the_list()
    {
        CachePvp.Code = "100001";
        CacheGame.VerifyData();
        // Both keys are written after VerifyData, so it is the reading of stars that has to find
        // them. They name level 9 with star 2 and level 10 with star 3, one for each mode.
        Prefs.SetSecureInt("NumStarLevel_9_2Hard", 1);
        AntiCheat.SetInt("LevelExtra_StarNum_10_3Hard", 1);
        int[] Stars(int level, GameContext.LevelCampaignMode mode) =>
            [.. Enumerable.Range(1, 3).Select(star => CacheGame.GetNumStarLevel(level, star, GameContext.DIFFICULT_HARD, mode))];
        Assert.Equal([0, 1, 0, 0, 0, 1], [.. Stars(9, GameContext.LevelCampaignMode.Normal), .. Stars(10, GameContext.LevelCampaignMode.Extra)]);
    }

    [Fact]
    public void Only_a_sound_factor_of_the_server_changes_a_level()
    {
        // The 1.5 comes first, so zero, negative and infinite factors must leave it standing. A
        // level without a factor reads 1.
        foreach (var coeff in new[] { 1.5, 0, -2, double.PositiveInfinity }) new SCLevelModify { level = 8, coeff = coeff }.OnData();
        Assert.Equal((1.5f, 1f), (CacheGame.GetValueLevelModifiServer(8), CacheGame.GetValueLevelModifiServer(9)));
    }

    /// <summary>
    /// GetNode may give null for a removed room, and OfType leaves it out. A room's place in this
    /// array can therefore differ from its index.
    /// </summary>
    private static NodeInfo[] Rooms(int floor) =>
        [.. Enumerable.Range(0, QuibCacheGame.GetNumRoomByFloor(floor)).Select(i => QuibCacheGame.GetNode(floor, i)).OfType<NodeInfo>()];
}
