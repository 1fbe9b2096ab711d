namespace Quorvel.Game.Flow;

/// <summary>Knows the first visit of a calendar day.</summary>
public static class NewDay
{
    private const string Key = "LastDateOpenGame";

    public static bool IsToday => Prefs.GetText(Key) == Today;

    public static void Begin() => Prefs.SetText(Key, Today);

    private static string Today => WallClock.Now.ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture);
}
