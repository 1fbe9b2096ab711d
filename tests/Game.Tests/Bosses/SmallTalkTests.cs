/*
 * Tests the SmallTalk weapon that bosses carry beside their skills: that it fills the silence of a
 * boss without any, and that it differs from ruler to ruler. The first test runs a boss defined in
 * the XML below and measures the time without enemy bullets; the second only compares templates
 * and runs nothing.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;
using Quorvel.Game.Kit;

namespace Quorvel.Game.Tests;

/// <summary>No ruler is silent, and each has words of its own.</summary>
public sealed class SmallTalkTests : LateBossTest
{
    private const string Idle = """
        <Object tag="Boss" layer="Enemy">
          <CircleShape Radius="1"/>
          <KitBoss ID="BossW1" iDGetData="Boss1"/>
          <EnemyDamageController/>
          <Use template="TalkArrow" name="smallTalk" at="0,-0.8"><SmallTalk/></Use>
        </Object>
        """;

    [Fact]
    public void Whoever_does_nothing_still_talks_once_he_has_arrived_and_until_he_dies()
    {
        Templates.Read("IdleBoss", Idle);
        var boss = Bring<KitBoss>("IdleBoss", acts: true);
        var (longest, quiet, watch) = (0.0, 0.0, new QuietWatch(boss));
        World.Run(4);
        for (var i = 0; i < 1200; i++)
        {
            World.Step();
            watch.Look();
            // Any enemy bullet in contact range resets the silence; otherwise it grows by one
            // step.
            quiet = Contacts.CountOf(BattleLayers.EnemyBullet) > 0 ? 0 : quiet + Time.StepSeconds;
            longest = Math.Max(longest, quiet);
        }

        // The lower bound shows that there are pauses at all, the upper that none is long.
        Assert.InRange(longest, 0.2, 2.5);
        Assert.Equal(longest, watch.Longest, 0.2);
        Assert.All(InPlay<BrxBulletEnemy>(), shot => Assert.True(shot.enemyDamage!.Damage > 0));
        // With the weapon off the silence must pass six seconds, which proves that it alone did
        // the talking.
        boss.Object.GetInChildren<SmallTalk>()!.Enabled = false;
        for (var i = 0; i < 900; i++)
        {
            World.Step();
            watch.Look();
        }

        Assert.True(watch.Longest > 6);
    }

    [Fact]
    public void Every_ruler_talks_in_his_own_way()
    {
        // Difficulties that share a boss give one entry, and world[0] below is the boss of the
        // first difficulty.
        var words = Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(WorldRecipe.Of)
            .Select(world => Difficulty.All.Select(world.BossOn).Distinct().Select(Words).ToList()).ToList();
        Assert.DoesNotContain("", words.SelectMany(world => world));
        var shared = words.Select((world, i) => (Ruler: WorldRecipe.Of(i + 1).Boss, Words: world[0])).GroupBy(ruler => ruler.Words, ruler => ruler.Ruler)
            .Where(same => same.Count() > 1).Select(same => string.Join(' ', same));
        // Two gunships of one family.
        Assert.Equal(["BossW1 BossW5"], shared);

        // Shot type, bullet, count and paint text make up the signature; a ruler without the
        // weapon yields an empty one, which the first assertion rejects.
        static string Words(string ruler) => Templates.Get(ruler).GetInChildren<SmallTalk>(alsoInactive: true)?.Object.Get<BrxBaseShot>() is { } talk
            ? $"{talk.GetType().Name} {talk.m_bulletPrefab?.Name} {talk.m_bulletNum} {(talk as BrxPaintShot)?.m_paintDataText}" : "";
    }
}
