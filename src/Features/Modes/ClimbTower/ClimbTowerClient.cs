namespace Quorvel.Game.Modes;

/// <summary>A player's climb of the tower.</summary>
public sealed class ClimbTowerClient : CEvent
{
    public int ticket, token, floor, curLv, maxLv, hp, worldProcess, numRevive;
    public int[]? saleTime, progressMission, stageMission, timeBuyTicket, maxFloor;
    public List<int>? effReceive, effAvail;
    public List<RewardShopRoom>? lsRewardShopRoom;

    /// <summary>The room of this floor is won and paid; its completion is still to come.</summary>
    public bool isRoomWon;

    public override OCEvent ToOCEvent() => Twin.Of<ObscuredClimbTowerClient>(this);
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredClimbTowerClient : OCEvent
{
    public int ticket, token, floor, curLv, maxLv, hp, worldProcess, numRevive;
    public int[] saleTime = [], progressMission = [], stageMission = [], timeBuyTicket = [], maxFloor = [];
    public List<int> effReceive = [], effAvail = [];
    public List<ObscuredRewardShopRoom> lsRewardShopRoom = [];
    public bool isRoomWon;

    public override CEvent ToCEvent() => Twin.Of<ClimbTowerClient>(this);
}
