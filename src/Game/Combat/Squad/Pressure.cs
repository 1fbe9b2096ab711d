namespace Quorvel.Game.Combat;

/// <summary>
/// How much tougher enemies are, how much harder they hit, and how many patterns more a ruler fires, for a squad that is stronger than its level was made for.
/// </summary>
public readonly record struct Pressure(float Health, float Hits, int Verses = 0)
{
    public static Pressure None => new(1, 1);
}
