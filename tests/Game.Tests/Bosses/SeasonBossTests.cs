/*
 * Puts the seasonal bosses through a simulated battle and checks their phases, drops, countdowns,
 * exits and deaths. A test brings a boss into play by template name, lets it act or calls a single
 * skill on it, then hits it and runs World for a set number of seconds before asserting. Spawned
 * things are counted by handlers on a pool's Spawned event, which must be attached before the step
 * that spawns them. Many waits fall just short of or just past a moment, so a change to a boss's
 * timing needs a matching change here.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;
using Quorvel.Game.Core;
using Quorvel.Game.Kit;

namespace Quorvel.Game.Tests;

/// <summary>The scarecrows, the lions, Krampus, the barge and the fowl.</summary>
public class SeasonBossTests : LateBossTest
{
    [Fact]
    public void A_lock_that_opens_during_a_stun_leaves_the_scarecrow_fighting_and_the_second_sends_it_off_once()
    {
        var crow = Bring<BossEventHalloweenAction>("BossScarecrow", acts: true);
        var pieces = 0;
        // Attached before the first hit, so the single piece asserted at the end is the count for
        // the whole fight, both locks included.
        BattlePools.ItemPool.Spawned += item => pieces += item.Name == "ItemCardCollectionPiece" ? 1 : 0;
        World.Run(1);
        // Losing all its health does not stun the scarecrow by itself; the next hit, of 1, does,
        // and that releases three keys.
        Hit(crow, Full);
        Assert.False(crow.isStun);
        Hit(crow, 1);
        Assert.Equal((true, 3), (crow.isStun, InPlay<BossEventHalloweenKeyItem>().Count));
        World.Run(1.1);
        // The keys are put straight onto the first lock instead of being shot there. The lock
        // drops and the phase becomes 1 while the stun is still running.
        foreach (var key in InPlay<BossEventHalloweenKeyItem>()) key.Object.Position = crow.Locks[0].Object.Position;
        World.Run(1);
        Assert.Equal((true, 1, true), (crow.Locks[0].isDrop, crow.phase, crow.isStun));

        // The stun has to run out by itself even though the lock is already open. Afterwards
        // health is back at Full and the collider is on, so the hit of 10 counts.
        World.Run(crow.timeStun + 3);
        Assert.Equal((false, Full, true), (crow.isStun, crow.currentHP, crow.circleCollider!.Enabled));
        Hit(crow, 10);
        Assert.Equal(Full - 10, crow.currentHP);

        // Three calls, one for each key, open the second lock without a stun. With the phase
        // number at 2, the same Full and 1 that stunned the scarecrow before now send it off.
        for (var key = 0; key < 3; key++) crow.Locks[1].DeActiveElement();
        Assert.Equal(2, crow.GetNumberPhase());
        Hit(crow, Full, 1);
        Assert.Equal((true, false, 1), (crow.IsLeaving, crow.isStun, pieces));
        World.Run(4);
        Assert.Equal(EnemyState.InPool, crow.State);
    }

    [Fact]
    public void The_rain_of_sweets_ends_as_the_scarecrow_leaves()
    {
        var crow = Bring<BossEventHalloweenAction>("BossScarecrow");
        var sweets = 0;
        Pools.Named("BulletPool").Spawned += _ => sweets++;
        crow.ShootTrickOrTreat();
        World.Run(1.8);
        Assert.True(sweets > 10);
        crow.GoOutMap();
        // Reset after GoOutMap, so only sweets that appear during the exit are counted; even one
        // in those 4 seconds fails the test.
        sweets = 0;
        World.Run(4);
        Assert.Equal(0, sweets);
    }

    [Fact]
    public void A_shot_from_below_on_the_left_knocks_a_key_up_and_to_the_right()
    {
        var key = BattlePools.ExplosionPool.Spawn(Templates.Get("ScarecrowKey"));
        World.Run(1.1);
        var from = key.Position;
        // The shot sits 0.3 to the left of the key and 0.5 below it, so a push away from it must
        // raise both X and Y, each by more than 0.1.
        new SceneObject("shot") { Layer = BattleLayers.PlayerBullet, Position = from + new Vector2(-0.3f, -0.5f) }.Add<CircleShape>();
        World.Run(0.3);
        Assert.True(key.Position.X > from.X + 0.1f && key.Position.Y > from.Y + 0.1f, $"{from} to {key.Position}");
    }

    [Theory]
    [InlineData("BossLion", false)]
    [InlineData("BossLionDashing", false)]
    [InlineData("BossLion", true)]
    [InlineData("BossLionDashing", true)]
    public void A_lion_left_alone_loses_the_level_after_181_seconds_unless_it_falls_at_the_last_moment(string kind, bool isKilled)
    {
        // A delay of 1000 seconds far outlasts the 181.45 simulated here, so the level's own start
        // stays out of the test.
        new SceneObject("level").Add<LevelManager>().startLevelDelay = 1000;
        var lion = Bring<BossAction>(kind);
        World.Run(1.05);
        Assert.Equal("Time left: 179 s", Clock);
        World.Run(178.4);
        // The kill lands at 179.45 seconds. Nothing may be lost at 180.85; by 181.45 a living lion
        // has cost the level, while a killed one shows bossFx and no defeat follows.
        if (isKilled) Hit(lion, Full, 1);
        World.Run(1.4);
        Assert.NotEqual(LevelState.Defeat, LevelManager.Instance!.State);
        World.Run(0.6);
        Assert.Equal((!isKilled, isKilled), (LevelManager.Instance.State == LevelState.Defeat, lion.bossFx));
    }

    [Fact]
    public void A_lion_whose_time_is_up_still_finishes_its_attack()
    {
        var lion = Bring<BossLunar2024Action>("BossLionDashing");
        lion.Skill1_Shotgun();
        lion.GoOutMap();
        // Asked for after GoOutMap, this attack is refused and isSkill3 stays false, while the
        // shotgun begun earlier still gets its shots out.
        lion.Skill3_AttackPlayer();
        World.Run(0.5);
        Assert.Equal((true, false), (Shots.Count > 0, lion.isSkill3));
    }

    [Fact]
    public void The_warning_of_a_slap_stays_until_the_paw_comes_down()
    {
        Bring<BossLunarAction>("BossLion").Skill4_Slap();
        // The checks at 0.95 and 1.05 seconds bracket the moment when the warning is exchanged for
        // the hazard, so the two neither overlap nor leave a gap at either check.
        World.Run(0.95);
        Assert.Equal((1, 0), (InPlay<ShownDanger>().Count, InPlay<BriefHazard>().Count));
        World.Run(0.1);
        Assert.Equal((0, 1), (InPlay<ShownDanger>().Count, InPlay<BriefHazard>().Count));
    }

    [Fact]
    public void A_dashing_lion_never_jumps_where_it_is_seen()
    {
        var lion = Bring<BossLunar2024Action>("BossLionDashing");
        lion.Skill3_AttackPlayer();
        // Runs until the attack is over and the lion is down at 3.1 or lower. Steps that end in
        // view may cover at most 0.5; a longer jump is allowed only where the view does not hold
        // the lion.
        for (var before = lion.Object.Position; lion.isSkill3 || lion.Object.Position.Y > 3.1f; before = lion.Object.Position)
        {
            World.Step();
            if (View.Holds(lion.Object.Position)) Assert.InRange(Vector2.Distance(before, lion.Object.Position), 0, 0.5f);
        }
    }

    [Theory]
    [InlineData("BossLion", null, 0)]
    [InlineData("BossLion", 2, 0)]
    [InlineData("BossLion", 3, 1)]
    [InlineData("BossLionDashing", 4, 1)]
    public void Low_health_sheds_one_item_from_the_third_level_on(string kind, int? level, int items)
    {
        // The centre is shared between tests, so it is emptied first. With a null level no
        // festival is registered at all, which must also yield no item.
        Simple.Center.Instance.Clear();
        if (level != null) Simple.Center.Instance.Add(new Festival(level.Value));
        var dropped = 0;
        BattlePools.ItemPool.Spawned += item => dropped += item.Name == "ItemEvents" ? 1 : 0;
        // The first hit brings health low and three more follow, so an item dropped per hit would
        // give more than the single one expected.
        Hit(Bring<BossAction>(kind), 700_000, 1, 1, 1);
        Simple.Center.Instance.Remove<Festival>();
        Assert.Equal(items, dropped);
    }

    [Fact]
    public void Krampus_of_900_has_children_of_90_and_is_open_again_two_and_a_half_seconds_after_the_third()
    {
        var krampus = Bring<BossChristmasKrampusAction>("BossKrampus", acts: true, health: 900);
        // Takes 900 down to 500; the hit of 0 costs nothing. The three children then have 90 each,
        // a tenth of the 900.
        Hit(krampus, 400, 0);
        World.Run(12);
        var children = InPlay<BossChristmasKrampusMiniChild>();
        Assert.Equal([90, 90, 90], children.Select(child => child.maxHP));
        Hit(children[0], 90);
        Hit(children[1], 90);
        // Cleared with one child still alive, so the shots found 11 seconds later were fired while
        // Krampus waited for the third to fall.
        Shots.Clear();
        World.Run(11);
        Assert.NotEmpty(Shots);
        Hit(children[2], 90);
        // At 2.4 seconds after the last child's death a hit of 10 is ignored and health stays 500;
        // at 2.6 it counts and leaves 490.
        World.Run(2.4);
        Hit(krampus, 10);
        Assert.Equal(500, krampus.currentHP);
        World.Run(0.2);
        Hit(krampus, 10);
        Assert.Equal(490, krampus.currentHP);
    }

    [Fact]
    public void The_hit_that_kills_Krampus_brings_no_children()
    {
        var krampus = Bring<BossChristmasKrampusAction>("BossKrampus", acts: true);
        // One blow skips the health range between full and empty, so the children must not be
        // called on the way down.
        Hit(krampus, Full, 1);
        World.Run(4);
        Assert.Equal((EnemyState.InPool, 0), (krampus.State, HarmfulThings()));
    }

    [Fact]
    public void The_barges_cores_take_turns_and_the_last_one_sends_it_off()
    {
        var barge = Bring<BossEventSummerAction>("BossBarge");
        var cores = barge.bossEventShieldController.shieldCore;
        barge.bossEventShieldController.ChangeShieldStep1();
        var shielded = cores.First(core => !core.IsOpen);
        var health = shielded.curHpShieldCore;
        // A shielded core loses nothing even to a hit of Full; only the open one can be destroyed,
        // which leaves two.
        Hit(shielded, Full);
        Assert.Equal(health, shielded.curHpShieldCore);
        Hit(cores.Single(core => core.IsOpen), Full);
        var two = cores.Where(core => core.InPlay).ToList();
        Assert.Equal([true, false], two.Select(core => core.IsOpen));
        barge.bossEventShieldController.ChangeShieldStep1();
        Assert.Equal([false, true], two.Select(core => core.IsOpen));
        // No time passes between the two hits: once the open core falls, the last one must take
        // damage at once although it was shielded a moment ago. The barge then leaves with the
        // loop started and the clock goes.
        barge.ChangeShieldGoldLoop(0.2f);
        Hit(two[1], Full);
        Hit(two[0], Full);
        World.Run(4);
        Assert.Equal((EnemyState.InPool, null), (barge.State, Clock));
    }

    [Fact]
    public void The_barge_fires_on_as_it_leaves_but_not_from_out_of_sight()
    {
        var barge = Bring<BossEventSummerAction>("BossBarge");
        var (seen, unseen) = (0, 0);
        Pools.Named("BulletPool").Spawned += _ =>
        {
            if (barge.Object.Position.Y < 9) seen++;
            else unseen++;
        };
        // The exit is ordered straight after the loop starts, so shots must still come on the way
        // out, but none once the barge is at height 9 or above.
        barge.ShootWeaponMixedLoop(0.5f);
        barge.GoOutMap();
        World.Run(12);
        Assert.Equal((true, 0, EnemyState.InPool), (seen > 0, unseen, barge.State));
    }

    [Fact]
    public void At_the_beach_the_barge_gives_up_one_clam_and_leaves_when_its_time_is_over()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.Events));
        var clams = 0;
        BattlePools.ItemPool.Spawned += item => clams += item.Name == "ItemEvents" ? 1 : 0;
        var barge = Bring<BossEventSummerAction>("SummerBarge");
        // Only two cores are destroyed, which yields the one clam and keeps the barge in place;
        // its later exit is therefore due to time alone.
        foreach (var core in barge.bossEventShieldController.shieldCore.Take(2))
        {
            core.HideShield();
            Hit(core, Full);
            World.Run(0.2);
        }

        Assert.Equal((1, false), (clams, barge.IsLeaving));
        World.Run(75);
        // After 75 seconds the barge may be on its way out or already back in the pool, so either
        // is accepted.
        Assert.Equal((1, true), (clams, barge.IsLeaving || barge.State == EnemyState.InPool));
    }

    [Fact]
    public void A_core_flinches_at_a_hit_and_recovers_a_fifth_of_a_second_later()
    {
        var core = Bring<BossEventSummerAction>("BossBarge").bossEventShieldController.shieldCore[0];
        core.HideShield();
        Hit(core, 1);
        World.Run(0.15);
        Assert.Equal("hurt", core.Object.Need<Poses>().Current!.Name);
        World.Run(0.1);
        Assert.Equal("idle", core.Object.Need<Poses>().Current!.Name);
    }

    [Fact]
    public void One_hit_down_to_30_percent_ticks_two_of_the_fowls_marks_and_its_death_raises_the_ladder_once()
    {
        var ladder = new Ladder();
        Simple.Center.Instance.Add(ladder);
        Flight.Choose(Flight.In(TypeEvent.Thanksgiving));
        var fowl = Bring<BossTksgivingAction>("BossFowl");
        // The ladder is needed in the centre only while the fowl is brought in; later hits still
        // reach it after its removal.
        Simple.Center.Instance.Remove<Ladder>();
        var bar = (HealbarBossTksgiving)PanelBossHealbar.Instance!.healbarBossTksgiving!;
        // A single hit crosses two marks, and both must be ticked, not just the last one passed.
        // The third waits for death.
        Hit(fowl, 700_000);
        Assert.Equal((true, true, false, 0.3f), (bar.tick1.ActiveInTree, bar.tick2.ActiveInTree, bar.tick3.ActiveInTree, ladder.percentHPBoss));
        Hit(fowl, Full, 1);
        Assert.Equal((true, 1), (bar.tick3.ActiveInTree, ladder.Steps));
    }

    /// <summary>
    /// A counter starting at 0 gives two pairs; starting at 1 or 2 gives one. Eight seconds leave
    /// room for any surplus throw to show up.
    /// </summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 2)]
    [InlineData(2, 2)]
    public void The_fowl_throws_tomatoes_in_pairs_and_stops(int start, int tomatoes)
    {
        var fowl = Bring<BossTksgivingAction>("BossFowl");
        fowl.cntSkill5 = start;
        fowl.Skill5_BrokenTomato();
        World.Run(8);
        Assert.Equal(tomatoes, Shots.Count(shot => shot == "FowlTomato"));
    }

    private sealed record Festival(int levelPlay) : IEventLevels
    {
        public TypeEvent Event => TypeEvent.Lunar;

        public void UnlockLevel() { }
    }

    private sealed class Ladder : IFeastLadder
    {
        public float percentHPBoss { get; set; }

        /// <summary>
        /// Counts calls instead of setting a flag, so a death reported twice would show as 2.
        /// </summary>
        public int Steps { get; private set; }

        public void NextLevelBossFight() => Steps++;
    }
}
