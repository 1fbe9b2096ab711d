/*
 * Holds a player's Thanksgiving in two matching classes, one as the plain record and one to work
 * on. ToOCEvent and ToCEvent turn each into the other through Twin, which is given no list of
 * fields, so a field added to one class belongs in the other too.
 */
using BattlePassSlayer;

namespace Quorvel.Game.Events;

/// <summary>A player's Thanksgiving.</summary>
public sealed class ThanksgivingClient : CEvent
{
    public int bullets, bulletTime, chickens, chickenThighs, chickenThighsLeaderboard, chickenThighsLeaderboardDay, maxLvBossFight,
        ticketSkipBossFight;
    /// <summary>
    /// These start as null, not as empty arrays, until something fills them.
    /// </summary>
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
    /// <summary>
    /// Differs in type from the record's battlePass and starts as an object, so it can be used
    /// before any conversion.
    /// </summary>
    public ObscuredBPTabInfo battlePass = new();

    public override CEvent ToCEvent() => Twin.Of<ThanksgivingClient>(this);
}

/// <summary>A nest of the farm: its egg (-1 is none), and the second at which it hatches.</summary>
public sealed class NestInfo
{
    public long timeRemain;
    /// <summary>
    /// A new NestInfo has idEgg 0, which is not the mark for an empty nest; -1 must be set
    /// explicitly.
    /// </summary>
    public int idEgg, typeButton;
}
