namespace Quorvel.Game.Ui;

/// <summary>An entrance that first plays when the object's first step has laid everything out, and later at once.</summary>
public abstract class LateEntrance : Entrance
{
    private bool _hasStarted;

    protected override void OnEnable()
    {
        if (_hasStarted) Play();
    }

    protected override void OnStart()
    {
        _hasStarted = true;
        Run(PlayLate());
    }

    protected abstract void Play();

    private System.Collections.IEnumerator PlayLate()
    {
        yield return Wait.EndOfFrame;
        Play();
    }
}

/// <summary>Slides in from a side or a corner.</summary>
public sealed class AdvanceSlide : LateEntrance
{
    [EDFlag] public Type type;

    private Vector2? _home;

    [Flags]
    public enum Type { None = 0, MoveUp = 1, MoveDown = 2, MoveLeft = 4, MoveRight = 8 }

    protected override void Play()
    {
        var home = LetAnchorsGo();
        _home = home;
        Object.LocalPosition = new Vector2(
            type.HasFlag(Type.MoveRight) ? Far.X : type.HasFlag(Type.MoveLeft) ? -Far.X : home.X,
            type.HasFlag(Type.MoveDown) ? Far.Y : type.HasFlag(Type.MoveUp) ? -Far.Y : home.Y);
        Move(Object, home).After(delayTime).WhenDone(Finish);
    }

    protected override void Rest()
    {
        if (_home is { } home) Object.LocalPosition = home;
        _home = null;
    }
}

/// <summary>Grows to its size, and can shrink away again.</summary>
public sealed class AdvanceScale : LateEntrance
{
    public Vector2 from;

    private Vector2? _origin;

    /// <summary>Shrinks, then switches the object off.</summary>
    public void HideScale()
    {
        StopAll();
        Tweens.KillAll(this);
        LetAnchorsGo();
        _origin ??= Object.LocalScale;
        Grow(from).After(delayTime).WhenDone(() =>
        {
            Finish();
            Object.Active = false;
        });
    }

    protected override void Play()
    {
        LetAnchorsGo();
        _origin ??= Object.LocalScale;
        Object.LocalScale = from;
        Grow(_origin.Value).After(delayTime).WhenDone(Finish);
    }

    protected override void Rest()
    {
        if (_origin is { } origin) Object.LocalScale = origin;
        _origin = null;
    }
}
