/*
 * Reads and writes single values of many features through AntiCheat or Prefs, under a text key
 * that a getter and its setter must spell alike. Events, groups, levels and emoji put their number
 * into the key, so each has a value of its own. Dates pass through StoredDate or
 * Constant.ParseTime and objects through StoredJson, while several flags are integers that count
 * as set at 1. The trial coin setter also logs the change, and the wing slot setter also sends a
 * message.
 */
namespace Quorvel.Game.Save;

/// <summary>Small values of many features: event dates, mini chests, emoji, trial shop, tutorial steps, squads 2 and 3.</summary>
public static partial class AnticheatCache
{
    public static DateTime GetDayStartEvent(int eventId) => Constant.ParseTime(AntiCheat.GetString($"M_SetDayStartEvent_{eventId}"));

    /// <summary>
    /// Tests for stored text without parsing it, so it separates a group that never began from one
    /// with a start time, whatever the date reader falls back to.
    /// </summary>
    public static bool HasTrialShopBegun(int groupIndex) => AntiCheat.GetString($"TimeStart_{groupIndex}").Length > 0;

    public static DateTime GetTimeStartTrialShopGroupElement(int groupIndex) => StoredDate.Secure($"TimeStart_{groupIndex}");

    public static void SetTimeStartTrialShopGroupElement(int groupIndex, DateTime time) => StoredDate.SetSecure($"TimeStart_{groupIndex}", time);

    /// <summary>The groups are 1, 7 and 30, after the days that each lasts; none before it was first drawn.</summary>
    public static GroupItemElementShopTrial? GetGroupItemElementShopTrial(int group) =>
        StoredJson.Read<GroupItemElementShopTrial>($"GroupItemElement_{group}", AntiCheat.GetString($"GroupItemElement_{group}"));

    /// <summary>
    /// Goes through the text setter, so object and raw text share one key and the last write by
    /// either wins.
    /// </summary>
    public static void SetGroupItemElementShopTrial(int group, GroupItemElementShopTrial items) =>
        SetStringGroupItemElementShopTrial(group, StoredJson.Write(items));

    /// <summary>
    /// Turns empty text into null, so a caller needs one test for a group without items.
    /// </summary>
    public static string? GetDataStringGroupItemElementShopTrial(int group) =>
        AntiCheat.GetString($"GroupItemElement_{group}") is { Length: > 0 } text ? text : null;

    public static void SetStringGroupItemElementShopTrial(int group, string? text) => AntiCheat.SetString($"GroupItemElement_{group}", text);

    /// <summary>
    /// The member's name is in the key: StarterPack is counted under
    /// M_GetIAPPackBuyNum_StarterPack, and the setter uses the same Get spelling.
    /// </summary>
    public static int GetIAPPackBuyNum(IAPPackBuyNumType pack) => Prefs.GetSecureInt($"M_GetIAPPackBuyNum_{pack}");

    public static void SetIAPPackBuyNum(IAPPackBuyNumType pack, int number) => Prefs.SetSecureInt($"M_GetIAPPackBuyNum_{pack}", number);

    /// <summary>The mini chest of a campaign level was claimed.</summary>
    public static bool GetMiniChestLevel(int level) => AntiCheat.GetInt($"received_level_reward_{level}") == level;

    /// <summary>The level itself marks its chest as claimed.</summary>
    public static void SetMiniChestLevel(int level, int value) => AntiCheat.SetInt($"received_level_reward_{level}", value);

    /// <summary>The first set is everybody's.</summary>
    public static bool GetEmojiOwn(int index) => index == 1 || AntiCheat.GetInt($"emoji_own_{index}") == 1;

    /// <summary>
    /// Set 1 is stored as 1 whatever is passed, in step with GetEmojiOwn, which reports it as owned
    /// without reading.
    /// </summary>
    public static void SetEmojiOwn(int index, int owned) => AntiCheat.SetInt($"emoji_own_{index}", index == 1 ? 1 : owned);

    public static int GetNumberResourceModeTrial() => AntiCheat.GetInt("NumberResourceModeTrial");

    public static void SetNumberResourceModeTrial(int number, Why_SourceSink why, Where_SourceSink where, string detail = "")
    {
        // Read before the write, since the log needs the old balance. Going from 50 to 30 logs a
        // Sink of 20 with 50 before and 30 after.
        var before = GetNumberResourceModeTrial();
        AntiCheat.SetInt("NumberResourceModeTrial", number);
        // The new balance is already stored here; an unchanged one, or one set for the reason
        // Server, just leaves no log entry.
        if (number == before || why == Why_SourceSink.Server) return;
        LogServerManager.LogResource(number < before ? FlowType_SourceSink.Sink : FlowType_SourceSink.Source, why, where, Currency_SourceSink.TrialCoin,
            Math.Abs(number - before), detail.Length > 0 ? detail : "ChangeTrialCoin", before, number);
    }

    public static int GetNumberCountReset1DayShopTrial() => AntiCheat.GetInt("NumberCountReset1DayShopTrial");

    public static void SetNumberCountReset1DayShopTrial(int value) => AntiCheat.SetInt("NumberCountReset1DayShopTrial", value);

    public static int GetStatusGoldBoxDailyPack() => AntiCheat.GetInt("StatusGoldBoxDailyPack");

    public static void SetStatusGoldBoxDailyPack(int value) => AntiCheat.SetInt("StatusGoldBoxDailyPack", value);

    public static int GetStatusSilverBoxDailyPack() => AntiCheat.GetInt("StatusSilverBoxDailyPack");

    public static void SetStatusSilverBoxDailyPack(int value) => AntiCheat.SetInt("StatusSilverBoxDailyPack", value);

    /// <summary>The squads' place for a wing was bought before its level.</summary>
    public static bool IsUnlockWingByIAP() => AntiCheat.GetInt("IsUnlockWingByIAP") == 1;

    public static void SetIsUnlockWingByIAP(int status)
    {
        AntiCheat.SetInt("IsUnlockWingByIAP", status);
        // Sent after the store, so a listener that asks IsUnlockWingByIAP gets the new status. It
        // goes out on each call, also when the status is 0 or unchanged.
        Messages.Send($"{EventName.IAPTrigger.UnlockWingSlot}");
    }

    public static int GetStepCacheTutorial() => AntiCheat.GetInt("StepCacheTutorial");

    public static void SetStepCacheTutorial(int value) => AntiCheat.SetInt("StepCacheTutorial", value);

    public static int GetUnlockSquad2() => AntiCheat.GetInt("UnlockSquad2");

    public static void SetUnlockSquad2(int value) => AntiCheat.SetInt("UnlockSquad2", value);

    public static int GetUnlockSquad3() => AntiCheat.GetInt("UnlockSquad3");

    public static void SetUnlockSquad3(int value) => AntiCheat.SetInt("UnlockSquad3", value);

    public static string GetLogVersion() => AntiCheat.GetString("LogVersion");

    public static void SetLogVersion(string value) => AntiCheat.SetString("LogVersion", value);

    /// <summary>The last tutorial level, and whether its tutorial is done.</summary>
    public static int[] GetStatusLevelTutorial() => StoredJson.Read<int[]>("StatusLevelTutorial", AntiCheat.GetString("StatusLevelTutorial")) ?? new int[2];

    /// <summary>
    /// Replaces the whole array. The getter's two zeros for an empty save are a fresh array, so
    /// changes to it last only once passed here.
    /// </summary>
    public static void SetStatusLevelTutorial(int[] status) => AntiCheat.SetString("StatusLevelTutorial", StoredJson.Write(status));
}
