namespace Quorvel.Game.Ui;

/// <summary>
/// Tells what was taken with a button of which many may stand in a row. It is no popup, so nothing waits for it: the next tap does what it would do without
/// the card, and ends it.
/// </summary>
public sealed class TakenCard : Behaviour
{
    private const float SecondsToSee = 0.3f;
    private const float RoomAtEdge = 56, RoomAround = 70;
    private const int MostInRow = 4, Most = 12;

    private static TakenCard? _instance;

    public Picture Frame = null!;
    public Grid Things = null!;
    public Label Title = null!;

    private readonly List<UIHandle> _shown = [];
    private Action? _seen;
    private double _since;

    public static bool IsShown => _instance.OrNull()?.Object.Active == true;

    /// <summary>What it tells of.</summary>
    public IReadOnlyList<IReward> Taken { get; private set; } = [];

    /// <summary>False for what wants an answer. Then a popup has to tell it.</summary>
    /// <param name="finger">The card keeps away from it: it may be on the next thing already.</param>
    public static bool Tell(IReadOnlyList<IReward> taken, string title, Vector2 finger, Action? seen)
    {
        if (PopupRegistry.Current is not { } screen || taken.Count is 0 or > Most || taken.Any(Worth.IsNewcomer) || TutorialManager.HasLesson) return false;
        (_instance.OrNull() ?? Templates.Spawn(nameof(TakenCard), screen.Object).Need<TakenCard>()).Show(taken, title, finger, seen);
        return true;
    }

    /// <summary>False when there was none.</summary>
    public static bool End()
    {
        if (!IsShown) return false;
        _instance!.Object.Active = false;
        // Whoever takes on is not interrupted.
        _ = Chain.Start().Wait(SecondsToSee, Clock.Real).Call(() =>
        {
            if (!PopupRewardItem.IsTelling) PopupRewardItem.TellGone();
        });
        return true;
    }

    protected override void OnWake() => _instance = this;

    protected override void OnDisable()
    {
        foreach (var thing in _shown) thing.Dispose();
        _shown.Clear();
        TellSeen();
    }

    // By now the tap has done its work: one that has taken the next thing has begun the card anew.
    protected override void OnUpdate()
    {
        if (Time.RealNow - _since < SecondsToSee) return;
        if (Input.Wheel != 0 || Input.Touches.Any(static touch => touch.Phase == TouchPhase.Ended)) _ = End();
    }

    private void Show(IReadOnlyList<IReward> taken, string title, Vector2 finger, Action? seen)
    {
        Object.Active = false;
        Object.Active = true;
        (Taken, _seen, _since, Title.Text, Things.PerLine) = (taken, seen, Time.RealNow, title, Math.Min(taken.Count, MostInRow));
        foreach (var handle in taken.Select(thing => thing.Handle(UIHandleCache.Shared)).OfType<UIHandle>())
        {
            handle.PutUnder(Things.Object);
            handle.SetCollider(takesTaps: false);
            _shown.Add(handle);
        }
        Things.Arrange();
        Frame.Size = Frame.Size with { Y = (taken.Count + MostInRow - 1) / MostInRow * Things.Cell.Y + RoomAround };
        Frame.Object.LocalPosition = new Vector2(0, (finger.Y > 0 ? -1 : 1) * ((View.CanvasHeight - Frame.Size.Y) / 2 - RoomAtEdge));
        SoundManager.SoundGetReSource();
    }

    private void TellSeen()
    {
        var seen = _seen;
        _seen = null;
        seen?.Invoke();
    }
}
