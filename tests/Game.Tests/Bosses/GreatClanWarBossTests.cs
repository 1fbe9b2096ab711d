/*
 * Plays single skills and phase changes of the clan-war bosses in simulated time and checks what
 * they leave standing, burning or flying. A boss from Bring stays idle here, so the seconds given
 * to World.Run count from the skill call before them. Hit sends damage straight into a part's
 * collision handler, while Shots and InPlay tell what came of it. Many waits bracket a moment
 * inside a skill, so a change to its timing has to be followed here. LongestStep and AssertFlies
 * move the world on themselves, and AssertFlies also removes the boss, so it must be the last
 * check on one.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>The great bosses as they fight in the clan war, against a mark that does not shoot.</summary>
public class GreatClanWarBossTests : LateBossTest
{
    /// <summary>
    /// Calling the hour on an open core fires the volley. Calling it on a broken core fires too
    /// little to count and gives the core its 300,000 health back, which is why the last Strikes is
    /// false and yet leaves the core open.
    /// </summary>
    [Fact]
    public void The_hour_strikes_only_while_Rubiks_core_is_whole_and_makes_it_whole_again()
    {
        var rubik = Bring<BossRubikClanWarAction>("BossRubikClanWar");
        var core = rubik.bossRubikShieldController;
        rubik.Skill6_Hour();
        Assert.True(Strikes() && core.IsOpen);
        Assert.True(Strikes());
        Hit(core, 299_999);
        Assert.True(core.IsOpen);
        // 299,999 + 1 uses up the 300,000, and the second hit of 1 meets a core that is already
        // broken. Neither may pass through to the boss, whose health has to stay at Full.
        Hit(core, 1, 1);
        Assert.Equal((false, Full), (core.IsOpen, rubik.currentHP));
        Assert.False(Strikes());
        Assert.Equal((true, 300_000), (core.IsOpen, core.currentHpShield));

        bool Strikes()
        {
            // Shots that an earlier call still fires in this second are dropped by the Clear, so
            // they do not help the new strike over its limit of 100.
            World.Run(1);
            Shots.Clear();
            rubik.ActiveShieldHour();
            World.Run(2.5);
            return Shots.Count > 100;
        }
    }

    [Fact]
    public void Rubiks_core_falls_with_him()
    {
        var rubik = Bring<BossRubikClanWarAction>("BossRubikClanWar");
        rubik.ActiveShieldHour();
        var look = rubik.bossRubikShieldController.fx_Shield!.Object;
        Assert.True(look.ActiveInTree);
        // No step runs between this call and the check, so the shield has to go dark within
        // BeginDeath itself.
        rubik.BeginDeath(EnemyKilledBy.Server);
        Assert.False(look.ActiveInTree);
    }

    [Fact]
    public void Rubiks_clocks_have_as_many_hands_as_the_phase_says()
    {
        var rubik = Bring<BossRubikClanWarAction>("BossRubikClanWar");
        rubik.Skill3_LaserClock();
        World.Run(2.5);
        var clock = Assert.Single(InPlay<BossRubikBulletLaserClockController>());
        // The factor turns local rotations of 0, 120 and 240 degrees into 0, 90 and 180, which is
        // three hands spread evenly over the circle. Rounding comes last and forgives about two
        // thirds of a degree.
        Assert.Equal([0, 90, 180], clock.bossRubikBulletLaserClockElement.Take(3).Select(hand => MathF.Round(hand.Object.LocalRotation * 0.75f)));
        // The line above looks at three hands however many there are; this one fails if a further
        // hand has a live edge.
        Assert.Equal(3, clock.bossRubikBulletLaserClockElement.Count(hand => hand.edgeCollider2D.Enabled));
    }

    /// <summary>
    /// Asked for 4, a crystal breaks on the fourth hit; asked for 0, it stands until the
    /// thousandth.
    /// </summary>
    [Theory]
    [InlineData(4, 4)]
    [InlineData(0, 1000)]
    public void Deaths_crystals_count_hits_and_answer_once_when_they_break(int asked, int hits)
    {
        var death = Bring<BossDeathClanWarAction>("BossDeathClanWar");
        var crystal = death.bossDeathCrystalShieldCollisions[0];
        var shine = crystal.spr.Tint;
        crystal.SetData(asked);
        // The loop stops one hit short, so for 4 it lands three. Each deals Full damage but may
        // take only one off the count.
        for (var i = 1; i < hits; i++) Hit(crystal, Full);
        Assert.False(crystal.isDie);
        // The first of these hits breaks the crystal and the second comes too late, so the 15
        // shots a second later are a single answer. The tint must be back to what it was before
        // the loop, or the crystal would return in the colour of a hit.
        Hit(crystal, 1, 1);
        crystal.TakeDamage(new BulletDataBase(1)); // the rest of the volley that broke it
        Assert.Equal((shine, true), (crystal.spr.Tint, crystal.spr.IsHidden));
        World.Run(1);
        Assert.Equal((true, Full, 15), (crystal.isDie, death.currentHP, Shots.Count));
        World.Run(28);
        // A fresh count of 7 less one hit gives the 6 below, so nothing of the old count may
        // remain.
        crystal.SetData(7);
        Hit(crystal, 1);
        World.Run(3);
        Assert.Equal((6, false), (crystal.currentHit, crystal.spr.IsHidden)); // the growth that was under way is forgotten
    }

    /// <summary>
    /// The signs name the quarter where a blade may start. For a ship at (-2, -5) they are 1 and 1,
    /// so X and Y must both be zero or more, with the point on the side at 4.5 or the top at 7.5.
    /// </summary>
    [Theory]
    [InlineData(-2, -5, 1, 1)]
    [InlineData(2, -5, -1, 1)]
    [InlineData(-2, 5, 1, -1)]
    [InlineData(2, 5, -1, -1)]
    public void Blades_set_out_from_the_quarter_opposite_the_ship(float x, float y, int right, int up)
    {
        BattleTargets.Player!.Position = new Vector2(x, y);
        // The point is drawn at random, so one draw would prove little; 40 are taken for each
        // quarter.
        for (var i = 0; i < 40; i++)
        {
            var start = BossSwordSaintWindThrushClanWarController.GetPoint();
            Assert.True(start.X * right >= 0 && start.Y * up >= 0 && (MathF.Abs(start.X) == 4.5f || MathF.Abs(start.Y) == 7.5f), $"{start}");
        }
    }

    /// <summary>
    /// Methods are counted by the start of their name on the template, without spawning a boss. A
    /// helper whose name begins with "Skill" would upset the count if GetMethods returns it.
    /// </summary>
    [Theory]
    [InlineData("BossSwordSaintClanWar")]
    [InlineData("BossHydraClanWar")]
    public void A_level_can_call_all_five_skills(string kind) =>
        Assert.Equal(5, Templates.Get(kind).Need<ClanWarBoss>().GetMethods().Count(method => method.Name.StartsWith("Skill")));

    [Fact]
    public void A_felled_head_puts_its_flame_out_costs_the_hydra_nothing_and_grows_back()
    {
        var hydra = Bring<BossHydraClanWarAction>("BossHydraClanWar");
        var head = hydra.bossHydraLeftHeadAction;
        hydra.flameLeft.Light();
        World.Run(1.2);
        // A head that breathes fire has its circle off, so the flame must be ended before the
        // circle can tell anything about the fall.
        Assert.False(head.circleCollider2D.Enabled);
        hydra.EndShootFireLeft();
        World.Run(1);
        Hit(head, head.maxHP);
        Assert.Equal((true, Full), (head.isDead, hydra.currentHP));
        World.Run(1);
        Assert.False(head.circleCollider2D.Enabled);
        // This is 4.2 s after the fall: the head has its health and its circle back but still
        // counts as dead. A second later it no longer does.
        World.Run(3.2);
        Assert.Equal((true, head.maxHP, true), (head.isDead, head.currentHP, head.circleCollider2D.Enabled));
        Hit(head, head.maxHP); // growing back: it is wounded, but cannot fall yet
        World.Run(1);
        // Health has reached 0 without a fall, because the blow came during the growth. The next
        // hit, of only 1, fells it.
        Assert.Equal((false, 0, true), (head.isDead, head.currentHP, head.circleCollider2D.Enabled));
        Hit(head, 1);
        Assert.True(head.isDead);
    }

    [Fact]
    public void A_flame_that_is_put_out_while_its_head_grows_back_leaves_the_head_open()
    {
        var hydra = Bring<BossHydraClanWarAction>("BossHydraClanWar");
        var head = hydra.bossHydraLeftHeadAction;
        Hit(head, head.maxHP);
        // At 3.8 s the head is still growing back. Ending the flame now must not leave its circle
        // off once the growth is done.
        World.Run(3.8);
        hydra.EndShootFireLeft();
        World.Run(2);
        Assert.Equal((false, true), (head.isDead, head.circleCollider2D.Enabled));
    }

    [Fact]
    public void The_hydra_remembers_where_each_rain_of_crystals_called_it_away()
    {
        var hydra = Bring<BossHydraClanWarAction>("BossHydraClanWar");
        for (var rain = 0; rain < 2; rain++)
        {
            // The second round starts 11 s later from wherever the hydra is by then, so a place
            // stored once and kept would fail as soon as she has moved.
            var place = hydra.Object.Position;
            hydra.Skill5_SpawnCrystalDiamond();
            Assert.Equal(place, hydra.bossPosition);
            World.Run(11);
        }
    }

    [Fact]
    public void A_new_phase_in_the_middle_of_a_set_piece_leaves_nobody_stranded()
    {
        var gorilla = Bring<BossCyberpunkGorillaClanWarAction>("BossCyberpunkGorillaClanWar");
        gorilla.Skill3_SurpriseAttack();
        World.Run(2.2);
        gorilla.ChangePhase();
        Assert.False(gorilla.isSurpriseAttack);
        AssertFlies(gorilla);

        var hydra = Bring<BossHydraClanWarAction>("BossHydraClanWar");
        hydra.Skill5_SpawnCrystalDiamond();
        World.Run(4);
        hydra.ChangePhase();
        Assert.False(hydra.isSpawnCrystalDiamond);
        AssertFlies(hydra);

        var keeper = Bring<BossLightKeeperClanWarAction>("BossLightKeeperClanWar");
        // One phase change comes first, so the jump below is broken off by the second change and
        // not by the first.
        keeper.ChangePhase();
        keeper.SurpriseAttack();
        World.Run(0.8);
        keeper.ChangePhase();
        // Going back to its path may not be a leap: in 360 steps no single one may cover 0.2
        // units.
        Assert.True(LongestStep(keeper) < 0.2f);
        Assert.False(keeper.bossLightKeeperAnimController.isGlitch);
        keeper.SurpriseAttack();
        World.Run(3);
        var ring = keeper.bossLightKeeperSurpriseAttackController.bossLightKeeperSurpriseAttackElements;
        // The lasers must be seen burning first, or the check that the change puts them out would
        // pass without any laser lit.
        Assert.All(ring, place => Assert.True(place.spriteBasedLaser.IsOn));
        keeper.ChangePhase();
        Assert.All(ring, place => Assert.False(place.spriteBasedLaser.IsOn));
        Assert.True(LongestStep(keeper) < 0.2f);
        AssertFlies(keeper);
    }

    [Fact]
    public void A_new_phase_in_the_middle_of_its_jump_leaves_the_light_keeper_red()
    {
        var keeper = Bring<BossLightKeeperClanWarAction>("BossLightKeeperClanWar");
        // Two changes bring the keeper to its red form. The third then comes 1.2 s into the jump,
        // and the body must still settle in the red idle pose.
        keeper.ChangePhase();
        keeper.ChangePhase();
        keeper.SurpriseAttack();
        World.Run(1.2);
        keeper.ChangePhase();
        World.Run(4);
        Assert.Equal("BossLightKeeper_FR_Idle", keeper.bossLightKeeperAnimController.animBody!.Current?.Name);
    }

    [Fact]
    public void The_red_light_keeper_jumps_without_a_yellow_moment()
    {
        var keeper = Bring<BossLightKeeperClanWarAction>("BossLightKeeperClanWar");
        keeper.ChangePhase();
        keeper.ChangePhase();
        World.Run(2);
        var (hands, body, shown) = (keeper.bossLightKeeperAnimController.animHand!, keeper.bossLightKeeperAnimController.animBody!, new HashSet<string>());
        // Recording starts after the 2 s in which the form changes, so the clips of that change
        // are not in the set.
        hands.Entered += pose => shown.Add(pose.Clip);
        body.Entered += pose => shown.Add(pose.Clip);
        // What the end of an elimination leaves.
        keeper.bossLightKeeperAnimController.HandYChangeAttack3();
        keeper.SurpriseAttack();
        World.Run(4);
        // The first jump runs its course in 4 s; this one is cut off after 0.5 s by a phase
        // change, so both ways out of a jump are recorded.
        keeper.SurpriseAttack();
        World.Run(0.5);
        keeper.ChangePhase();
        World.Run(2);
        // redAttack may or may not appear and is left out. Any clip of another colour would be an
        // extra entry, and sorting is needed because a set has no fixed order.
        Assert.Equal(["red", "redAppear", "redVanish"], shown.Where(clip => clip != "redAttack").Order(StringComparer.Ordinal));
    }

    [Fact]
    public void The_light_keepers_balls_shrink_away_when_it_falls()
    {
        var keeper = Bring<BossLightKeeperClanWarAction>("BossLightKeeperClanWar");
        keeper.IllusionBall();
        World.Run(2);
        Assert.Equal(3, InPlay<BossLightKeeperIllusionBallElement>().Count);
        keeper.BeginDeath(EnemyKilledBy.Server);
        World.Run(1.5);
        Assert.Empty(InPlay<BossLightKeeperIllusionBallElement>());
    }

    [Fact]
    public void A_net_that_sank_in_the_middle_of_its_strikes_strikes_again()
    {
        var gorilla = Bring<BossCyberpunkGorillaClanWarAction>("BossCyberpunkGorillaClanWar");
        var net = gorilla.Make(gorilla.surpriseAttackDroneControllerPrefab);
        for (var use = 0; use < 3; use++)
        {
            net.Object.Active = true;
            // The routine runs on the gorilla, and the net is switched off 1.2 s into it. Strikes
            // left over from the last use would raise the count above 4, and strikes not made
            // ready again would lower it.
            _ = gorilla.Run(net.ActiveLightning(0.5f, 0.3f));
            World.Run(1.2);
            Assert.Equal(4, InPlay<BossCyberpunkGorillaClanWarSurpriseAttackDroneLightningElement>().Count);
            net.Object.Active = false;
            World.Step();
        }
    }

    [Fact]
    public void A_drone_bursts_once_after_thirty_hits_and_fires_until_then()
    {
        var gorilla = Bring<BossCyberpunkGorillaClanWarAction>("BossCyberpunkGorillaClanWar");
        World.Run(1);
        var drone = gorilla.GetBossCyberpunkGorillaDroneMachine();
        drone.SetData(null);
        drone.Object.Active = true;
        World.Run(1.3);
        Shots.Clear();
        for (var i = 0; i < 29; i++) Hit(drone, Full);
        Assert.False(drone.bossCyberpunkGorillaDroneCollision.fxDie);
        // These are hits 30 and 31. The burst is three shots, so a second burst would show as six.
        Hit(drone, 1, 1);
        World.Run(0.5);
        Assert.Equal((3, false), (Shots.Count, drone.InPlay));
        drone.SetData(null);
        (drone.Object.Position, drone.Object.Active) = (new Vector2(1, -3), true);
        World.Run(20);
        // Shots was not cleared, so 9 is the 3 of the burst and 6 fired in these 20 s. The drone
        // must also keep the place it was given after SetData.
        Assert.Equal((new Vector2(1, -3), 9), (drone.Object.Position, Shots.Count));
    }

    /// <summary>How far it moves at once in the next seconds.</summary>
    private static float LongestStep(BossAction boss)
    {
        var longest = 0f;
        for (var step = 0; step < 360; step++)
        {
            var place = boss.Object.Position;
            World.Step();
            longest = MathF.Max(longest, Vector2.Distance(place, boss.Object.Position));
        }
        return longest;
    }

    /// <summary>It has not stopped for good.</summary>
    private static void AssertFlies(BossAction boss)
    {
        // The boss gets 1.8 s to find its way back to its path. After that it must end a second
        // more than 0.2 units from where it began it.
        World.Run(1.8);
        var place = boss.Object.Position;
        World.Run(1);
        Assert.True(Vector2.Distance(place, boss.Object.Position) > 0.2f, $"{boss.Object.Name} stands at {place}");
        boss.Die(EnemyKilledBy.TimeOut);
    }
}
