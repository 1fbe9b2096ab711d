namespace Quorvel.Game.Data;

/// <summary>Rarities of pilots.</summary>
public enum RarityPilot
{
    R = 0,
    SR = 1,
    SSR = 2,
}
