/*
 * Keeps the numbers that records carry about the player, and writes two records from them: one for
 * each new day of play, one for the time played before this start. Both counters are start modules
 * with priority 60, so the retention day is known when QuorvelMessageInit copies it into the
 * header at 99. What must outlast a run is kept in QuorvelData. The day's record goes straight
 * into DWHLog's main queue, the playing time by way of DwhLogCache.
 */
using System.Collections;

namespace Quorvel.Game.Sdk;

/// <summary>The few numbers that records and tests ask for.</summary>
public static class AnalyticData
{
    public static int MaxLevel
    {
        get => QuorvelData.Instance.GetOrSet("Max_Level", 0);
        set => QuorvelData.Instance.Save("Max_Level", value);
    }

    public static int InterstitialAdCount
    {
        get => QuorvelData.Instance.GetOrSet("Interstitial_Ad_Count", 0);
        set => QuorvelData.Instance.Save("Interstitial_Ad_Count", value);
    }

    public static int RewardAdCount
    {
        get => QuorvelData.Instance.GetOrSet("Reward_Ad_Count", 0);
        set => QuorvelData.Instance.Save("Reward_Ad_Count", value);
    }
}

/// <summary>One record at the first start of each day: how many days after the very first it is.</summary>
public sealed class RetentionCounter : InternalLogManager, IQuorvelInit
{
    private const string LatestKey = "LATEST_DATE";

    public static int Retention { get; private set; }

    public static bool RetentionChanged { get; private set; }

    public static DateTime FirstLoginDate => QuorvelInfoUtils.FirstLogInDateTime.ToLocalTime().Date;

    public void Init()
    {
        (Retention, RetentionChanged) = (0, false);
        QuorvelData.Instance.Compute<DateTime>(LatestKey, ComeBack, () => BeginDay(FirstLoginDate));
    }

    public int GetPriority() => 60;

    public bool InitInMainThread() => false;

    private void ComeBack(DateTime latest)
    {
        var now = WallClock.Now;
        // Whole calendar days in local time: first login on the 1st and a start on the 4th give 3,
        // whatever the hours. A clock set back before the first login gives 0, not a negative day.
        Retention = Math.Max(0, (now.Date - FirstLoginDate).Days);
        // A second start on the same day, or a clock set back, begins no new day and so sends no
        // second record.
        if (now.Date > latest.ToLocalTime().Date) BeginDay(now);
    }

    private void BeginDay(DateTime day)
    {
        RetentionChanged = true;
        QuorvelData.Instance.Save(LatestKey, day);
        QuorvelHostUtils.DoRoutine(Send());
    }

    /// <summary>
    /// Waits because a record copies the header when it is made, and until QuorvelMessageInit has
    /// run that header holds only defaults.
    /// </summary>
    private IEnumerator Send()
    {
        while (!QuorvelMain.InitComplete && QuorvelHostUtils.ApplicationRunning) yield return Wait.RealSeconds(1);
        RetentionLog(Retention, FirstLoginDate);
    }
}

/// <summary>Counts the seconds in which the game has the player's attention, and reports them at the next start.</summary>
public sealed class PlayTimeCounter : IQuorvelInit
{
    private const string Key = "USER_TOTAL_TIME";
    private const int ShortestSeconds = 5;

    private long startTime;

    public static long CurrentSessionTimeSec { get; private set; }

    public void Init()
    {
        (CurrentSessionTimeSec, startTime) = (0, QuorvelTimeUtils.CurrentTimeSec);
        QuorvelHostUtils.OnGameStop(typeof(PlayTimeCounter), 0, SaveTotalTime);
        QuorvelHostUtils.OnGameContinue(typeof(PlayTimeCounter), 0, () => startTime = QuorvelTimeUtils.CurrentTimeSec);
        var seconds = QuorvelData.Instance.GetOrDefault(Key, 0L);
        // Five seconds or less are not reported; the value stays until the next stop overwrites
        // it.
        if (seconds <= ShortestSeconds) return;
        DwhLogCache.Instance.SessionLog(AnalyticData.MaxLevel, (int)Math.Min(seconds, int.MaxValue), Key);

        // On the disk at once: a run that crashes must not report the same time again.
        QuorvelData.Instance.Delete(Key);
        QuorvelData.ForgetOnDisk(Key);
    }

    public int GetPriority() => 60;

    public bool InitInMainThread() => false;

    /// <summary>
    /// Adds only the stretch since startTime, which is set anew on each continue, so pauses don't
    /// count: playing from 100 to 160 and from 200 to 230 saves 60, then 90. The saved value is the
    /// sum for the run, not the last stretch.
    /// </summary>
    private void SaveTotalTime()
    {
        CurrentSessionTimeSec += QuorvelTimeUtils.CurrentTimeSec - startTime;
        QuorvelData.Instance.Save(Key, CurrentSessionTimeSec);
        QuorvelLogUtils.Info($"Current session time : {CurrentSessionTimeSec}", QuorvelLogUtils.AnalyticsColour);
    }
}
