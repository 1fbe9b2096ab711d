/*
 * Takes bosses through whole fights and checks how damage is spread over health bars. The first
 * test runs for every kind in BossExhibits.Kinds, alternating hits on the collision component with
 * enough world time for the entrance, the change of form and the death to finish. The second sets
 * the health fields directly and needs no fight.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class BossTests : GameTest
{
    public static TheoryData<string> Bosses => new(BossExhibits.Kinds);

    [Theory]
    [MemberData(nameof(Bosses))]
    public void A_boss_enters_changes_its_form_dies_and_comes_back_whole(string kind)
    {
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
        // The second round spawns the kind again after the first went back to the pool, so
        // anything left over from the earlier life fails the same checks.
        for (var life = 0; life < 2; life++)
        {
            BattleState.Begin();
            var boss = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(0, 12)).Need<BossAction>();
            boss.Restart();
            Hit(boss, boss.maxHP); // too early: it is still coming in
            Assert.Equal(boss.maxHP, boss.currentHP);
            World.Run(6);

            Hit(boss, boss.maxHP * 3 / 4);
            Assert.True(boss is { bossDamged: true, enemyTransforming: true });
            // A hit worth the full health lands during the change of form and must not bring on
            // the end.
            Hit(boss, boss.maxHP);
            Assert.False(boss.bossFx);
            World.Run(14);

            Hit(boss, boss.maxHP);
            Assert.True(BattleState.BossDead);
            World.Run(5);
            Assert.Equal(EnemyState.InPool, boss.State);
        }
    }

    /// <summary>
    /// Health 50 in bars of 10 makes five bars. A hit of 25 empties two and takes 5 from the third,
    /// which leaves three bars with 5 in the current one.
    /// </summary>
    [Theory]
    [InlineData(10, 4, 10)] // exactly one bar: the next is full
    [InlineData(25, 3, 5)]
    [InlineData(99, 1, 0)]  // more than there is: the last bar, empty
    public void A_hit_carries_over_to_the_next_bars(int hit, int barsLeft, int inBar)
    {
        var boss = new SceneObject("boss").Add<PlainBoss>();
        (boss.maxHP, boss.hpHealthBar) = (50, 10);
        boss.SetHpBoss();
        boss.currentHpPhase -= hit;
        boss.CheckChangeHealbar();
        Assert.Equal((barsLeft, inBar), (boss.numberHealbar, (int)boss.currentHpPhase));
    }

    private static void Hit(BossAction boss, long power) => boss.Get<BossCollisionBase>()!.TakeDamage(new BulletDataBase(power));

    private sealed class PlainBoss : BossAction;
}
