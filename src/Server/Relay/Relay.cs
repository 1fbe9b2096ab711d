using System.Net;
using System.Net.Sockets;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>Passes the datagrams of two against two on, on a thread of its own. It stores nothing, and answers no stranger.</summary>
internal sealed partial class Relay : IDisposable
{
    private static readonly TimeSpan Frame = TimeSpan.FromSeconds(1 / 60.0), Rest = TimeSpan.FromMilliseconds(200);

    private readonly Socket? _socket;
    private readonly Dictionary<int, RelayRoom> _roomOfCode = [];
    private readonly List<RelayRoom> _rooms = [];
    private volatile bool _isOver;

    public Relay(IPEndPoint at)
    {
        if (at.AddressFamily == AddressFamily.InterNetworkV6 && !Socket.OSSupportsIPv6) at = new IPEndPoint(IPAddress.Any, at.Port);
        _socket = new Socket(at.AddressFamily, SocketType.Dgram, ProtocolType.Udp) { Blocking = false, ReceiveBufferSize = 1 << 20 };
        if (at.AddressFamily == AddressFamily.InterNetworkV6) _socket.DualMode = true;
        try { _socket.Bind(at); }
        catch (SocketException e)
        {
            Log.Warn($"The relay cannot have port {at.Port} and takes a free one: {e.Message}");
            _socket.Bind(new IPEndPoint(at.Address, 0));
        }
        Port = ((IPEndPoint)_socket.LocalEndPoint!).Port;
        new Thread(() => Work(_socket)) { IsBackground = true, Name = "Relay" }.Start();
    }

    public int Port { get; }

    /// <summary>Held for all that touches a room.</summary>
    public Lock Gate { get; } = new();

    /// <param name="seats">The first two are a team.</param>
    /// <param name="killed">Told on the relay's thread: the seat whose teammate has killed, and the enemy.</param>
    public RelayRoom Open(RelaySeat[] seats, Action<int, int> killed)
    {
        var room = new RelayRoom(this, seats, killed);
        lock (Gate)
        {
            _rooms.Add(room);
            foreach (var seat in seats.Where(seat => seat.Address != null)) _roomOfCode[seat.Code] = room;
        }
        return room;
    }

    public void Close(RelayRoom room)
    {
        lock (Gate)
        {
            _rooms.Remove(room);
            foreach (var code in room.Codes.Where(code => _roomOfCode.GetValueOrDefault(code) == room)) _roomOfCode.Remove(code);
        }
    }

    public void Send(RelayDatagram datagram, IPEndPoint? to)
    {
        if (to == null) return;

        if (_socket == null)
        {
            _toOwnGame.Enqueue(datagram);
            return;
        }

        // A game that is gone, or a full buffer: lost like any datagram.
        try { _socket.SendTo(datagram.Write(stackalloc byte[RelayDatagram.LongestSize]), to); }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
    }

    public void Dispose() => _isOver = true;

    private void Work(Socket socket)
    {
        // One byte more than the longest, so that a longer one is not cut to a valid size.
        var buffer = new byte[RelayDatagram.LongestSize + 1];
        for (var next = 0.0; !_isOver;)
        {
            if (RelayDatagram.Await(socket, _rooms.Count > 0 ? Frame : Rest)) Receive(socket, buffer);
            var now = WallClock.SteadySeconds;
            if (now < next && now > next - 1) continue;
            next = now + Frame.TotalSeconds * 0.9;
            Advance(now);
        }
        socket.Dispose();
    }

    private void Advance(double now)
    {
        lock (Gate)
            foreach (var room in _rooms) room.Advance(now);
    }

    private void Receive(Socket socket, byte[] buffer)
    {
        EndPoint from = new IPEndPoint(socket.AddressFamily == AddressFamily.InterNetworkV6 ? IPAddress.IPv6Any : IPAddress.Any, 0);
        int size;
        try { size = socket.ReceiveFrom(buffer, ref from); }
        catch (SocketException) { return; }
        if (RelayDatagram.Read(buffer.AsSpan(0, size)) is { } datagram) Take(datagram, (IPEndPoint)from);
    }

    private void Take(RelayDatagram datagram, IPEndPoint from)
    {
        if (datagram.Command == CachePvp.SCORE) return;
        lock (Gate) _roomOfCode.GetValueOrDefault(datagram.Sender)?.Take(datagram, from);
    }
}
