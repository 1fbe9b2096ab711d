namespace Quorvel.Engine;

/// <summary>Knows when each page was last used, and lets go of those that no scene needs any more.</summary>
/// <param name="drop">Frees a page's pixels.</param>
public sealed class PageUses(Action<TexturePage> drop)
{
    // A world left behind makes room for the next one, however few pictures are drawn meanwhile.
    private const double SecondsKept = 30;

    // Home stays for hours, and each of its popups brings pictures that may never be seen again.
    private const double SecondsKeptForScene = 600;
    private const double SecondsBetweenSweeps = 5;

    private readonly Dictionary<TexturePage, double> _lastUse = [];
    private double _lastSweep;

    public void Note(TexturePage page) => _lastUse[page] = Time.RealNow;

    public void BeginPicture()
    {
        // The clock begins anew with each world of a test or a tool.
        if (Math.Abs(Time.RealNow - _lastSweep) < SecondsBetweenSweeps) return;
        _lastSweep = Time.RealNow;
        foreach (var (page, lastUse) in _lastUse)
        {
            // Glyphs have no file to come back from.
            if (page.File == null || Math.Abs(_lastSweep - lastUse) < (page.IsNeeded ? SecondsKeptForScene : SecondsKept)) continue;
            drop(page);
            _lastUse.Remove(page);
            page.Release();
        }
    }
}
