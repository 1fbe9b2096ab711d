/*
 * Brings bosses onto the stage and checks their fights from entrance to burst: when they can be
 * hurt, how phases, shields and set pieces change with hits, and what a boss taken from the pool
 * again remembers. The constructor prepares the battle, BossStage.Bring fetches a boss, Hit
 * strikes it through its collision part, and World.Run lets the seconds pass that an entrance or
 * action needs. Further tests check the health bars made by MakePanel, the boss trial, the levels
 * and the frames of a front.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;
using Quorvel.Game.Flow;

namespace Quorvel.Game.Tests;

public class BossTests : GameTest
{
    /// <summary>
    /// Gives the bosses a begun battle, the effects they show and a ship at y = -6, without opening
    /// a level.
    /// </summary>
    public BossTests()
    {
        BattleState.Begin();
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
    }

    /// <summary>
    /// The seconds differ so that each boss has fired by then; otherwise the zero shots afterwards
    /// would prove nothing. The second fatal hit and the Die on a boss already in the pool must not
    /// add another kill.
    /// </summary>
    [Theory]
    [InlineData("BossW1", 7.6)]
    [InlineData("BossW2", 7.5)]
    [InlineData("BossW5", 11)]
    [InlineData("BossWarden", 6)]
    public void Nothing_is_fired_after_the_fatal_hit_and_it_dies_once(string kind, double seconds)
    {
        var shots = 0;
        Pools.Named("BulletPool").Spawned += _ => shots++;
        var boss = BossStage.Bring(kind);
        var kills = CacheGame.GetNumberAchievementAchieved("KillBoss");
        World.Run(seconds);
        Assert.NotEqual(0, shots);
        Hit(boss, boss.maxHP);
        Hit(boss, boss.maxHP);
        shots = 0;
        World.Run(6);
        boss.Die(EnemyKilledBy.Player);
        Assert.Equal((0, EnemyState.InPool, true, kills + 1), (shots, boss.State, BattleState.BossDead, CacheGame.GetNumberAchievementAchieved("KillBoss")));
    }

    /// <summary>A skill reaches her while she rushes past.</summary>
    [Fact]
    public void What_a_boss_leaves_below_the_field_is_not_lost()
    {
        var boss = BossStage.Bring("BossW4");
        World.Run(4.5);
        // Set right before the death, so what the boss drops starts below the field; three seconds
        // later some of its coins must still be listed.
        boss.Object.Position = new Vector2(0, -9.7f);
        boss.BeginDeath(EnemyKilledBy.Player);
        World.Run(3);
        Assert.NotEmpty(ItemController.listCoin);
    }

    /// <summary>Bosses begin to burst at once, late or last, and the lion is gone soon.</summary>
    [Theory]
    [InlineData("BossW4")]
    [InlineData("BossOwl")]
    [InlineData("SampleBubble")]
    [InlineData("BossLion")]
    [InlineData("BossValkyrie")]
    public void A_boss_goes_in_the_great_light_of_its_burst(string kind)
    {
        SceneObject? burst = null;
        var boss = BossStage.Bring(kind);
        World.Run(5);
        // Other explosions leave the variable as it is; only an effect with the name of BossDie
        // replaces it.
        BattlePools.ExplosionPool.Spawned += effect => burst = effect.Name == EffectList.Instance!.BossDie!.Name ? effect : burst;
        boss.BeginDeath(EnemyKilledBy.Player);
        var wreck = Vector2.Zero;
        // The middle is noted before each step, so in the end it holds the place from which the
        // boss went into the pool. The 200 steps keep a boss that does not go from hanging the
        // test.
        for (var step = 0; step < 200 && boss.State != EnemyState.InPool; step++)
        {
            wreck = boss.Get<BossCollision>()!.Middle;
            World.Step();
        }

        Assert.InRange(Vector2.Distance(wreck, burst!.Position), 0, 0.5f);
        // At the moment the boss is gone, the burst's part "last" must show exactly one particle.
        Assert.InRange(burst.Child("last")!.Get<Particles>()!.Count, 1, 1);
    }

    /// <summary>
    /// The hit during the entrance costs nothing. Later the loss of three quarters starts the
    /// change of form, and the full hit that follows is swallowed: bossFx, which the octopus test
    /// sees turn true on a fatal hit, stays false.
    /// </summary>
    [Fact]
    public void A_boss_is_safe_while_it_enters_and_while_it_changes_its_form()
    {
        var boss = BossStage.Bring("SampleBubble");
        Hit(boss, boss.maxHP);
        Assert.Equal(boss.maxHP, boss.currentHP);
        World.Run(6);
        Hit(boss, boss.maxHP * 3 / 4);
        Hit(boss, boss.maxHP);
        Assert.True(boss is { bossDamged: true, enemyTransforming: true, bossFx: false });
    }

    /// <summary>
    /// 50 health in bars of 10 makes five bars. A hit of 25 leaves 10 - 25 = -15, which becomes -5
    /// in the fourth bar and 5 in the third.
    /// </summary>
    [Theory]
    [InlineData(10, 4, 10)] // exactly one bar: the next is full
    [InlineData(25, 3, 5)]
    [InlineData(99, 1, 0)]  // more than there is: the last bar, empty
    public void A_hit_carries_over_to_the_next_bars(int hit, int barsLeft, int inBar)
    {
        var boss = new SceneObject("boss").Add<KitBoss>();
        (boss.maxHP, boss.hpHealthBar) = (50, 10);
        boss.SetHpBoss();
        boss.currentHpPhase -= hit;
        boss.CheckChangeHealbar();
        Assert.Equal((barsLeft, inBar), (boss.numberHealbar, (int)boss.currentHpPhase));
    }

    /// <summary>
    /// A hit that crosses a threshold only lowers the health; the next one finds the new phase and
    /// starts the set piece, and a mere look-up must not do so. Death comes a hit late in the same
    /// way. The set piece ends between 5.8 and 6.2 seconds.
    /// </summary>
    [Fact]
    public void The_octopus_acts_one_hit_late_and_ends_its_set_piece_by_count()
    {
        var boss = (BossDevilOctopusAction)BossStage.Bring("BossDevilOctopus");
        World.Run(5);
        Hit(boss, boss.maxHP * 6 / 10);
        boss.GetActionInPhase("maw"); // a look-up between the crossing and the next hit
        Assert.False(boss.isOverride);
        Hit(boss, 1);
        Assert.Equal((2, true), (boss.phase, boss.isOverride));
        World.Run(5.8);
        Assert.True(boss.isOverride);
        World.Run(0.4);
        Assert.False(boss.isOverride);
        Hit(boss, boss.maxHP);
        Assert.False(boss.bossFx);
        Hit(boss, 1);
        Assert.True(boss.bossFx);
    }

    /// <summary>
    /// The collision opens between 4.4 and 4.6 seconds. Of two equal laser hits only the one on the
    /// screen counts, so the loss is 10; the step lets the move to y = 10 take effect first.
    /// </summary>
    [Fact]
    public void The_warden_fades_in_and_a_laser_hurts_it_only_on_the_screen()
    {
        var boss = BossStage.Bring("BossWarden");
        var side = boss.Get<BossCollisionBase>()!;
        World.Run(4.4);
        Assert.False(side.IsOpen);
        World.Run(0.2);
        Assert.True(side.IsOpen);
        side.LaserOnOnLaserHitTriggeredEnemy(new BulletDataBase(10));
        boss.Object.Position = new Vector2(0, 10);
        World.Step();
        side.LaserOnOnLaserHitTriggeredEnemy(new BulletDataBase(10));
        Assert.Equal(10, boss.maxHP - boss.currentHP);
    }

    /// <summary>
    /// The part without a Damage of its own comes to 180 times both coefficients, while the fixed
    /// 1000 takes only the one of the world. That one must be above 1, or the test could not tell
    /// them apart. The part goes as soon as the death begins, and the next Bring returns the same
    /// boss with its collider on and its shield closed.
    /// </summary>
    [Fact]
    public void A_later_part_hurts_by_the_table_and_ends_with_its_boss_whose_shapes_come_back_as_they_were()
    {
        Flight.Choose(Flight.Current with { Level = 35 });
        var boss = BossStage.Bring("SampleBubble");
        var part = boss.SpawnPart(Templates.Read("BossTestMine",
            """<Object><EnemyDamage/><Object name="own"><EnemyDamage Damage="1000" IsFixed="true"/></Object></Object>"""), default);
        var (world, ruler) = (GameContext.DamageByDifficult(), DataCoefficientEnemySheetSource.Get(1).fist);
        Assert.True(world > 1);
        Assert.Equal(((long)(180 * (world * ruler)), (long)(1000 * world)), (part.Need<EnemyDamage>().Damage, part.Child("own")!.Need<EnemyDamage>().Damage));
        boss.BeginDeath(EnemyKilledBy.Player);
        Assert.False(part.ActiveInTree);
        World.Run(3);
        Assert.Same(boss, BossStage.Bring("SampleBubble"));
        Assert.Equal((true, false), (boss.circleCollider!.Enabled, boss.Object.GetInChildren<BossShieldOverride>()!.IsOpen));
    }

    /// <summary>
    /// The shield stands after 9 hundredths of maxHP and breaks after 11. Its hits cost the boss
    /// nothing: the health stays where the first hit left it, one below six tenths.
    /// </summary>
    [Fact]
    public void A_shield_holds_its_share_and_its_break_ends_the_set_piece()
    {
        var boss = BossStage.Bring("SampleBubble");
        var shield = boss.Object.GetInChildren<BossShieldOverride>()!;
        World.Run(5);
        Hit(boss, boss.maxHP * 4 / 10 + 1);
        World.Run(2.5);
        shield.TakeDamage(new BulletDataBase(boss.maxHP * 9 / 100));
        Assert.True(boss.isOverride && shield.IsOpen);
        shield.TakeDamage(new BulletDataBase(boss.maxHP * 2 / 100));
        Assert.Equal((false, true, boss.maxHP * 6 / 10 - 1), (boss.isOverride || shield.IsOpen, boss.isTakeDamage, boss.currentHP));
    }

    /// <summary>
    /// InPlay is checked before each core falls, so the shield has to last until the last of them
    /// is gone. A core with one point left still lives.
    /// </summary>
    [Fact]
    public void The_third_core_takes_the_shield_down_and_all_come_back()
    {
        var shield = ((SampleShieldBoss)BossStage.Bring("SampleCores")).shieldController;
        foreach (var core in shield.Cores)
        {
            Assert.True(shield.InPlay);
            core.TakeDamage(new BulletDataBase(core.curHpShieldCore - 1));
            Assert.False(core.isShieldCoreDie);
            core.TakeDamage(new BulletDataBase(1));
        }
        Assert.False(shield.InPlay);
        World.Run(6.1);
        Assert.All(shield.Cores, core => Assert.True(core.IsOpen));
    }

    /// <summary>
    /// The first hit takes 60 percent at once, yet the fan climbs only one tier a hit, 5, 7, 9, and
    /// then stays. The old reference is read after the second Bring, which relies on the pool
    /// handing out the same boss again.
    /// </summary>
    [Fact]
    public void Tiers_come_one_a_hit_and_begin_anew_in_the_next_life()
    {
        var boss = (SampleTierBoss)BossStage.Bring("SampleTiers");
        World.Run(5);
        var ways = new List<int>();
        foreach (var power in (long[])[boss.maxHP * 6 / 10, 1, 1, 1])
        {
            Hit(boss, power);
            ways.Add(boss.Fan.m_wayNum);
        }
        Assert.Equal([5, 7, 9, 9], ways);
        boss.Die(EnemyKilledBy.TimeOut);
        BossStage.Bring("SampleTiers");
        Assert.Equal((0, 5, 3f), (boss.IndexPower, boss.Fan.m_wayNum, boss.GetAction(0)!.timeNextAction));
    }

    [Fact]
    public void The_archer_leaves_the_field_to_its_arrow_whose_line_the_pilot_sees_and_comes_back()
    {
        var boss = BossStage.Bring("SampleArcher");
        World.Run(5);
        Hit(boss, boss.maxHP * 6 / 10);
        Hit(boss, 1000); // finds the new phase, and is swallowed
        Assert.Equal((boss.maxHP * 4 / 10, true), (boss.currentHP, boss.isOverride));
        World.Run(8);
        var zones = new List<DangerZone>();
        Dangers.Gather(zones);
        // A negative distance means that the ship stands inside the zone.
        Assert.Contains(zones, zone => zone.DistanceTo(BattleTargets.Player!.Position) < 0);
        Assert.Equal(12, boss.Object.Position.Y);
        World.Run(16);
        Assert.True(boss is { isOverride: false, isTakeDamage: true, circleCollider.Enabled: true, Object.Position.Y: < 5 });

        // Lights still burning when a life is cut short must be out when the boss comes back.
        var lights = ((BossActionChange)boss).effectSkill2;
        foreach (var light in lights) light.ShowAndPlay();
        boss.Die(EnemyKilledBy.TimeOut);
        BossStage.Bring("SampleArcher");
        Assert.DoesNotContain(lights, light => light.Object.Active);
    }

    /// <summary>
    /// Half of the health spread over 3 bars is 1.5, so the text counts two bars and the front one
    /// is half full.
    /// </summary>
    [Fact]
    public void The_single_bar_is_spread_over_the_bars_that_were_shown()
    {
        var panel = MakePanel();
        panel.ShowBossHealBarNew(3);
        panel.ChangeBossHealbar(150, 300);
        World.Run(1);
        Assert.Equal(("x2", 0.5f, "bar_boss_fill_3", "bar_boss_fill_0"),
            (panel.lNumberBarNew.Text, panel.bgHealBarNew_Filled.Value, panel.bgHealBarNew_Filled.FillSprite, panel.bgHealBarNew_FilledTemp.FillSprite));
    }

    /// <summary>
    /// The fill is 650 / 1000 = 0.65, a share of the whole and not of the stretch between start and
    /// break. At 600, which is 0.6 of 1000, the bar goes and the callback runs once.
    /// </summary>
    [Fact]
    public void The_shield_bar_shows_its_share_of_the_whole_and_breaks_at_its_point()
    {
        var (panel, breaks) = (MakePanel(), 0);
        panel.ShowBossShield(0.6f, 700, 1000);
        panel.ChangeBossShield(650, 1000, () => breaks++);
        Assert.Equal((0.65f, true, 0), (panel.bgHealbarShield_Filled.Value, panel.bgHealbarShield_Filled.InPlay, breaks));
        panel.ChangeBossShield(600, 1000, () => breaks++);
        Assert.Equal((false, 1), (panel.bgHealbarShield_Filled.InPlay, breaks));
    }

    /// <summary>
    /// The last character of the sprite's name tells the colour: bars 4, 3, 2 and 1 go through 1,
    /// 4, 3 and 1 again, and bar 0 has its own.
    /// </summary>
    [Fact]
    public void The_clan_wars_bar_steps_through_three_colours_and_ends_in_red()
    {
        var panel = MakePanel();
        panel.ShowBossHealbarClanWar(1, 1, 4, 100);
        Assert.Equal("14310", string.Concat(((int[])[4, 3, 2, 1, 0]).Select(number =>
        {
            panel.ChangeBossHealbarClanWar(1, 2, number, 50);
            return panel.bgHealbar_FilledClanWar.FillSprite[^1];
        })));
    }

    /// <summary>
    /// The warning is there at 1.4 seconds and gone at 1.6. The second round shows that a boss from
    /// the pool warns again.
    /// </summary>
    [Fact]
    public void The_warning_shows_on_the_screen_for_a_moment_at_each_entrance()
    {
        for (var life = 0; life < 2; life++)
        {
            var boss = BossStage.Bring("BossW1");
            var warning = EffectList.Instance!.WarningBoss!;
            World.Run(1.4);
            Assert.True(warning.ActiveInTree && View.Holds(warning.Position));
            World.Run(0.2);
            Assert.False(warning.ActiveInTree);
            boss.Die(EnemyKilledBy.TimeOut);
        }
    }

    [Fact]
    public void The_trial_passes_a_sound_boss_and_names_what_a_spoilt_one_does()
    {
        Assert.All(BossTrial.Fly("SampleBubble").ToList(), life => Assert.True(life is { IsWon: true, Phases: 2, Faults: [] }, life.ToString()));
        // Two faults are planted: an emptied action list in phase 1, and a shape on the enemy
        // layer that outlives the boss. The trial must name both, in this order.
        var spoilt = BossTrial.Fly("SampleClock", boss =>
        {
            ((TimedPhaseBoss)boss).phaseData[1].listActionInPhase.Clear();
            new SceneObject("mine") { Layer = BattleLayers.Enemy, Position = new Vector2(4, 7) }.Add<CircleShape>();
        }).First();
        Assert.Equal(["stays silent in phase 1", "leaves 1 harmful things"], spoilt.Faults);
    }

    /// <summary>
    /// Only the hard road may hold the warden; inactive turns are searched too, since a turn can
    /// wait switched off.
    /// </summary>
    [Fact]
    public void The_hard_road_may_have_another_boss()
    {
        Assert.Equal([false, true, false], new[] { Difficulty.Normal, Difficulty.Hard, Difficulty.Hell }.Select(road =>
            Levels.Build("Level7", road)!.GetAll<TurnManager>(alsoInactive: true).Any(turn => turn.enemy?.ID == "BossWarden")));
    }

    /// <summary>
    /// The world runs on while game time stands at zero. Frames last about 0.1 seconds, so after
    /// 0.75 the eighth is up, and after 0.85 both pictures are back at their first; the body counts
    /// from 0, the gun from 1.
    /// </summary>
    [Fact]
    public void A_front_runs_its_frames_while_the_game_stands_still()
    {
        var (body, gun) = (new SceneObject("body").Add<Picture>(), new SceneObject("gun").Add<Picture>());
        new SceneObject("front").Add(new Quorvel.Game.Bosses.Fronts.Boss7 { sDau = body, sSungTrai = gun });
        using var pause = Time.Slow(0, "a pause");
        World.Run(0.75);
        Assert.Equal(("Boss7_Body_Idle_7", "Gun1_Idle8"), (body.Sprite, gun.Sprite));
        World.Run(0.1);
        Assert.Equal(("Boss7_Body_Idle_0", "Gun1_Idle1"), (body.Sprite, gun.Sprite));
    }

    private static PanelBossHealbar MakePanel()
    {
        var canvas = new SceneObject("bars");
        canvas.Add<Canvas>();
        return Templates.Spawn("BossBars", canvas).Need<PanelBossHealbar>();
    }

    /// <summary>
    /// Goes through the collision part and not straight to currentHP, so immunity and the change of
    /// phase apply as they do in play.
    /// </summary>
    private static void Hit(BossAction boss, long power) => boss.Get<BossCollisionBase>()!.TakeDamage(new BulletDataBase(power));
}
