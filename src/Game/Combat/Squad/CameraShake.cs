namespace Quorvel.Game.Combat;

/// <summary>Shakes the battle's picture, shortly, and never so far that bullets are lost from sight.</summary>
public static class CameraShake
{
    public static void Small() => Shake(0.08f, 0.15f);

    public static void Big() => Shake(0.2f, 0.4f);

    public static void Shake(float strength, float seconds)
    {
        Tweens.KillAll(typeof(CameraShake));
        _ = Tweens.To(() => 0f, Show, 0, seconds).From(strength).For(typeof(CameraShake)).Real().WhenEnded(() => View.Shift = Vector2.Zero);
    }

    private static void Show(float strength) => View.Shift = new Vector2(Rng.Looks.Range(-1f, 1f), Rng.Looks.Range(-1f, 1f)) * strength;
}
