using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

/// <summary>Tells a player who sees no terminal why there is no game: in a window of the system's own.</summary>
internal static partial class MessageWindow
{
    private const uint IsError = 0x10;

    public static void Say(string text)
    {
        Console.Error.WriteLine(text);
        if (OperatingSystem.IsWindows()) _ = Show(0, text, "Quorvel", IsError);
        // Whoever started it in a terminal has read it there.
        else if (Console.IsErrorRedirected)
            _ = OperatingSystem.IsMacOS()
                ? Start("osascript", "-e", "on run words", "-e", "display alert \"Quorvel\" message (item 1 of words)", "-e", "end run", text)
                : ShowOnLinux(text);
    }

    // Each desktop brings one of them.
    private static bool ShowOnLinux(string text) =>
        Start("zenity", "--error", "--no-markup", "--title=Quorvel", $"--text={text}") || Start("kdialog", "--title", "Quorvel", "--error", text)
            || Start("xmessage", "-center", text);

    private static bool Start(string program, params string[] words)
    {
        try
        {
            using var started = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardError = true });
            return started != null;
        }
        catch (Win32Exception) { return false; }
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int Show(nint owner, string text, string title, uint kind);
}
