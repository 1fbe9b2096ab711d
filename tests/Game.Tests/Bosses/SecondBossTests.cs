/*
 * Checks the timed attack cycles, movement, animation and deaths of a second group of bosses.
 * Tests either start a boss's repeating attack with a period in seconds or trigger one step
 * directly, then run World to chosen moments and read positions, shots and animation names. Much
 * of it concerns the spline path, which has to pause for an attack and resume afterwards. Bosses
 * are reused from a pool, so several tests also check what carries over into a second life and
 * what must be restored.
 */
using GAME_ZIZUR._7Zelto.Scripts;
using GAME_ZIZUR._7Zelto.Spines.Shadow;
using Quorvel.Game.Bosses;
using Second = GAME_ZIZUR._7Zelto.Scripts;

namespace Quorvel.Game.Tests;

/// <summary>The second set of bosses, and the two in iron that share its worlds.</summary>
public class SecondBossTests : LateBossTest
{
    [Theory]
    [InlineData(70, 1)] // at the threshold already
    [InlineData(71, 0)]
    [InlineData(39, 2)]
    public void A_new_phase_is_told_once_and_begins_when_the_boss_is_started_again(int healthLeft, int phase)
    {
        var (boss, told) = (Bring<Second.Boss8.Boss8Action>("BossAbyss"), 0);
        // Thresholds are set to 100, 70 and 40 percent. At 71 the phase stays 0, at exactly 70 it
        // is 1, and at 39 it goes straight to 2 with a single announcement.
        foreach (var (row, threshold) in boss.phaseData.Zip([100f, 70, 40])) row.hpPercent = threshold;
        boss.PhaseReached = new EventCalls();
        boss.PhaseReached.Add(() => told++);
        boss.StartBossAction();
        Hit(boss, Full * (100 - healthLeft) / 100);
        boss.GetActionInPhase("ink");
        // A hit without damage, after an action has been asked for, must not announce the phase
        // again or move it on.
        Hit(boss, 0, 0);
        Assert.Equal((phase, phase > 0 ? 1 : 0), (boss.phase, told));
    }

    [Fact]
    public void The_matron_never_repeats_an_attack_and_flies_on_after_it()
    {
        var boss = Bring<Second.Boss1.Boss1Action>("BossMatron");
        boss.SetNextPath();
        // Attacks come every 8 seconds, which is also the length of each pass through the loop, so
        // the two stay in step.
        boss.ShootMainWeapon(8);
        var (last, resumed) = (0, new List<double>());
        for (var attack = 0; attack < 6; attack++)
        {
            var began = Time.Now;
            Assert.True(boss.M_SplineMove.IsPaused);
            World.Run(0.1);
            Assert.NotEqual(last, Group());
            last = Group();
            while (boss.M_SplineMove.IsPaused) World.Step();
            // Group 3 holds the matron still for 4.4 seconds and the other groups for 7, within
            // 0.1. The rest of the 8 seconds is then waited out.
            Assert.Equal(last == 3 ? 4.4 : 7, Time.Now - began, 0.1);
            while (Time.Now - began < 8) World.Step();
        }

        // The chosen group is not public, so it is read by reflection. Renaming valueChoose would
        // still compile and only fail when the test runs.
        int Group() => (int)typeof(GroupAttack).GetProperty("valueChoose",
            System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.GetValue(boss.boss1Attack)!;
    }

    [Fact]
    public void A_warning_neither_stops_the_matron_nor_cuts_the_stand_of_her_attack_short()
    {
        var boss = Bring<Second.Boss1.Boss1Action>("BossMatron");
        boss.SetNextPath();
        boss.Warning(0);
        World.Step();
        Assert.False(boss.M_SplineMove.IsPaused);
        boss.ShootMainWeapon(9);
        // The warning comes during the attack. Three seconds later the path must still be paused,
        // as even the shortest stand lasts 4.4.
        boss.Warning(1);
        World.Run(3);
        Assert.True(boss.M_SplineMove.IsPaused);
    }

    [Theory]
    [InlineData("BossWarden")]
    [InlineData("BossSkullLord")]
    public void Not_even_a_bomb_hurts_one_that_fades_in(string kind)
    {
        var boss = Bring<BossAction>(kind);
        boss.GetActionByName("Appear")!();
        // Hits are ignored at 4.4 seconds of fading in and count at 4.6, so protection ends
        // between the two.
        World.Run(4.4);
        Hit(boss, 10);
        Assert.Equal(Full, boss.currentHP);
        World.Run(0.2);
        Hit(boss, 10);
        Assert.Equal(Full - 10, boss.currentHP);
    }

    [Fact]
    public void The_warden_s_health_is_one_bar_however_much_a_side_mode_gives_it()
    {
        var boss = Bring<BossAction>("BossWarden");
        Assert.Equal("x1", PanelBossHealbar.Instance!.lNumberBarNew.Text);
        // Returns the boss with a quarter of its health: the bar must be filled to 0.25 and still
        // be labelled as one bar.
        boss.ComeBackHurt(Full / 4);
        World.Run(1);
        Assert.Equal(("x1", 0.25f), (PanelBossHealbar.Instance.lNumberBarNew.Text, PanelBossHealbar.Instance.bgHealBarNew_Filled.Value));
    }

    [Fact]
    public void The_skull_lord_fires_his_groups_in_order_and_then_opens_his_jaw()
    {
        var boss = Bring<Second.Boss5.Boss5Action>("BossSkullLord");
        boss.ShootMainWeapon(6);
        var heard = new List<string>();
        for (var attack = 0; attack < 5; attack++)
        {
            // Cleared before each 6-second round, so Shots[0] is the first shot of that round's
            // group. The fifth round returns to the first group, which shows a cycle of four.
            Shots.Clear();
            World.Run(6);
            heard.Add(Shots[0]);
        }
        Assert.Equal(["ShardYellow", "OrbViolet", "OrbRed", "OrbOrange", "ShardYellow"], heard);
    }

    [Fact]
    public void The_skull_lord_s_next_life_takes_up_his_attacks_where_they_were()
    {
        var boss = Bring<Second.Boss5.Boss5Action>("BossSkullLord");
        boss.ShootMainWeapon(6);
        // Seven seconds at a period of 6 cover the first two groups. After death the same pooled
        // object is brought back and must go on with the third, OrbRed, not start over.
        World.Run(7);
        boss.Die(EnemyKilledBy.Player);
        Assert.Same(boss, Bring<Second.Boss5.Boss5Action>("BossSkullLord"));
        Shots.Clear();
        boss.ShootMainWeapon(6);
        World.Run(2);
        Assert.Equal("OrbRed", Shots[0]);
    }

    [Fact]
    public void The_hawk_moth_sweeps_after_every_fifth_attack_and_takes_up_its_path_again()
    {
        var boss = Bring<Second.Boss6.Boss6Action>("BossHawkMoth");
        var (home, beam) = (boss.Object.Position, boss.bossMove.laserLeft.spriteBasedLaser);
        boss.Attack(2);
        // Five attacks at 2 seconds each take 10, and a second later the moth stands at (0, 1).
        // The beam is off at 14.4 seconds, on at the far left at 14.6, further right at 17.2 and
        // off at 19.2. By 25.7 the moth is home with its path running.
        World.Run(10 + 1);
        Assert.Equal(new Vector2(0, 1), boss.Object.Position);
        World.Run(3.4);
        Assert.False(beam.IsOn);
        World.Run(0.2);
        Assert.True(beam.IsOn && beam.Aim!.Position.X < -4);
        World.Run(2.6);
        Assert.True(beam.IsOn && beam.Aim!.Position.X > -2.5f);
        World.Run(2);
        Assert.False(beam.IsOn);
        World.Run(6.5);
        Assert.Equal((home, false), (boss.Object.Position, boss.M_SplineMove.IsPaused));
    }

    [Fact]
    public void A_new_path_in_the_middle_of_the_moth_s_sweep_waits_for_its_end_and_no_jump_follows()
    {
        var boss = Bring<Second.Boss6.Boss6Action>("BossHawkMoth");
        boss.bossMove.Step1();
        World.Run(2);
        // Requested 2 seconds into the sweep, the path must not pull the moth away: at 8 seconds
        // it is still at (0, 1).
        boss.SetNextPath();
        World.Run(6);
        Assert.Equal(new Vector2(0, 1), boss.Object.Position);
        // Follows the return for 900 steps and allows at most 0.3 per step, so a snap onto the new
        // path would fail.
        for (var (step, last) = (0, boss.Object.Position); step < 900; step++, last = boss.Object.Position)
        {
            World.Step();
            Assert.InRange(Vector2.Distance(last, boss.Object.Position), 0, 0.3);
        }
        Assert.False(boss.M_SplineMove.IsPaused);
    }

    [Fact]
    public void The_abyss_octopus_dives_after_its_guns_and_beams_after_every_eighth_attack()
    {
        var boss = Bring<Second.Boss8.Boss8Action>("BossAbyss");
        boss.Attack(7);
        var seen = "";
        for (var attack = 0; attack < 10; attack++)
        {
            World.Run(1.9);
            var dives = boss.Object.Position.Y < 1.9f;
            seen += boss.bossLaser.bossLaserLeft.IsShowLaser ? 'L' : dives ? 'D' : 'g';
            // A round with a dive lasts 9 seconds (1.9 and 7.1), any other 7 (1.9 and 5.1). Using
            // one length for both would let the samples drift away from the attacks.
            World.Run(dives ? 7.1 : 5.1);
        }
        // Dives come fourth and eighth, and the beams follow the eighth attack as a round of their
        // own.
        Assert.Equal("gggDgggDLg", seen);
    }

    [Fact]
    public void The_abyss_octopus_warns_of_the_middle_until_its_last_dive_is_over()
    {
        var dive = Bring<Second.Boss8.Boss8Action>("BossAbyss").boss8Attack2;
        dive.Step1();
        // Checked at every step for 4.9 seconds, so even a brief flicker of the warning between
        // dives fails; by 5.2 it must be off.
        for (var until = Time.Now + 4.9; Time.Now < until; World.Step()) Assert.True(dive.Warning!.Active);
        World.Run(0.3);
        Assert.False(dive.Warning!.Active);
    }

    [Theory]
    [InlineData(-0.1f, -1.5f)]
    [InlineData(0, 1.5f)]
    public void The_toad_s_sixth_attack_is_its_tongue_from_the_ship_s_side(float ship, float side)
    {
        BattleTargets.Player!.Position = new Vector2(ship, -6);
        var boss = Bring<Second.Boss9.Boss9Action>("BossToad");
        boss.Attack(11);
        // With attacks 11 seconds apart and the first at 0, the sixth begins at 55; 0.1 later its
        // warning is already in place.
        World.Run(5 * 11 + 0.1);
        Assert.Equal(side, boss.tongueAttack.Warning.Position.X, 0.01f);
        World.Run(1);
        var tongue = boss.tongueAttack.tongue;
        Assert.Equal((new Vector2(side, -1.5f), true, true), (boss.Object.Position, tongue.Active, tongue.Need<Shape>().Enabled));
        // The tongue's shape is enabled only briefly: on at this point and off 0.2 seconds later.
        World.Run(0.2);
        Assert.False(tongue.Need<Shape>().Enabled);
    }

    [Fact]
    public void The_toad_flies_on_after_its_tongue()
    {
        var boss = Bring<Second.Boss9.Boss9Action>("BossToad");
        boss.tongueAttack.Step1();
        World.Run(1);
        Assert.True(boss.M_SplineMove.IsPaused);
        World.Run(7);
        Assert.False(boss.M_SplineMove.IsPaused);
    }

    [Fact]
    public void The_toad_s_shadow_strikes_from_above_the_ship_and_is_gone()
    {
        var boss = Bring<Second.Boss9.Boss9Action>("BossToad");
        boss.spawn!.Step1();
        World.Run(0.6);
        BattleTargets.Player!.Position = new Vector2(3, -6);
        // No time passes after the ship's move, so (0, -4) is the place the shadow took while the
        // ship was still in its old position.
        Assert.Equal(new Vector2(0, -4), Assert.Single(InPlay<shadowaction>()).Object.Position);
        World.Run(1.5);
        Assert.Contains("OrbPink", Shots);
        Assert.True(boss.M_SplineMove.IsPaused);
        World.Run(2);
        Assert.Empty(InPlay<shadowaction>());
        Assert.False(boss.M_SplineMove.IsPaused);
    }

    [Fact]
    public void The_toad_flies_on_only_after_the_last_of_its_attacks()
    {
        var boss = Bring<Second.Boss9.Boss9Action>("BossToad");
        boss.spawn!.Step1();
        World.Run(1);
        boss.bossAttack.Step1();
        // The attack started a second after the shadow. At 4.2 seconds the shadow is gone, but its
        // end must not release the path while the other attack runs; by 11.7 both are over.
        World.Run(3.2);
        Assert.Equal((0, true), (InPlay<shadowaction>().Count(), boss.M_SplineMove.IsPaused));
        World.Run(7.5);
        Assert.False(boss.M_SplineMove.IsPaused);
    }

    [Fact]
    public void The_moth_s_wings_beat_while_its_tail_lashes_and_strike_after_it()
    {
        var front = Bring<Second.Boss6.Boss6Action>("BossHawkMoth").bossTail.bossChangeAnim;
        front.PlayAnimAttack1();
        World.Run(0.5);
        Assert.Equal(("Attack_1", "Idle"), (Shown(0), Shown(1)));
        World.Run(1);
        front.PlayAnimAttack2();
        // The first attack keeps Idle on track 1 beside it; the second must empty that track, so
        // no idle motion mixes into the strike.
        Assert.Equal(("Attack_2", null), (Shown(0), Shown(1)));

        string? Shown(int track) => front.skeletonAnimation.Current(track)?.Name;
    }

    [Fact]
    public void A_front_plays_its_chain_and_only_death_breaks_into_it()
    {
        var front = Bring<Second.Boss8.Boss8Action>("BossAbyss").Rig!.Object.Need<Second.Boss8.BossChangeAnim>();
        front.PlayAnimAttack2Start();
        List<string> seen = [];
        // Samples every step but records only changes, so a repeating loop appears once and the
        // list shows the order of the chain.
        for (var until = Time.Now + 4; Time.Now < until; World.Step())
            if (seen.LastOrDefault() != Shown()) seen.Add(Shown());
        Assert.Equal(["Attack2_Start", "Attack2_loop", "Attack2_End", "Idle"], seen);

        front.PlayAnimAttack1();
        World.Run(0.5);
        // Death comes half a second into another attack and must replace it at once instead of
        // waiting its turn. The front is still in play at 1.7 seconds and gone at 2.
        front.PlayAnimDie();
        World.Run(1.7);
        Assert.Equal(("Dead", true), (Shown(), front.InPlay));
        World.Run(0.3);
        Assert.False(front.InPlay);

        string Shown() => front.skeletonAnimation.Current()!.Name;
    }

    [Theory]
    [InlineData("BossMatron")]
    [InlineData("BossSkullLord")]
    [InlineData("BossHawkMoth")]
    [InlineData("BossAbyss")]
    [InlineData("BossToad")]
    public void The_hit_after_the_last_health_kills_and_a_second_life_begins_afresh(string kind)
    {
        var boss = Bring<BossAction>(kind, acts: true);
        // Eight seconds of fighting leave attacks under way when the boss dies, which gives the
        // check for leftover shots and hazards something to catch.
        World.Run(8);
        // Taking exactly all the health does not kill; the following hit of 1 does.
        Hit(boss, Full);
        Assert.False(boss.bossFx);
        Hit(boss, 1);
        Assert.True(boss.bossFx);
        Shots.Clear();
        World.Run(1.5);
        Assert.True(boss.Rig!.InPlay); // it goes in the light of its burst, not before
        World.Run(1.5);
        Assert.Equal((EnemyState.InPool, 0, 0), (boss.State, Shots.Count, HarmfulThings()));
        // The pool hands back the same object, so the rig and collider switched off by the first
        // death must be on again.
        Assert.Same(boss, Bring<BossAction>(kind));
        Assert.True(boss.Rig!.InPlay && boss.circleCollider!.Enabled);
    }

    [Theory]
    [InlineData("BossSiege9", false)]
    [InlineData("BossSiegeKraken", true)]
    public void The_iron_twins_have_ten_bars_and_die_of_the_hit_itself(string kind, bool hasSecondForm)
    {
        var boss = Bring<BossAction>(kind);
        // Just over two thirds is lost. With 900 that is 601, leaving 299, or 3.3 of ten bars, and
        // a bar begun counts, hence 4. Only the kraken has changed form by then.
        Hit(boss, Full * 2 / 3 + 1);
        Assert.Equal((4, hasSecondForm), (boss.SiegeBars!.numberPhaseRemain, boss.bossDamged));
        // This hit exceeds what is left and kills at once; no further hit is needed, unlike with
        // the bosses in the test above.
        Hit(boss, Full);
        Assert.True(boss.bossFx);
    }
}
