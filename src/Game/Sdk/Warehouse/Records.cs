/*
 * Builds the warehouse records for funnel steps, returning players and session lengths. A
 * constructor takes the raw values, the read-only properties then hold what goes out as JSON under
 * the names in their attributes, and GetAPI names the address. A funnel record also reads and
 * writes QuorvelData while it is built, so constructing one already uses up that step.
 */
using System.Text.Json.Serialization;

namespace Quorvel.Game.Sdk;

/// <summary>
/// Level records send the member's name, not its number, so renaming a member changes the data. The
/// numbers serve the overload that casts a long: 1 becomes Pass.
/// </summary>
public enum LevelStatus { Fail = 0, Pass = 1 }

public enum FlowType { Source = 0, Sink = 1 }

/// <summary>A step on a new player's way: once an installation, and only after the step before.</summary>
public sealed partial class DwhFunnelLog : DwhMessage
{
    public DwhFunnelLog(string funnelName, string action, int priority, int maxPassedLevel)
    {
        (FunnelName, Action) = (Bounded(funnelName, 200, "Funnel Log funnelName"), Bounded(action, 200, "Funnel Log action"));
        Refuse(priority < 0, "Funnel priority must not be negative");
        var data = QuorvelData.Instance;
        // Check and save share one lock; otherwise two threads could both find the step free and
        // both join it.
        lock (QuorvelData.Turn)
        {
            // For funnel "Tutorial" and priority 2, the key "Tutorial1" must exist and "Tutorial2"
            // must not. Priority 0 needs no step before it.
            Refuse(priority > 0 && !data.HasKey(funnelName + (priority - 1)), "Funnel not created in order in this device instance");
            Refuse(data.HasKey(funnelName + priority), "This device already joined the funnel");
            data.Save(funnelName + priority, WallClock.UtcNow);
        }
        // The local day of step 0, whichever step is being recorded: step 3 a week later still
        // carries the first day.
        FunnelDay = QuorvelTimeUtils.DateToString(data.GetOrSet(funnelName + "0", WallClock.UtcNow.Date).ToLocalTime());
        (Priority, Level) = (priority, maxPassedLevel);
    }

    [JsonPropertyName("action")] public string Action { get; }
    [JsonPropertyName("funnelName")] public string FunnelName { get; }
    [JsonPropertyName("priority")] public int Priority { get; }
    [JsonPropertyName("funnelDay")] public string FunnelDay { get; }
    [JsonPropertyName("level")] public int Level { get; }

    public override string GetAPI() => DwhConstants.FunnelApi;
}

/// <summary>The player came back on another day.</summary>
public sealed partial class DwhRetentionLog(int day, DateTime localDate) : DwhMessage
{
    [JsonPropertyName("day")] public int Day { get; } = day;
    [JsonPropertyName("localDate")] public string LocalDate { get; } = QuorvelTimeUtils.DateToString(localDate);

    public override string GetAPI() => DwhConstants.RetentionApi;
}

/// <summary>How long the player stayed.</summary>
public sealed class DwhSessionLog : DwhMessage
{
    private static readonly PerRun<int> Id = new(() => QuorvelData.Instance.Count("Session_Count") + 1);

    public DwhSessionLog(int maxPassedLevel, int sessionTime, string gameMode)
    {
        Refuse(sessionTime < 5, "Session time must be greater than 5");
        Refuse(sessionTime > TwoDays, "Session time too large");
        (SessionTime, GameMode, Level, SessionId) = (sessionTime, gameMode, maxPassedLevel, Id.Value);
    }

    public DwhSessionLog(long maxPassedLevel, long sessionTime, string gameMode) : this((int)maxPassedLevel, (int)sessionTime, gameMode) { }

    [JsonPropertyName("sessionTime")] public int SessionTime { get; }
    [JsonPropertyName("gameMode")] public string GameMode { get; }
    [JsonPropertyName("level")] public int Level { get; }
    [JsonPropertyName("sessionId")] public int SessionId { get; }

    public override string GetAPI() => DwhConstants.SessionApi;
}
