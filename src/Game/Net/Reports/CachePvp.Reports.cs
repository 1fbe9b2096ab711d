namespace Quorvel.Game.Net;

/// <summary>Single words to the server about what the player did.</summary>
public static partial class CachePvp
{
    /// <summary>Kept until the server has confirmed it, unless it is a test of the store.</summary>
    public static void LogIAPToServer(CSInApp report)
    {
        if (!report.transactionID.Contains("test", StringComparison.Ordinal) && !report.transactionID.Contains("TEST", StringComparison.Ordinal))
            CacheGame.Add(report);
        report.Send(true);
        CacheGame.SendAllInAppCache();
    }

    public static void LogStarRateToServer(int star) => new CSRating { star = star }.Send(false);

    /// <summary>Only levels of the campaign are counted.</summary>
    public static void LogEndLevel(int level, int status, int time, int levelType, string stars)
    {
        if (!BattleContext.IsCampaign) return;
        new CSEndLevel { level = level, status = status, time = time, difficulty = levelType, stars = stars }.Send(false);
    }
}

public sealed class CSEndLevel : CSMessage
{
    public int level;
    public int status;
    public int time;
    public int difficulty;
    public string? stars;

    public override string GetEvent() => Events.END_LEVEL;
}

public sealed class CSShareFacebook : CSMessage
{
    public override string GetEvent() => Events.SHARE_FACEBOOK;
}

public sealed class CSDailySpin : CSMessage
{
    public override string GetEvent() => Events.DAILY_SPIN;
}

public sealed class CSAchievementCompleted : CSMessage
{
    public string? name;

    public override string GetEvent() => Events.ACHIEVEMENT_COMPLETED;
}
