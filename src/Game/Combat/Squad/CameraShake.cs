namespace Quorvel.Game.Combat;

/// <summary>Shakes the battle's picture, shortly, and never so far that bullets are lost from sight.</summary>
public static class CameraShake
{
    private const float TremorOfHit = 7;
    private const float SecondsOfTremor = 0.2f;

    public static void Small() => Shake(0.08f, 0.15f);

    public static void Big() => Shake(0.2f, 0.4f);

    public static void Shake(float strength, float seconds) => Fade(nameof(Shake), strength, seconds, static now => View.Shift = Anywhere * now);

    /// <summary>For players who have switched it on. A desktop has no motor, so the whole picture trembles, buttons and all.</summary>
    public static void Vibrate()
    {
        if (CachePvp.Vibrate == 1) Fade(nameof(Vibrate), TremorOfHit, SecondsOfTremor, static now => View.Tremor = Anywhere * now);
    }

    private static Vector2 Anywhere => new(Rng.Looks.Range(-1f, 1f), Rng.Looks.Range(-1f, 1f));

    // It comes in the middle of fights, and so captures nothing. The last value is 0, and leaves the picture where it was.
    private static void Fade(string kind, float strength, float seconds, Action<float> show)
    {
        Tweens.KillAll(kind);
        _ = Tweens.To(static () => 0f, show, 0, seconds).From(strength).For(kind).Real();
    }
}
