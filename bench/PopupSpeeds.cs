using Quorvel.Game.Flow;
using Quorvel.Game.Ui;

namespace Quorvel.Bench;

/// <summary>Every popup's first opening in a run: the longest of its first steps, each with the list of what is drawn.</summary>
public static class PopupSpeeds
{
    private const double Limit = 50;
    private const int FramesToRest = 6, SlowestTold = 12;

    public static void Measure()
    {
        using var home = new HomeVisit(hasWindow: false);
        var usual = Enumerable.Range(0, 60).Select(_ => home.Frame()).Order().ElementAt(30);
        var found = new List<(string Name, double Longest, double First)>();
        foreach (var type in Glance.AllScreens.Where(type => type.IsAssignableTo(typeof(IPopup))).OrderBy(type => type.Name, StringComparer.Ordinal))
        {
            if (!Career.RestsAtHome) home.GoHome();
            try
            {
                var first = home.Frame(() => PopupRegistry.Current!.GetPopup(type)?.ShowPopup());
                found.Add((type.Name, Math.Max(first, Enumerable.Range(0, FramesToRest).Max(_ => home.Frame())), first));
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                // Some show nothing without what only their own screen knows.
            }
            home.GoHome();
        }

        var slow = found.OrderByDescending(popup => popup.Longest).ToArray();
        SpeedTable.Tell($"first opening of {slow.Length} popups: {slow[0].Name}", slow[0].Longest, Limit, "ms",
            $"{slow.Count(popup => popup.Longest > Limit)} over the limit; the median takes {slow[slow.Length / 2].Longest:0.0}, home itself {usual:0.0}");
        foreach (var (name, longest, first) in slow.Take(SlowestTold))
            Console.WriteLine($"         {name,-44} {longest,8:0.0} ms, its first picture {first:0.0}");
    }
}
