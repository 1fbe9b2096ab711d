using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;
using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests;

public class ClanWarBossTests : LateBossTest
{
    private const long Pool = 1_000_000;

    private readonly FakeServer _server = FakeServer.Start();

    [Theory]
    [InlineData(495_000, 50, 5_000)] // x50, 50 %
    [InlineData(0, 99, 10_000)]      // full
    [InlineData(999_999, 0, 1)]
    [InlineData(1_200_000, 0, 0)]    // others have dealt more than there was
    public void The_pool_is_split_into_a_hundred_bars(long dealt, int fullBars, long inBar)
    {
        var boss = War(dealt);
        Assert.Equal((fullBars, inBar), (boss.number, boss.currentHPTemp));
    }

    [Fact]
    public void Hits_count_as_score_with_the_rune_and_are_reported_once_an_interval()
    {
        var boss = War();
        (CachePvp.isUseRuneClanWar, CachePvp.dictionaryClanWarRuneConfigTemp["dimension"]) = (true, new ClanWarRuneConfigTemp { value = 20 });
        World.Run(3);
        Hit(boss, 1000);
        Assert.Equal((1200, 1200, 200), (BattleLoot.Current.Score, CSClanWarTakeDamage.total, CachePvp.bonusDamageClanWar));
        for (var i = 0; i < 20; i++) Hit(boss, 1000);
        Assert.Equal((1200, 24_000), (CSClanWarTakeDamage.total, CachePvp.damageClanwarCached));
        World.Run(2.1);
        Hit(boss, 1000);
        Assert.Equal((BattleLoot.Current.Score, 0), (CSClanWarTakeDamage.total, CachePvp.damageClanwarCached));
    }

    [Fact]
    public void Damage_done_while_the_line_is_broken_is_told_when_it_is_back()
    {
        var boss = War();
        World.Run(3);
        Hit(boss, 1000);
        _server.IsOpen = false;
        World.Run(3);
        Hit(boss, 1000);
        World.Run(3);
        Hit(boss, 1000);
        _server.IsOpen = true;
        Hit(boss, 1000);
        Assert.Equal([1000, 3000], Told());

        // The fight ends without a line, too.
        _server.IsOpen = false;
        Hit(boss, 500);
        ClanWarFight.End();
        _server.IsOpen = true;
        for (var i = 0; i < 2; i++) OpenRequests.AskAgain("claim ");
        Assert.Equal([1000, 3000, 500], Told());

        int[] Told() => [.. _server.Heard.Select(said => said.Body.GetProperty("damageAmount").GetInt32())];
    }

    [Fact]
    public void Only_the_server_kills_it_once_even_when_the_level_is_over_and_it_is_off_the_screen()
    {
        var boss = War(dealt: 999_000);
        Hit(boss, 1000, 1000);
        World.Run(1);
        Assert.Equal((false, 0), (boss.bossFx, boss.currentHPTemp));
        Assert.Equal(2000, CSClanWarTakeDamage.total + CachePvp.damageClanwarCached);
        var score = BattleLoot.Current.Score;
        (BattleState.GameFinished, boss.Object.Position) = (true, new Vector2(0, 20));
        Answer(SCClanWarTakeDamage.BOSS_DIED);
        Answer(SCClanWarTakeDamage.BOSS_DIED);
        Assert.True(boss.bossFx);
        World.Run(4);
        Assert.Equal((EnemyState.InPool, score), (boss.State, BattleLoot.Current.Score));
    }

    [Fact]
    public void An_answer_does_not_forget_what_has_hit_since_the_report()
    {
        var boss = War();
        World.Run(3);
        Hit(boss, 50_000, 15_000);
        Answer(SCMessage.SUCCESS, remain: 900_000);
        Assert.Equal((885_000, 88, 5_000), (CachePvp.bossHpRemainCached, boss.number, boss.currentHPTemp));
    }

    [Fact]
    public void Its_phases_follow_the_clock_and_a_phase_with_a_set_piece_runs_no_list()
    {
        var boss = Bring<BossNhenCuaClanWarAction>("BossNhenCua", acts: true);
        boss.phaseData[1].listActionOverride.actionInOverride.Add(new ActionInOverride { timeNextAction = 1 });
        try
        {
            World.Run(49);
            Assert.Equal(0, boss.phase);
            World.Run(2);
            Assert.Equal((1, true), (boss.phase, boss.isOverride));
            // Until her last young are gone.
            World.Run(20);
            Shots.Clear();
            World.Run(30);
            Assert.Empty(Shots);
        }
        finally
        {
            boss.phaseData[1].listActionOverride.actionInOverride.Clear();
        }
    }

    [Fact]
    public void The_spiders_young_count_hits_and_a_meteor_bursts_once()
    {
        var spider = BattlePools.EnemyPool.Spawn(Templates.Get("CrabSpiderYoung"), new Vector2(0, 3)).Need<EnemyAction2017>();
        spider.Restart();
        for (var i = 0; i < 9; i++) Hit(spider, 1_000_000);
        Assert.Equal(EnemyState.Started, spider.State);
        Hit(spider, 1);
        Assert.Equal(EnemyState.InPool, spider.State);

        var meteor = Pools.Named("BulletPool").Spawn(Templates.Get("EmberMeteor"), new Vector2(0, 2)).GetInChildren<BossBoLanCutThienThachCollision>()!;
        Shots.Clear();
        for (var i = 0; i < 3; i++) meteor.TakeDamage(new BulletDataBase(1_000_000));
        World.Step();
        Assert.Equal(10, Shots.Count);
        World.Run(0.2);
        Assert.False(meteor.InPlay);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void The_sea_of_fire_dies_down_but_not_in_the_beetles_last_phase(int phase, bool burnsOn)
    {
        var beetle = Bring<BossBoLanCutClanWarAction>("BossBoLanCut");
        for (var i = 0; i < phase; i++) beetle.ChangePhase();
        beetle.StopAll();
        beetle.bossSpitFire.SpitFireStep3();
        World.Run(2.4);
        var sea = InPlay<FireSea>().Single();
        Assert.True(sea.collider.Enabled);
        World.Run(30);
        Assert.Equal(burnsOn, sea.collider.Enabled);
        Hit(beetle, Full);
        World.Run(3);
        Assert.False(sea.InPlay);
    }

    [Fact]
    public void Silk_becomes_a_web_that_hurts_as_much_and_lets_the_players_shots_through()
    {
        var silk = Pools.Named("BulletPool").Spawn(Templates.Get("CrabSilk"), new Vector2(0, 0));
        silk.Need<EnemyDamage>().Damage = 333;
        World.Run(0.9);
        var web = InPlay<Boss4SpiderSilkDespawn>().Single();
        Assert.Equal((false, 333), (silk.ActiveInTree, web.Get<EnemyDamage>()!.Damage));
        Assert.Equal((1, 0), (Contacts.CountOf(BattleLayers.EnemyBullet), Contacts.CountOf(BattleLayers.ShootableBullet)));
    }

    [Fact]
    public void Webs_hurt_nobody_while_they_fade_after_their_spiders_fall()
    {
        for (var life = 0; life < 2; life++)
        {
            _ = Pools.Named("BulletPool").Spawn(Templates.Get("CrabSilk"), new Vector2(0, 0));
            World.Run(0.9);
            Assert.Equal((1, 1), (Contacts.CountOf(BattleLayers.EnemyBullet), InPlay<Boss4SpiderSilkDespawn>().Single().particleSystemIns.Tint.A));
            Boss4SpiderSilkDespawn.ClearAll();
            World.Run(0.1);
            Assert.Equal((0, 1), (Contacts.CountOf(BattleLayers.EnemyBullet), InPlay<Boss4SpiderSilkDespawn>().Count));
            World.Run(0.4);
            Assert.Empty(InPlay<Boss4SpiderSilkDespawn>());
        }
    }

    [Fact]
    public void The_queen_is_elsewhere_after_her_lasers_and_stands_while_her_plasma_fires()
    {
        var queen = Bring<BossBuomChuaClanWarAction>("BossBuomChua");
        queen.SetNextPath();
        queen.ShootLaser();
        World.Run(3.1);
        Assert.True(queen.bossLaserGunLeft.spriteBasedLaser.IsOn);
        queen.ShootGunPlasma();
        World.Run(0.5);
        Assert.False(queen.bossPlasmaGun.isRotationGunPlasma);
        World.Run(1.8);
        Assert.Contains(queen.Object.Position, queen.listPoinBlink);
        World.Run(2.4);
        Assert.True(queen.bossPlasmaGun.isRotationGunPlasma && queen.M_SplineMove.IsPaused);
        queen.ChangePhase();
        World.Run(1);
        Assert.True(queen.bossPlasmaGun.isRotationGunPlasma && queen.M_SplineMove.IsPaused);
        World.Run(8);
        Assert.False(queen.bossPlasmaGun.isRotationGunPlasma || queen.M_SplineMove.IsPaused);
    }

    [Fact]
    public void The_glow_of_a_blink_goes_out_when_the_queen_falls()
    {
        var queen = Bring<BossBuomChuaClanWarAction>("BossBuomChua");
        queen.ShootBulletAfterBlink();
        World.Run(0.3);
        Assert.True(queen.bossMainWeanponCenter.effectBlink!.Object.Active);
        Hit(queen, Full);
        World.Run(1);
        Assert.False(queen.bossMainWeanponCenter.effectBlink.Object.Active);
    }

    [Fact]
    public void The_angels_beams_sweep_right_first_and_its_rain_takes_the_patterns_of_its_phase()
    {
        var angel = Bring<BossThienSuClanWarAction>("BossThienSu");
        var sweeps = new List<float>();
        for (var i = 0; i < 2; i++)
        {
            angel.ShootLaser();
            World.Run(3.1);
            sweeps.Add(angel.bossThienSuLaserGun.tweenRotLaser.To);
            World.Run(4.5);
        }
        Assert.Equal([-24f, 24f], sweeps);
        angel.ChangePhase();
        angel.ChangePhase();
        angel.StopAll();
        Shots.Clear();
        angel.ShootBoomerangRandom();
        World.Run(8);
        Assert.Equal(12, Shots.Count(shot => shot.StartsWith("BossBoomerang", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(2, 6)]
    [InlineData(3, 4)] // as in the first
    public void The_brains_circles_grow_as_often_as_its_phase_says(int phase, int growths)
    {
        var brain = Bring<BossMotherFBrainClanWarAction>("BossMotherFBrain");
        for (var i = 0; i < phase; i++) brain.ChangePhase();
        brain.StopAll();
        brain.CircleScale();
        World.Step();
        var field = InPlay<BossMotherFBrainCircleScale>().Single();
        Assert.Equal(growths, field.GetNumberCircleInPhase(brain.phase));
        var (most, seconds) = (0, 0);
        for (; field.InPlay && seconds < 60; seconds++)
        {
            World.Run(1);
            most = Math.Max(most, field.Count);
        }
        Assert.Equal((growths - 2, false), (most, field.InPlay));
    }

    [Theory]
    [InlineData(-6, -2)]  // as far down as the ship is below the middle
    [InlineData(3, 0)]    // a ship that is high up counts as -4
    public void The_fireflys_beam_turns_at_a_corner_and_ends(float ship, float corner)
    {
        BattleTargets.Player!.Position = new Vector2(0, ship);
        var beam = Pools.Named("BulletPool").Spawn(Templates.Get("FireflyBeam"), new Vector2(1, 4), 180).Need<BossDomDomLaserBullet>();
        World.Run(0.1);
        Assert.Equal(new Vector2(1, corner), beam.lineStep2.Object.Position);
        World.Run(0.6);
        Assert.True(beam.colliderStep2.Enabled);
        World.Run(1.7);
        Assert.False(beam.collider.Enabled || beam.colliderStep2.Enabled);
        Assert.False(beam.InPlay);
    }

    [Fact]
    public void A_thrown_sword_does_not_come_out_of_its_pool_as_swollen_as_it_went_in()
    {
        for (var life = 0; life < 2; life++)
        {
            var sword = Pools.Named("BulletPool").Spawn(Templates.Get("SaintWarSpinner"), new Vector2(0, 3)).Need<BossSwordSaintSpinSwordClanWarController>();
            Assert.Equal((Vector2.One, 0f), (sword.tweenScale.Object.LocalScale, sword.tweenRotation.Object.LocalRotation));
            World.Run(7);
            Assert.NotEqual(Vector2.One, sword.tweenScale.Object.LocalScale);
            sword.Object.PutAway();
        }
    }

    [Theory]
    [InlineData("LevelBoss5")]
    [InlineData("LevelBoss9")]
    public void A_scene_of_the_war_goes_on_to_the_end_of_its_clock(string scene) => Assert.Empty(ClanWarTrial.Fly(scene).Faults);

    private static ClanWarBoss War(long dealt = 0)
    {
        CachePvp.isConnectServer = true;
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.ClanWarBoss));
        ClanWarFight.Practise(pool: Pool, dealt: dealt);
        _ = new SceneObject("level session").Add<MainScene>();
        return Bring<BossNhenCuaClanWarAction>("BossNhenCua");
    }

    private static void Answer(int status, long remain = 0) =>
        Messages.Send(EnemyCollisionBase.DamageAnswered, new SCClanWarTakeDamage { status = status, damageRemain = remain });
}
