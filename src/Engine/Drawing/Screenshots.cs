namespace Quorvel.Engine;

/// <summary>Lets the game ask for a picture of itself. A window takes it with its next frame; without one nothing comes.</summary>
public static class Screenshots
{
    private static string? _file;

    public static void Ask(string file) => _file = file;

    /// <summary>The file to write, once.</summary>
    public static string? TakeRequest() => Interlocked.Exchange(ref _file, null);
}
