using System.Net;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

// For a server that keeps step with its one game: no network, no thread, and the game's steps for a clock.
internal sealed partial class Relay
{
    private static readonly IPEndPoint OwnGame = new(IPAddress.Loopback, ConnectManager.UsualPort);

    private readonly Queue<RelayDatagram> _toOwnGame = new();

    public Relay() => Port = ConnectManager.UsualPort;

    public IRelayLine OpenOwn()
    {
        _toOwnGame.Clear();
        return new OwnLine(this);
    }

    private sealed class OwnLine(Relay relay) : IRelayLine
    {
        private long _frame;

        public int Port => relay.Port;

        public bool HasFailed => false;

        public bool TryTake(out RelayDatagram datagram)
        {
            if (_frame != Time.Frame) relay.Advance(WallClock.SteadySeconds);
            _frame = Time.Frame;
            return relay._toOwnGame.TryDequeue(out datagram);
        }

        public void Send(RelayDatagram datagram) => relay.Take(datagram, OwnGame);

        public void Dispose()
        {
        }
    }
}
