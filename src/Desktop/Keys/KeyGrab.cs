using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

/// <summary>
/// Another program keeps all keys to itself, as lock screens on Linux do. The window stays in front meanwhile and seems to be attended, so a fight would go on.
/// </summary>
internal sealed partial class KeyGrab : IDisposable
{
    private const int FocusGained = 9, FocusLost = 10, ByGrab = 1;
    private const nint FocusChanges = 1 << 21;

    /// <summary>The desktop takes the keys as long as one of its own is pressed, such as that for the volume.</summary>
    private const double SecondsOfKey = 1;

    private readonly nint _display;
    private double _since = double.PositiveInfinity;

    private KeyGrab(nint display) => _display = display;

    public bool Lasts
    {
        get
        {
            while (CountWaiting(_display) > 0)
            {
                _ = TakeNext(_display, out var change);
                if (change.Kind == FocusGained) _since = double.PositiveInfinity;
                else if (change is { Kind: FocusLost, Mode: ByGrab }) _since = Raylib_cs.Raylib.GetTime();
            }
            return Raylib_cs.Raylib.GetTime() - _since > SecondsOfKey;
        }
    }

    /// <summary>With a line of its own to the display: the window library takes what comes on the first one, and keeps this from the game.</summary>
    public static KeyGrab? Watch(nuint? window)
    {
        if (window is not { } watched || LinuxDisplay.Open() is not (not 0 and var display)) return null;
        _ = Select(display, watched, FocusChanges);
        return new KeyGrab(display);
    }

    public void Dispose() => _ = LinuxDisplay.Close(_display);

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XSelectInput")]
    private static partial int Select(nint display, nuint window, nint kinds);

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XPending")]
    private static partial int CountWaiting(nint display);

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XNextEvent")]
    private static partial int TakeNext(nint display, out FocusChange change);

    /// <summary>What a display tells has room for 24 long numbers, whatever it is.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 24 * 8)]
    private struct FocusChange
    {
        [FieldOffset(0)] public int Kind;
        [FieldOffset(40)] public int Mode;
    }
}
