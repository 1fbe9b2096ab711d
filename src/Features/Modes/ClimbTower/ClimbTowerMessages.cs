using Simple;

namespace Quorvel.Game.Modes;

/// <summary>What the server says of the tower's achievements: the floors of their groups, and three lanes for each difficulty.</summary>
public sealed class ClimbTowerServer
{
    private static readonly int[] UsualFloors = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 14, 16, 18, 20];

    public int[]? listScore;
    public ItemShop[]? itemShopNormal, itemShopHard, itemShopHell, itemShopInsane, itemShopNightmare;

    [System.Text.Json.Serialization.JsonIgnore]
    public int[] Thresholds => listScore ?? UsualFloors;

    [System.Text.Json.Serialization.JsonIgnore]
    public IReadOnlyList<ItemShop[]> Lanes => [itemShopNormal ?? [], itemShopHard ?? [], itemShopHell ?? [], itemShopInsane ?? [], itemShopNightmare ?? []];
}

/// <summary>The tower runs: the server's copy of the record, and the achievements.</summary>
public sealed class SCClimbTower : SCEvent<ClimbTowerClient, WrapperClimbTower>
{
    public ClimbTowerServer? server;

    public override string GetEvent() => Net.Events.CLIMB_TOWER_EVENT;

    public override void OnData()
    {
        ItemShop.KeepBought(server?.Lanes.SelectMany(tracks => tracks) ?? []);
        if (status == SUCCESS && client != null) Center.Instance.GetOrCreate<WrapperClimbTower>()!.server = server ?? new();
        base.OnData();
    }
}

public sealed class CSClimbTower : CSEvent<ClimbTowerClient>
{
    public override string GetEvent() => Net.Events.CLIMB_TOWER_EVENT_UPDATE;
}

/// <summary>The map that the server keeps. One that is not whole is not taken.</summary>
public sealed class SCMapClimbTower : SCMessage
{
    public QuibCacheGame.ClientMapData? client;

    public override string GetEvent() => Net.Events.MAP_CLIMB_TOWER_HOME;

    public override void OnData()
    {
        // A map that was drawn here since the question is the newer one.
        if (status == SUCCESS && client is { IsWhole: true } && QuibCacheGame.TakesServerMap) QuibCacheGame.SyncMap(client.mapData, client.shuffle);
        QuibCacheGame.IsMapAskedFor = false;
        if (status == SUCCESS) Messenger.Send(this);
    }
}

/// <summary>Asks for one reward of a track: its tab, its lane and its group.</summary>
public abstract class CSClaimRewardBaseUA : CSMessage
{
    public string action = "";
    public int indexTab, indexPack, indexElement;

    public void Ask() => OpenClaims.Ask(this, $"{indexTab} {indexPack} {indexElement}", $"{Belongings.Tower} {indexTab}_{indexPack}_{indexElement}");
}

public sealed class CSClaimRewardAchievementClimb : CSClaimRewardBaseUA
{
    public override string GetEvent() => Net.Events.CLIMB_ACHIEVEMENT_CLAIM;
}

/// <summary>The answer to it pays; only a yes reaches the track.</summary>
public abstract class SCClaimRewardBaseUA : SCMessage
{
    public int indexTab, indexPack, indexElement;

    /// <summary>What is paid. The track that says it too may have gone.</summary>
    public RewardInfo? reward;

    protected abstract RewardInfo? OfTrack { get; }

    protected abstract Why_SourceSink Why { get; }

    public override void OnData()
    {
        Popup_Waiting.Instance?.Disable(isError: status != SUCCESS);
        OpenClaims.Settle(this, $"{indexTab} {indexPack} {indexElement}", () =>
        {
            if ((reward ?? OfTrack) is { } paid)
                RewardDesk.Claim(new[] { new RewardInfo(paid.rs, paid.ra) }, Why, Where_SourceSink.Event);
        });
        if (status == SUCCESS) Notify();
    }

    protected abstract void Notify();
}

public sealed class SCClaimRewardAchievementClimb : SCClaimRewardBaseUA
{
    protected override RewardInfo? OfTrack =>
        WrapperClimbTower.Running?.itemShopAchievement.ElementAtOrDefault(indexTab)?.ElementAtOrDefault(indexPack)?.rewards.ElementAtOrDefault(indexElement);

    protected override Why_SourceSink Why => Why_SourceSink.EventClimbAchievement;

    public override string GetEvent() => Net.Events.CLIMB_ACHIEVEMENT_CLAIM;

    protected override void Notify() => Messages.Send(TabAchievementClimb.Claimed, (indexTab, indexPack, indexElement));
}
