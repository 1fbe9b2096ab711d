using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Almost stops the fight for the blink in which something big breaks.</summary>
public sealed class HitStop : BrxSingletonMonoBehavior<HitStop>
{
    private const float Scale = 0.08f;
    private const float Seconds = 0.07f;

    private Routine? _hold;

    public static void Begin()
    {
        if (instance is { _hold: not { Finished: false } } stop) stop._hold = stop.Run(Hold());
    }

    // Ends with the scene, whatever happens meanwhile.
    private static IEnumerator Hold()
    {
        using (Time.Slow(Scale, "a big kill")) yield return Wait.RealSeconds(Seconds);
    }
}
