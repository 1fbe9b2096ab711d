namespace Quorvel.Game.Save;

/// <summary>The three quests of the endless mode, its points, and how long each ship rests after a run. Slots count from 1.</summary>
public static partial class RuvoCacheGame
{
    public const string FORMAT_TIME = Constant.TimeFormat;
    public const int QuestSlots = 3;

    /// <summary>Gems for another quest; it doubles with each one of the day.</summary>
    public const int valueGemReplace = 5;

    /// <summary>Gems for the next quest at once.</summary>
    public const int valueGemNext = 80;

    /// <summary>Gems for ending a ship's rest.</summary>
    public const int valueGemReduce = 100;

    private const int LongestWaitInDays = 20;

    /// <summary>The name of a <see cref="TypeQuestEndless"/>; empty for an empty slot.</summary>
    public static string GetEndlessQuest(int slot) => AntiCheat.GetString($"ENDLESS_QUEST_{slot}");

    public static void SetEndlessQuest(int slot, string quest) => AntiCheat.SetString($"ENDLESS_QUEST_{slot}", quest);

    public static int GetTypeEndlessReward(int slot) => Prefs.GetSecureInt($"ENDLESS_TYPE_REWARD_{slot}", 1);

    public static void SetTypeEndlessReward(int slot, int itemType) => Prefs.SetSecureInt($"ENDLESS_TYPE_REWARD_{slot}", itemType);

    public static int GetValueEndlessReward(int slot) => Prefs.GetSecureInt($"ENDLESS_VALUE_REWARD_{slot}", 1);

    public static void SetValueEndlessReward(int slot, int amount) => Prefs.SetSecureInt($"ENDLESS_VALUE_REWARD_{slot}", amount);

    /// <summary>A <see cref="Status_Quest_Endless"/>.</summary>
    public static int GetStatusQuest(int slot) => Prefs.GetSecureInt($"ENDLESS_STATUS_QUEST_{slot}");

    public static void SetStatusQuest(int slot, int status) => Prefs.SetSecureInt($"ENDLESS_STATUS_QUEST_{slot}", status);

    /// <summary>Points that claiming the quest brings.</summary>
    public static int GetPointMissionQuestEndless(int slot) => Prefs.GetSecureInt($"GetPointChestEndlessQuest_{slot}", 20);

    public static void SetPointMissionQuestEndless(int slot, int points) => Prefs.SetSecureInt($"GetPointChestEndlessQuest_{slot}", points);

    /// <summary>The quest's target.</summary>
    public static int GetMaxLevel(int slot) => Prefs.GetSecureInt($"N_MaxLevel{slot}");

    public static void SetMaxLevel(int slot, int target) => Prefs.SetSecureInt($"N_MaxLevel{slot}", target);

    /// <summary>Its progress at the end of the last run.</summary>
    public static int GetProcessQuest(int slot) => Prefs.GetSecureInt($"ProcessQuest_{slot}");

    public static void SetProcessQuest(int slot, int progress) => Prefs.SetSecureInt($"ProcessQuest_{slot}", progress);

    public static DateTime GetNextTimeQuest(int slot) => ReadTime($"N_NextTimeQuest{slot}");

    public static void SetNextTimeQuest(int slot, DateTime time) => StoredDate.SetPlain($"N_NextTimeQuest{slot}", time);

    /// <summary>From then on another quest costs nothing.</summary>
    public static DateTime GetNextTimeReplace() => ReadTime("N_NextTimeReplace");

    public static void SetNextTimeReplace(DateTime time) => StoredDate.SetPlain("N_NextTimeReplace", time);

    public static DateTime GetNextTimeAircraft(int type) => ReadTime($"N_NextTimeAircraft{type}");

    public static void SetNextTimeAircraft(int type, DateTime time) => StoredDate.SetPlain($"N_NextTimeAircraft{type}", time);

    public static int GetPointEndless() => Prefs.GetSecureInt("N_PointEndless");

    public static void SetPointEndless(int value, bool sendResourceLog)
    {
        var before = GetPointEndless();
        Prefs.SetSecureInt("N_PointEndless", value);
        if (!sendResourceLog) return;
        LogServerManager.LogResource(value < before ? FlowType_SourceSink.Sink : FlowType_SourceSink.Source, Why_SourceSink.Endless, Where_SourceSink.EndLess,
            Currency_SourceSink.EndlessPoint, Math.Abs(value - before), "", before, value);
    }

    public static int GetMaxPointEndless() => Prefs.GetSecureInt("N_MaxPointEndless");

    public static void SetMaxPointEndless(int value) => Prefs.SetSecureInt("N_MaxPointEndless", value);

    /// <summary>Quests replaced for gems today.</summary>
    public static int GetCountResetQuestEndLess() => Prefs.GetSecureInt("CountResetQuestEndLess");

    public static void SetCountResetQuestEndLess(int value) => Prefs.SetSecureInt("CountResetQuestEndLess", value);

    public static int GetQuantityChest() => AntiCheat.GetInt("ENDLESS_QUANTITY_CHEST", 1);

    public static void SetQuantityChest(int value) => AntiCheat.SetInt("ENDLESS_QUANTITY_CHEST", value);

    // A clock that was once wrong must not lock the player out for years.
    private static DateTime ReadTime(string key)
    {
        var now = CachePvp.dateTime;
        if (StoredDate.Parse(Prefs.GetText(key, StoredDate.Write(now))) is not { } time) return now.AddDays(1);
        return time > now.AddDays(LongestWaitInDays) ? now : time;
    }
}
