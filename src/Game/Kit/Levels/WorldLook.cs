namespace Quorvel.Game.Kit;

/// <summary>What a world does by rule to the looks of things that are drawn only once.</summary>
public static class WorldLook
{
    private const float HuePerLevel = 5, DuskPerLevel = 0.02f;

    // In the first they are as drawn. Neighbours lie far apart, so that a new world looks new at once.
    private static readonly float[] Coats = [0, 80, -70, 140, 35, -110, 180];

    // The other way brown and leaf green would turn to yellow: dark, that is olive.
    private static readonly int[] TurnedBack = [7, 9, 16, 27, 34, 39];

    /// <summary>Degrees by which the colours of enemies are turned whom one meets in many worlds.</summary>
    public static float HueOfEnemies(int world) => world < 1 ? 0 : Coats[(world - 1) % Coats.Length];

    /// <summary>The light after so many levels of a world: it grows darker and turns to another colour, in every second world the other way round.</summary>
    public static SkyLight LightAt(int world, int levels)
    {
        var isSecond = world % 2 == 0;
        var hue = isSecond == TurnedBack.Contains(world) ? HuePerLevel : -HuePerLevel;
        return new(levels * hue, 1 - levels * DuskPerLevel);
    }
}

/// <summary>How a sky's pictures are lit: the degrees their colours are turned, and what is left of their brightness.</summary>
public readonly record struct SkyLight(float Hue, float Strength)
{
    public static SkyLight Plain => new(0, 1);
}
