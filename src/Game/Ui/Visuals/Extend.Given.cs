using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>A background that grows wide, then high, and then shows its content.</summary>
public sealed class Extend : Behaviour
{
    public Curve? curve;
    public Widget sBG = null!;
    public SceneObject content = null!;
    public float delayShowContent;
    public float actionTimeX = 0.5f, delayTimeX;
    public float actionTimeY = 0.5f, delayTimeY;
    public int fromX, fromY;

    private Vector2 _full;

    protected override void OnEnable()
    {
        content.Active = false;
        _full = sBG.Size;
        Run(Open());
    }

    protected override void OnDisable()
    {
        StopAll();
        Tweens.KillAll(this);
        sBG.Size = _full;
    }

    private IEnumerator Open()
    {
        sBG.Size = new Vector2(fromX, fromY);
        yield return Wait.EndOfFrame;
        sBG.Size = new Vector2(fromX, fromY);
        yield return Grow(new Vector2(_full.X, fromY), actionTimeX).After(delayTimeX);
        yield return Grow(_full, actionTimeY).After(delayTimeY);
        yield return Wait.Seconds(delayShowContent);
        content.Active = true;
    }

    private Tween Grow(Vector2 size, float seconds) => Tweens.To(() => sBG.Size, now => sBG.Size = now, size, seconds).Paced(curve).For(this);
}
