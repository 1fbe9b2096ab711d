/*
 * Keeps three numbers for each kind of lasting achievement: all levels done, current level and
 * number achieved. The plain setters store through their RuvoQB counterpart and then report the
 * value; calling the counterpart directly stores without a report. Reads name two keys and writes
 * use the second, so its spelling must match in both.
 */
namespace Quorvel.Game.Save;

/// <summary>Progress of the lasting achievements, each kind by its name.</summary>
public static partial class CacheGame
{
    public static int GetCompleteAllLevelAchievement(string kind) =>
        AntiCheat.GetIntConverted($"CompleteAllLevelItemAchievement_{kind}", $"DaHoanThanh{kind}ToanBoNhiemVuNew");

    public static int GetCurrentLevelAchievement(string kind) => AntiCheat.GetIntConverted($"Cur_Level_Achi_{kind}", $"HienTai{kind}SoNhiemVu");

    public static int GetNumberAchievementAchieved(string kind) =>
        AntiCheat.GetIntConverted($"NumberAchiCompleteInMission_{kind}", $"SoLuongAchi{kind}DaHoanThanh");

    public static void SetCompleteAllLevelAchievement(string kind, int value)
    {
        SetCompleteAllLevelAchievementRuvoQB(kind, value);
        ReportAchievement(kind, 1, value);
    }

    public static void SetCurrentLevelAchievement(string kind, int value)
    {
        SetCurrentLevelAchievementRuvoQB(kind, value);
        ReportAchievement(kind, 2, value);
    }

    /// <summary>A trial flight counts for nothing.</summary>
    public static void SetNumberAchievementAchieved(string kind, int value)
    {
        // Leaves here because the check in the storing method stops only the write, not the
        // notification and the report.
        if (IsTrial) return;
        SetNumberAchievementAchievedRuvoQB(kind, value);
        // Notify gets only the kind, so the new count has to be stored before this.
        Simple.Center.Instance.Get<AchievementManager>()?.Notify(kind);
        ReportAchievement(kind, 3, value);
    }

    public static void SetCompleteAllLevelAchievementRuvoQB(string kind, int value) => AntiCheat.SetIntConverted($"DaHoanThanh{kind}ToanBoNhiemVuNew", value);

    public static void SetCurrentLevelAchievementRuvoQB(string kind, int value) => AntiCheat.SetIntConverted($"HienTai{kind}SoNhiemVu", value);

    public static void SetNumberAchievementAchievedRuvoQB(string kind, int value)
    {
        if (!IsTrial) AntiCheat.SetIntConverted($"SoLuongAchi{kind}DaHoanThanh", value);
    }

    private static bool IsTrial => Scenes.Current?.Name == "LevelTryPlane";

    private static void ReportAchievement(string kind, int place, int value)
    {
        // Nothing is sent while GetMaxLevel3Difficult is below 1, or for a kind that the enum does
        // not name.
        if (GetMaxLevel3Difficult() < 1 || !Enum.TryParse<GameContext.TypeItemAchievements>(kind, out var type)) return;
        if (type is < GameContext.TypeItemAchievements.GetGold or > GameContext.TypeItemAchievements.CollectItem) return;
        // Each type takes three places in a row: type number 2 with place 3 gives 3 * (2 - 1) + 3
        // = 6.
        new CSUpdateAchievement { index = 3 * ((int)type - 1) + place, value = value }.Send(false);
    }
}
