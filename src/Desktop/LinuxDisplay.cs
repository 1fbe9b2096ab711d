using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

/// <summary>What shows windows on Linux. The window library has a line to it; some news come only on one of our own.</summary>
internal static partial class LinuxDisplay
{
    public const string Library = "libX11.so.6";

    /// <summary>0 where there is none.</summary>
    public static nint Open() => Open(null);

    [LibraryImport(Library, EntryPoint = "XCloseDisplay")]
    public static partial int Close(nint display);

    [LibraryImport(Library, EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Open(string? name);
}
