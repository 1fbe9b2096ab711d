/*
 * Grows a circle shape and the ring drawn with it from one radius to another, all from a single
 * Wave value. ScaleCollider fills that value, OnUpdate ages it and has Show set radius and tint,
 * and StopWave empties it and hides both. An empty Wave has zero Seconds, which is how IsGrowing
 * tells that nothing runs.
 */
namespace Quorvel.Game.Combat;

/// <summary>A circle that grows and hits each enemy once as it passes. A new wave takes the place of one that still grows.</summary>
public sealed partial class ShockWave : Behaviour
{
    public Sprite ring = null!;

    /// <summary>The bright rim of the picture lies a little inside its edge.</summary>
    private const float RingPerRadius = 2.15f;

    private CircleShape _area = null!;
    private float _alpha;
    private Wave _wave;

    public BulletDataBase Record => Object.Need<BulletPlayerValue>().bulletDataBase;

    public bool IsGrowing => _wave.Seconds > 0;

    protected override void OnWake() => (_area, _alpha) = (Object.Need<CircleShape>(), ring.Tint.A);

    protected override void OnEnable() => StopWave();

    protected override void OnUpdate()
    {
        if (!IsGrowing) return;

        _wave.Age += Time.Delta;
        var share = _wave.Age / _wave.Seconds;
        // Half way from 0 to 15 with linear ease, the radius is 7.5 and the strength still 0.875,
        // since the cube fades it late.
        if (share > 1) StopWave();
        else if (share >= 0) Show(_wave.From + (_wave.To - _wave.From) * _wave.Ease.At(share), 1 - share * share * share);
    }

    public void ScaleCollider(float startValue, float endValue, float timeDuration, Ease ease = Ease.Linear, float after = 0)
    {
        if (!InPlay) return;

        StopWave();
        // A delay is a negative age: with after = 0.5 the share stays below 0 for half a second,
        // so nothing shows though IsGrowing is already true.
        _wave = new Wave { From = startValue, To = endValue, Seconds = timeDuration, Ease = ease, Age = -after };
    }

    public void StopWave()
    {
        if (_area == null) return;

        _wave = default;
        _area.Radius = 0;
        _area.Enabled = false;
        ring.IsHidden = true;
    }

    private void Show(float radius, float strength)
    {
        (_area.Radius, _area.Enabled) = (radius, true);
        (ring.Size, ring.Tint, ring.IsHidden) = (new Vector2(MathF.Max(0.01f, radius * RingPerRadius)), ring.Tint.WithAlpha(_alpha * strength), false);
    }

    private struct Wave
    {
        public float From, To, Seconds, Age;
        public Ease Ease;
    }
}
