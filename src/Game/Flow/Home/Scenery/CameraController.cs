using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Lets the view over home's stage glide to where a screen wants it. Places are pixels of the canvas.</summary>
public sealed class CameraController : Behaviour
{
    private static CameraController? _instance;

    /// <summary>What is looked at: it moves against the camera.</summary>
    public SceneObject stage = null!;

    public Ease ease = Ease.InOutCubic;
    public float movingTime = 0.3f;

    private Tween? _moveTo;

    public enum TargetPos { Home = 0, SelectAircraft = 1, SelectWing = 2, PopupEngine = 3, LevelInfo = 4 }

    public static CameraController? Instance => _instance.OrNull();

    public TargetPos currentPos { get; private set; }

    public IEnumerator MoveTo(TargetPos posType)
    {
        if (posType == currentPos) yield break;

        currentPos = posType;
        yield return MoveToPos(posType switch
        {
            TargetPos.SelectAircraft => new(-53, -186),
            TargetPos.SelectWing => new(-53, -220),
            TargetPos.PopupEngine => new(0, 258),
            TargetPos.LevelInfo => new(0, 210),
            _ => Vector2.Zero,
        }, ease, movingTime);
    }

    public IEnumerator MoveToPos(Vector2 endPos, Ease ease, float time)
    {
        _moveTo?.Kill();
        var start = Object.LocalPosition;
        var move = Tweens.To(() => 0f, share => Look(Vector2.Round(Maths.Lerp(start, endPos, share))), 1f, time);
        move.For(this);
        yield return _moveTo = move.Ease(ease).Real();
    }

    protected override void OnWake() => _instance = Instance ?? this;

    private void Look(Vector2 place) => (Object.LocalPosition, stage.LocalPosition) = (place, -place / View.CanvasPerUnit);
}
