namespace Quorvel.Game.Ui;

public enum SlideAxis { X, Y }

/// <summary>Slides an object in along one axis. Out of sight it rests that far from its place.</summary>
public sealed partial class SlideEffect : BaseEffect
{
    public SlideAxis axis;
    public float distance;
    public float inTime = 0.15f, outTime = 0.15f;

    private Vector2 _rest;

    protected override void OnWake() => _rest = Object.LocalPosition;

    protected override float Seconds(bool isIn) => isIn ? inTime : outTime;

    protected override void Show(float share)
    {
        var gone = MathF.Round(distance * share);
        Object.LocalPosition = _rest + (axis == SlideAxis.X ? new Vector2(gone, 0) : new Vector2(0, gone));
    }
}
