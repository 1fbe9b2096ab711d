namespace Quorvel.Server;

/// <summary>A stretch of time through which the clock went without a leap.</summary>
/// <param name="Now">How far it has come.</param>
/// <param name="Since">Where the stretch began; the beginning of time for one that has been left and found again.</param>
/// <param name="Parted">Where the clock was when it left the stretch before this one; none once nobody can mean to go back there.</param>
internal sealed record ClockRoad(DateTime Now, DateTime Since, DateTime? Parted)
{
    // Whoever stays away for some weeks leaps too. After a month on the new date that is the right one.
    private static readonly TimeSpan LongestVisit = TimeSpan.FromDays(30);

    /// <summary>The clock was put back, or an empty battery did it: the way back leads forward.</summary>
    public bool IsBehind => Parted > Now;

    public bool IsLeap(DateTime to) => (to - Now).Duration() > Period.LongestSetBack;

    /// <summary>Whether that leap ends on the stretch before.</summary>
    public bool LeadsBack(DateTime to) => Parted <= to + Period.LongestSetBack && (IsBehind || to < Now);

    /// <summary>A clock that goes back on the first day of a new store had begun on a wrong date: nothing was done there that could come again.</summary>
    public bool WasWrong(DateTime to) => Parted == null && Now - Since < TimeSpan.FromDays(1) && to < Now;

    public ClockRoad On(DateTime to) => this with { Now = to, Parted = to - Since > LongestVisit ? null : Parted };
}
