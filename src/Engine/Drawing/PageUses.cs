namespace Quorvel.Engine;

/// <summary>Knows when each page was last used, and lets go of those that no scene needs any more.</summary>
/// <param name="drop">Frees a page's pixels.</param>
public sealed class PageUses(Action<TexturePage> drop)
{
    // About half a minute: a world left behind makes room for the next one.
    private const int PicturesKept = 1800;
    private const int PicturesBetweenSweeps = 300;

    private readonly Dictionary<TexturePage, long> _lastUse = [];
    private long _picture;

    public void Note(TexturePage page) => _lastUse[page] = _picture;

    public void BeginPicture()
    {
        if (++_picture % PicturesBetweenSweeps != 0) return;
        foreach (var (page, lastUse) in _lastUse)
        {
            // Glyphs have no file to come back from.
            if (page.File == null || page.IsNeeded || lastUse >= _picture - PicturesKept) continue;
            drop(page);
            _lastUse.Remove(page);
            page.Release();
        }
    }
}
