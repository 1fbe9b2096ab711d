namespace Quorvel.Game.Flow;

/// <summary>Knows the first visit of a calendar day, by a date that travels with the day's counters.</summary>
public static class NewDay
{
    public static bool IsToday => CacheGame.GetLastDayOpenGame() == CachePvp.dateTime.Day;

    public static void Begin() => CacheGame.SetLastDayOpenGame(CachePvp.dateTime.Day);
}
