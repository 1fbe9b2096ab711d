/*
 * Holds the lucky draw's record in two forms, a struct that the messages carry and a class that
 * the screens change. The implicit conversions lead from one to the other through Twin.Of.
 */
namespace Quorvel.Game.Events;

/// <summary>A player's lucky draw at Christmas.</summary>
public struct GaCha
{
    public string? code;
    public int id, sequence, day, resetTime, star, hat, starLeaderBoard, starLeaderBoardDay, lollipop, cacheGift;
    public int[]? wheelTime, luckyClaim, achievementStage, missionProgress, missionClaim, shopTime, chargeTime, progressCollection, stageCollection;
    public string[]? missionKey;
    public RewardS?[]? reward;
    public bool forceUpdate;
    public long remainTime;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredGaCha
{
    /// <summary>
    /// Lacks the record's forceUpdate and remainTime, which SCGaChaChristmas passes to the wrapper
    /// on their own. The prizes have another type here.
    /// </summary>
    public string? code;
    public int id, sequence, day, resetTime, star, hat, starLeaderBoard, starLeaderBoardDay, lollipop, cacheGift;
    public int[]? wheelTime, luckyClaim, achievementStage, missionProgress, missionClaim, shopTime, chargeTime, progressCollection, stageCollection;
    public string[]? missionKey;
    public RewardInfo?[]? reward;

    public static implicit operator ObscuredGaCha(GaCha record) => Twin.Of<ObscuredGaCha>(record);

    public static implicit operator GaCha(ObscuredGaCha copy) => Twin.Of<GaCha>(copy);
}
