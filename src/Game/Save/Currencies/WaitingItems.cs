namespace Quorvel.Game.Save;

/// <summary>Rewards that nothing can take in yet, such as those of an event that does not run: they wait here, so that nobody loses them.</summary>
public static class WaitingItems
{
    private const string Key = "WaitingItems";

    public static RewardInfo[] All => StoredJson.Read<RewardInfo[]>(Key, AntiCheat.GetString(Key)) ?? [];

    public static void Add(RewardInfo reward)
    {
        var all = All.ToList();
        if (all.Find(one => one.rs == reward.rs && one.dt == reward.dt) is { } same) same.ra += reward.ra;
        else all.Add(reward);
        SetAll([.. all]);
    }

    public static void SetAll(RewardInfo[] items) => AntiCheat.SetString(Key, StoredJson.Write(items));
}
