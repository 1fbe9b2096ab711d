using System.Net;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

// For the server that a game carries along: the game's steps for a clock, and no network, which would lose kills when the machine is slow.
internal sealed partial class Relay
{
    private static readonly IPEndPoint OwnGame = new(IPAddress.Loopback, ConnectManager.UsualPort);

    private readonly Queue<RelayDatagram> _toOwnGame = new();

    public Relay() => Port = ConnectManager.UsualPort;

    public IRelayLine OpenOwn()
    {
        lock (Gate) _toOwnGame.Clear();
        return new OwnLine(this);
    }

    private sealed class OwnLine(Relay relay) : IRelayLine
    {
        private long _frame;

        public int Port => relay.Port;

        /// <summary>With its server.</summary>
        public bool HasFailed => relay._isOver;

        public bool TryTake(out RelayDatagram datagram)
        {
            if (_frame != Time.Frame) relay.Advance(WallClock.SteadySeconds);
            _frame = Time.Frame;
            lock (relay.Gate) return relay._toOwnGame.TryDequeue(out datagram);
        }

        public void Send(RelayDatagram datagram) => relay.Take(datagram, OwnGame);

        public void Dispose()
        {
        }
    }
}
