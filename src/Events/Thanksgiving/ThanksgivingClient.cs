using BattlePassSlayer;

namespace Quorvel.Game.Events;

/// <summary>A player's Thanksgiving.</summary>
public sealed class ThanksgivingClient : CEvent
{
    public int bullets, bulletTime, chickens, chickenThighs, chickenThighsLeaderboard, chickenThighsLeaderboardDay, maxLvBossFight,
        ticketSkipBossFight;
    public int[]? stageMission, progressMission, packBulletTime, packSaleTime, exchangeChickenTime, progressCollection, stageCollection, eggArr,
        timeBasket, timeSkipShop, timeTicketShop, ticketBossFight, userRequiredReward13, userRequiredReward14;
    public NestInfo[]? nestArr;
    public BPTabInfo battlePass;

    public override OCEvent ToOCEvent() => Twin.Of<ObscuredThanksgivingClient>(this);
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredThanksgivingClient : OCEvent
{
    public int bullets, bulletTime, chickens, chickenThighs, chickenThighsLeaderboard, chickenThighsLeaderboardDay, maxLvBossFight,
        ticketSkipBossFight;
    public int[]? stageMission, progressMission, packBulletTime, packSaleTime, exchangeChickenTime, progressCollection, stageCollection, eggArr,
        timeBasket, timeSkipShop, timeTicketShop, ticketBossFight, userRequiredReward13, userRequiredReward14;
    public NestInfo[]? nestArr;
    public ObscuredBPTabInfo battlePass = new();

    public override CEvent ToCEvent() => Twin.Of<ThanksgivingClient>(this);
}

/// <summary>A nest of the farm. All copies of the record share it, so the farm's screen may put eggs into any of them.</summary>
public sealed class NestInfo
{
    public const int NoEgg = -1, Idle = 0, HatchingForVideo = 1, HatchingForTickets = 2, Hatched = 3;

    /// <summary>The server's second at which it hatches; 0 while nothing does.</summary>
    public long timeRemain;

    public int idEgg, typeButton;

    public NestInfo()
    {
    }

    /// <summary>0 or less once the egg has hatched.</summary>
    public long SecondsLeft => TimeServer.PossibleEnd(timeRemain) - TimeServer.totalSeconds;

    public NestInfo(int typeButton, long timeRemain, int idEgg) => (this.typeButton, this.timeRemain, this.idEgg) = (typeButton, timeRemain, idEgg);
}
