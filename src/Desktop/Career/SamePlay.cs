using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>What has to be settled before play that goes the same on every machine.</summary>
internal static class SamePlay
{
    public static readonly Option<int> Seed = CommandLine.Number("--seed", "The same number plays the same again", 1);

    /// <summary>Answers the dice for the built-in server.</summary>
    public static Rng Begin(ParseResult asked)
    {
        // Some waits end at the player's own midnight. Windows takes no such wish: there the save's dates follow the machine.
        Environment.SetEnvironmentVariable("TZ", "UTC");
        TimeZoneInfo.ClearCachedData();
        var seed = (ulong)asked.GetValue(Seed);
        Rng.Play.Seed(seed);
        Rng.Looks.Seed(seed);
        return new Rng(seed);
    }
}
