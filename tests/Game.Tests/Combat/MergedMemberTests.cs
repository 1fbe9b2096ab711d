namespace Quorvel.Game.Tests.Combat;

/// <summary>A ship and a drone with all that the bases offer to the grander types.</summary>
public sealed class MergedMemberTests : GameTest
{
    private const string Ship = """
        <Object tag="player" layer="Player">
          <CircleShape Radius="0.3"/>
          <VelkorNwayShot m_bulletPrefab="ShotMain" _powerUse="sidePower"/>
          <BrxShotCtrl m_startOnAwake="false"><m_shotList><ShotInfo m_shotObj="@self" m_afterDelay="0.1"/></m_shotList></BrxShotCtrl>
          <MergedTestShip mainWeaponBrxShotCtrl="@self" listMainWeaponBrxSetData="@self" MergedFrom="BataFD VorIriviv"/>
        </Object>
        """;

    /// <summary>
    /// Two child objects carry a gun each, so that the main and the extra gun can be told apart in
    /// the test.
    /// </summary>
    private const string Drone = """
        <Object>
          <TestDrone mainWeaponBrxShotCtrl="@gun" listMainWeaponBrxSetData="@gun" mainWeaponExtra="@extra" listMainWeaponBrxSetDataExtra="@extra"
              MergedFrom="GatlingGun AutoGatlingGun"/>
          <Object name="gun"><VelkorLinearShot m_bulletPrefab="ShotDrone"/><BrxShotCtrl m_startOnAwake="false"><m_shotList>
              <ShotInfo m_shotObj="@self" m_afterDelay="0.1"/></m_shotList></BrxShotCtrl></Object>
          <Object name="extra"><VelkorLinearShot m_bulletPrefab="ShotDrone"/><BrxShotCtrl m_startOnAwake="false"><m_shotList>
              <ShotInfo m_shotObj="@self" m_afterDelay="0.1"/></m_shotList></BrxShotCtrl></Object>
        </Object>
        """;

    /// <summary>
    /// Ranks X6 and X1 raise both values by the same factor: 300 x 1.36 = 408 and 1000 x 1.36 =
    /// 1360.
    /// </summary>
    [Theory]
    [InlineData(Rank.SSS, Rank.SSS, 300, 1000)]
    [InlineData(Rank.X6, Rank.X1, 408, 1360)]
    public void The_ranks_of_its_two_halves_make_a_merged_ship_stronger(Rank first, Rank second, int skill, float health)
    {
        var ship = Fly(first, second).aircraft!;
        Assert.Equal((skill, health), (ship.powerGunActiveSkill, ship.CurrentHP));
    }

    [Fact]
    public void A_shot_that_names_a_further_power_gets_it_with_the_bonuses_of_its_gun()
    {
        var ship = Fly().aircraft!;
        // The large main bonus is there to be ignored. sidePower is declared as a second gun's
        // power, so only the 0.5 counts: 1000 x 1.5 = 1500.
        ship.ChangeMainWeaponPowerPercent(9);
        ship.ChangeSecondWeaponPowerPercent(0.5f);
        World.Run(0.5);
        var record = ship.listMainWeaponBrxSetData[0].powerUse;
        Assert.Equal((1500, 1000), (record.powerTotal, record.powerBase));
    }

    [Fact]
    public void A_super_attack_that_is_no_gun_takes_the_main_guns_place_and_obeys_a_silence()
    {
        var ship = (MergedTestShip)Fly().aircraft!;
        _ = PUController.Instance.Execute(powerupName.superAttack, ship, 1);
        // The coefficient of 3 set by MergedTestShip lifts the main power from 101 to 303, and the
        // main gun is silent meanwhile.
        Assert.Equal((true, false, 303), (ship.Burns, ship.mainWeaponBrxShotCtrl.shooting, ship.mainWeaponPower));
        ship.Silence(1);
        Assert.False(ship.Burns);
        // Just over the second of silence, after which the attack must come back by itself. The 7
        // seconds further down outlast the attack.
        World.Run(1.1);
        Assert.True(ship.Burns);
        World.Run(7);
        Assert.Equal((false, true, 101), (ship.Burns, ship.mainWeaponBrxShotCtrl.shooting, ship.mainWeaponPower));
    }

    [Fact]
    public void A_drones_extra_gun_fires_and_stops_with_the_other_and_has_no_bonuses()
    {
        var side = Fly(Rank.X6, Rank.X1);
        var drone = side.leftWingman!;
        drone.ChangeMainWeaponPowerPercent(1);
        World.Run(0.5);
        // The main gun has the ranks' 1.36 and the added 100 percent: 100 x 1.36 x 2 = 272. The
        // extra gun stays at the plain 100 of PowerAt.
        Assert.Equal((272, 100), (drone.listMainWeaponBrxSetData[0].powerUse.powerTotal, drone.listMainWeaponBrxSetDataExtra[0].powerUse.powerTotal));
        side.StopShoot();
        Assert.False(drone.mainWeaponExtra!.shooting);
    }

    private static PlayerInit Fly(Rank first = Rank.SSS, Rank second = Rank.SSS)
    {
        foreach (var (type, rank) in new[] { (1, first), (2, second) })
        {
            CacheGame.SetZizurShipRank(type, (int)rank);
            CacheGame.SetWingmanRank(type, (int)rank);
        }
        // Puts the test drone in the place of the Lazer template, so this must come before the
        // squad is built with that drone type.
        _ = Templates.Read(nameof(WingmanTypeEnum.Lazer), Drone);
        var side = TestSquad.Build(template: Ship, leftDrone: (int)WingmanTypeEnum.Lazer);
        World.Run(3);
        return side;
    }
}

internal sealed class MergedTestShip : TestShip
{
    public bool Burns { get; private set; }

    /// <summary>
    /// The power of 1000 in the tests comes from a row value of 1.
    /// </summary>
    protected override NamedPower[] MorePowers { get; } = [new("sidePower", TypeGunPlayerShotBulletHell.AircraftSecondPower, row => 1000 * row)];

    /// <summary>
    /// Burns changes only here and in StopShotSuperAttack, so it shows that the base class called
    /// them, also for a silence.
    /// </summary>
    public override void ShotSuperAttack() => Burns = true;

    public override void StopShotSuperAttack() => Burns = false;

    public override void CalculateCoeffSupperAttack() => coeffSupperAttack = 3;
}

internal sealed class TestDrone : WingmanNew
{
    /// <summary>
    /// Leaves the level as it is and gives the same power at each one, so that any other figure in
    /// a test comes from bonuses.
    /// </summary>
    protected override int PowerAt(ref int level) => 100;
}
