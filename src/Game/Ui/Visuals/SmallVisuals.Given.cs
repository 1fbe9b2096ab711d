namespace Quorvel.Game.Ui;

/// <summary>Switches its object off a while after it appeared.</summary>
public sealed class DeactiveObjectByTime : Behaviour
{
    public float time;

    protected override void OnEnable() => Delay(MathF.Max(time, Time.StepSeconds), () => Object.Active = false);

    protected override void OnDisable() => StopAll();
}

/// <summary>Destroys its object a while after its first step, also when it was hidden meanwhile.</summary>
public sealed class DestroyThisTime : Behaviour
{
    public float timeDestroy = 1;

    protected override void OnStart() => Tweens.Later(timeDestroy, Object.Destroy).For(this);
}

/// <summary>Plays a tree of tweens for as long as its object is in play.</summary>
public sealed class SA : Behaviour
{
    public ITweenNode? iTweenNode;

    private TweenSequence? _tween;

    protected override void OnEnable() => _tween = iTweenNode?.IE();

    protected override void OnDisable() => _tween?.Kill();
}

/// <summary>Lays a button over another that stands elsewhere in the tree.</summary>
public sealed class PanelButtonFade : Behaviour
{
    public SceneObject btnFade = null!, targetButtonFade = null!;

    protected override void OnStart()
    {
        Object.GetInParent<Canvas>()?.SettleNow();
        btnFade.Position = targetButtonFade.Position;
    }
}

/// <summary>Lets its label end in "..." where the text does not fit.</summary>
public sealed class LabelEllipsis : Behaviour
{
    public void SetEllipsis() => Object.Need<Label>().Fit = TextFit.Cut;
}

/// <summary>Tells everybody that an animation has ended: bind its end to this.</summary>
public sealed class AnimEndListenerEvent : Behaviour
{
    public void SendMessage() => Messages.Send(MessageID.ANIMATION_END_EVENT);
}

/// <summary>Lets a list's owner move one part of a row.</summary>
public sealed class UIItemStratery : Behaviour
{
    public SceneObject? objChange;

    public void ChangePosition(float x, float y, float z)
    {
        if (objChange.Alive()) (objChange.LocalPosition, objChange.Z) = (new Vector2(x, y), z);
    }
}
