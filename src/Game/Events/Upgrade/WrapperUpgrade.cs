namespace Quorvel.Game.Events;

/// <summary>The event that rewards upgrades of two ships; registered only while it runs.</summary>
public sealed class WrapperUpgrade
{
    /// <summary>The two ships it is about.</summary>
    public static int[] AIRCRAFT_MISSION { get; set; } = [];

    /// <summary>Best score of each tab: level and stars of the first ship, then of the second.</summary>
    public int[] Scores { get; } = new int[4];

    public static string GetTag(string label) => typeof(WrapperUpgrade).GetTag(label);

    public void UpdateMissionScore(int tab, int score)
    {
        Scores[tab] = Math.Max(Scores[tab], score);
        new CSUpdateUpgradeQuestScore { indexTab = tab, score = Scores[tab] }.Send(false);
    }
}
