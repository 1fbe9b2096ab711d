using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

/// <summary>"--until home" ends the game as soon as home, or the first "level", stands open, and says what the way there took.</summary>
internal static partial class StartTime
{
    private const int OwnTime = 3;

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

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, ref nint time);
}
