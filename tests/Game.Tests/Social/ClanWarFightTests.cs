using Quorvel.Game.Bosses;
using Quorvel.Game.Social;
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanWarFightTests : LevelTest
{
    [Fact]
    public void Every_point_of_damage_is_reported_once_however_the_fight_ends()
    {
        var server = GoOnline();
        ClanWarFight.Practise(pool: 1_000_000, dealt: 100_000);
        Open(GameContext.ModeGamePlay.ClanWarBoss);
        Top.SetTextScore(100);
        ClanWarFight.ReportIfDue();
        Top.SetTextScore(5_000_000_000);
        ClanWarFight.ReportIfDue(); // too soon
        Assert.Equal([100L], Reported(server));
        Assert.Equal(900_000 - 5_000_000_100, CachePvp.bossHpRemainCached);

        Session.EndLevel(GameStateType.GameOver);
        Top.SetTextScore(7); // comes too late
        World.Run(1);
        Assert.Equal(5_000_000_000, Reported(server).Sum());
    }

    [Fact]
    public void Coins_that_lie_about_when_the_time_is_up_come_home()
    {
        ClanWarFight.Practise();
        Open(GameContext.ModeGamePlay.ClanWarBoss);
        _ = BossStage.Bring("BossHydraClanWar");
        World.Run(8);
        Assert.NotEmpty(BattleTargets.Enemies);
        var gold = CacheGame.GetTotalCoin();
        _ = BattlePools.ItemPool.Spawn(Templates.Get("ItemCoin"), new Vector2(3, 5));
        Session.EndLevel(GameStateType.GameOver);
        while (MainScene.Instance != null) World.Step();
        Assert.True(CacheGame.GetTotalCoin() > gold);
    }

    [Fact]
    public void A_fight_is_paid_also_when_the_clock_of_the_one_before_was_answered_after_it_had_been_asked_for()
    {
        var gold = CacheGame.GetTotalCoin();
        new SCClanWarStartKillBoss { reward = new() { gold = 100 } }.OnData();
        _ = new CSClanWarStartKillBoss("");
        new SCClanWarStartTimeKillBoss { startTime = 5 }.OnData();
        new SCClanWarStartKillBoss { reward = new() { gold = 200 } }.OnData();
        for (var i = 0; i < 2; i++) new SCClanWarStartTimeKillBoss { startTime = 9 }.OnData();
        Assert.Equal(300, CacheGame.GetTotalCoin() - gold);
    }

    [Theory]
    [InlineData(1, 3, 1, 3, -1)]
    [InlineData(2, 5, 2, 2, 0)]
    [InlineData(2, 6, 3, 3, 1)]
    [InlineData(2, 9, 4, 6, 2)]
    [InlineData(3, 12, 5, 3, 3)]
    [InlineData(0, 10, 5, 1, 3)]
    public void A_round_tells_its_day_and_its_boss(int phase, int round, int day, int inPhase, int boss)
    {
        var war = new ClanWarInfo { phase = phase, round = round };
        Assert.Equal((day, inPhase, boss), (war.getDay, war.getRound, war.getBossIndex));
    }

    [Fact]
    public void A_rounds_time_runs_on_after_the_answer_that_told_it()
    {
        var now = new DateTime(2027, 1, 5, 10, 0, 0, DateTimeKind.Utc);
        WallClock.Set(() => now);
        var war = new ClanWarInfo { timeToEndRound = 100 };
        now = now.AddSeconds(30);
        Assert.Equal(70, war.SecondsOfRound);
        now = now.AddSeconds(90);
        Assert.Equal(0, war.SecondsOfRound);
    }

    public override void Dispose()
    {
        base.Dispose();
        WallClock.Set(null);
    }

    private static List<long> Reported(FakeServer server)
    {
        var amounts = server.Heard.Where(said => said.Event == Net.Events.CLAN_WAR_TAKE_DAMAGE)
            .Select(said => said.Body.GetProperty("damageAmount").GetInt64()).ToList();
        server.Heard.Clear();
        return amounts;
    }
}
