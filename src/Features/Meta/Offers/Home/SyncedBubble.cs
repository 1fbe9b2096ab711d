using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A button at home that shows one thing after the other.</summary>
public interface IBubble : IDisposable
{
    void Init();

    /// <summary>Shows the next thing. Answers its way in and out, and what puts the bubble at rest should that be cut short.</summary>
    Tween? Next(out Action? kill);
}

public interface IBubbleItem<in TBubble>
{
    bool isShowBubble => true;

    bool Available { get; }

    /// <summary>Puts this on the bubble.</summary>
    void Handle(TBubble bubble);
}

/// <summary>Lets the bubbles at home change together.</summary>
public sealed class SyncedBubble : Behaviour
{
    private const float SecondsOfTurn = 5;

    public List<IBubble> bubbles = [];

    private Tween? _tween;
    private Routine? _tine;
    private Action? _onKill;

    protected override void OnEnable()
    {
        foreach (var bubble in bubbles) bubble.Init();
        _tine = Run(TakeTurns());
    }

    protected override void OnDisable()
    {
        foreach (var bubble in bubbles) bubble.Dispose();
        Stop(_tine);
        _tween?.Kill();
        _onKill?.Invoke();
        _onKill = null;
    }

    private IEnumerator TakeTurns()
    {
        while (true)
        {
            _onKill = null;
            var turn = Tweens.Sequence().Wait(SecondsOfTurn);
            foreach (var bubble in bubbles)
            {
                if (bubble.Next(out var kill) is { } show) turn.Insert(0, show);
                _onKill += kill;
            }
            yield return _tween = turn;
        }
    }
}
