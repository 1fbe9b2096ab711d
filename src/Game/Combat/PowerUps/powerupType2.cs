namespace Quorvel.Game.Combat;

/// <summary>What a power-up does, as a label.</summary>
public enum powerupType2
{
    stats = 0,
    support = 1,
    shot = 2,
}
