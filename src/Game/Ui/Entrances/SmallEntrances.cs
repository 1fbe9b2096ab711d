namespace Quorvel.Game.Ui;

/// <summary>Springs between two places when it is told to.</summary>
public sealed class TriggerSlide : Behaviour
{
    public Vector2 positionBegin, positionEnd;
    public float actionTime = 0.3f;
    public float delayTime;

    private Tween? _way;

    protected override void OnEnable()
    {
        _way?.Kill();
        Object.LocalPosition = positionBegin;
    }

    public void TriggerAnim() => Go(positionEnd, Ease.OutBack);

    public void TriggerRevertAnim() => Go(positionBegin, Ease.InBack);

    private void Go(Vector2 end, Ease ease)
    {
        _way?.Kill();
        _way = Object.MoveLocalTo(end, actionTime).After(delayTime).Ease(ease);
    }
}
