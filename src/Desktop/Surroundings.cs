using System.Runtime.InteropServices;
using System.Text;

namespace Quorvel.Desktop;

/// <summary>What differs between the machines on which a published game is started, before anything else asks for it.</summary>
internal static partial class Surroundings
{
    private const uint WhoStartedIt = uint.MaxValue;
    private const int OldestTables = 50, NewestTables = 100;

    public static void Prepare()
    {
        if (OperatingSystem.IsWindows())
        {
            // A game has no terminal, but its commands speak in the one where they were typed.
            _ = AttachConsole(WhoStartedIt);
            Console.OutputEncoding = Encoding.UTF8;
        }
        else if (OperatingSystem.IsLinux() && !HasCultures)
        {
            // Without the system's tables of cultures the runtime would end the program at the first look at one.
            AppContext.SetSwitch("System.Globalization.Invariant", true);
            AppContext.SetSwitch("System.Globalization.PredefinedCulturesOnly", false);
        }
    }

    private static bool HasCultures =>
        Enumerable.Range(OldestTables, NewestTables - OldestTables).Reverse().Any(version => NativeLibrary.TryLoad($"libicuuc.so.{version}", out _));

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(uint process);
}
