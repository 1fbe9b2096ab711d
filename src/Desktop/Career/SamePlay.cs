using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>What has to be settled before play that goes the same on every machine.</summary>
internal static class SamePlay
{
    /// <summary>Answers the dice for the built-in server.</summary>
    public static Rng Begin(ParseResult asked) => Begin((ulong)asked.GetValue(PlayOptions.Seed));

    public static Rng Begin(ulong seed)
    {
        // Some waits end at the player's own midnight. Windows takes no such wish: there the save's dates follow the machine.
        Environment.SetEnvironmentVariable("TZ", "UTC");
        TimeZoneInfo.ClearCachedData();
        Rng.Play.Seed(seed);
        Rng.Looks.Seed(seed);
        return new Rng(seed);
    }
}
