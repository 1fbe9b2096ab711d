using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>
/// A moment in the war's calendar: Monday is for collecting, then come three war days and the end game; at the weekend clans sign up. Days turn at midnight,
/// UTC.
/// </summary>
public readonly record struct WarTime(DateTime Now)
{
    public const int Rounds = 12, Bosses = 4, WeeksOfSeason = 4, DaysOfWar = 5;

    private static readonly int[][] RoundsOfDay = [[1, 2, 3], [4, 5], [6, 7], [8, 9], [10, 11, 12]];

    public static Period Seasons { get; } = Period.Every(7 * WeeksOfSeason, new DateOnly(1970, 1, 5));

    /// <summary>Its run ends with the war of the week that follows it.</summary>
    public static Period Wars { get; } = Period.Every(7, new DateOnly(1970, 1, 3));

    public long Week => Period.Weekly.RunAt(Now);

    public long Season => SeasonOf(Week);

    /// <summary>0 on Monday.</summary>
    public int Day => (int)(Now - Period.Weekly.StartOf(Week)).TotalDays;

    public bool IsWar => Day < DaysOfWar;

    public int Phase => PhaseOf(Day);

    /// <summary>Empty at the weekend.</summary>
    public int[] TodaysRounds => IsWar ? RoundsOfDay[Day] : [];

    /// <summary>At least 1, or games would ask without end.</summary>
    public long SecondsOfDay => Math.Max(1, SecondsTo(Now.Date.AddDays(1)));

    public long SecondsOfWar => IsWar ? Math.Max(1, SecondsTo(Period.Weekly.StartOf(Week).AddDays(DaysOfWar))) : 0;

    /// <summary>Exactly 0 while a war runs.</summary>
    public long SecondsToWar => IsWar ? 0 : Math.Max(1, SecondsTo(Period.Weekly.EndOf(Week)));

    public long SecondsOfSeason => Math.Max(1, SecondsTo(Seasons.EndOf(Season)));

    public static long SeasonOf(long week) => Seasons.RunAt(Period.Weekly.StartOf(week));

    public static (long First, long Last) WeeksOf(long season) =>
        (Period.Weekly.RunAt(Seasons.StartOf(season)), Period.Weekly.RunAt(Seasons.EndOf(season)) - 1);

    /// <summary>From 1.</summary>
    public static int IndexOf(long week) => (int)(week - Period.Weekly.RunAt(Seasons.StartOf(SeasonOf(week)))) + 1;

    public static int PhaseOf(int day) => day switch { 0 => ClanWarInfo.Collection, < DaysOfWar - 1 => ClanWarInfo.WarDays, _ => ClanWarInfo.EndGame };

    public static int DayOf(int round) => Array.FindIndex(RoundsOfDay, rounds => rounds.Contains(round));

    /// <summary>The boss of a round from 4 on.</summary>
    public static int BossOf(int round) => DayOf(round) - 1;

    private long SecondsTo(DateTime time) => (long)Math.Ceiling((time - Now).TotalSeconds);
}
