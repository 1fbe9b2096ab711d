namespace Quorvel.Game.Combat;

/// <summary>Lets a hit be felt by players who have switched that on. A desktop has no motor, so the whole picture trembles, buttons and all.</summary>
public static class Vibration
{
    private const float TremorOfHit = 7;
    private const float SecondsOfTremor = 0.2f;

    // It comes in the middle of fights, and so captures nothing. The last value is 0, and leaves the picture where it was.
    public static void Play()
    {
        if (CachePvp.Vibrate != 1) return;
        Tweens.KillAll(nameof(Vibration));
        _ = Tweens.To(static () => 0f, static now => View.Tremor = new Vector2(Rng.Looks.Range(-1f, 1f), Rng.Looks.Range(-1f, 1f)) * now, 0, SecondsOfTremor)
            .From(TremorOfHit).For(nameof(Vibration)).Real();
    }
}
