using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class SiegeBossTests : GameTest
{
    public SiegeBossTests()
    {
        BattleState.Begin();
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
    }

    [Theory]
    [InlineData(1000, 1, 10, 99)]
    [InlineData(901, 2, 9, 100)]  // the next bar begins full
    [InlineData(950, 300, 7, 100)]
    [InlineData(650, 10, 7, 90)]
    [InlineData(850, 849, 1, 100)]
    public void Its_health_shows_as_ten_bars(int health, int hit, int bars, int inBar)
    {
        var boss = WithThousand();
        boss.Set(health);
        boss.currentHpPhase = 100;
        Hit(boss, hit);
        Assert.Equal((bars, inBar), (boss.SiegeBars!.numberPhaseRemain, (int)boss.currentHpPhase));
    }

    [Fact]
    public void A_heal_shows_at_once_and_a_second_life_begins_with_ten_full_bars()
    {
        var boss = WithThousand();
        Hit(boss, 150);
        boss.Set(950);
        Assert.Equal((10, 50), (boss.numberHealbar, (int)boss.currentHpPhase));
        boss.Set(1050);
        Assert.Equal((10, 100), (boss.numberHealbar, (int)boss.currentHpPhase));
        Hit(boss, 500);
        boss.SetHpBoss();
        Assert.Equal((0, 10, 100), (boss.SiegeBars!.phaseCurrent, boss.numberHealbar, (int)boss.currentHpPhase));
    }

    private static Sieged WithThousand()
    {
        var boss = new SceneObject("boss").Add<Sieged>();
        boss.Object.Add<CircleShape>();
        boss.Object.Add<SiegedCollision>();
        boss.Restart();
        (boss.isTakeDamage, boss.currentHP, boss.maxHP) = (true, 1000, 1000);
        boss.SetHpBoss();
        return boss;
    }

    private static void Hit(BossAction boss, long power) => boss.Get<BossCollisionBase>()!.TakeDamage(new BulletDataBase(power));

    private sealed class Sieged : BossAction
    {
        protected override bool HasTenBars => true;

        public void Set(long health)
        {
            currentHP = health;
            RecountBars();
        }
    }

    private sealed class SiegedCollision : SiegeCollision;
}
