/*
 * Holds one player's view of a match and checks it. AllFaults tests a report against itself, and
 * Disagreements adds what shows only when the reports of all players in one match are laid side by
 * side.
 */
namespace Quorvel.Desktop;

/// <summary>What one game has seen of a match. Gold is what the purse has changed by: when the result came, and on its screen.</summary>
internal sealed record MatchReport(string Name, string Room, string Waves, int Result, int Ours, int Theirs, int Bet, int GoldAtResult, int GoldOnScreen,
    int Kills, double Pace, List<string> Faults)
{
    /// <summary>
    /// Needs at least one report, since the first is the measure for the others.
    /// </summary>
    public static List<string> Disagreements(List<MatchReport> reports)
    {
        List<string> faults = [.. reports.SelectMany(report => report.AllFaults())];
        if (reports.DistinctBy(report => (report.Room, report.Waves)).Count() > 1) faults.Add("The games were not in one room with the same waves");
        var first = reports[0];
        var (mates, rivals) = (reports.Count(one => (one.Ours, one.Theirs) == (first.Ours, first.Theirs)),
            reports.Count(one => (one.Theirs, one.Ours) == (first.Ours, first.Theirs)));
        // Four games at 300 to 200 need two reports that say so and two that say 200 to 300. In a
        // draw both counts take in every report.
        var expected = first.Ours == first.Theirs ? reports.Count : reports.Count / 2;
        if (mates != expected || rivals != expected) faults.Add("The games do not agree on the scores");
        return faults;
    }

    public IEnumerable<string> AllFaults()
    {
        foreach (var fault in Faults) yield return $"{Name}: {fault}";
        if (Result != Math.Sign(Ours - Theirs)) yield return $"{Name}: the result does not follow from the scores";
        if (Ours <= 0 || Theirs <= 0) yield return $"{Name}: a side has scored nothing";
        // With a bet of 500 a win has to bring 500, a defeat -500 and a draw 0, and the screen
        // must not change it again.
        if (GoldAtResult != Result * Bet || GoldOnScreen != GoldAtResult) yield return $"{Name}: the bet was not settled once, when the result came";
    }

    public override string ToString() =>
        $"{Name,-8} {(Result > 0 ? "won " : Result < 0 ? "lost" : "drew")} {Ours,7} to {Theirs,-7} gold {GoldAtResult,4:+0;-0;0}  "
        + $"{Kills} kills, pace {Pace:0.0}";
}
