namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

/// <summary>A server may send it; the game has no use for it.</summary>
public sealed class SCSpeaker : SCMessage
{
    public override string GetEvent() => Net.Events.SPEAKER;

    public override void OnData() { }
}
