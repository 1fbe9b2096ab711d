namespace Quorvel.Game.Core;

/// <summary>Shapes of screens. The window keeps 9:16, so that code which asks is told so.</summary>
public static partial class ScreenUtils
{
#pragma warning disable CS8981 // The name is known to callers.
    public enum type
#pragma warning restore CS8981
    {
        r_9_16 = 0,
        r_9_18 = 1,
        r_9_21 = 2,
        over_9_18 = 3,
        nan = 4,
    }

    public static float r_9_16 => 9f / 16;
}
