namespace Quorvel.Engine;

/// <summary>Knows the pictures that are held, and lets go of those that no scene needs any more; of more, where all together take too much room.</summary>
/// <param name="drop">Frees a picture's pixels.</param>
public sealed class PageUses(Action<TexturePage> drop)
{
    /// <summary>What the pictures of a full screen and of those opened before it take. More is kept only while it is in use.</summary>
    public const long Room = 45_000_000;

    // A world left behind makes room for the next one, however few pictures are drawn meanwhile.
    private const double SecondsKept = 30;

    // Home stays for hours, and each of its popups brings pictures that may never be seen again.
    private const double SecondsKeptForScene = 600;
    private const double SecondsKeptWithoutRoom = 10;
    private const double SecondsBetweenSweeps = 5;

    private readonly HashSet<TexturePage> _held = [];
    private readonly List<TexturePage> _byAge = [];
    private double _lastSweep;

    public void Add(TexturePage page) => _held.Add(page);

    public void BeginPicture()
    {
        // The clock begins anew with each world of a test or a tool.
        if (Math.Abs(Time.RealNow - _lastSweep) < SecondsBetweenSweeps) return;
        _lastSweep = Time.RealNow;
        _byAge.AddRange(_held);
        _byAge.Sort((one, other) => one.LastUse.CompareTo(other.LastUse));
        var bytes = _byAge.Sum(page => page.Bytes);
        foreach (var page in _byAge)
        {
            if (Math.Abs(_lastSweep - page.LastUse) < (bytes > Room ? SecondsKeptWithoutRoom : page.IsNeeded ? SecondsKeptForScene : SecondsKept)) continue;
            bytes -= page.Bytes;
            Drop(page);
        }
        _byAge.Clear();
    }

    /// <summary>Sheets are full: what was not drawn of late gives its place there to others.</summary>
    public void ClearSheets()
    {
        foreach (var page in _held)
            if (page.Sheet != null && page.Sheet != page && Math.Abs(Time.RealNow - page.LastUse) >= SecondsKeptWithoutRoom) Drop(page);
    }

    public void DropAll()
    {
        foreach (var page in _held) Drop(page);
    }

    private void Drop(TexturePage page)
    {
        drop(page);
        _held.Remove(page);
        page.Release();
    }
}
