namespace Quorvel.Game.Social;

/// <summary>The leagues of the clan war: their badges, names and stars, and what a season in them pays.</summary>
public static class ClanLeague
{
    private static readonly Dictionary<string, (string Badge, string Term, int[] Gold, int[] Gems, int[] Keys)> Leagues = new()
    {
        ["BRONZE"] = ("ClanWar_Rank_Bronze_0", "rank_pvp_bronze", [20_000, 22_000, 24_000], [50, 60, 70], [1, 2, 3]),
        ["SILVER"] = ("ClanWar_Rank_Sliver_0", "rank_pvp_silver", [26_000, 28_000, 30_000], [80, 90, 100], [4, 5, 6]),
        ["GOLD"] = ("ClanWar_Rank_Gold_0", "rank_pvp_gold", [33_000, 36_000, 39_000], [110, 120, 130], [7, 8, 9]),
        ["LEGEND"] = ("ClanWar_Rank_Legend_0", "rank_pvp_legend", [42_000, 45_000, 50_000], [140, 150, 160], [11, 13, 15]),
    };

    private static readonly string[] Steps = ["I", "II", "III"];

    /// <summary>From the lowest up.</summary>
    public static IReadOnlyList<string> Codes { get; } = [.. Leagues.Keys];

    public static int StepsInAll => Leagues.Count * Steps.Length;

    /// <summary>None for an unknown league.</summary>
    public static string? BadgeOf(string? code) => Leagues.TryGetValue(code ?? "", out var league) ? league.Badge : null;

    public static string NameOf(string? code) =>
        LocalizationManager.GetTranslation(Leagues.TryGetValue(code ?? "", out var league) ? league.Term : Leagues["BRONZE"].Term);

    /// <summary>"BRONZE II".</summary>
    public static string TitleOf(string? code, string? step) => $"{LocalizationManager.Upper(NameOf(code))} {step}";

    /// <summary>Counted from the lowest league's first step.</summary>
    public static (string Code, string Step) At(int step)
    {
        step = Math.Clamp(step, 0, StepsInAll - 1);
        return (Codes[step / Steps.Length], Steps[step % Steps.Length]);
    }

    /// <summary>None for an unknown league or step.</summary>
    public static SeasonReward? RewardOf(string? code, string? step) =>
        Leagues.TryGetValue(code ?? "", out var league) && Array.IndexOf(Steps, step) is >= 0 and var at
            ? new SeasonReward { gold = league.Gold[at], gem = league.Gems[at], diamondChest = league.Keys[at] } : null;

    /// <summary>The middle star alone, the outer two, or all three.</summary>
    public static void ShowStars(IReadOnlyList<SceneObject> stars, string? step)
    {
        stars[0].Active = stars[2].Active = step is "II" or "III";
        stars[1].Active = step != "II";
    }

    /// <summary>The badge disappears where there is no such league.</summary>
    public static void ShowBadge(Picture badge, string? code)
    {
        var sprite = BadgeOf(code);
        badge.Object.Active = sprite != null;
        if (sprite != null) badge.Sprite = sprite;
    }
}
