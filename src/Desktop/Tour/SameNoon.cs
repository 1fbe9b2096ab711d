namespace Quorvel.Desktop;

/// <summary>Begins each page or fight that is written down at the same noon and with the same dice, whatever was played before it.</summary>
internal static class SameNoon
{
    // An ordinary spring: no festival is near.
    private static readonly DateTime Noon = new(2026, 4, 29, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Once for the whole program.</summary>
    public static void Prepare()
    {
        // A free store, say, would be seen on many pages.
        foreach (var setting in Environment.GetEnvironmentVariables().Keys.Cast<string>().Where(name => name.StartsWith("QUORVEL_", StringComparison.Ordinal)))
            Environment.SetEnvironmentVariable(setting, null);
    }

    /// <summary>Answers the dice for the built-in server.</summary>
    public static Rng Begin(string language)
    {
        World.Reset();
        Simple.Center.Instance.Clear();
        LocalizationManager.CurrentLanguage = language;
        return BeginAgain();
    }

    /// <summary>The same noon once more in a game that goes on.</summary>
    public static Rng BeginAgain()
    {
        var began = Time.RealNow;
        WallClock.Set(() => Noon.AddSeconds(Time.RealNow - began));
        return SamePlay.Begin(seed: 1);
    }
}
