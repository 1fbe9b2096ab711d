using System.Diagnostics;
using Quorvel.Game.Flow;

namespace Quorvel.Bench;

/// <summary>An hour of the game's time in one run: a player who presses everything and flies. What the program holds after each ten minutes.</summary>
public static class HourSpeeds
{
    private const double Limit = 500;
    private const int Minutes = 60, MinutesBetween = 10, StepsBetweenPictures = 240;

    public static void Measure()
    {
        HomeVisit? home = null;
        var (began, step, marks) = (0.0, 0, new List<(double Heap, double Whole, double Pictures)>());
        home = new HomeVisit(beforeStep: () =>
        {
            if (home == null) return;
            // Pictures that are drawn now and then keep their pages on the card.
            if (++step % StepsBetweenPictures == 0) home.Draw();
            if (Time.RealNow - began < (marks.Count + 1) * MinutesBetween * 60) return;
            marks.Add(Held(home.Window!));
            Console.WriteLine(
                $"         after {marks.Count * MinutesBetween} minutes {marks[^1].Whole:0} MB, of them {marks[^1].Pictures:0} pictures "
                + $"and {marks[^1].Heap:0.0} the game's objects");
            if (marks.Count * MinutesBetween >= Minutes) throw new TimeoutException("The hour is over");
        });
        began = Time.RealNow;
        try
        {
            for (var seed = 1; ; seed++) new Tour(home.Hand, home.Watch, seed).Walk();
        }
        catch (TimeoutException) { /* That is how it ends. */ }
        SpeedTable.Tell("an hour of play: the program with its pictures", marks.Max(mark => mark.Whole), Limit, "MB",
            $"{marks.Max(mark => mark.Pictures):0} of them pictures, which a card would hold");
    }

    /// <summary>Megabytes of objects that something still holds.</summary>
    public static double HeldByGame()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
    }

    private static (double Heap, double Whole, double Pictures) Held(Desktop.GameWindow window)
    {
        var heap = HeldByGame();
        using var process = Process.GetCurrentProcess();
        return (heap, process.WorkingSet64 / 1e6, window.BytesOfPictures / 1e6);
    }
}
