using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Says in a few words why no window opens, and ends: the window library would fall over a moment later.</summary>
internal static unsafe partial class Refusal
{
    public static void Watch()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    public static void StopWatching()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.SetTraceLogCallback(null);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* arguments)
    {
        var line = OperatingSystem.IsLinux() ? Fill(text, arguments) : Marshal.PtrToStringUTF8((nint)text) ?? "";
        // No such interface, no such version, no such format: the driver can't do it.
        var isDriver = line.StartsWith("GLFW: Failed to initialize Window", StringComparison.Ordinal)
            || line.Contains("Error: 65542") || line.Contains("Error: 65543") || line.Contains("Error: 65545");
        if (!isDriver && !line.StartsWith("GLFW: Failed", StringComparison.Ordinal)) return;
        MessageWindow.Say(isDriver ? "Quorvel needs a graphics driver with OpenGL 3.3: please bring the driver up to date."
            : "Quorvel needs a display to open its window on: start it from a desktop, or put xvfb-run before the command.");
        Environment.Exit(1);
    }

    private static string Fill(sbyte* text, sbyte* arguments)
    {
        Span<byte> line = stackalloc byte[512];
        fixed (byte* start = line)
        {
            var length = Format(start, (nuint)line.Length, text, arguments);
            return Encoding.UTF8.GetString(line[..Math.Clamp(length, 0, line.Length - 1)]);
        }
    }

    [LibraryImport("libc", EntryPoint = "vsnprintf")]
    private static partial int Format(byte* into, nuint size, sbyte* format, sbyte* arguments);
}
