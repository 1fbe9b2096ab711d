using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A button whose picture can leave its place.</summary>
public abstract class FlyingIconButton : Behaviour
{
    public SceneObject sIcon = null!;
    public float flyingSpeed = 120, animSpeed = 50;
    public Vector2 startAnimPos, endAnimPos;

    protected Vector2 originPos { get; private set; }

    protected override void OnWake() => originPos = sIcon.LocalPosition;

    protected override void OnDestroy() => Tweens.KillAll(this);
}

/// <summary>Its picture rises and bobs while it is selected.</summary>
public sealed partial class ButtonHangarFocus : FlyingIconButton
{
    public IEnumerator ActiveSelectEffect()
    {
        yield return Fly(endAnimPos, flyingSpeed);
        Fly(startAnimPos, animSpeed).Loop(-1, LoopKind.Yoyo);
    }

    private Tween Fly(Vector2 to, float speed) => sIcon.MoveLocalTo(to, Vector2.Distance(sIcon.LocalPosition, to) / speed).Ease(Ease.Linear).Real().For(this);
}

/// <summary>Its picture stays as its template has it, whichever ship it is told of.</summary>
public sealed partial class ButtonHangarItem : FlyingIconButton
{
    public HangarType hangarType;
}
