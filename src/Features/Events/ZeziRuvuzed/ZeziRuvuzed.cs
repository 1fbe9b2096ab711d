/*
 * Gives the player's record two shapes: a plain struct for storage and messages, and a class that
 * the wrapper changes in place. The implicit conversions copy between them through Twin.Of, so a
 * value that must outlast a save needs a place in both, either here or in SeasonRecord.
 */
namespace Quorvel.Game.Events;

/// <summary>A player's Zezi Ruvuzed.</summary>
public struct ZeziRuvuzed
{
    public int medal, medalTier, medalLeaderBoard, tier, card;

    /// <summary>Cards turned since each rare group was last drawn, the rarest first.</summary>
    public int[]? specialsTime;

    public int spinTime, unlockAdvance, upgradeAdvance;
    public int[]? basicsReceived, advancesReceived1, advancesReceived2, advancesReceived3, progressAchievement, stageAchievement, progressMission,
        stageMission, packTime, timeChargeShop;
    public int dropCardToday, totalOpenCard, id, lastDayLogin, sequence;
    public string? code;
    public bool forceUpdate;
    public string? endDate;
    public long remainTimeEndEvent;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredZeziRuvuzed : SeasonRecord
{
    /// <summary>
    /// The wrapper passes medal and card to Credit by ref, so they must stay fields.
    /// </summary>
    public int medal, medalTier, medalLeaderBoard, card, spinTime, dropCardToday, totalOpenCard, lastDayLogin;
    public int[]? specialsTime, timeChargeShop;

    public static implicit operator ObscuredZeziRuvuzed(ZeziRuvuzed record) => Twin.Of<ObscuredZeziRuvuzed>(record);

    public static implicit operator ZeziRuvuzed(ObscuredZeziRuvuzed copy) => Twin.Of<ZeziRuvuzed>(copy);
}
