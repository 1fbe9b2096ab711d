namespace Quorvel.Game.Ui;

/// <summary>Keeps a trail from drawing the jump to where its object appears.</summary>
public sealed class AdvanceResetTrail : Behaviour
{
    public float time = 0.5f;
    public Trail trail = null!;

    protected override void OnEnable()
    {
        trail.Enabled = false;
        Delay(time, () =>
        {
            trail.Enabled = true;
            trail.Clear();
        }, Clock.Real);
    }
}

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

/// <summary>Plays a scale tween from its start each time the object appears.</summary>
public sealed class ScaleObject : Behaviour
{
    public TweenScale? tweenScale;

    protected override void OnEnable() => (tweenScale ?? Object.Need<TweenScale>()).Restart();
}

/// <summary>Lets a text fade away in a hundred steps.</summary>
public sealed class FadeText : Behaviour
{
    public Label? textRef;

    protected override void OnStart() => textRef ??= Object.Need<Label>();

    protected override void OnUpdate()
    {
        if (textRef!.Alpha > 0) textRef.Tint = Colour.White.WithAlpha(MathF.Max(0, textRef.Alpha - 0.01f));
    }
}
