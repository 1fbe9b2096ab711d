using System.Globalization;

namespace Quorvel.Game.Sdk;

// A video is a small text, such as "HouseClipBoss 640 360": one of our clips, and its size.
public sealed partial class ClipPlayer
{
    private const int LargestSide = 4096;

    /// <summary>The video's file, or its text as it stands.</summary>
    public string Source = "";

    public event Action<ClipPlayer>? Prepared;

    public bool IsPrepared => _clip != null;

    public Vector2 VideoSize { get; private set; }

    /// <summary>Tells at the next step that it is ready. Of a video that cannot be read it never does.</summary>
    public void Prepare()
    {
        var words = ReadSource().Split(' ', StringSplitOptions.TrimEntries);
        if (words is not [var clip, var width, var height] || !HouseClip.All.Contains(clip) || Side(width) == 0 || Side(height) == 0)
        {
            Log.Warn("A video cannot be read");
            return;
        }
        World.Post(() =>
        {
            if (Destroyed) return;
            Show(clip);
            Stop();
            VideoSize = new Vector2(Side(width), Side(height));
            Prepared?.Invoke(this);
        });
    }

    private string ReadSource()
    {
        try { return Path.IsPathRooted(Source) ? File.ReadAllText(Source) : Source; }
        catch (Exception e) when (DataSaveLoad.IsFileFault(e)) { return ""; }
    }

    private static int Side(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var side) && side <= LargestSide ? side : 0;
}
