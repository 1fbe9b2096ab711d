using System.Diagnostics;
using System.Globalization;
using System.Runtime;

namespace Quorvel.Desktop;

/// <summary>"--until home" ends the game as soon as home, or the first "level", stands open, and says what the way there took.</summary>
internal static class StartTime
{
    private const string OwnTime = "/proc/thread-self/schedstat";

    /// <summary>Milliseconds that this thread has worked; where the system does not tell, those that have passed.</summary>
    public static double Worked => File.Exists(OwnTime)
        ? long.Parse(File.ReadAllText(OwnTime).Split(' ')[0], CultureInfo.InvariantCulture) / 1e6 : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    public static bool StandsOpen(string place) =>
        (place == "home" ? LoadingSceneManager.isHomeActive : LevelManager.Instance.Alive()) && LoadingSceneManager.Instance is { isClose: false }
            && !LoadingSceneManager.isLoadingScene;

    public static void Tell(string place)
    {
        var seconds = (WallClock.UtcNow - WallClock.Shift - Process.GetCurrentProcess().StartTime.ToUniversalTime()).TotalSeconds;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{place} after {seconds:0.00} s; the game's thread worked {Worked / 1000:0.00} s of it and "
            + $"compiled {JitInfo.GetCompiledMethodCount(currentThread: true)} methods"));
    }
}
