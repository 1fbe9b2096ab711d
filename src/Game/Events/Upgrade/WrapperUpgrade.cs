namespace Quorvel.Game.Events;

/// <summary>The event that rewards upgrades of two ships; registered only while it runs.</summary>
public sealed class WrapperUpgrade
{
    public const string aircraftPerk = "71 Zuzarazir", dronePerk = "Death Ray", wingPerk = "Wing Of Nitroman";

    /// <summary>The ship, drone and wing whose upgrades earn perks: each one's type and card.</summary>
    public static IReadOnlyDictionary<string, (int Type, int Card)> PERK { get; } = new Dictionary<string, (int, int)> { [aircraftPerk] = (25, 183), [dronePerk] = (23, 147), [wingPerk] = (23, 132) };

    /// <summary>Perks that were earned, in percent. Kinds are ships 1, drones 2, wings 3.</summary>
    public Dictionary<(int Kind, int Type, string Key), float> Perks { get; } = [];

    /// <summary>The two ships it is about.</summary>
    public static int[] AIRCRAFT_MISSION { get; set; } = [];

    /// <summary>Best score of each tab: level and stars of the first ship, then of the second.</summary>
    public int[] Scores { get; } = new int[4];

    public static string GetTag(string label) => typeof(WrapperUpgrade).GetTag(label);

    public float GetPerkPercentLevel(int kind, int type, string key) => Perks.GetValueOrDefault((kind, type, key));

    public void UpdateMissionScore(int tab, int score)
    {
        Scores[tab] = Math.Max(Scores[tab], score);
        new CSUpdateUpgradeQuestScore { indexTab = tab, score = Scores[tab] }.Send(false);
    }
}
