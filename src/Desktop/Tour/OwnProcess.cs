using System.Diagnostics;

namespace Quorvel.Desktop;

/// <summary>This program once more, as a player with a data folder of his own and the built-in server.</summary>
internal static class OwnProcess
{
    public static Process Start(string folder, IEnumerable<string> words, bool readsOutput = false)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardError = true, RedirectStandardOutput = readsOutput };
        start.Environment["QUORVEL_DATA"] = folder;
        start.Environment.Remove("QUORVEL_SERVER");
        // Idle threads that spin take the processor from the other players.
        start.Environment["DOTNET_ThreadPool_UnfairSemaphoreSpinLimit"] = "0";
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        foreach (var word in words) start.ArgumentList.Add(word);
        return Process.Start(start)!;
    }
}
