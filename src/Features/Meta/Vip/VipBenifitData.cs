namespace Quorvel.Game.Meta;

/// <summary>One line of a level's page: which text, its value, and whether the benefit is new there or has grown.</summary>
public sealed record Benifit(int keyContent, string replacement, bool isNew, bool isNewStats);

public sealed record Vip(string id, IReadOnlyList<Benifit> benifits);

/// <summary>What each level's page lists. It follows from the perks' table, so it never promises what the game does not give.</summary>
public sealed class VipBenifitData
{
    private static readonly (int Content, Func<VipBonusValueSheetSource, float> Value, Func<float, string> Write)[] Lines =
    [
        (0, _ => 1, Count), (2, row => row.aircraftDamage, Share), (3, row => row.droneDamage, Share), (4, row => row.wingDamage, Share),
        (5, row => row.collectGold, share => "+" + Share(share)), (7, row => row.aircraftSkillNum, Count), (6, row => row.wingSkillNumber, Count),
        (18, row => row.powerupStartInGame, Count), (8, row => row.keyGolden, Count), (9, row => row.keyMystic, Count), (10, row => row.keyEngine, Count),
        (22, row => row.ticketLuckyWheel, Count), (25, row => row.randomAircraftCard, Count), (24, row => row.randomDroneCard, Count),
        (23, row => row.randomWingCard, Count), (15, row => row.dailyMissionReward, Share), (16, row => row.loginReward, Share),
        (20, row => row.dailyGoldLimit, Share), (21, row => row.numberHelperExploration, Count),
        (13, row => row.timeBonusClanWar, seconds => TimeUnits.SecondsApart(seconds)),
    ];

    /// <summary>The first is level 1.</summary>
    public IReadOnlyList<Vip> vips { get; } = [.. Enumerable.Range(1, PopupVip.listTarget.Count)
        .Select(level => new Vip($"VIP {level}", [.. BenefitsOf(level)]))];

    private static string Count(float number) => $"{number:0}";

    private static string Share(float share) => PercentText.Of($"{100 * share:0}");

    private static IEnumerable<Benifit> BenefitsOf(int level) =>
        from line in Lines
        let now = line.Value(VipBonusValueSheetSource.Get(level))
        let before = level > 1 ? line.Value(VipBonusValueSheetSource.Get(level - 1)) : 0
        where now > 0
        orderby before > 0
        select new Benifit(line.Content, line.Write(now), before <= 0, before > 0 && now > before);
}
