namespace Quorvel.Engine;

public enum AfterLast { Repeat, Stay, Hide, Return }

/// <summary>Shows pictures one after the other: explosions, coins, flames.</summary>
public sealed class FlipBook : Sprite, IPosed
{
    /// <summary>The pictures' common name: "explosion" stands for explosion_00, explosion_01 and so on.</summary>
    [FramesName] public string Frames = "";
    public float FramesPerSecond = 24;

    /// <summary>Return sends the object back to its pool.</summary>
    public AfterLast AfterLast = AfterLast.Repeat;
    public bool RunsAtOnce = true;

    /// <summary>Starts anywhere in its round, so that a crowd does not move as one.</summary>
    public bool StartsAnywhere;
    public Clock Clock = Clock.Game;
    public EventCalls Finished = new();

    private SpriteInfo[] _frames = [];
    private float _frame;

    public bool IsRunning { get; private set; }

    public int FrameCount => _frames.Length;

    public int Frame => Math.Clamp((int)_frame, 0, Math.Max(0, _frames.Length - 1));

    /// <summary>Seconds that one round takes.</summary>
    public float Length => _frames.Length / FramesPerSecond;

    /// <summary>From the first picture on, of another book if one is named.</summary>
    public void Play(string frames = "")
    {
        if (frames.Length > 0) _frames = Sprites.FindFrames(frames);
        (_frame, IsRunning, IsHidden) = (0, true, false);
        Info = _frames[0];
    }

    public void Stop() => IsRunning = false;

    float IPosed.Show(string clip, bool loops, float speed)
    {
        if (Sprites.FindFrames(clip)[0].IsMissing) return 0;
        AfterLast = loops ? AfterLast.Repeat : AfterLast.Stay;
        Play(clip);
        return Length;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _frames = Sprites.FindFrames(Frames);
        Play();
        if (StartsAnywhere) _frame = Rng.Looks.Range(0, _frames.Length);
        IsRunning = RunsAtOnce;
    }

    protected internal override void MakeRoom() => _frames = Sprites.FindFrames(Frames);

    protected override void OnUpdate()
    {
        if (!IsRunning) return;
        _frame += Clock.Delta * FramesPerSecond * Object.TimeScale;
        if (_frame >= _frames.Length) EndRound();
        Info = _frames[Frame];
    }

    private void EndRound()
    {
        if (AfterLast == AfterLast.Repeat)
        {
            _frame %= _frames.Length;
            Finished.Invoke();
            return;
        }
        IsRunning = false;
        IsHidden = AfterLast != AfterLast.Stay;
        Finished.Invoke();
        if (AfterLast == AfterLast.Return) Pools.Return(Object);
    }
}
