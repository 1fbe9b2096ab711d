namespace Quorvel.Engine;

public enum PlayStyle { Once, Loop, PingPong }

/// <summary>A movement that an object brings along: between two values, forward or back, as often as asked.</summary>
public abstract class TweenPart : Behaviour
{
    /// <summary>May change while it runs; the share of the way stays.</summary>
    public float Duration = 0.3f;

    /// <summary>Seconds before it sets off.</summary>
    public float StartDelay;
    public PlayStyle Style;
    public Ease Ease = Ease.OutQuad;

    /// <summary>Used instead of the ease.</summary>
    public Curve? Curve;

    /// <summary>Real time for the interface, game time for the battle.</summary>
    public Clock Clock = Clock.Real;

    /// <summary>Begins anew each time the object comes into play.</summary>
    public bool PlaysOnEnable = true;

    public EventCalls Finished = new();

    private float _wait;
    private bool _running;
    private bool _back;

    /// <summary>How far it is, 0 at From and 1 at To.</summary>
    public float Share { get; private set; }

    public bool IsPlaying => _running;

    /// <summary>From where it stands to the end.</summary>
    public void PlayForward() => Play(back: false);

    public void PlayReverse() => Play(back: true);

    /// <summary>From the very start, delay included.</summary>
    public void Restart()
    {
        ResetToBeginning();
        PlayForward();
    }

    public void ResetToBeginning() => Jump(0);

    public void JumpToEnd() => Jump(1);

    public void Pause() => _running = false;

    protected override void OnEnable()
    {
        if (PlaysOnEnable) Restart();
    }

    protected override void OnDisable() => _running = false;

    protected override void OnUpdate()
    {
        if (!_running) return;
        var passed = Clock.Delta;
        if (_wait > 0)
        {
            _wait -= passed;
            if (_wait > 0) return;
            // What the wait did not need counts for the way.
            passed = -_wait;
        }
        // At its start, a moment without time would look like its end.
        if (passed == 0 && Duration > 0) return;
        var way = Duration > 0 ? passed / Duration : 1;
        Share += _back ? -way : way;
        if (Share is > 0 and < 1) ShowShare();
        else Turn();
    }

    /// <summary>Puts the object into the state at a share of the way; eases may run past 0 and 1.</summary>
    protected abstract void Show(float share);

    private void Turn()
    {
        if (Style == PlayStyle.Once)
        {
            Share = _back ? 0 : 1;
            _running = false;
            ShowShare();
            Finished.Invoke();
            return;
        }
        var over = Share - MathF.Floor(Share);
        if (Style == PlayStyle.PingPong)
        {
            over = 1 - over;
            _back = !_back;
        }
        Share = over;
        ShowShare();
    }

    private void Play(bool back)
    {
        (_back, _running, _wait) = (back, true, StartDelay);
        Enabled = true;
    }

    private void Jump(float share)
    {
        (Share, _running) = (share, false);
        ShowShare();
    }

    private void ShowShare() => Show(Curve?.At(Share) ?? Ease.At(Share));
}
