namespace Quorvel.Game.Combat;

/// <summary>Where a power-up comes from.</summary>
public enum powerupType
{
    ingame = 0,
    outgame = 1,
}
