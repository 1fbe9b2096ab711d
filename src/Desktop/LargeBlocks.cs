using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

/// <summary>Has native memory of whole pictures go back to the system when it is freed; else the C library keeps most of it between smaller blocks.</summary>
internal static partial class LargeBlocks
{
    private const int MappedFrom = -3;
    private const int SmallestMapped = 1 << 20;

    public static void ReturnAtOnce()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { SetOption(MappedFrom, SmallestMapped); }
        catch (EntryPointNotFoundException) { /* This C library has nothing to choose. */ }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
