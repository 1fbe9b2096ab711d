namespace Quorvel.Game.Save;

/// <summary>Boxes whose cards are still to be chosen, and battle coins of the time before a season: they wait here, so that nobody loses them.</summary>
public static class WaitingItems
{
    private const string Key = "WaitingItems";

    public static RewardInfo[] All => StoredJson.Read<RewardInfo[]>(Key, AntiCheat.GetString(Key)) ?? [];

    public static void Add(RewardInfo reward)
    {
        var all = All.ToList();
        if (all.Find(one => one.rs == reward.rs && one.dt == reward.dt) is { } same) same.ra += reward.ra;
        else all.Add(reward.Duplicate());
        SetAll([.. all]);
    }

    /// <summary>Takes so many out; false when they are not there.</summary>
    public static bool Remove(RewardInfo reward)
    {
        var all = All.ToList();
        if (all.Find(one => one.rs == reward.rs && one.dt == reward.dt && one.ra >= reward.ra) is not { } same) return false;
        same.ra -= reward.ra;
        if (same.ra == 0) all.Remove(same);
        SetAll([.. all]);
        return true;
    }

    public static void SetAll(RewardInfo[] items) => AntiCheat.SetString(Key, StoredJson.Write(items));
}
