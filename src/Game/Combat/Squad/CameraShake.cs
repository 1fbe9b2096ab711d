namespace Quorvel.Game.Combat;

/// <summary>Shakes the battle's picture, shortly, and never so far that bullets are lost from sight.</summary>
public static class CameraShake
{
    public static void Small() => Shake(0.08f, 0.15f);

    public static void Big() => Shake(0.2f, 0.4f);

    public static void Shake(float strength, float seconds)
    {
        Tweens.KillAll(typeof(CameraShake));
        var left = 1f;
        _ = Tweens.To(() => left, value =>
        {
            left = value;
            View.Shift = new Vector2(Rng.Looks.Range(-1f, 1f), Rng.Looks.Range(-1f, 1f)) * strength * value;
        }, 0, seconds).For(typeof(CameraShake)).Real().WhenEnded(() => View.Shift = Vector2.Zero);
    }
}
