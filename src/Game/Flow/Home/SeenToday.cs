namespace Quorvel.Game.Flow;

/// <summary>What only offers something to buy, to watch or to begin: its red dot goes out for the day once it was looked at.</summary>
public static class SeenToday
{
    private static readonly CacheGame.CacheList<string> Pages = new("pages_seen_today", "");

    /// <summary>Home draws its dots before it begins a new day.</summary>
    public static bool Has(string page) => NewDay.IsToday && Pages.Load().Contains(page);

    /// <summary>Of so many clips, those that still call for the player.</summary>
    public static int Unseen(string page, int clips) => Has(page) ? 0 : clips;

    public static void Add(string page)
    {
        if (!Has(page)) Pages.AddNotDuplicate(page);
    }

    public sealed class Forgotten : IDailyReset
    {
        public void ResetDay() => Pages.Sync([]);
    }
}
