namespace Quorvel.Game.Events;

/// <summary>Where a live event stands.</summary>
public enum EventState
{
    ComingSoon = 0,
    InEvent = 1,
    InReward = 2,
    Ended = 3,
}
