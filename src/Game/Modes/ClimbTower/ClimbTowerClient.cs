/*
 * Holds the state of a climb in two forms, each turned into the other by Twin.Of. Their fields
 * bear the same names, so a new field belongs in both.
 */
namespace Quorvel.Game.Modes;

/// <summary>A player's climb of the tower.</summary>
public sealed class ClimbTowerClient : CEvent
{
    public int ticket, token, floor, curLv, maxLv, hp, worldProcess, numRevive;
    public int[]? saleTime, progressMission, stageMission, timeBuyTicket, maxFloor;
    public List<int>? effReceive, effAvail;
    public List<RewardShopRoom>? lsRewardShopRoom;

    public override OCEvent ToOCEvent() => Twin.Of<ObscuredClimbTowerClient>(this);
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredClimbTowerClient : OCEvent
{
    public int ticket, token, floor, curLv, maxLv, hp, worldProcess, numRevive;
    public int[]? saleTime, progressMission, stageMission, timeBuyTicket, maxFloor;
    public List<int>? effReceive, effAvail;
    /// <summary>
    /// The one field whose element type differs: the rooms themselves must be converted, not just
    /// the list.
    /// </summary>
    public List<ObscuredRewardShopRoom>? lsRewardShopRoom;

    public override CEvent ToCEvent() => Twin.Of<ClimbTowerClient>(this);
}
