using System.Diagnostics;
using System.Globalization;
using BenchmarkDotNet.Running;

namespace Quorvel.Bench;

/// <summary>
/// The engine's figures: with "quick" plain ones within seconds, else careful ones. With "host" or "boards" the server's; "hangar" times its opening; "speeds"
/// is what a player waits for.
/// </summary>
public static class Program
{
    public static void Main(string[] arguments)
    {
        // Figures only: a save that grows tells a thousand lines of itself.
        Log.Least = LogKind.Warning;
        if (arguments is ["host", ..])
        {
            HostBench.Run(arguments is [_, var players] ? int.Parse(players, CultureInfo.InvariantCulture) : 12_000).Wait();
            Environment.ExitCode = SpeedTable.Holds ? 0 : 1;
            return;
        }
        if (arguments is ["boards"])
        {
            BoardBench.Run().Wait();
            return;
        }
        if (arguments is ["speeds", .. var parts])
        {
            Environment.ExitCode = SpeedTable.Run(parts);
            return;
        }
        if (arguments is ["hangar"])
        {
            HangarBench.Run();
            return;
        }
        if (arguments is not ["quick", ..])
        {
            BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(arguments);
            return;
        }
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Console.WriteLine("                                              first    best  median   (ms)   bytes a step");
        Measure("the game's fight, 2,048 enemy bullets: a step", FullFight.Prepare(), World.Step, 6000);
        Measure("the same fight: its picture", FullFight.Prepare(), new DrawList().Build, 3000);
        Measure("2,048 bullets, 60 enemies, a ship: a step", Scenarios.Battle(), World.Step, 20000);
        Measure("the same battle: its picture", Scenarios.Battle(), new DrawList().Build, 5000);
        Measure("20,000 moving pooled objects: a step", Scenarios.Crowd(20_000), World.Step, 600);
        Measure("1,000 templates spawned in one step", Scenarios.Wave(), Scenarios.SpawnWave, 100);
        Measure("a list of 10,000 rows, scrolling: a step", LongList.Prepare, LongList.Scroll, 6000);
        var picture = new DrawList();
        Measure("the same list: a step and its picture", LongList.Prepare, () => { LongList.Scroll(); picture.Build(); }, 6000);
        Measure("a scene of 5,000 objects from its file", Scenarios.BigScene(), Scenarios.LoadBigScene, 20);
    }

    private static void Measure(string what, Action prepare, Action step, int count)
    {
        World.Reset();
        Scenes.Open("Bench");
        prepare();
        var times = new double[count];
        var watch = new Stopwatch();
        long bytes = 0;
        for (var i = 0; i < count; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            watch.Restart();
            step();
            times[i] = watch.Elapsed.TotalMilliseconds;
            // The second half counts: by then everything has been used once.
            if (i >= count / 2) bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        var first = times[0];
        var late = times[(count / 2)..];
        Array.Sort(late);
        Console.WriteLine($"{what,-44} {first,7:0.000} {late[0],7:0.000} {late[late.Length / 2],7:0.000} {bytes / (count - count / 2),12:N0}");
    }
}
