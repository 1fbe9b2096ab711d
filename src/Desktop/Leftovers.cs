using System.Runtime;
using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

/// <summary>
/// Behind the closed doors, when the old scene is gone and the new one has not come, gives the system back what was freed: there is the least to look through,
/// and no fight has to do it. Home stays for hours, so there some of it goes meanwhile.
/// </summary>
internal static partial class Leftovers
{
    private const string SceneBetween = "LoadTemp";

    /// <summary>What the first minutes need. A start and a first level are not held up.</summary>
    private const long Usual = 50_000_000;

    private const double SecondsAtHome = 60;

    private static double _lastAtHome;

    public static void GoBetweenScenes() => Scenes.Woken += scene =>
    {
        if (scene.Name != SceneBetween || GC.GetGCMemoryInfo().TotalCommittedBytes < Usual) return;
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        ReturnFreeBlocks();
    };

    /// <summary>Once a minute, aside: a millisecond or two for what popups have left between the blocks of the driver and of other libraries.</summary>
    public static void GoAtHome()
    {
        // The clock begins anew with each world of a test or a tool.
        if (!LoadingSceneManager.isHomeActive || Math.Abs(Time.RealNow - _lastAtHome) < SecondsAtHome) return;
        _lastAtHome = Time.RealNow;
        Task.Run(ReturnFreeBlocks);
    }

    private static void ReturnFreeBlocks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { _ = Trim(0); }
        catch (EntryPointNotFoundException) { /* This C library returns them by itself. */ }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
