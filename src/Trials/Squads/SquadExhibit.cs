namespace Quorvel.Game.Combat;

/// <summary>Every ship with drones and a wing in flight, guns on: "gallery Squad6" shows ship 6.</summary>
public sealed class SquadExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (!name.StartsWith("Squad", StringComparison.Ordinal) || !int.TryParse(name.AsSpan(5), out var type)) return false;
        if (!Templates.Has(((AircraftTypeEnum)type).ToString())) return false;
        Templates.Spawn("Sky");
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer([new SquadData { AircraftType = type, LeftDroneType = 1, RightDroneType = 5, WingType = 1 }], 0);
        side.Delay(2.5f, () => Fly(side));
        side.Delay(4, () => side.Skills.BtnUseSkill());
        return true;
    }

    private static void Fly(PlayerInit side)
    {
        side.aircraft!.AddWeaponLevels(9);
        _ = side.aircraft.Object.MoveThrough([side.aircraft.Object.Position, new(2.5f, -3), new(0, -1), new(-2.5f, -4)], 2);
    }
}
