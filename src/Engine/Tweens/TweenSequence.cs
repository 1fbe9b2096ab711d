/*
 * Plays tweens and calls at set times on one line, and is itself a job that Tweens moves on.
 * Insert takes a tween over by marking it Owned, so that only the sequence drives it from then on.
 * Capture sorts the items once, at the first showing, so the line must be complete by then. Show
 * turns the share back into a time and compares it with the time shown last, to tell which parts
 * to move and which calls are due.
 */
namespace Quorvel.Engine;

/// <summary>Tweens, pauses and calls on one time line.</summary>
public sealed class TweenSequence : TweenJob
{
    private readonly List<Item> _items = [];
    private float _lastStart;
    private float _shown;

    /// <summary>
    /// Linear keeps share * Duration equal to the time passed; another ease bends the time of the
    /// whole line.
    /// </summary>
    internal TweenSequence() => Ease(Engine.Ease.Linear);

    /// <summary>After everything so far.</summary>
    public TweenSequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Together with the last one.</summary>
    public TweenSequence Join(Tween tween) => Insert(_lastStart, tween);

    public TweenSequence Insert(float at, Tween part)
    {
        if (part.Live is not { } tween) return this;
        tween.Owned = true;
        _items.Add(new Item(at, tween, null));
        _lastStart = at;
        // A tween without end counts as 1e6 seconds, which keeps Duration finite.
        Duration = MathF.Max(Duration, at + (float)Math.Min(tween.Total, 1e6));
        return this;
    }

    public TweenSequence Wait(float seconds)
    {
        // After 2 seconds, Wait(1) lets a Join start at 2 and an Append at 3.
        _lastStart = Duration;
        Duration += seconds;
        return this;
    }

    public TweenSequence Call(Action action)
    {
        _items.Add(new Item(Duration, null, action));
        return this;
    }

    /// <summary>Its maker keeps the sequence itself, so neither it nor its parts are used again.</summary>
    internal override void PutAway() { }

    /// <summary>
    /// List.Sort does not keep the order of equals, so Order makes items of the same time run as
    /// they were added.
    /// </summary>
    private protected override void Capture() => _items.Sort((a, b) => a.At != b.At ? a.At.CompareTo(b.At) : a.Order.CompareTo(b.Order));

    private protected override void Show(float share)
    {
        var now = share * Duration;
        var backwards = now < _shown;
        for (var i = 0; i < _items.Count; i++)
        {
            // Going back, the later items are undone first, so the earliest has the last word on a
            // value they share.
            var item = _items[backwards ? _items.Count - 1 - i : i];
            if (item.Tween != null) Play(item, now);
            else if (!backwards && item.At <= now && (item.At > _shown || _shown == 0 && !item.Called)) item.Call();
        }
        // Calls that lie ahead again may be made once more.
        if (backwards)
            foreach (var item in _items) item.Called = item.At <= now && item.Called;
        _shown = now;
    }

    private void Play(Item item, float now)
    {
        var tween = item.Tween!;
        // Not reached yet. If time has just run back over its start, it goes on instead and is
        // shown at its beginning.
        if (now < item.At && _shown <= item.At) return;
        // Past its end it is shown once more, so that it rests exactly there.
        if (now > item.At + tween.Total && _shown > item.At + tween.Total) return;
        tween.RunTo(Math.Max(0, now - (double)item.At));
    }

    private sealed class Item(float at, TweenJob? tween, Action? action)
    {
        private static int _made;

        public float At { get; } = at;
        public TweenJob? Tween { get; } = tween;
        public int Order { get; } = _made++;
        public bool Called { get; set; }

        public void Call()
        {
            if (Called) return;
            // Set before the action runs, so that the action cannot set itself off again.
            Called = true;
            action!();
        }
    }
}
