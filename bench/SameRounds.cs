using System.Runtime.CompilerServices;
using Quorvel.Game.Flow;
using Quorvel.Game.Ui;

namespace Quorvel.Bench;

/// <summary>
/// The same round through all popups and a level, again and again. What is gone from the screen has to be gone from memory, or the game grows for as long as
/// it runs.
/// </summary>
public static class SameRounds
{
    private const int Rounds = 8, RoundsToSettle = 2, Level = 60, SecondsOfFlight = 20;

    /// <summary>
    /// Of one round, in kilobytes: letters, mails and the diary of the save come and go by chance. All popups together come to twice as much.
    /// </summary>
    private const double MostGrowth = 400;

    /// <summary>By then all has gone that nobody uses.</summary>
    private const double SecondsOfRest = 310;

    public static void Measure()
    {
        using var home = new HomeVisit(hasWindow: false);
        var (held, earlier, last) = (new List<double>(), new List<(string Name, WeakReference Object)>(), new List<(string, WeakReference)>());
        for (var round = 1; round <= Rounds; round++)
        {
            // A thing that knows the popup it met last keeps one, not more and more.
            earlier.AddRange(last);
            last.Clear();
            foreach (var type in Glance.AllScreens.Where(type => type.IsAssignableTo(typeof(IPopup)))) last.Add((type.Name, Open(home, type)));
            LevelSpeeds.FlyAndReturn(home, Level, SecondsOfFlight);
            home.Hand.Wait(SecondsOfRest);
            held.Add(HourSpeeds.HeldByGame());
            Console.WriteLine($"         after round {round} {held[^1]:0.00} MB of the game's objects");
        }
        var kept = earlier.Where(popup => popup.Object.IsAlive).CountBy(popup => popup.Name).ToArray();
        SpeedTable.Tell("popups of earlier rounds that something still holds", kept.Sum(popup => popup.Value), 0, "",
            string.Join(", ", kept.Select(popup => $"{popup.Key} {popup.Value}")));

        // The least of several rounds: what came by chance has gone again in one of them.
        var half = (Rounds - RoundsToSettle) / 2;
        SpeedTable.Tell("growth of the game's objects in a round", (held[^half..].Min() - held[RoundsToSettle..^half].Min()) * 1000 / half, MostGrowth, "KB");
    }

    // On its own, or the measuring itself would hold on to it.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Open(HomeVisit home, Type type)
    {
        if (!Career.RestsAtHome) home.GoHome();
        var found = new WeakReference(null);
        try
        {
            var popup = PopupRegistry.Current!.GetPopup(type);
            found.Target = popup?.GetGameObject();
            popup?.ShowPopup();
            home.Hand.Wait(0.5);
            home.Draw();
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            // Some show nothing without what only their own screen knows.
        }
        return found;
    }
}
