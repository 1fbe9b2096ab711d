/*
 * Stores flags, dates and counters of single features in plain Prefs, secure Prefs or AntiCheat; a
 * getter and its setter must stay with the same store and key. Fallbacks carry meaning: -1 marks a
 * number never set, and a date 200 days back makes something never done look long past. Days of
 * the month are kept both as a number and in DayStamp, so they are written through their setters.
 * Where a change is announced, the message follows the store. Account age takes the creation date
 * as milliseconds since the Unix epoch and does not go below 0.
 */
namespace Quorvel.Game.Save;

/// <summary>Flags, dates and counters of single features.</summary>
public static partial class OrrinCacheGame
{
    public const string TimeFormat = Constant.TimeFormat;

    /// <summary>
    /// Shared by the preference and by DayStamp, which must be given the same key on reading and on
    /// writing.
    /// </summary>
    private const string LastRateKey = "LastDayShowPopupRateM";

    /// <summary>The event pack whose purchase is on its way: only that one grants when it succeeds.</summary>
    public static int IAP_BuyType_ID { get; set; }

    public static bool IsAlreadyRate() => Prefs.GetInt("AlreadyRateM") == 1;

    public static void SetAlreadyRate() => Prefs.SetInt("AlreadyRateM", 1);

    /// <summary>The day of the month; -1 when the question for a rating was never shown.</summary>
    public static int GetLastDayRate() => DayStamp.Read(LastRateKey, Prefs.GetInt(LastRateKey, -1), never: -1);

    public static void SetLastDayRate()
    {
        // Both writes belong together: GetLastDayRate hands the stored number and the key to
        // DayStamp.Read. The day comes from CachePvp.dateTime, not from WallClock.
        Prefs.SetInt(LastRateKey, CachePvp.dateTime.Day);
        DayStamp.Note(LastRateKey, CachePvp.dateTime.Day);
    }

    public static int GetDayCountRate() => Prefs.GetInt("DayCountRate");

    public static void SetDayCountRate(int value) => Prefs.SetInt("DayCountRate", value);

    /// <summary>
    /// The fallback hangs on the current time, so without a stored date it moves along with the
    /// clock and stays 200 days back.
    /// </summary>
    public static DateTime GetFacebookShareDate() => StoredDate.Plain("FacebookShareDateM_2", WallClock.Now.AddDays(-200));

    public static void SetFacebookShareDate(DateTime value)
    {
        StoredDate.SetPlain("FacebookShareDateM_2", value);
        Messages.Send(MessageID.ON_CHANGE_DATA_OF_SOCIAL);
    }

    /// <summary>
    /// Looks up two keys, while the setter writes the second alone. Just the value 1 counts as
    /// bought.
    /// </summary>
    public static bool IsAlreadyPurchasePremiumPack() => AntiCheat.GetIntConverted("PremiumPackPurchasedM", "Da_Tra_Tien_Goi_Cao_Cap") == 1;

    public static void SetAlreadyPurchasePremiumPack(int value) => AntiCheat.SetIntConverted("Da_Tra_Tien_Goi_Cao_Cap", value);

    public static DateTime GetPremiumPackTimeExpiredTime() => StoredDate.Plain("PremiumPackTimeM");

    public static void SetPremiumPackExpiredTime(DateTime value) => StoredDate.SetPlain("PremiumPackTimeM", value);

    /// <summary>
    /// A stake of 100 holds until one is stored; 2v2 has its own key, so the two modes do not
    /// change each other.
    /// </summary>
    public static int GetBettingAmountPvP() => Prefs.GetInt("M_BettingAmountPvP", 100);

    public static void SetBettingAmountPvP(int value) => Prefs.SetInt("M_BettingAmountPvP", value);

    public static int GetBettingAmountPvP2v2() => Prefs.GetInt("M_BettingAmountPvP2v2", 100);

    public static void SetBettingAmountPvP2v2(int value) => Prefs.SetInt("M_BettingAmountPvP2v2", value);

    public static DateTime GetNextTimeReward() => StoredDate.Plain("M_NextTimeReward");

    public static void SetNextTimeReward(DateTime value) => StoredDate.SetPlain("M_NextTimeReward", value);

    public static void SetNextTimeRewardGold(DateTime value) => StoredDate.SetPlain("M_NextTimeReward_Gold", value);

    public static void SetNextTimeRewardGem(DateTime value) => StoredDate.SetPlain("M_NextTimeReward_Gem", value);

    public static void SetNextTimeRewardCard(DateTime value) => StoredDate.SetPlain("M_NextTimeReward_Card", value);

    public static void SetNextTimeRewardEnergy(DateTime value) => StoredDate.SetPlain("M_NextTimeReward_Energy", value);

    /// <summary>
    /// The -1 tells a save without a version from one that stored 0.
    /// </summary>
    public static int GetVersion() => Prefs.GetInt("M_GameVersion", -1);

    public static void SetVersion(int value) => Prefs.SetInt("M_GameVersion", value);

    public static bool IsAlreadyDataConverted1() => Prefs.GetInt("M_AlreadyDataConverted1") == 1;

    public static void SetAlreadyDataConverted1() => Prefs.SetInt("M_AlreadyDataConverted1", 1);

    /// <summary>
    /// IsLuckyBoxFreeVideoDue adds a full 24 hours to this, not a calendar day: taken at 18:00, the
    /// video is due again from exactly 18:00 the next day.
    /// </summary>
    public static DateTime GetLuckyBoxFreeVideoDate() => StoredDate.Secure("LuckyBoxFreeVideoDate_M", Constant.DefaultTime);

    /// <summary>A golden chest may be had for a video again.</summary>
    public static bool IsLuckyBoxFreeVideoDue(DateTime serverTime) => serverTime >= GetLuckyBoxFreeVideoDate() + TimeSpan.FromDays(1);

    public static void SetLuckyBoxFreeVideoDate(DateTime value)
    {
        StoredDate.SetSecure("LuckyBoxFreeVideoDate_M", value);
        Messages.Send(MessageID.ON_CHANGE_DATE_OF_LUCKY_BOX_FREE_VIDEO);
    }

    public static int GetLastDayOf30Days() => DayStamp.Read("LastDayOf30DaysM", AntiCheat.GetInt("LastDayOf30DaysM", -1), never: -1);

    public static void SetLastDayOf30Days() => SetLastDayOf30DaysForServer(CachePvp.dateTime.Day);

    /// <summary>
    /// Takes the day from the caller, while SetLastDayOf30Days passes today's. Number and DayStamp
    /// must be set together, as GetLastDayOf30Days uses both.
    /// </summary>
    public static void SetLastDayOf30DaysForServer(int day)
    {
        AntiCheat.SetInt("LastDayOf30DaysM", day);
        DayStamp.Note("LastDayOf30DaysM", day);
    }

    /// <summary>
    /// Starts at 1, not 0, when nothing is stored.
    /// </summary>
    public static int GetRewardIndexOf30Days() => AntiCheat.GetInt("RewardIndexOf30DaysM", 1);

    public static void SetRewardIndexOf30Days(int index) => AntiCheat.SetInt("RewardIndexOf30DaysM", index);

    /// <summary>How often the ship was called for help today. Until its first day begins it counts as used up.</summary>
    public static int GetAircraftUsedTimePerDay(AircraftTypeEnum type) =>
        AntiCheat.GetInt($"M_AircraftUsedTimePerDay_{type}", GameContext.CALLING_BACKUP_TIMES);

    /// <summary>
    /// Storing 0 is what frees the day's calls: with nothing stored the getter gives the full
    /// CALLING_BACKUP_TIMES. The key holds the type's name, so renaming a member loses its count.
    /// </summary>
    public static void SetAircraftUsedTimePerDay(AircraftTypeEnum type, int uses) => AntiCheat.SetInt($"M_AircraftUsedTimePerDay_{type}", uses);

    public static int GetLastCallingBackUpAircraftUsed() => AntiCheat.GetInt("M_LastCallingBackUpAircraftUsed");

    public static void SetLastCallingBackUpAircraftUsed(int type) => AntiCheat.SetInt("M_LastCallingBackUpAircraftUsed", type);

    public static void SetAlreadyBuyRoyalPack(int value) => AntiCheat.SetInt("M_AlreadyBuyRoyalPack_", value);

    public static DateTime GetRoyalPackRewardTime() => StoredDate.Plain("M_RoyalPackRewardTime", WallClock.Now.AddDays(-200));

    public static void SetRoyalPackRewardTime(DateTime value) => StoredDate.SetPlain("M_RoyalPackRewardTime", value);

    public static int GetIsRoyalPackSubscribedBefore() => AntiCheat.GetInt("M_IsRoyalPackSubscribedBefore");

    public static void SetIsRoyalPackSubscribedBefore(int value) => AntiCheat.SetInt("M_IsRoyalPackSubscribedBefore", value);

    /// <summary>
    /// The key is NumberOfTimesPlayingToday, unlike the method's name; a new spelling would lose
    /// the stored values.
    /// </summary>
    public static int GetCheatPlayerLife() => AntiCheat.GetInt("NumberOfTimesPlayingToday", -1);

    public static void SetCheatPlayerLife(int value) => AntiCheat.SetInt("NumberOfTimesPlayingToday", value);

    /// <summary>
    /// A stored -1 looks the same as none here; HasABTestingValue tells the two apart.
    /// </summary>
    public static int GetABTestingValue() => Prefs.GetSecureInt("M_SetABTestingValue", -1);

    public static void SetABTestingValue(int value) => Prefs.SetSecureInt("M_SetABTestingValue", value);

    public static int GetSpamEmoji(int mode) => Prefs.GetInt($"EmojiChat_Spam_Count_{mode}");

    public static void SetSpamEmoji(int mode, int count) => Prefs.SetInt($"EmojiChat_Spam_Count_{mode}", count);

    /// <summary>Indexes 0 to 3; the mini chests of levels 4 and up use the same keys.</summary>
    public static int GetPassiveCompensation(int index) => AntiCheat.GetInt($"received_level_reward_{index}");

    /// <summary>
    /// Keep the index within 0 to 3. Storing 5 at index 5 would make GetMiniChestLevel(5) report
    /// that chest as claimed, since it compares the value with the level.
    /// </summary>
    public static void SetPassiveCompensation(int index, int value) => AntiCheat.SetInt($"received_level_reward_{index}", value);

    public static bool IsAlreadyShowRoyaltyPackLv21() => Prefs.GetSecureBool("M_AlreadyShowRoyaltyPackLv21");

    public static void SetAlreadyShowRoyaltyPackLv21() => Prefs.SetSecureBool("M_AlreadyShowRoyaltyPackLv21", true);

    /// <summary>
    /// The key holds the number, not the name: EngineChest is M_AlreadyShowTutorial_7. Members may
    /// be renamed, but not renumbered.
    /// </summary>
    public static bool IsTutorialCompleted(TutorialType type) => AntiCheat.GetInt($"M_AlreadyShowTutorial_{(int)type}") == 1;

    public static void SetTutorialCompleted(TutorialType type) => AntiCheat.SetInt($"M_AlreadyShowTutorial_{(int)type}", 1);

    /// <summary>Whole days.</summary>
    public static double GetTotalDaysSinceCreationDate() =>
        Math.Floor(Math.Max(0, (CachePvp.dateTime - DateTime.UnixEpoch).TotalDays - CacheGame.GetCreateDate() / 86400000.0));
}
