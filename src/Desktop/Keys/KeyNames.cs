using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>The window library tells where a key lies on an American keyboard. What it is called on the player's, the system knows.</summary>
public static partial class KeyNames
{
    /// <summary>The American keys as Windows and Linux count them, from 2 on.</summary>
    private const string Keys = "1234567890-=  QWERTYUIOP[]  ASDFGHJKL;'` \\ZXCVBNM,./";

    private const int FirstKey = 2, KeysBefore = 8;
    private const uint AnyKeyboard = 0x100, ByCount = 1;

    /// <summary>For an editing key that is pressed together with a letter: Ctrl with "a" lies elsewhere in France.</summary>
    public static KeyboardKey Of(KeyboardKey place)
    {
        if (place is <= KeyboardKey.Space or > KeyboardKey.Grave) return place;
        try { return Named(place, OperatingSystem.IsMacOS() ? WrittenOnMac((char)place) : Written(Keys.IndexOf((char)place) + FirstKey)); }
        // Then it goes by its place.
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { return place; }
    }

    /// <param name="written">The letter, small or not; 0 where nobody knows.</param>
    public static KeyboardKey Named(KeyboardKey place, uint written)
    {
        // Keyboards of other scripts have Latin letters too, in the American places.
        if (written is 0 or > byte.MaxValue) return place;
        return char.IsAsciiLetter((char)written) ? (KeyboardKey)char.ToUpperInvariant((char)written) : KeyboardKey.Null;
    }

    private static uint Written(int key) => OperatingSystem.IsWindows() ? NameOnWindows((uint)key, ByCount) : WrittenOnLinux(key);

    // A new line to the display each time: an old one may still answer for the keyboard that the player has turned away from.
    private static uint WrittenOnLinux(int key)
    {
        var display = LinuxDisplay.Open();
        if (display == 0) return 0;
        var isKnown = StateOf(display, AnyKeyboard, out var state) == 0;
        var written = isKnown ? Written(display, (byte)(key + KeysBefore), state.Layout, 0) : 0;
        _ = LinuxDisplay.Close(display);
        return (uint)written;
    }

    /// <summary>In place of a letter stands its capital, whatever the script; other keys have numbers beyond the alphabet.</summary>
    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial uint NameOnWindows(uint key, uint way);

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XkbGetState")]
    private static partial int StateOf(nint display, uint keyboard, out KeyboardState state);

    [LibraryImport(LinuxDisplay.Library, EntryPoint = "XkbKeycodeToKeysym")]
    private static partial nuint Written(nint display, byte key, int layout, int level);

    /// <summary>More room than the display needs; which of the player's layouts counts now comes first.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 64)]
    private struct KeyboardState
    {
        [FieldOffset(0)] public byte Layout;
    }
}
