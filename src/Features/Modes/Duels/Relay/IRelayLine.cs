namespace Quorvel.Game.Modes;

/// <summary>The game's end of the relay.</summary>
public interface IRelayLine : IDisposable
{
    int Port { get; }

    /// <summary>It could not be opened.</summary>
    bool HasFailed { get; }

    bool TryTake(out RelayDatagram datagram);

    /// <summary>Never waits; what cannot go now is lost like any datagram.</summary>
    void Send(RelayDatagram datagram);
}
