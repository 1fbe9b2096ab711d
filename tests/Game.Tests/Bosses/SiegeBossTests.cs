/*
 * Tests the siege bosses, which are fetched by number through BossStage, and the display that
 * splits their health into ten bars. The constructor begins a battle and places a ship as the
 * target; a test then brings a boss, lets simulated time pass with World.Run, lands damage through
 * Hit and reads the boss's state. Time must pass before a hit counts, because a boss has to arrive
 * and open its collision first. The bar arithmetic is tested on Sieged, a bare boss at the end of
 * the class whose health can be set directly.
 */
using GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss19;
using GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss23;
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class SiegeBossTests : GameTest
{
    /// <summary>
    /// xUnit builds a new instance for every test case, so this battle setup runs again before each
    /// row of a theory.
    /// </summary>
    public SiegeBossTests()
    {
        BattleState.Begin();
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
    }

    /// <summary>
    /// With a maximum of 1000 one bar holds 100. A hit of 2 from 901 leaves 899, so the count drops
    /// to nine, and the 1 point too many is not taken from the new bar.
    /// </summary>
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
        // Filling the shown bar by hand makes the last figure depend on the hit alone: 650 less 10
        // is still in the seventh bar, which shows 90 and not the 40 that the health itself would
        // give.
        boss.currentHpPhase = 100;
        Hit(boss, hit);
        Assert.Equal((bars, inBar), (boss.SiegeBars!.numberPhaseRemain, (int)boss.currentHpPhase));
    }

    /// <summary>
    /// After the hit of 150 the health is 850. Setting 950 gives the tenth bar with 50 in it, and
    /// 1050, above the maximum, is still shown as ten bars with 100 in the last.
    /// </summary>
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
        // SetHpBoss starts the count afresh, so phaseCurrent is 0 and all ten bars are back
        // although 500 damage has just landed.
        boss.SetHpBoss();
        Assert.Equal((0, 10, 100), (boss.SiegeBars!.phaseCurrent, boss.numberHealbar, (int)boss.currentHpPhase));
    }

    [Fact]
    public void The_iron_saints_sword_keeps_its_colour_when_it_is_thrown() =>
        Assert.NotEqual(Colour.White, Templates.Spawn("SiegeSpinSword").Need<BossSwordSaintSpinSword>().Look.Tint);

    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    [InlineData(11)]
    [InlineData(13)]
    [InlineData(15)]
    [InlineData(17)]
    [InlineData(19)]
    [InlineData(21)]
    [InlineData(23)]
    public void Each_fires_dies_once_and_is_silent_from_then_on(int number)
    {
        var shots = 0;
        Pools.Named("BulletPool").Spawned += _ => shots++;
        var boss = Bring<BossAction>(number);
        Assert.Equal((10, boss.maxHP / 10), (boss.numberHealbar, boss.currentHpPhase));
        // The loop ends with the first shot and gives the boss at most 20 seconds to fire it.
        for (var second = 0; second < 20 && shots == 0; second++) World.Run(1);
        Assert.NotEqual(0, shots);
        while (!boss.Get<BossCollisionBase>()!.IsOpen) World.Run(0.1);
        Assert.True(ShowsHit(boss));
        var kills = CacheGame.GetNumberAchievementAchieved("KillBoss");
        // Both blows are deadly and land without a step between them; the kill counter may still
        // rise by one only.
        Hit(boss, boss.maxHP);
        Hit(boss, boss.maxHP);
        // Shots fired before the death don't matter, so the count restarts here and must stay at
        // zero for seven seconds.
        shots = 0;
        World.Run(7);
        Assert.Equal((0, EnemyState.InPool, true, kills + 1), (shots, boss.State, BattleState.BossDead, CacheGame.GetNumberAchievementAchieved("KillBoss")));
    }

    /// <summary>
    /// With 1000 health a percentage becomes health times ten. Bosses 13, 15, 17 and 21 are still
    /// in phase 0 at exactly 650 and enter phase 1 at 649, while boss 19 is in phase 1 at 700
    /// already.
    /// </summary>
    [Theory]
    [InlineData(13, 65, 0)]
    [InlineData(15, 65, 0)]
    [InlineData(17, 65, 0)]
    [InlineData(19, 70, 1)]
    [InlineData(21, 65, 0)]
    public void Only_the_clockwork_king_enters_a_phase_at_its_very_threshold(int number, int percent, int phase)
    {
        var boss = Bring<BossRunner>(number);
        (boss.maxHP, boss.currentHP) = (1000, percent * 10);
        Assert.Equal(phase, boss.GetNumberPhase());
        boss.currentHP--;
        Assert.Equal(1, boss.GetNumberPhase());
    }

    /// <summary>
    /// Losing half its health starts the transformation, which switches the collider off at once;
    /// nine seconds later the change is done and the collider is on again.
    /// </summary>
    [Fact]
    public void The_iron_cruiser_flees_out_of_reach_and_comes_back_changed()
    {
        var boss = Bring<Boss1Action>(7);
        World.Run(6);
        Hit(boss, boss.maxHP / 2);
        Assert.False(boss.circleCollider!.Enabled);
        World.Run(9);
        Assert.Equal((true, false, true), (boss.enemyTransformed, boss.enemyTransforming, boss.circleCollider.Enabled));
    }

    [Theory]
    [InlineData("BossSiege5", "ShootMainWeapon ShootMissile ShootMainWeaponHead")]
    [InlineData("BossSiege7", "ShootTarget ShootMainWeaponForm1 ShootMainWeaponForm2 ShootLaserForm1 ShootLaserForm2 BossForm1_To_Form2")]
    [InlineData("BossSiege9", "ShootMainWeaponCenter ShootMainWeaponLeftRight ShootMainWeaponHead")]
    [InlineData("BossSiege11", "ShootTargetDuoi ShootRau ShootMainWeanponCenter ShootMainWeanponLeftRight")]
    [InlineData("BossSiegeKraken", "ShootTargetDuoi ShootRau ShootMainWeanponCenter ShootMainWeanponLeftRight")]
    public void Levels_can_call_all_its_weapons(string kind, string calls)
    {
        var boss = Templates.Spawn(kind).Need<BossAction>();
        // Except leaves the names that are neither in the action list nor among the methods, so a
        // failure prints exactly the missing calls.
        Assert.Empty(calls.Split(' ').Except([.. boss.GetListActionName(), .. boss.GetMethods().Select(method => method.Name)]));
    }

    [Fact]
    public void The_ram_flies_while_it_fires()
    {
        var boss = Bring<BossAction>(13);
        World.Run(8);
        var before = boss.Object.Position;
        World.Run(3);
        Assert.NotEqual(before, boss.Object.Position);
    }

    /// <summary>
    /// Four tenths of its health brings boss 13 to 60 percent, below its threshold of 65, and so
    /// starts the override. Nine seconds in, it is outside the view with its collider off; fourteen
    /// later it is back and can be hit.
    /// </summary>
    [Fact]
    public void The_ram_comes_back_after_its_arrow()
    {
        var boss = Bring<BossActionChange>(13);
        World.Run(8);
        Hit(boss, boss.maxHP * 4 / 10);
        World.Run(9);
        Assert.Equal((true, false, false), (boss.isOverride, boss.circleCollider!.Enabled, View.Holds(boss.Object.Position)));
        World.Run(14);
        Assert.Equal((false, true, true), (boss.isOverride, boss.circleCollider.Enabled, View.Holds(boss.Object.Position)));
    }

    [Fact]
    public void The_iron_reaper_survives_its_field_and_lies_open_when_the_crystal_breaks()
    {
        var boss = Bring<BossDeathAction>(17);
        World.Run(8);
        Hit(boss, boss.maxHP * 4 / 10);
        World.Run(9);
        Assert.Equal((true, false), (boss.isOverride, boss.circleCollider!.Enabled));
        // The crystal has a collision of its own, so this blow breaks it without touching the
        // boss's health.
        boss.bossDeathCrystal.Object.Need<BossCollision>().TakeDamage(new BulletDataBase(boss.maxHP));
        World.Run(3.6);
        Assert.True(boss.circleCollider.Enabled);
        Hit(boss, 1);
        // Only the opening blow and the last point are missing, which shows that the field neither
        // hurt nor healed the boss.
        Assert.Equal(boss.maxHP - boss.maxHP * 4 / 10 - 1, boss.currentHP);
    }

    /// <summary>
    /// The blow of 310,000 leaves 690,000, just under 70 percent. With the core broken that
    /// remains, shown as seven bars; otherwise 200,000 are healed, and 890,000 is shown as nine.
    /// The last two waits pin the end of the override to within 0.2 seconds.
    /// </summary>
    [Theory]
    [InlineData(true, 690_000, 7)]
    [InlineData(false, 890_000, 9)]
    public void The_clockwork_king_heals_on_its_ten_bars_unless_its_core_is_broken(bool breaks, long health, int bars)
    {
        var boss = Bring<Boss19Action>(19);
        World.Run(5);
        boss.currentHP = boss.maxHP = 1_000_000;
        boss.SetHpBoss();
        Hit(boss, 310_000);
        World.Run(9);
        if (breaks) boss.bossRubikShieldController.TakeDamage(new BulletDataBase(200_000));
        else World.Run(12.5);
        World.Run(3.4);
        Assert.True(boss.isOverride);
        World.Run(0.2);
        Assert.Equal((false, health, bars), (boss.isOverride, boss.currentHP, boss.numberHealbar));
    }

    /// <summary>
    /// Thirty hits of one percent cross well below 70 percent of the health without starting the
    /// overheat; calling the skill does.
    /// </summary>
    [Fact]
    public void The_iron_guardian_leaps_by_its_table_and_not_by_damage()
    {
        var boss = Bring<Boss23Action>(23);
        World.Run(6);
        for (var hit = 0; hit < 30; hit++) Hit(boss, boss.maxHP / 100);
        Assert.False(boss.isInOverHeat);
        boss.Skill6_OverHeat();
        Assert.True(boss.isInOverHeat);
    }

    [Fact]
    public void The_iron_guardian_can_leap_in_every_phase()
    {
        foreach (var row in Bring<Boss23Action>(23).phaseData)
        {
            // A row whose override has actions is searched there, any other in its normal list.
            IEnumerable<EventStep> list = row.listactionOverride.actionInOverride is { Count: > 0 } setPiece ? setPiece : row.listActionInPhase;
            Assert.Contains(list, entry => entry.action.Bound.Any(call => call.Method.Name == nameof(Boss23Action.Skill6_OverHeat)));
        }
    }

    /// <summary>
    /// The end of the override is sampled twice: after 0.45 seconds the shield is still active but
    /// at most 0.7 of its size, and after 0.55 it is gone.
    /// </summary>
    [Fact]
    public void The_iron_archers_shield_shrinks_before_it_is_gone()
    {
        var shield = Bring<BossArtemisAction>(21).bossShieldOverride;
        var look = shield.fx_Shield!.Object;
        shield.ResetData();
        World.Run(1);
        Assert.Equal(Vector2.One, look.LocalScale);
        shield.EndOverride();
        World.Run(0.45);
        Assert.True(look.Active);
        Assert.InRange(look.LocalScale.X, 0, 0.7f);
        World.Run(0.1);
        Assert.False(look.Active);
    }

    [Fact]
    public void The_iron_archers_bots_blow_up_with_her()
    {
        var boss = Bring<BossArtemisAction>(21);
        World.Run(6);
        Hit(boss, boss.maxHP);
        var blasts = new List<Vector2>();
        Pools.Named("ExplosionPool").Spawned += blast => blasts.Add(blast.Position);
        var bots = boss.artemisBotController.bossArtemisBotElements.Where(bot => bot.InPlay).Select(bot => bot.Object.Position).ToList();
        World.Run(3);
        // Without this check the next one would pass on an empty list and prove nothing.
        Assert.NotEmpty(bots);
        Assert.All(bots, bot => Assert.Contains(bot, blasts));
    }

    /// <summary>
    /// The figure must not jump when the formation changes, so its world position is compared
    /// before and after the call without a step. Within 0.6 seconds it has slid onto its bot, at
    /// local zero.
    /// </summary>
    [Fact]
    public void The_iron_archers_bots_glide_into_a_new_formation()
    {
        var bots = Bring<BossArtemisAction>(21).artemisBotController;
        World.Run(6);
        var look = bots.bossArtemisBotElements.First(bot => bot.InPlay).anim.anim.Object;
        var before = look.Position;
        bots.ChangeToSuppriseAttack();
        Assert.InRange(Vector2.Distance(before, look.Position), 0, 0.01f);
        World.Run(0.6);
        Assert.Equal(Vector2.Zero, look.LocalPosition);
    }

    /// <summary>
    /// Both bosses die with parts out of place and are restarted from the pool, so Restart has to
    /// undo the cannon's rotation and the bots' shift.
    /// </summary>
    [Fact]
    public void Cannons_and_bots_are_back_in_their_places_for_the_next_life()
    {
        var (reaper, archer) = (Bring<BossDeathAction>(17), Bring<BossArtemisAction>(21));
        var bots = archer.Object.GetInChildren<BossArtemisBotController>()!;
        World.Run(6);
        while (!reaper.Get<BossCollisionBase>()!.IsOpen) World.Run(0.1);
        bots.ChangeToSuppriseAttack();
        Hit(reaper, reaper.maxHP);
        Hit(archer, archer.maxHP);
        World.Run(7);
        Assert.Equal((EnemyState.InPool, EnemyState.InPool), (reaper.State, archer.State));
        reaper.Restart();
        archer.Restart();
        Assert.Equal((0, Vector2.Zero), (reaper.gunLaserSuperCanon[0].Object.LocalRotation, bots.Object.LocalPosition));
    }

    private static T Bring<T>(int number) where T : BossAction => (T)BossStage.Bring($"BossSiege{number}");

    /// <summary>
    /// The shape and the collision are added before Restart, and SetHpBoss comes last because it
    /// counts the bars from the health that was just set.
    /// </summary>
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

    /// <summary>A scratch changes the picture in the very step that it lands, besides the bar.</summary>
    private static bool ShowsHit(BossAction boss)
    {
        // The health bar also changes with a hit, so it is hidden before the first picture is
        // taken; without a bar the line does nothing.
        PanelBossHealbar.Instance?.Object.Active = false;
        var before = Drawn();
        Hit(boss, 1);
        return !before.SequenceEqual(Drawn());

        static DrawVertex[] Drawn()
        {
            var list = new DrawList();
            list.Build();
            return list.Vertices.ToArray();
        }
    }

    private static void Hit(BossAction boss, long power) => boss.Get<BossCollisionBase>()!.TakeDamage(new BulletDataBase(power));

    private sealed class Sieged : BossAction
    {
        protected override bool HasTenBars => true;

        /// <summary>
        /// Health is assigned without a hit, so a test can heal the boss or lift it above its
        /// maximum.
        /// </summary>
        public void Set(long health)
        {
            currentHP = health;
            RecountBars();
        }
    }

    private sealed class SiegedCollision : SiegeCollision;
}
