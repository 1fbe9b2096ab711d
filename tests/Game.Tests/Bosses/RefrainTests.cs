/*
 * Runs a boss built from a small template and counts whole verses in consecutive stretches of game
 * time, to check when a refrain sounds, stops and starts over.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Kit;

namespace Quorvel.Game.Tests;

public sealed class RefrainTests : LateBossTest
{
    private const int ShotsOfVerse = 10;

    private const string Singer = """
        <Object tag="Boss" layer="Enemy">
          <CircleShape Radius="1"/>
          <KitBoss ID="BossW1" iDGetData="Boss1"/>
          <EnemyDamageController/>
          <Object name="verse"><Refrain First="2" Every="3"/><BrxCircleShot m_bulletPrefab="OrbRed" m_bulletNum="10"/></Object>
        </Object>
        """;

    [Fact]
    public void A_refrain_returns_until_its_boss_dies_and_begins_anew_with_his_next_life()
    {
        Templates.Read("SingingBoss", Singer);
        var boss = Bring<KitBoss>("SingingBoss", acts: true);
        // Verses come at 2, 5 and 8 seconds: none by 1.5, one by 3, two more by 9. The calls share
        // one clock, so their order matters.
        Assert.Equal((0, 1, 2), (VersesIn(1.5), VersesIn(1.5), VersesIn(6)));
        boss.bossFx = true;
        Assert.Equal(0, VersesIn(6));
        boss.Restart();
        Assert.Equal((0, 1), (VersesIn(1.5), VersesIn(1.5)));
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.EndLess));
        Assert.Equal(0, VersesIn(6));
    }

    private int VersesIn(double seconds)
    {
        Shots.Clear();
        World.Run(seconds);
        return Shots.Count / ShotsOfVerse;
    }
}
