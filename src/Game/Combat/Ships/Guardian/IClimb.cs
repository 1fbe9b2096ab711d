namespace Quorvel.Game.Combat;

/// <summary>A climb that the Guardian flies alone: it keeps the ship's health from room to room, and stands in the context while it runs.</summary>
public interface IClimb
{
    const int MaxHp = 2000;

    static IClimb? Running => Simple.Center.Instance.All<IClimb>().FirstOrDefault(climb => climb.Health != null);

    /// <summary>What the ship has left; none before the server has told of a climb.</summary>
    int? Health { get; }

    bool IsClimbing { get; }

    void SetHP(int value);
}
