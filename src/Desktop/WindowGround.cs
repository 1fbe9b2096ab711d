using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

/// <summary>
/// The colour that a window has before anything is drawn on it. On Linux the display paints it by itself, as soon as the window stands there; without one it
/// shows white, or what lay beneath, until the game has come to its first picture.
/// </summary>
internal static unsafe partial class WindowGround
{
    private const string Pictures = "libGL.so.1";

    /// <summary>Of the numbers that a display gives to a program's things, the upper bits are the program's.</summary>
    private const int BitsOfThing = 21;

    /// <summary>Before the window is shown; afterwards the desktop has put it into a frame of its own. Answers the display's number for the window.</summary>
    public static nuint? Set(string title, Raylib_cs.Color colour)
    {
        if (!OperatingSystem.IsLinux()) return null;
        try
        {
            var display = CurrentDisplay();
            if (display == 0 || Find(display, title) is not { } window) return null;
            _ = SetBackground(display, window, (nuint)(colour.R << 16 | colour.G << 8 | colour.B));
            return window;
        }
        // Then it is dark a moment later, with the first picture.
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Info($"The window has no ground: {e.Message}");
            return null;
        }
    }

    private static nuint? Find(nint display, string title)
    {
        if (Tree(display, RootOf(display), out _, out _, out var windows, out var count) == 0) return null;
        nuint? found = null;
        for (var i = 0; i < count && found == null; i++)
            if (windows[i] >> BitsOfThing == CurrentDrawable() >> BitsOfThing && NameOf(display, windows[i]) == title) found = windows[i];
        if (windows != null) _ = Free(windows);
        return found;
    }

    private static string? NameOf(nint display, nuint window)
    {
        if (FetchName(display, window, out var name) == 0) return null;
        var text = Marshal.PtrToStringUTF8((nint)name);
        _ = Free(name);
        return text;
    }

    [LibraryImport(Pictures, EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    [LibraryImport(Pictures, EntryPoint = "glXGetCurrentDrawable")]
    private static partial nuint CurrentDrawable();

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XDefaultRootWindow")]
    private static partial nuint RootOf(nint display);

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XQueryTree")]
    private static partial int Tree(nint display, nuint window, out nuint root, out nuint parent, out nuint* children, out uint count);

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XFetchName")]
    private static partial int FetchName(nint display, nuint window, out byte* name);

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XSetWindowBackground")]
    private static partial int SetBackground(nint display, nuint window, nuint colour);

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XFree")]
    private static partial int Free(void* data);
}
