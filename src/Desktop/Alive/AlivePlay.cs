namespace Quorvel.Desktop;

/// <summary>A command that does what players do, so that what it runs is met by them.</summary>
internal sealed record AlivePlay(string Name, string Words)
{
    public static readonly AlivePlay[] All =
    [
        new("career", "career 60") { KeepsSave = true },
        new("late", "career 301") { KeepsSave = true },
        new("tour", "tour") { After = "career", HasAllEvents = true },
        new("late-tour", "tour") { After = "late", HasAllEvents = true },
        new("modes", "modes"), new("endless", "endless"), new("war", "war"), new("week", "week"), new("feast", "feast"),
        new("duel", "match --players 2"), new("teams", "match --players 4"), new("alone", "match --alone"),
        new("extras", "play Level84Ex Level168Ex Level280Ex Level287Ex Level294Ex Level301Ex --pilot"),
        new("ships", "play Ships --pilot"), new("helpers", "play Helpers --pilot"),
        .. from season in (string[])["christmas", "lunar", "halloween", "zezi", "summer", "mid-autumn", "carnival", "anniversary"]
           select new AlivePlay(season, "season " + season),
    ];

    /// <summary>The play whose save it goes on with.</summary>
    public string? After { get; init; }

    public bool KeepsSave { get; init; }

    public bool HasAllEvents { get; init; }
}
