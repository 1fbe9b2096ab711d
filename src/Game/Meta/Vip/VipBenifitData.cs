namespace Quorvel.Game.Meta;

/// <summary>One line of a level's page: which text, its value, and whether the benefit is new there or has grown.</summary>
public sealed record Benifit(int keyContent, string replacement, bool isNew, bool isNewStats);

public sealed record Vip(string id, IReadOnlyList<Benifit> benifits);

/// <summary>What each level's page lists. It follows from the perks' table, so it never promises what the game does not give.</summary>
public sealed class VipBenifitData
{
    private static readonly (int Content, Func<VipBonusValueSheetSource, float> Value, string Format)[] Lines =
    [
        (0, _ => 1, "0"), (2, row => row.aircraftDamage, "0%"), (3, row => row.droneDamage, "0%"), (4, row => row.wingDamage, "0%"),
        (5, row => row.collectGold, "+0%"), (7, row => row.aircraftSkillNum, "0"), (6, row => row.wingSkillNumber, "0"),
        (18, row => row.powerupStartInGame, "0"), (8, row => row.keyGolden, "0"), (9, row => row.keyMystic, "0"), (10, row => row.keyEngine, "0"),
        (22, row => row.ticketLuckyWheel, "0"), (25, row => row.randomAircraftCard, "0"), (24, row => row.randomDroneCard, "0"),
        (23, row => row.randomWingCard, "0"), (15, row => row.dailyMissionReward, "0%"), (16, row => row.loginReward, "0%"),
        (20, row => row.dailyGoldLimit, "0%"), (13, row => row.timeBonusClanWar, "0 s"),
    ];

    /// <summary>The first is level 1.</summary>
    public IReadOnlyList<Vip> vips { get; } = [.. Enumerable.Range(1, PopupVip.listTarget.Count).Select(level => new Vip($"VIP {level}", [.. BenefitsOf(level)]))];

    private static IEnumerable<Benifit> BenefitsOf(int level) =>
        from line in Lines
        let now = line.Value(VipBonusValueSheetSource.Get(level))
        let before = level > 1 ? line.Value(VipBonusValueSheetSource.Get(level - 1)) : 0
        where now > 0
        orderby before > 0
        select new Benifit(line.Content, now.ToString(line.Format, System.Globalization.CultureInfo.InvariantCulture), before <= 0, before > 0 && now > before);
}
