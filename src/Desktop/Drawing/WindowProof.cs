using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>
/// "--seconds 10 --proof file.png --place fight": proves that a player sees the game. Two pictures are read from the window itself, a second apart: they must
/// be in colour and differ, and the game must have come to that place; on a busy machine it ends later for that. Then the window is hidden: a fight has to wait
/// in its pause.
/// </summary>
internal sealed class WindowProof(WindowOptions options)
{
    private const int FewestColours = 1000;
    private const float LeastChange = 0.002f, SecondsBetween = 1, SecondsAway = 2, LongestWay = 120;

    private int[]? _earlier, _last;

    /// <summary>The second at which the game ends.</summary>
    public double End { get; private set; } = options.Seconds;

    private static string Place => Career.IsAtHome ? "home" : Career.IsInLevel ? "fight" : "neither";

    /// <summary>After each picture that was shown.</summary>
    public void Look()
    {
        if (options.Proof.Length == 0 || _last != null) return;
        var left = End - SecondsAway - Time.RealNow;
        if (_earlier == null)
        {
            if (left >= SecondsBetween) return;
            if (options.Place.Length == 0 || options.Place == Place || Time.RealNow > LongestWay) _earlier = Read(null);
            End = Math.Max(End, Time.RealNow + SecondsBetween + SecondsAway);
        }
        else if (left < 0)
        {
            _last = Read(options.Proof);
            Raylib.SetWindowState(ConfigFlags.HiddenWindow);
        }
    }

    public bool Holds()
    {
        if (options.Proof.Length == 0) return true;
        var last = _last ?? Read(options.Proof);
        var changed = _earlier?.Length != last.Length ? 0 : last.Zip(_earlier).Count(point => point.First != point.Second) / (float)last.Length;
        var (colours, place) = (last.Distinct().Count(), Place);
        var goesOn = place == "fight" && !PopupStack.IsTopType(typeof(PopupPause));
        Console.WriteLine(FormattableString.Invariant($"The window showed {place} in {colours} colours, and {changed:P1} of it moved"));
        if (goesOn) Console.WriteLine("FAULT: the fight opens no pause when the window is left");
        return !goesOn && colours >= FewestColours && changed >= LeastChange && (options.Place.Length == 0 || options.Place == place);
    }

    private static unsafe int[] Read(string? file)
    {
        var picture = Raylib.LoadImageFromScreen();
        if (file != null) PictureFile.Write(picture, file);
        var points = new Span<int>(picture.Data, picture.Width * picture.Height).ToArray();
        Raylib.UnloadImage(picture);
        return points;
    }
}
