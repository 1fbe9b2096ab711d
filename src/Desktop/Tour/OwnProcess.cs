using System.CommandLine;
using System.ComponentModel;
using System.Diagnostics;

namespace Quorvel.Desktop;

/// <summary>This program once more, as a player with a data folder of his own, and with the built-in server unless there is a host's port.</summary>
internal static class OwnProcess
{
    /// <summary>Where it leaves its report.</summary>
    public static readonly Option<string> Folder = CommandLine.Text("--folder");

    /// <summary>What it is sent for, and to which pages.</summary>
    public static readonly Option<string> Visit = CommandLine.Text("--visit"), Pages = CommandLine.Text("--pages");

    /// <summary>A game that does nothing has so many times as long as one that works.</summary>
    private const int Patience = 5;

    private static readonly List<Process> Started = [];

    public static Process Start(string folder, IEnumerable<string> words, bool readsOutput = false, string? port = null)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardError = true, RedirectStandardOutput = readsOutput };
        start.Environment["QUORVEL_DATA"] = folder;
        if (port == null) start.Environment.Remove("QUORVEL_SERVER");
        else (start.Environment["QUORVEL_SERVER"], start.Environment["QUORVEL_CLIENT_KEY"]) = ($"127.0.0.1:{port}", MatchCommand.Key);
        // Idle threads that spin take the processor from the other players.
        start.Environment["DOTNET_ThreadPool_UnfairSemaphoreSpinLimit"] = "0";
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        foreach (var word in words) start.ArgumentList.Add(word);
        return Start(start);
    }

    /// <summary>What is started so ends with this program, also when somebody breaks it off.</summary>
    public static Process Start(ProcessStartInfo start)
    {
        lock (Started)
        {
            var process = Process.Start(start)!;
            Started.Add(process);
            return process;
        }
    }

    /// <summary>False when it had to be ended, after so much work of its own: others who keep the machine busy take nothing of it.</summary>
    public static bool EndsWithin(this Process process, TimeSpan longest)
    {
        for (var watch = Stopwatch.StartNew(); !process.WaitForExit(TimeSpan.FromSeconds(1));)
        {
            if (watch.Elapsed < longest || (watch.Elapsed < longest * Patience && WorkOf(process) < longest)) continue;
            process.Kill();
            process.WaitForExit();
            return false;
        }
        return true;
    }

    private static TimeSpan WorkOf(Process process)
    {
        try { return process.TotalProcessorTime; }
        // It has ended this moment.
        catch (Exception e) when (e is InvalidOperationException or Win32Exception) { return TimeSpan.Zero; }
    }

    /// <summary>For a program that is being broken off: nothing more starts in it.</summary>
    public static void EndAll()
    {
        // Never left again, or whoever has waited for one of them would start the next.
        Monitor.Enter(Started);
        foreach (var process in Started)
            try
            {
                process.Kill();
                process.WaitForExit();
            }
            // It has ended by itself, and may have been forgotten since.
            catch (InvalidOperationException) { }
    }
}
