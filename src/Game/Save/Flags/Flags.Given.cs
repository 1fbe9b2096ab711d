/*
 * Decides from two stored dates whether a numbered event is running, and keeps the rotating
 * event's progress, total and claims and the dates of the engine pack offer. A find enters through
 * AddRotateEventResourcesCollected, which cuts it to what the mission has left, then raises the
 * mission's progress and the shared total. Resetting missions leaves that total and the claims as
 * they are. The engine pack's two dates lean on each other: reading either may start a new offer
 * and write both.
 */
namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class AnticheatCache
{
    /// <summary>Without both dates, or outside them, it does not run.</summary>
    public static bool IsInEvent(int eventId)
    {
        var (start, end) = (GetDayStartEvent(eventId), GetDayEndEvent(eventId));
        // Both ends belong to the event: at exactly the start or the end time it runs. DefaultTime
        // stands for a missing date and is ruled out first, so one date alone is not enough.
        return start != Constant.DefaultTime && end != Constant.DefaultTime && CachePvp.dateTime >= start && CachePvp.dateTime <= end;
    }

    public static void SetDayStartEvent(int eventId, string date) => AntiCheat.SetString($"M_SetDayStartEvent_{eventId}", date);

    public static DateTime GetDayEndEvent(int eventId) => Constant.ParseTime(AntiCheat.GetString($"M_SetDayEndEvent_{eventId}"));

    public static void SetDayEndEvent(int eventId, string date) => AntiCheat.SetString($"M_SetDayEndEvent_{eventId}", date);

    public static int GetTypeOfGiftEvent() => Prefs.GetSecureInt("Type_Gift_Event");

    public static void SetTypeOfGiftEvent(int value) => Prefs.SetSecureInt("Type_Gift_Event", value);
}

public static partial class OrrinCacheGame
{
    /// <summary>
    /// The cap on what a mission can add. A type without a case gets 0, so with no progress stored
    /// nothing of it counts.
    /// </summary>
    public static int GetRotateEventMissionMaxProgress(RotateEventMissionType missionType) => missionType switch
    {
        RotateEventMissionType.Campaign => 60,
        RotateEventMissionType.OnlineMode => 40,
        RotateEventMissionType.Open_Chest => 10,
        _ => 0,
    };

    public static int GetRotateEventMissionProgress(RotateEventMissionType missionType) => AntiCheat.GetInt($"{missionType}");

    public static void SetRotateEventMissionProgress(RotateEventMissionType missionType, int amount) => AntiCheat.SetInt($"{missionType}", amount);

    public static int GetRotateEventMissionRemainProgress(RotateEventMissionType missionType) =>
        GetRotateEventMissionMaxProgress(missionType) - GetRotateEventMissionProgress(missionType);

    /// <summary>How much of a find still counts.</summary>
    public static int GetRotateEventCollectedToShow(RotateEventMissionType missionType, int amount) =>
        Math.Min(GetRotateEventMissionRemainProgress(missionType), amount);

    public static void AddRotateEventResourcesCollected(RotateEventMissionType missionType, int amount)
    {
        // Must be worked out before the progress changes. With Campaign at 55 of 60 and a find of
        // 10, 5 is taken: progress becomes 60, the total grows by 5, and a further find adds
        // nothing.
        var taken = GetRotateEventCollectedToShow(missionType, amount);
        SetRotateEventMissionProgress(missionType, GetRotateEventMissionProgress(missionType) + taken);
        if (taken > 0) AddRotateEventAccumulatedResources(taken);
    }

    public static int GetRotateEventTotalResources() => AntiCheat.GetInt("eventRotate_resources");

    public static void SetRotateEventTotalResources(int amount) => AntiCheat.SetInt("eventRotate_resources", amount);

    public static void AddRotateEventAccumulatedResources(int amount) => SetRotateEventTotalResources(GetRotateEventTotalResources() + amount);

    public static void ResetRotateEventMissionProgress(RotateEventMissionType missionType) => SetRotateEventMissionProgress(missionType, 0);

    public static void ResetAllRotateEventMissionProgress()
    {
        // Goes over the enum, so a new mission type is reset without a change here.
        foreach (var missionType in Enum.GetValues<RotateEventMissionType>()) ResetRotateEventMissionProgress(missionType);
    }

    public static bool IsAlreadyClaimAccumulatedOfRotateEvent(int n) => AntiCheat.GetInt($"M_AlreadyClaimAccumulatedOfRotateEvent_{n}") == 1;

    public static void SetAlreadyClaimAccumulatedOfRotateEvent(int n, int isClaimed) =>
        AntiCheat.SetInt($"M_AlreadyClaimAccumulatedOfRotateEvent_{n}", isClaimed);

    public static int GetClaimAccumulatedOfRotateEventType(int n) => AntiCheat.GetInt($"M_ClaimAccumulatedOfRotateEventType_{n}");

    public static void SetClaimAccumulatedOfRotateEventType(int n, int claim) => AntiCheat.SetInt($"M_ClaimAccumulatedOfRotateEventType_{n}", claim);

    public static void SetPrivateRoomNamePvP(string value) => Prefs.SetText("SetPrivateRoomNamePvP_M", value);

    /// <summary>
    /// Difficulty comes before level in the key, as in SetAlreadyUnlockLevel: Hard and 12 give
    /// M_UnlockStarsLevelHard12.
    /// </summary>
    public static bool IsAlreadyUnlockLevel(int level, string difficulty) => AntiCheat.GetInt($"M_UnlockStarsLevel{difficulty}{level}") == 1;

    public static DateTime GetNextTimeRewardGold() => StoredDate.Plain("M_NextTimeReward_Gold");

    public static DateTime GetNextTimeRewardGem() => StoredDate.Plain("M_NextTimeReward_Gem");

    public static DateTime GetNextTimeRewardCard() => StoredDate.Plain("M_NextTimeReward_Card");

    public static DateTime GetNextTimeRewardEnergy() => StoredDate.Plain("M_NextTimeReward_Energy");

    public static bool IsAlreadyBuyRoyalPack() => AntiCheat.GetInt("M_AlreadyBuyRoyalPack_") == 1;

    /// <summary>At most a day ahead; else the offer begins anew.</summary>
    public static DateTime GetEngine3PackExpiredDate()
    {
        var latest = CachePvp.dateTime.AddDays(1);
        // The fallback MaxValue lies past the latest allowed end, so a missing date takes the path
        // of a new offer.
        var ends = StoredDate.Plain("M_Engine3PackExpireDate", DateTime.MaxValue);
        // An end already in the past is returned as it is, so an offer that has run out does not
        // restart by being read.
        if (ends <= latest) return ends;
        SetEngine3PackExpiredDate(latest);
        // Two days after the new end, thus three days from now: read on the 1st, the offer ends on
        // the 2nd and the start is set to the 4th.
        SetEngine3PackStartDate(latest.AddDays(2));
        return latest;
    }

    public static void SetEngine3PackExpiredDate(DateTime value) => StoredDate.SetPlain("M_Engine3PackExpireDate", value);

    /// <summary>
    /// Without a readable start it is two days after the end. Asking for the end may itself store
    /// both dates, and the start stored then equals the one returned here.
    /// </summary>
    public static DateTime GetEngine3PackStartDate() => StoredDate.Parse(Prefs.GetText("M_Engine3PackStartDate")) ?? GetEngine3PackExpiredDate().AddDays(2);

    public static void SetEngine3PackStartDate(DateTime value) => StoredDate.SetPlain("M_Engine3PackStartDate", value);

    public static bool HasABTestingValue() => Prefs.HasSecure("M_SetABTestingValue");

    public static string GetPrivateRoomNamePvP() => Prefs.GetText("SetPrivateRoomNamePvP_M");

    public static void SetAlreadyUnlockLevel(int level, string difficulty) => AntiCheat.SetInt($"M_UnlockStarsLevel{difficulty}{level}", 1);
}
