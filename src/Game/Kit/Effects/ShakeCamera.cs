namespace Quorvel.Game.Kit;

/// <summary>Shakes the backdrop, never the battle: hits are felt and bullets stay readable.</summary>
public sealed class ShakeCamera : TwlSingleton<ShakeCamera>
{
    public float SHAKE_DURATION = 0.12f;
    public Vector2 SHAKE_STR = new(0.35f, 0.35f);

    /// <summary>What is shaken; the backdrop names itself.</summary>
    public SceneObject? bgShakeObj;

    /// <summary>A sprite over the whole screen that lights up with the heavy shake.</summary>
    public SceneObject? fxLighObj;

    private const float SecondsOfFlash = 0.5f;

    private Tween? _running;

    /// <summary>Runs also while the game is paused or slowed. A shake still going on jumps to its end first.</summary>
    public void DoShakeCamera(Vector2 strength, float duration) => Shake(strength, duration);

    /// <summary>The heavy shake with a flash: big bombs, the player's death.</summary>
    public void DoShake()
    {
        _running?.Complete();
        if (fxLighObj.Alive()) fxLighObj.Active = true;
        Shake(SHAKE_STR, SHAKE_DURATION)?.WhenDone(FadeFlash);
    }

    private Tween? Shake(Vector2 strength, float duration)
    {
        _running?.Complete();
        if (!bgShakeObj.Alive()) return null;
        _running = bgShakeObj.Shake(MathF.Max(MathF.Abs(strength.X), MathF.Abs(strength.Y)), duration).Ease(Ease.OutQuad).Real();
        return _running;
    }

    private void FadeFlash()
    {
        if (!fxLighObj.Alive()) return;
        if (fxLighObj.Get<ITinted>() is { } sprite)
        {
            sprite.Tint = Colour.White;
            sprite.FadeTo(0, SecondsOfFlash).Real();
        }
        Delay(SecondsOfFlash, () => fxLighObj.Active = false, Clock.Real);
    }
}
