using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests.Meta;

public class BattlePassTests : HomeTest
{
    private const long Noon = 20_800 * 86_400L + 43_200;

    private static HomeBattlePass Pass => HomeBattlePass.Current!;

    private static Quest Hub => Center.Instance.GetOrCreate<Quest>()!;

    public override void Dispose()
    {
        Center.Instance.Remove<HomeBattlePass>().Remove<QueueMissionNotification>().Remove<WrapperSample>()
            .By(MissionManager.DailyTag).Remove<MissionManager>().By(MissionManager.WeeklyTag).Remove<MissionManager>();
        TimeServer.totalSeconds = 0;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(3, 600, 5, 200)]
    [InlineData(39, 900, 40, 750)] // what the last tier does not need stays
    [InlineData(40, 600, 40, 700)]
    public void Coins_become_tiers_and_outlast_the_servers_older_copy(int tier, int coins, int tierAfter, int coinsAfter)
    {
        Arrive(new() { tier = tier, battleCoin = 100 });
        _ = new BaseCollector().Claim(new RewardInfo(ItemTypeEnum.BattleCoin, coins), GetType(), Where_SourceSink.Home, Why_SourceSink.Event);
        Center.Instance.Remove<HomeBattlePass>();
        Arrive(new() { tier = tier, battleCoin = 100 });
        Assert.Equal((tierAfter, coinsAfter), (Pass.Tier, Pass.Coin));
    }

    [Fact]
    public void A_record_that_does_not_fit_is_filled_up_and_waiting_coins_are_taken_in()
    {
        _ = new BaseCollector().Claim(new RewardInfo(ItemTypeEnum.BattleCoin, 30), GetType(), Where_SourceSink.Home, Why_SourceSink.Event);
        Arrive(new() { tier = 999, itemData = [new() { basic = [true] }], stageChestDaily = [1], weeklyMissionData = [new() { key = "gone" }] });
        Assert.Equal((50, 49, 30, "best"), (Pass.Tier, Pass.GetSlotBasicActive().Count, Pass.Coin, MissionManager.Weekly!.datas[0].key));
        Assert.Empty(WaitingItems.All);
    }

    [Fact]
    public void A_mission_update_leaves_an_unsent_change_due()
    {
        Arrive(new());
        Pass.SetBuyPremium(false);
        Hub.Add("kill_a_enemies", 1, Why_SourceSink.Event, Where_SourceSink.Event);
        Assert.True(Pass.NeedSend);
    }

    [Fact]
    public void Missions_count_by_their_kind_and_midnight_renews_only_the_daily_ones()
    {
        Arrive(new());
        Hub.Complete("best", 5);
        Hub.Complete("best", 2);
        foreach (var world in (int[])[2, 3]) Hub.Add("boss", 1, world);
        foreach (var key in (string[])["locked", "kill_a_enemies"]) Hub.Add(key, 10, Why_SourceSink.Event, Where_SourceSink.Event);
        Pass.SetChestDaily(0, 1);
        Assert.Equal([5, 1, 0], MissionManager.Weekly!.datas.Select(state => state.progress));
        Assert.Equal((2, 1), (MissionManager.Weekly.NotifyCount, MissionManager.Daily!.NotifyCount));

        Arrive(new(), daysLater: 1);
        Assert.Equal((2, 0, 0), (MissionManager.Weekly.NotifyCount, MissionManager.Daily.datas[0].progress, Pass.client.stageChestDaily![0]));
    }

    [Fact]
    public void Three_claimed_missions_earn_the_second_chest_and_a_mission_pays_once()
    {
        StartAtHome(20);
        Arrive(new());
        LevelCounters.Tell(10, "kill_a_enemies", "spend_a_gold", "watch_a_ads");
        var popup = HomeUIManager.Instance!.GetPopup<Popup_MissionAchivement_2022>()!.ShowPopup2();
        World.Run(1);
        foreach (var claim in popup.dailyGroup.GetInChildren<HBP_UI_DailyMission_Loader>()!.Load().ConvertAll(row => row.NextState!))
        {
            claim();
            claim();
        }

        Assert.Equal(150, Pass.Coin);
        Assert.Equal([1, 1, 0], MissionManager.Daily!.ChestStages());
        Assert.Equal(["900 CardSPDup", "1000 Energy", "10 Gem"], popup.dailyGroup.GetInChildren<UIDailyMission>()!.items[1].rewardInfos.Cast<RewardInfo>().Select(reward => $"{reward.ra} {reward.rs}"));
    }

    [Fact]
    public void The_days_quests_are_five_of_different_groups_and_keep_what_was_played_before()
    {
        LevelCounters.CountDaily(70, GameContext.TypeItemDailyQuest.KillEnemyEasy);
        DailyQuests.RandomItemShowDaily();
        Assert.Equal(5, DailyQuests.Kinds.Where(DailyQuests.IsChosen).Select(kind => DailyQuestSheetSource.Get($"{kind}").typeQuest).Distinct().Count());
        Assert.Equal(70, CacheGame.GetNumberDailyQuestAchieved("KillEnemyEasy"));

        DailyCounters.Reset();
        Assert.Equal((0, false), (CacheGame.GetNumberDailyQuestAchieved("KillEnemyEasy"), DailyQuests.Kinds.Any(DailyQuests.IsChosen)));
    }

    [Fact]
    public void An_achievement_lights_again_for_its_next_level()
    {
        var (manager, counts) = (AchievementManager.Instance, new List<int>());
        foreach (var total in (int[])[1, 10])
        {
            CacheGame.SetNumberAchievementAchieved("KillBoss", total);
            counts.Add(manager.NotifyCount);
            manager.Claim(GameContext.TypeItemAchievements.KillBoss, Why_SourceSink.Achievement, Where_SourceSink.Home);
            counts.Add(manager.NotifyCount);
        }

        Assert.Equal([1, 0, 1, 0], counts);
    }

    [Fact]
    public void An_events_icon_ends_on_time_and_pieces_lost_in_a_merge_do_not_pay()
    {
        StartAtHome(20);
        var sample = Center.Instance.GetOrCreate<WrapperSample>()!;
        sample.Initialize(new() { remainTimeEnd = 9, progressCollection = [1, 1, 1, 1], stageCollection = [0, 0, 0] });
        Assert.Equal([2, 1, 1], sample.CollectionPiecesLogic.CollectionNotify);
        sample.Initialize(new() { forceUpdate = true, remainTimeEnd = 3, progressCollection = [1, 1, 1, 0], stageCollection = [0, 0, 0] });
        sample.CollectionPiecesLogic.ClaimRewardCollection(0, Why_SourceSink.Event);
        Assert.Equal([1, 1, 1, 0], sample.client.progressCollection);

        var page = HomeWays.Tabs!.PageOf(TabNavigator.EventPage)!;
        page.Active();
        var icon = ((Behaviour)page).Object.GetInChildren<UIESample>()!;
        for (var second = 0; second < 3; second++) Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.Equal(("The event has ended.", false), (icon.lCountDown.Text, sample.Available));
        page.DeActive();
        page.Active();
        Assert.False(icon.Object.Active);
    }

    private static void Arrive(HBPClient record, int daysLater = 0) => new SCHomeBattlePass
    {
        timeServer = (Noon + daysLater * 86_400) * 1000, client = record,
        server = new()
        {
            remainTime = 500_000,
            pass = [.. Enumerable.Range(0, 50).Select(_ => new HBPItemReward { slotBasic = [new() { reward = [new(ItemTypeEnum.Gem, 1)] }] })],
            dailyMission = [Mission("kill_a_enemies", 10), Mission("spend_a_gold", 10), Mission("watch_a_ads", 10)],
            weeklyMission = [Mission("best", 5, type: 2), Mission("boss", 3, type: 1), Mission("locked", 1, remain: 200_000)],
        },
    }.OnData();

    private static HBPMissionReward Mission(string key, int target, int type = 0, long remain = 0) =>
        new() { key = key, num = [target], type = type, remain = remain, reward = [new(ItemTypeEnum.BattleCoin, 50)] };
}
