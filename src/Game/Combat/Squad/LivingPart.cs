namespace Quorvel.Game.Combat;

/// <summary>The picture of a wing or a drone. It leans into turns a little after the ship, folds as it climbs and beats, or it would seem glued on.</summary>
public abstract class LivingPart : Behaviour
{
    public float LeanDegrees = 11;

    /// <summary>How much narrower a full lean makes it, how much it folds while it climbs, and how much a beat spreads it.</summary>
    public float LeanWidth = 0.16f, Fold = 0.14f, Beat = 0.035f;

    public float BeatsPerSecond = 1.1f;

    private const float FullSpeed = 12, Follows = 0.11f, LongestStep = 1;

    /// <summary>Those that come in another squad's place unfold there.</summary>
    private const float SecondsToUnfold = 0.36f, SizeAtFirst = 0.2f;

    private bool _isCarried;
    private Vector2 _last, _speed;
    private double _since;
    private float _age;

    // Its place in a rig says how it stands.
    protected override void OnWake() => _isCarried = Object.Get<BoneRider>() != null;

    protected override void OnEnable() => (_last, _speed, _since, _age) = (Object.Position, Vector2.Zero, Time.Now, 0);

    protected override void OnLateUpdate()
    {
        if (_isCarried) return;
        var way = Object.Position - _last;
        _last += way;
        // Put somewhere, it has not flown there.
        if (way.Length() > LongestStep) way = default;
        _speed += (way / MathF.Max(Time.RealDelta, Time.StepSeconds) - _speed) * Follows;
        var (lean, climb) = (Math.Clamp(_speed.X / FullSpeed, -1, 1), Math.Clamp(_speed.Y / FullSpeed, -1, 1));
        var beat = Beat * MathF.Sin((float)((Time.Now - _since) * BeatsPerSecond % 1) * MathF.Tau);
        // One of a pair may be turned over.
        Object.LocalRotation = Object.Parent is { Scale.X: < 0 } ? lean * LeanDegrees : -lean * LeanDegrees;
        _age += Time.RealDelta;
        var size = Maths.Lerp(SizeAtFirst, 1, Ease.OutBack.At(MathF.Min(1, _age / SecondsToUnfold)));
        Object.LocalScale = new Vector2(1 - MathF.Abs(lean) * LeanWidth - climb * Fold + beat, 1 + climb * Fold - beat) * size;
    }
}
