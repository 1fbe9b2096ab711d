/*
 * Lets the weapons of WeaponRange fire in a simulated world and checks that they hurt, clean up,
 * stay off the heap and respect a dead boss or the ultimate shield. The tests that fire go through
 * Open, which brings one weapon past its entrance; they then run World on and read BattleState,
 * the ship or the bullet pools. The two long tests gather faults by weapon name, so that one bad
 * weapon doesn't hide the next. The last test runs no world and only reads the templates' XML.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class WeaponRangeTests : GameTest
{
    [Fact]
    public void Every_weapon_works_hurts_the_ship_if_it_should_and_leaves_nothing_behind()
    {
        using var errors = new LoggedErrors();
        var faults = new List<string>();
        foreach (var name in WeaponRange.Names.ToList())
        {
            var stand = Open(name);
            World.Run(11);
            if (stand.IsHostile && BattleState.HitsTaken == 0) faults.Add($"{name} never hurt the ship");
            // TrueForAll is also true of an empty list, so a stand without enemies counts as one
            // that hurt nobody.
            if (stand.Mount != WeaponStand.Place.Free && name != "GunMissileHoming" && EnemyCollisionBase.enemyCollisionBases.TrueForAll(IsWhole))
                faults.Add($"{name} never hurt an enemy");
            // Both the weapon and the ship have to stop first, or new bullets would keep LeftOver
            // above zero. The wait ends as soon as the pools are empty, after 40 seconds at the
            // latest.
            stand.Object.Active = false;
            AllPlayerManager.Instance!.playerCampaign.StopShoot();
            for (var seconds = 0; seconds < 40 && LeftOver > 0; seconds++) World.Run(1);
            if (LeftOver > 0 && name != "BulletEnemyVirus") faults.Add($"{name} left {LeftOver} behind");
            faults.AddRange(errors.Lines.Select(line => $"{name}: {line}"));
            // Otherwise the next weapon would be blamed for these lines too.
            errors.Lines.Clear();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void No_weapon_allocates_once_it_has_fired_a_few_times()
    {
        // The runtime's own compiling may cost a step or two. Viruses turn into ever new enemies.
        const int stepsLetOff = 5;
        var faults = new List<string>();
        foreach (var name in WeaponRange.Names.Where(name => name != "BulletEnemyVirus").ToList())
        {
            _ = Open(name);
            World.Run(27);
            var steps = 0;
            for (var i = 0; i < 15 * 60; i++)
            {
                // Read right before the step, so only what the step itself allocates on this
                // thread counts. A step that raises FirstUses is let off; of the 900, five others
                // may allocate and a sixth is a fault.
                var (setUp, allocated) = (World.FirstUses, GC.GetAllocatedBytesForCurrentThread());
                World.Step();
                if (GC.GetAllocatedBytesForCurrentThread() > allocated && World.FirstUses == setUp) steps++;
            }

            if (steps > stepsLetOff) faults.Add($"{name} allocates in {steps} steps of 900");
        }

        Assert.Empty(faults);
    }

    [Theory]
    [InlineData("RayCastReflection")]
    [InlineData("OrbLaserController")]
    [InlineData("VortexLaser")]
    [InlineData("LaserController")]
    [InlineData("FireLineCustom")]
    public void No_beam_hurts_once_the_boss_is_dead(string name)
    {
        _ = Open(name);
        // Set only after Open, so a hit during the entrance would fail the test as well.
        BattleState.BossDead = true;
        World.Run(6);
        Assert.Equal(0, BattleState.HitsTaken);
    }

    [Theory]
    [InlineData("RayCastReflection")]
    [InlineData("OrbLaserController")]
    public void The_ultimate_shield_stands_a_beam_without_breaking(string name)
    {
        _ = Open(name);
        var ship = AllPlayerManager.Ship!;
        ship.ShowUltimateShield();
        World.Run(8);
        Assert.Equal((true, 0), (ship.aircraftUsingUltimateShield, BattleState.HitsTaken));
    }

    [Fact]
    public void The_ultimate_shield_stands_the_vortex_without_breaking()
    {
        // Starting the laser by hand lets the shield go up right after it, without waiting for the
        // weapon's own timing.
        Open("VortexLaser").Get<VortexLaser>()!.ShootLaserStep1();
        AllPlayerManager.Ship!.ShowUltimateShield();
        World.Run(2.4);
        Assert.True(AllPlayerManager.Ship.aircraftUsingUltimateShield);
    }

    [Fact]
    public void No_template_leaves_a_gun_of_the_players_looking_down_by_mistake()
    {
        // IsSubclassOf leaves out the base class itself, and GetField sees public fields only. A
        // gun whose type has m_angle is reported if its element lacks that attribute; m_angle="0"
        // passes, since there the direction is chosen.
        var forgetful = Assets.PathsOf(".xml").Where(path => path.Replace('\\', '/').Contains("/templates/", StringComparison.Ordinal))
            .SelectMany(path => System.Xml.Linq.XDocument.Load(path).Descendants().Select(element => (path, element)))
            .Where(found => ClassNames.Find(found.element.Name.LocalName) is { } type && found.element.Attribute("m_bulletPrefab") != null
                && type.IsSubclassOf(typeof(VelkorShootSetData)) && type != typeof(VelkorLinearLockOnShot)
                && new[] { "m_centerAngle", "m_angle" }.Any(angle => type.GetField(angle) != null && found.element.Attribute(angle) == null));
        Assert.Empty(forgetful.Select(found => $"{Path.GetFileName(found.path)}: {found.element.Name} names no angle; 0 is up"));
    }

    private static int LeftOver => Pools.Named("BulletPool").OutCount + Pools.Named("BulletHomingPool").OutCount;

    private static bool IsWhole(EnemyCollisionBase enemy) => enemy.baseEnemy.currentHP == enemy.baseEnemy.maxHP;

    private static WeaponStand Open(string name)
    {
        _ = Scenes.Open(name);
        // Seeded before the weapon is shown, so that its draws from Rng.Play start from the same
        // point in each run.
        Rng.Play.Seed(7);
        Assert.True(new WeaponRange().Show(name));
        World.Run(WeaponStand.SecondsToEnter + 0.1);
        return Scenes.Find<WeaponStand>()!;
    }
}
