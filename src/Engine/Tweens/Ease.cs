/*
 * Turns a share of time into a share of the way. At splits the enum's number into a family and a
 * direction; In holds the basic curve of each family, and the out and in-out forms are made from
 * it by mirroring and halving.
 */
namespace Quorvel.Engine;

/// <summary>How a movement gathers and loses speed.</summary>
public enum Ease
{
    /// <summary>
    /// The order is part of the sums in At: OutCubic is 8, so 7 / 3 gives family 2 and 7 % 3 gives
    /// 1, out.
    /// </summary>
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    private const float BackBy = 1.70158f;

    /// <summary>The share of the way at a share of the time; both run from 0 to 1.</summary>
    public static float At(this Ease ease, float t)
    {
        // Keeps both ends exact, which not all curves do by themselves: InExpo would give about
        // -0.00002 at 0.
        if (ease == Ease.Linear || t <= 0 || t >= 1) return t;
        // Each family comes as in, out, in-out.
        var family = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, t * 2) / 2 : 1 - In(family, 2 - t * 2) / 2,
        };
    }

    private static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)) - 0.001f * (1 - t),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => t * t * ((BackBy + 1) * t - BackBy),
        8 => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * (2 * MathF.PI) / 0.3f),
        _ => 1 - Bounce(1 - t),
    };

    private static float Bounce(float t)
    {
        const float n = 7.5625f;
        // Each later arm first shifts t to the middle of its arc, then squares it: 0.5 becomes
        // about -0.045 and gives 0.7656.
        return t switch
        {
            < 1 / 2.75f => n * t * t,
            < 2 / 2.75f => n * (t -= 1.5f / 2.75f) * t + 0.75f,
            < 2.5f / 2.75f => n * (t -= 2.25f / 2.75f) * t + 0.9375f,
            _ => n * (t -= 2.625f / 2.75f) * t + 0.984375f,
        };
    }
}
