using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>
/// "--seconds 10 --proof file.png --place fight": proves that a player sees the game. Two pictures are read from the window itself, a second apart: they must
/// be in colour and differ, and the game must have come to that place.
/// </summary>
internal sealed class WindowProof(WindowOptions options)
{
    private const int FewestColours = 1000;
    private const float LeastChange = 0.002f, SecondsBetween = 1;

    private int[]? _earlier;

    /// <summary>After each picture that was shown.</summary>
    public void Look()
    {
        if (options.Proof.Length > 0 && _earlier == null && Time.RealNow > options.Seconds - SecondsBetween) _earlier = Read(null);
    }

    public bool Holds()
    {
        if (options.Proof.Length == 0) return true;
        var last = Read(options.Proof);
        var changed = _earlier?.Length != last.Length ? 0 : last.Zip(_earlier).Count(point => point.First != point.Second) / (float)last.Length;
        var (colours, place) = (last.Distinct().Count(), Career.IsAtHome ? "home" : Career.IsInLevel ? "fight" : "neither");
        Console.WriteLine(FormattableString.Invariant($"The window showed {place} in {colours} colours, and {changed:P1} of it moved"));
        return colours >= FewestColours && changed >= LeastChange && (options.Place.Length == 0 || options.Place == place);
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
