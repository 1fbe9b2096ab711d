namespace Quorvel.Game.Data;

/// <summary>The two places beside a ship.</summary>
public enum DroneType
{
    Left = 0,
    Right = 1,
}
