/*
 * Checks that the battle pass and its missions survive restarts, midnight and a season that ends
 * while the line is down. The game keeps the pass, its notifications and both mission managers in
 * the static Center, so each test calls Forget before it starts and again in finally. Server and
 * game only move when the test runs the world, ticks or waits, so the order of these calls decides
 * what has been sent.
 */
using Quorvel.Game.Meta;
using Simple;

namespace Quorvel.Server.Tests;

public class PassOverTheLineTests
{
    private static HomeBattlePass Pass => HomeBattlePass.Current!;

    [Fact]
    public async Task Tiers_outlast_a_restart_and_midnight_renews_only_the_day()
    {
        using var meeting = new Meeting();
        using var game = new Installation();
        // Any test that came far enough in the campaign has left its pass behind.
        Forget();
        try
        {
            game.Start(new BreakingLink(meeting.Server));
            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 15);
            PvpUtil.SendUpdatePlayer("level", "test");
            Installation.WaitUntil(() => HomeBattlePass.Current != null);
            Pass.AddCoin(850, true);

            // The update must have reached the server before the line is cut.
            World.Run(0.1);
            await meeting.Server.Tick();
            // These coins get neither a run nor a tick before the game quits, yet they must count:
            // 850 + 600 = 1450, which fits five tiers of 250 and 200 left over.
            Pass.AddCoin(600, false);
            game.Quit();
            Forget();
            await meeting.Restart();
            game.Start(new BreakingLink(meeting.Server));
            Installation.WaitUntil(() => HomeBattlePass.Current != null);
            Assert.Equal((5, 200), (Pass.Tier, Pass.Coin));

            // The third swap is refused, so the count stays at 2; after midnight it begins again
            // at 1.
            await Swap(expected: 1);
            await Swap(expected: 2);
            await Swap(expected: 2);
            Pass.SetChestDaily(0, 1);
            foreach (var manager in (MissionManager[])[MissionManager.Daily!, MissionManager.Weekly!])
                manager.Add(manager.missions.First(mission => mission.type == 0).key, 1);
            Assert.Equal((1, 1), Progress());

            await meeting.Pass(TimeSpan.FromHours(12));
            Installation.WaitUntil(() => Pass.client.timeMissionChange == 0);
            // Twelve hours cross midnight but not the end of the week, so the daily progress is
            // gone and the weekly one stays.
            Assert.Equal((0, 1), Progress());
            Assert.Equal([0, 0, 0], MissionManager.Daily!.ChestStages());
            await Swap(expected: 1);
        }
        finally { Forget(); }

        async Task Swap(int expected)
        {
            // The key is read anew each time, because a swap may have put another mission in first
            // place.
            new CSChangeMission { key = MissionManager.Daily!.missions[0].key }.Send(false);
            World.Run(0.1);
            await meeting.Server.Tick();
            World.Run(0.1);
            Assert.Equal(expected, Pass.client.timeMissionChange);
        }

        static (int, int) Progress() => (MissionManager.Daily!.datas.Sum(state => state.progress), MissionManager.Weekly!.datas.Sum(state => state.progress));
    }

    /// <summary>
    /// The work is done offline and the season is over when the line returns, so the pay has to
    /// come by mail. The 250 coins are earned before the cut and add an unclaimed reward of the
    /// pass, the Energy 200.
    /// </summary>
    [Theory]
    [InlineData("a mission", 0, "Gold 2000")]
    [InlineData("a mission", 250, "Gold 2000, Energy 200")]
    [InlineData("the week's medals", 0, "Gold 2000")]
    public async Task What_is_earned_without_a_line_pays_though_its_season_ends_meanwhile(string what, int coins, string owed)
    {
        using var meeting = new Meeting();
        using var game = new Installation();
        Forget();
        try
        {
            var line = new BreakingLink(meeting.Server);
            game.Start(line);
            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 15);
            PvpUtil.SendUpdatePlayer("level", "test");
            Installation.WaitUntil(() => HomeBattlePass.Current != null);
            var season = Pass.client.season;
            if (coins > 0) Pass.AddCoin(coins, true);
            World.Run(0.1);
            await meeting.Server.Tick();

            line.Break();
            // The game must have noticed the cut before anything is earned.
            Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
            var mission = MissionManager.Weekly!.missions.First(mission => mission is { type: 0, remain: < 1 });
            if (what == "a mission") MissionManager.Weekly.Add(mission.key, mission.num[0]);
            else Center.Instance.Get<Game.Events.WeeklyEvent>()!.Add(40, "test", "", "");
            await meeting.Pass(TimeSpan.FromDays(28));
            line.Open(NetManager.Instance);
            // Waits for the new season and for the last open request, since the mail may still be
            // incomplete before that.
            Installation.WaitUntil(() => Pass.client.season != season && OpenRequests.Count == 0);

            var player = long.Parse(CachePvp.Code, System.Globalization.CultureInfo.InvariantCulture);
            var items =
                await meeting.Get(server => server.Get<MailBox>().Fetch(player)
                    .Where(mail => mail.items.All(item => (Game.Ui.ItemTypeEnum)item.k != Game.Ui.ItemTypeEnum.Gem)).SelectMany(mail => mail.items).ToList());
            Assert.Equal(owed, string.Join(", ", items.Select(item => $"{(Game.Ui.ItemTypeEnum)item.k} {item.v}")));
        }
        finally { Forget(); }
    }

    /// <summary>
    /// Removes just what these tests look at; the two managers share a type and are told apart by
    /// their tags.
    /// </summary>
    private static void Forget() => Center.Instance.Remove<HomeBattlePass>().Remove<QueueMissionNotification>()
        .By(MissionManager.DailyTag).Remove<MissionManager>().By(MissionManager.WeeklyTag).Remove<MissionManager>();
}
