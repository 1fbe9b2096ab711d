using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>The Guardian in the tower: the climb's health, and escort drones by its rank.</summary>
public sealed class SquadHLW2023(Aircraft21Guardian airGuardian) : IAircraftStrategy
{
    private const int PercentWithBooster = 125;

    /// <summary>The health that the climb's record gave it; 0 without a record.</summary>
    public int baseHp { get; private set; }

    public DroneHLW2023? pairDrone1 { get; private set; }

    public DroneHLW2023? pairDrone2 { get; private set; }

    public void AircraftAction()
    {
        var health = IClimb.MaxHp;
        if (airGuardian.dataClimbTower?.Health is { } left)
        {
            baseHp = left;
            health = CacheGameStatic.IsBoosterActived(BoosterType.HPup) ? baseHp * PercentWithBooster / 100 : baseHp;
        }

        airGuardian.TakeHealthOfEvent(IClimb.MaxHp, health);
        SetDrones();
    }

    public void AircraftActionEndLevel()
    {
        pairDrone1?.StopShoot();
        pairDrone2?.StopShoot();
    }

    public void DroneStartShoot()
    {
        if (pairDrone1 != null) FireWithShip(pairDrone1);
        if (pairDrone2 != null) FireWithShip(pairDrone2);
    }

    /// <summary>All of the new health is the climb's own, so every loss of it counts.</summary>
    internal int Revive(int health)
    {
        baseHp = Math.Max(baseHp, health);
        airGuardian.TakeHealthOfEvent(IClimb.MaxHp, health);
        DroneStartShoot();
        return health;
    }

    /// <summary>Health that is found belongs to the climb, beneath what a booster gave on top. Tells how much the climb has then.</summary>
    internal int Heal(int health)
    {
        var own = Math.Min(IClimb.MaxHp, Math.Min(baseHp, (int)airGuardian.CurrentHP) + health);
        airGuardian.RaiseHealth(health);
        baseHp = Math.Max(baseHp, own);
        return own;
    }

    /// <summary>The ship is put into play anew when its squad enters, which breaks off its escort's flight and fire.</summary>
    internal void Rejoin()
    {
        Rejoin(pairDrone1, 1);
        Rejoin(pairDrone2, 2);
    }

    private void Rejoin(DroneHLW2023? pair, int number)
    {
        if (pair == null) return;

        pair.StopAll();
        if (pair.droneMove.isReady) FireWithShip(pair);
        else pair.StartDroneMove(airGuardian.Object, number);
    }

    private void FireWithShip(DroneHLW2023 pair) => _ = pair.Run(FireInSight(pair));

    // Back from a loss it comes in from below the screen.
    private IEnumerator FireInSight(DroneHLW2023 pair)
    {
        yield return Wait.Until(() => airGuardian.MayFire);
        pair.StartShoot();
    }

    private void SetDrones()
    {
        if (airGuardian.HasSkillRank(Rank.X4)) SpawnPairDrone2(airGuardian.HasSkillRank(Rank.X6) ? 2 : 1);
        if (airGuardian.HasSkillRank(Rank.SSS)) SpawnPairDrone1(airGuardian.HasSkillRank(Rank.X2) ? 2 : 1);
    }

    private void SpawnPairDrone1(int numLineBullet) => pairDrone1 = SpawnPair(1, numLineBullet);

    private void SpawnPairDrone2(int numLineBullet) => pairDrone2 = SpawnPair(2, numLineBullet);

    private DroneHLW2023 SpawnPair(int number, int lines)
    {
        var pair = airGuardian.droneHLW2023.Copy(airGuardian.Object).Need<DroneHLW2023>();
        pair.StartDroneMove(airGuardian.Object, number);
        pair.SetDmgDrone(airGuardian);
        pair.SetNumLineBullet(lines);
        return pair;
    }
}
