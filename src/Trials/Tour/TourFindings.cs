namespace Quorvel.Game.Flow;

/// <summary>Something wrong, and the last things that the player did before it.</summary>
public sealed record TourFault(string What, string[] Taps);

/// <summary>What one walk through the game brought.</summary>
public sealed class TourFindings
{
    private const int TapsTold = 10;

    private readonly Queue<string> _taps = [];

    public HashSet<string> Seen { get; init; } = [];

    public List<TourFault> Faults { get; init; } = [];

    public HashSet<string> Pressed { get; init; } = [];

    /// <summary>What was left to other players, was seen once and never again, or lay behind a way that had closed.</summary>
    public List<string> Unpressed { get; init; } = [];

    /// <summary>What was had without paying: whether a red dot led there from home, and the way.</summary>
    public List<string> Gifts { get; init; } = [];

    /// <summary>The deeds and waits whose pay a red dot led to.</summary>
    public HashSet<string> Called { get; init; } = [];

    /// <summary>Those whose pay was taken on a way without dots: it may have come due there.</summary>
    public HashSet<string> EarnedThere { get; init; } = [];

    public int Moves { get; set; }

    public string[] LastTaps()
    {
        lock (_taps) return [.. _taps];
    }

    public void NoteMove(string what)
    {
        Log.Info(what);
        lock (_taps)
        {
            Moves++;
            _taps.Enqueue(what);
            if (_taps.Count > TapsTold) _taps.Dequeue();
        }
    }

    /// <summary>Each fault once. The server's threads call this too.</summary>
    public void NoteFault(string what, string[]? taps = null)
    {
        lock (_taps)
            if (!Faults.Exists(fault => fault.What == what)) Faults.Add(new TourFault(what, taps ?? [.. _taps]));
    }
}
