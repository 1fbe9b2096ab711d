namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class DataPower
{
    /// <summary>Ship, left and right drone, wing, the places of the six engines, the pilot.</summary>
    public void GetAllPower(int[] numbers) => GetAllPower(new SquadData
    {
        AircraftType = numbers[0], LeftDroneType = numbers[1], RightDroneType = numbers[2], WingType = numbers[3], engineIndexes = numbers[4..10],
        PilotIndex = numbers[10],
    });

    public int HPBase => Bases.Hp;

    public int HPBonus => Bonuses.Hp;

    public int aircraftPowerTotal => Bases.Ship;

    public int totalPowerAircraftBonus => Bonuses.Ship;
}
