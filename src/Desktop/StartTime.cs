using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

/// <summary>
/// "--until home" ends the game as soon as home or a level stands open, and says what the way there took. A new player begins in the first level.
/// </summary>
internal static partial class StartTime
{
    public const string Home = "home", Level = "level";

    private const int OwnTime = 3;
    private const double LongestStart = 60;

    /// <summary>
    /// Milliseconds that this thread has worked; where the system does not tell, those that have passed. What Linux writes in its files is up to 4 ms old.
    /// </summary>
    public static double Worked
    {
        get
        {
            // Whole seconds, and nanoseconds of the next.
            Span<nint> time = stackalloc nint[2];
            return OperatingSystem.IsLinux() && ReadClock(OwnTime, ref time[0]) == 0
                ? time[0] * 1e3 + time[1] / 1e6 : Stopwatch.GetElapsedTime(0).TotalMilliseconds;
        }
    }

    /// <summary>The game has come to a place, or something keeps it from all, such as a question about the save.</summary>
    public static bool IsOver => OpenPlace != null || Time.RealNow > LongestStart;

    /// <summary>None while the doors are closed.</summary>
    private static string? OpenPlace => LoadingSceneManager.Instance is not { isClose: false } || LoadingSceneManager.isLoadingScene ? null
        : LevelManager.Instance.Alive() ? Level : LoadingSceneManager.isHomeActive ? Home : null;

    /// <summary>Answers whether it is the place that was asked for.</summary>
    public static bool Tell(string wanted)
    {
        var place = OpenPlace ?? "nothing";
        var seconds = (WallClock.UtcNow - WallClock.Shift - Process.GetCurrentProcess().StartTime.ToUniversalTime()).TotalSeconds;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{place} after {seconds:0.00} s; the game's thread worked {Worked / 1000:0.00} s of it and "
            + $"compiled {JitInfo.GetCompiledMethodCount(currentThread: true)} methods"));
        return place == wanted;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, ref nint time);
}
