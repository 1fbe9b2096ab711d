namespace Quorvel.Game.Kit;

/// <summary>One endless layer of the ground and its speed.</summary>
internal sealed class ScrollingStrip
{
    private Tween? _change;
    private float _passed;
    private float _rest;

    public float Speed { get; private set; } = 0.001f;

    /// <summary>From its beginning, after a short rest.</summary>
    public void Begin(float delay) => (_passed, _rest) = (0, delay);

    public void ChangeSpeed(Behaviour owner, float speed, float seconds)
    {
        _change?.Kill();
        if (seconds <= 0) Speed = speed;
        else _change = Tweens.To(() => Speed, value => Speed = value, speed, seconds).For(owner);
    }

    public void Move(SceneObject? strip, float distance)
    {
        _rest -= Time.Delta;
        if (_rest > 0 || !strip.Alive()) return;
        _passed = (_passed + Speed * Time.Delta) % distance;
        strip.LocalPosition = new Vector2(strip.LocalPosition.X, -_passed);
    }
}
