namespace Quorvel.Game.Flow;

/// <summary>Pages that only offer something to buy or to watch: their red dot goes out for the day once they were looked at.</summary>
public static class SeenToday
{
    private static readonly CacheGame.CacheList<string> Pages = new("pages_seen_today", "");

    public static bool Has(string page) => Pages.Load().Contains(page);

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
