namespace Quorvel.Game.Ui;

/// <summary>A coming and going that its owner plays when it likes, as the bubbles at home do.</summary>
public interface ITweenEffect
{
    /// <summary>Plays it once.</summary>
    TweenSequence Get();

    /// <summary>Puts the object back at rest.</summary>
    void OnKill();
}

/// <summary>Comes for t1 seconds, stays for t2, goes for t3.</summary>
public abstract class InOutEffect : Behaviour, ITweenEffect
{
    public float t1 = 0.3f, t2 = 2, t3 = 0.3f;
    public Curve? c1, c3;

    private Vector2? _rest;
    private Tween? _playing;

    protected abstract Vector2 Value { get; set; }

    public TweenSequence Get()
    {
        OnKill();
        var rest = Value;
        var away = Value = Away(rest);
        _rest = rest;
        var sequence = Tweens.Sequence().Append(Towards(rest, t1).Paced(c1)).Wait(t2).Append(Towards(away, t3).Paced(c3)).Call(PutBack);
        _playing = sequence.For(this);
        return sequence;
    }

    public void OnKill()
    {
        _playing?.Kill();
        PutBack();
    }

    protected abstract Vector2 Away(Vector2 rest);

    private Tween Towards(Vector2 end, float seconds) => Tweens.To(() => Value, Take, end, seconds);

    // As a part of a longer sequence it may be asked on after it was put back.
    private void Take(Vector2 value)
    {
        if (_rest != null) Value = value;
    }

    private void PutBack()
    {
        if (_rest is { } rest) Value = rest;
        _rest = null;
    }
}

public sealed class SlideInSlideOut : InOutEffect
{
    public Vector2 range;

    protected override Vector2 Value { get => Object.LocalPosition; set => Object.LocalPosition = value; }

    protected override Vector2 Away(Vector2 rest) => rest + range;
}

public sealed class ZoomInZoomOut : InOutEffect
{
    public Vector2 begin;

    protected override Vector2 Value { get => Object.LocalScale; set => Object.LocalScale = value; }

    protected override Vector2 Away(Vector2 rest) => begin;
}
