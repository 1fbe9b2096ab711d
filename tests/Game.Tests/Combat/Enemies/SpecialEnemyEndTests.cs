/*
 * Plays out how special enemies leave the battle: told to go with ForceRemove, shot down with Hit,
 * killed with Die or spent by their own attack. A test spawns its enemy idle at height 3, or
 * builds a small level from XML, sets off the ending and then steps game time until the enemy's
 * state is InPool. What is left is then compared: bullets and explosions out of their pools, the
 * deadEvent, and the counts in EnemyTally. Listeners are added before the ending is set off,
 * because an enemy can be gone before that call returns.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>How special enemies go, and what they leave behind.</summary>
public class SpecialEnemyEndTests : SpecialEnemyTest
{
    /// <summary>
    /// The last value says whether deadEvent is raised on the way out. Burner goes without raising
    /// it, and its 0 seconds mean that it is in the pool by the time ForceRemove returns, give or
    /// take the tolerance.
    /// </summary>
    [Theory]
    [InlineData("Eye", 0.5, true)]
    [InlineData("LaserDrone", 2, true)]
    [InlineData("Egg", 0.7, true)]
    [InlineData("Burner", 0, false)]
    public void Some_end_themselves_when_their_turn_is_over(string kind, double seconds, bool counts)
    {
        var enemy = Spawn(kind);
        var counted = false;
        enemy.deadEvent.Add(() => counted = true);
        enemy.ForceRemove();
        Assert.Equal(seconds, SecondsUntilGone(enemy), 0.04);
        Assert.Equal(counts, counted);
    }

    [Theory]
    [InlineData("DroneRing", 6.55, false)]
    [InlineData("Laser", 4.25, true)]
    [InlineData("Storm", 5, false)]
    [InlineData("Rocket", 3.8, true)]
    [InlineData("Blossom", 2.93, false)]
    public void Some_are_spent_after_one_attack_and_nobody_has_let_them_get_away(string kind, double seconds, bool counts)
    {
        var enemy = Spawn(kind);
        var counted = false;
        enemy.deadEvent.Add(() => counted = true);
        // Spawn has emptied the enemy's own start, so the attack has to be opened by hand. The
        // seconds are counted from here and cover the attack as well as the departure.
        enemy.Get<EnemyHabits>()!.Opens.Invoke();
        Assert.Equal(seconds, SecondsUntilGone(enemy), 0.08);
        Assert.Equal(counts, counted);
        // An enemy that raised deadEvent stays among those that can die, one that did not is
        // excused. Laser must leave (1, 0), Storm (0, 1).
        Assert.Equal(counts ? (1, 0) : (0, 1), (EnemyTally.Current.totalEnemyCanDie, EnemyTally.Current.Excused));
    }

    [Theory]
    [InlineData("Meteor", 1)]
    [InlineData("Wasp", 0)]
    public void A_meteor_that_has_fallen_past_counts_for_the_player_and_takes_no_coins_along(string kind, int kills)
    {
        var (root, _) = LevelBuilder.Build("Test", $"""<Level><Wave><Stream enemy="{kind}" count="1" path="Fall" speed="5"/></Wave></Level>""",
            Difficulty.Normal);
        // Set while the root is still inactive, so that it holds from the level's first step.
        root.Need<Overlap>().Few = 0; // nobody is sent off
        root.Active = true;
        World.Run(6);
        // Nobody shoots here, so a kill can only come from falling past. The empty AliveEnemy
        // shows that six seconds were enough for that.
        var level = LevelManager.Instance!;
        Assert.Equal((0, kills, 0), (level.AliveEnemy.Count, level.EnemyKilled.Values.Sum(), EnemyTally.Current.coinDropCache));
    }

    [Fact]
    public void Whoever_a_shot_has_called_in_may_get_away()
    {
        var (root, _) = LevelBuilder.Build("Test", """
            <Level><Wave>
              <Drop enemy="Wasp" places="0,2"><On killedByPlayer="CallAllTurn(gift)"/></Drop>
              <Stream name="gift" enemy="Wasp" begin="-1" count="1" path="Fall" speed="9"/>
            </Wave></Level>
            """, Difficulty.Normal);
        root.Active = true;
        World.Run(1);
        // The killer must be the player, since the drop calls the stream "gift" only on
        // killedByPlayer. The wasp that comes then falls out unharmed, which gives one that can
        // die and one excused.
        LevelManager.Instance!.AliveEnemy[0].Die(EnemyKilledBy.Player);
        World.Run(4);
        Assert.Equal((1, 1), (EnemyTally.Current.totalEnemyCanDie, EnemyTally.Current.Excused));
    }

    [Fact]
    public void A_butterfly_that_is_sent_out_bursts_where_the_ship_was()
    {
        var butterfly = Spawn("Butterfly");
        butterfly.OnChoosingMe();
        World.Run(1.6);
        // By now the aim is taken. The ship goes from x = 1 to x = 4, so a butterfly that still
        // followed it would end about 3 away from ShipPlace instead of within 0.2.
        BattleTargets.Player!.Position += Vector2.UnitX * 3;
        World.Run(1.7);
        Assert.InRange(Vector2.Distance(butterfly.Object.Position, ShipPlace), 0, 0.2f);
        // It arrives first and bursts later: no bullet yet after 3.3 seconds, eight after 4.1.
        Assert.Equal(0, Bullets);
        World.Run(0.8);
        Assert.Equal((8, EnemyState.InPool), (Bullets, butterfly.State));
    }

    [Theory]
    [InlineData("SphereSnake", 4)]
    [InlineData("CubeVortex", 4)]
    [InlineData("DroneRing", 5)]
    [InlineData("Shield", 2)]
    [InlineData("Jelly", 6)]
    public void What_flies_beside_an_enemy_bursts_with_it(string kind, int pieces)
    {
        var enemy = Spawn(kind);
        World.Run(0.1);
        Hit(enemy, enemy.maxHP);
        // One explosion belongs to the enemy itself and one to each piece, so DroneRing needs 1 +
        // 5 = 6. They are counted right after the hit, before any can return to the pool.
        Assert.Equal(1 + pieces, Pools.Named("ExplosionPool").OutCount);
    }

    [Theory]
    [InlineData("SphereSnake")]
    [InlineData("CubeVortex")]
    [InlineData("DroneRing")]
    public void Who_flies_off_is_gone_once_all_of_it_is_out_of_sight(string kind)
    {
        var enemy = Spawn(kind);
        var pieces = enemy.Object.GetAll<BurstsAlong>();
        enemy.ForceRemove();
        var lowest = 0f;
        // The height is taken before each step, so the last value kept is from just before the
        // enemy went into the pool. At 8 or more, even the lowest piece was above the visible
        // field.
        for (; enemy.State != EnemyState.InPool; World.Step()) lowest = pieces.Min(piece => piece.Object.Position.Y);
        Assert.InRange(lowest, 8, 10);
    }

    [Fact]
    public void Who_flies_off_fires_on_but_not_from_out_of_sight()
    {
        var whirler = Spawn("Whirler");
        var (seen, unseen) = (0, 0);
        whirler.Get<EnemyHabits>()!.Opens.Invoke();
        World.Run(1);
        whirler.ForceRemove();
        // Listening starts only after ForceRemove, so the shots of the first second are left out.
        // Some must still be seen, or a whirler that fell silent at once would pass as well.
        Pools.Named("BulletPool").Spawned += _ =>
        {
            if (whirler.Object.Position.Y < 8) seen++;
            else unseen++;
        };
        World.Run(3);
        Assert.Equal((true, 0, EnemyState.InPool), (seen > 0, unseen, whirler.State));
    }

    [Fact]
    public void The_last_of_a_cannons_beam_is_seen_where_it_burned()
    {
        // With the ship at x = 4 the beam has to lean. Had it burned straight down, at -90, a beam
        // that swings back too early could not be told from one that stays.
        BattleTargets.Player!.Position += 3 * Vector2.UnitX;
        var cannon = Spawn("Cannon").Get<EnergyCannonTrick>()!;
        cannon.StartRotateChargeLoop(9);
        World.Run(1.5);
        var angle = cannon.lineBasedLaser.Object.Rotation;
        Assert.NotEqual(-90, angle, 1f);
        for (var i = 0; i < 200 && cannon.lineBasedLaser.IsOn; i++) World.Step();
        World.Run(0.1);
        // The beam keeps its angle for a moment after it is off, and the cannon turns back to 0
        // only after that. Turning both at once would swing the fading beam across the field.
        Assert.Equal(angle, cannon.lineBasedLaser.Object.Rotation, 0.01f);
        World.Run(0.3);
        Assert.Equal(0, cannon.Object.Rotation, 0.01f);
    }

    [Fact]
    public void The_holes_of_a_demon_close_though_nobody_shot_it()
    {
        var demon = (EnemyVortexDemonAction)Spawn("Vortex");
        demon.StartAction(0);
        World.Run(2.7);
        var hole = Scenes.Find<EnemyVortexDemonHole>()!;
        Assert.Equal((true, false), (hole.InPlay, demon.isTakeDamage));
        World.Run(0.2);
        Assert.True(demon.isTakeDamage);
        demon.Die(EnemyKilledBy.TimeOut);
        // No step lies between the death and this check, so the hole must stop hurting within Die
        // itself. Its picture may take up to 0.6 seconds more to close.
        Assert.False(hole.circleCollider2D.Enabled);
        World.Run(0.6);
        Assert.False(hole.InPlay);
    }

    [Fact]
    public void A_frog_blasts_those_beside_it_and_still_counts()
    {
        // The neighbours stand 1.2 and 2 away from the frog. The near one loses 5000 - 3900 =
        // 1100, the far one nothing, so the blast ends somewhere between.
        var (frog, near, far) = (Spawn("Frog"), Spawn("Supply", 1.2f), Spawn("Supply", -2));
        (frog.maxHP, near.currentHP, far.currentHP) = (1000, 5000, 5000);
        var counted = false;
        frog.deadEvent.Add(() => counted = true);
        // Only maxHP was set to 1000, so the deadly hit is measured by currentHP.
        Hit(frog, frog.currentHP);
        Assert.Equal(1.35, SecondsUntilGone(frog), 0.04);
        Assert.Equal((3900, 5000, true), (near.currentHP, far.currentHP, counted));
    }

    [Fact]
    public void The_glow_of_a_fly_that_is_shot_down_sinks()
    {
        var fly = Spawn("EnergyFly");
        World.Run(1);
        var glow = fly.Object.GetInChildren<Enemy305NhangnangluongFX>()!;
        Hit(fly, fly.maxHP);
        World.Run(2);
        // The fly was hit at height 3, and its glow goes on alone to height 0 after the fly has
        // died.
        Assert.Equal(0, glow.Object.Position.Y, 0.05);
    }

    [Fact]
    public void Damage_to_the_two_feet_of_a_widow_does_not_add_up()
    {
        var widow = Spawn("Widow");
        var feet = widow.Object.GetAll<Enemy_NhenChild>();
        World.Run(0.6);
        Assert.Equal([-4.22, 4.22], feet.Select(foot => Math.Round(foot.Object.Position.X, 2)));
        // Each foot keeps its own count. With a maxHP of 100 the feet have taken 99 + 99 = 198 and
        // the widow lives; one more on the second foot makes 100 there and kills her.
        foreach (var foot in feet) foot.TakeDamage(new BulletDataBase(widow.maxHP - 1));
        Assert.Equal(EnemyState.Started, widow.State);
        feet[1].TakeDamage(new BulletDataBase(1));
        Assert.Equal(EnemyState.InPool, widow.State);
    }

    [Fact]
    public void A_stray_is_saved_by_four_seconds_in_its_ring_and_a_break_drains_the_gauge()
    {
        var ship = Fight();
        var stray = Spawn("Stray").Get<EnemyRescueEvent>()!;
        Stay(Vector2.Zero, 2);
        Stay(new Vector2(0, 6), 1);
        // Two seconds inside fill half the gauge and one outside takes a quarter away. From 0.25
        // another 2.9 seconds reach 0.975, just too little, and 0.2 more complete it. The fill is
        // rounded to steps of 0.05, as the time moves in steps.
        Assert.Equal((0.25, false), (Math.Round(stray.uISpriteFulled.FillAmount * 20) / 20, stray.arrowRotate.Active));
        Stay(Vector2.Zero, 2.9);
        Assert.Equal((false, true), (stray.isSaved, stray.arrowRotate.Active));
        Stay(Vector2.Zero, 0.2);
        Assert.Equal((true, 0, 0), (stray.isSaved, stray.uISpriteFulled.FillAmount, stray.uISpriteEmpty.FillAmount));

        // Puts the stray at a fixed distance from the ship and lets time run: zero is inside the
        // ring, six above is outside.
        void Stay(Vector2 away, double seconds)
        {
            stray.Object.Position = ship.Object.Position + away;
            World.Run(seconds);
        }
    }

    [Theory]
    [InlineData("Spinner", 2)] // in a rush
    [InlineData("Spinner", 4)] // on its lap
    [InlineData("Sword", 4.3)] // in a lunge
    [InlineData("CourtButterfly", 1.9)] // in a dive
    [InlineData("Pylon", 3.5)] // with its beams on
    public void Whoever_is_told_to_leave_in_the_midst_of_an_attack_flies_off_at_once(string kind, double seconds)
    {
        var enemy = Spawn(kind);
        enemy.Get<EnemyHabits>()!.Opens.Invoke();
        World.Run(seconds);
        enemy.ForceRemove();
        World.Step();
        // One step is all that a burning beam is given to go out. Kinds without a beam pass here
        // and are judged by the time they need to leave.
        Assert.DoesNotContain(enemy.Object.GetAll<Beam>(), beam => beam.IsOn);
        Assert.InRange(SecondsUntilGone(enemy), 0, 2.5);
    }

    [Theory]
    [InlineData("Frog", true)]
    [InlineData("Frog", false)]
    [InlineData("Shell", true)]
    [InlineData("Shell", false)]
    public void One_that_is_shot_down_as_its_turn_ends_still_counts(string kind, bool isLeaving)
    {
        var enemy = Spawn(kind);
        var counted = false;
        enemy.deadEvent.Add(() => counted = true);
        // The order is what differs: either the hit falls on an enemy that is already leaving, or
        // the order to leave falls between the deadly hit and the end that Frog and Shell still
        // play out after it.
        if (isLeaving) enemy.ForceRemove();
        World.Run(0.3);
        Hit(enemy, enemy.maxHP);
        if (!isLeaving) enemy.ForceRemove();
        _ = SecondsUntilGone(enemy);
        Assert.True(counted);
    }

    /// <summary>
    /// Steps the world until the enemy is in the pool and returns the game time this took, exact to
    /// one step. One that is already there gives 0; one that never goes gives about 10, so that its
    /// test fails instead of hanging.
    /// </summary>
    private static double SecondsUntilGone(BaseEnemy enemy)
    {
        var began = Time.Now;
        while (enemy.State != EnemyState.InPool && Time.Now - began < 10) World.Step();
        return Time.Now - began;
    }
}
