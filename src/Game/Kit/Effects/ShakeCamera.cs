namespace Quorvel.Game.Kit;

/// <summary>Shakes the backdrop, never the battle: hits are felt and bullets stay readable.</summary>
public sealed class ShakeCamera : TwlSingleton<ShakeCamera>
{
    /// <summary>How far a strength of 1 goes. The backdrop reaches no further beyond the screen.</summary>
    private const float Reach = 0.25f;
    private const float SecondsOfFlash = 0.5f;

    public float SHAKE_DURATION = 0.12f;
    public Vector2 SHAKE_STR = Vector2.One;

    /// <summary>What is shaken; the backdrop names itself.</summary>
    public SceneObject? bgShakeObj;

    /// <summary>A sprite over the whole backdrop that lights up with the heavy shake.</summary>
    public Sprite? fxLighObj;

    private Tween? _running;
    private Routine? _flashEnd;
    private Colour _light;

    protected override void OnStart() => _light = fxLighObj?.Tint ?? default;

    /// <summary>A hit, or something big that bursts.</summary>
    public static void Small() => Shake(0.5f, 0.1f);

    public static void Big() => Shake(1, 0.4f);

    public static void Shake(float strength, float seconds) => Instance?.DoShakeCamera(new Vector2(strength), seconds);

    /// <summary>Runs also while the game is paused or slowed. A shake still going on jumps to its end first.</summary>
    public void DoShakeCamera(Vector2 strength, float duration) => Begin(strength, duration);

    /// <summary>The heavy shake with a flash: super bombs, and a ship that is lost.</summary>
    public void DoShake()
    {
        _running?.Complete();
        LightUp();
        _ = Begin(SHAKE_STR, SHAKE_DURATION)?.WhenDone(FadeFlash);
    }

    private Tween? Begin(Vector2 strength, float duration)
    {
        _running?.Complete();
        if (!bgShakeObj.Alive()) return null;
        _running = bgShakeObj.Shake(Vector2.Clamp(strength, -Vector2.One, Vector2.One) * Reach, duration).Ease(Ease.OutQuad).Real();
        return _running;
    }

    private void LightUp()
    {
        if (!fxLighObj.Alive()) return;
        Stop(_flashEnd);
        Tweens.KillAll(fxLighObj);
        (fxLighObj.Object.Active, fxLighObj.Tint) = (true, _light);
    }

    private void FadeFlash()
    {
        if (!fxLighObj.Alive()) return;
        _ = fxLighObj.FadeTo(0, SecondsOfFlash).Real();
        _flashEnd = Delay(SecondsOfFlash, () => fxLighObj.Object.Active = false, Clock.Real);
    }
}
