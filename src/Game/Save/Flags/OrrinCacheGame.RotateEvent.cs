namespace Quorvel.Game.Save;

/// <summary>Ways to collect the rotating event's resource; the names are keys of the save.</summary>
public enum RotateEventMissionType
{
    Campaign = 0,
    OnlineMode = 1,
    Open_Chest = 2,
}

/// <summary>The rotating event: what each of its missions has brought, up to its cap, and the rewards claimed for the sum.</summary>
public static partial class OrrinCacheGame
{
    public static int GetRotateEventMissionMaxProgress(RotateEventMissionType missionType) => missionType switch
    {
        RotateEventMissionType.Campaign => 60,
        RotateEventMissionType.OnlineMode => 40,
        RotateEventMissionType.Open_Chest => 10,
        _ => 0,
    };

    public static int GetRotateEventMissionProgress(RotateEventMissionType missionType) => AntiCheat.GetInt($"{missionType}");

    public static void SetRotateEventMissionProgress(RotateEventMissionType missionType, int amount) => AntiCheat.SetInt($"{missionType}", amount);

    public static int GetRotateEventMissionRemainProgress(RotateEventMissionType missionType) => GetRotateEventMissionMaxProgress(missionType) - GetRotateEventMissionProgress(missionType);

    /// <summary>How much of a find still counts.</summary>
    public static int GetRotateEventCollectedToShow(RotateEventMissionType missionType, int amount) => Math.Min(GetRotateEventMissionRemainProgress(missionType), amount);

    public static void AddRotateEventResourcesCollected(RotateEventMissionType missionType, int amount)
    {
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
        foreach (var missionType in Enum.GetValues<RotateEventMissionType>()) ResetRotateEventMissionProgress(missionType);
    }

    public static bool IsAlreadyClaimAccumulatedOfRotateEvent(int n) => AntiCheat.GetInt($"M_AlreadyClaimAccumulatedOfRotateEvent_{n}") == 1;

    public static void SetAlreadyClaimAccumulatedOfRotateEvent(int n, int isClaimed) => AntiCheat.SetInt($"M_AlreadyClaimAccumulatedOfRotateEvent_{n}", isClaimed);

    public static int GetClaimAccumulatedOfRotateEventType(int n) => AntiCheat.GetInt($"M_ClaimAccumulatedOfRotateEventType_{n}");

    public static void SetClaimAccumulatedOfRotateEventType(int n, int claim) => AntiCheat.SetInt($"M_ClaimAccumulatedOfRotateEventType_{n}", claim);
}
