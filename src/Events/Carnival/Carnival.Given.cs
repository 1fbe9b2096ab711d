namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Carnival
{
    /// <summary>What has waited, if anything has.</summary>
    public void Send()
    {
        if (_cacheSequence != client.sequence) SendNow();
    }
}
