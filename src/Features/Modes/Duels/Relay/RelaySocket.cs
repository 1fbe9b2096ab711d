/*
 * Runs a UDP socket on a background thread, so that neither looking up the host nor waiting for
 * data holds up the game. That thread fills _heard, and TryTake empties it for the caller. Dispose
 * only raises _destroy; the thread then leaves its loop and closes the socket itself.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Quorvel.Game.Modes;

/// <summary>A line over the network. Its thread only reads; what it has read waits for the game's own.</summary>
internal sealed class RelaySocket : IRelayLine
{
    private const int MostWaiting = 4096;
    private static readonly TimeSpan LongestSleep = TimeSpan.FromMilliseconds(100);

    private readonly ConcurrentQueue<RelayDatagram> _heard = new();
    private volatile Socket? _client;
    private volatile bool _destroy;

    public RelaySocket(string host, int port)
    {
        Port = port;
        new Thread(() => Receive(host)) { IsBackground = true, Name = "Relay" }.Start();
    }

    public int Port { get; }

    public bool HasFailed { get; private set; }

    public bool TryTake(out RelayDatagram datagram) => _heard.TryDequeue(out datagram);

    /// <summary>
    /// Until the thread has connected, and after disposal, _client is null and the datagram
    /// vanishes. The error goes to a discarded code, so a failed send does not throw.
    /// </summary>
    public void Send(RelayDatagram datagram) => _client?.Send(datagram.Write(stackalloc byte[RelayDatagram.LongestSize]), SocketFlags.None, out _);

    public void Dispose() => (_destroy, _client) = (true, null);

    private void Receive(string host)
    {
        if (Connect(host) is not { } client) return;

        // One byte more than the longest, so that a longer one is not cut to a valid size.
        var buffer = new byte[RelayDatagram.LongestSize + 1];
        _client = client;
        while (!_destroy)
        {
            if (!RelayDatagram.Await(client, LongestSleep)) continue;
            var size = client.Receive(buffer, SocketFlags.None, out var error);
            // With 4096 waiting, new datagrams are dropped and the older ones stay.
            if (error == SocketError.Success && _heard.Count < MostWaiting && RelayDatagram.Read(buffer.AsSpan(0, size)) is { } datagram)
                _heard.Enqueue(datagram);
        }
        // Dispose may have come during connecting, before _client was set above, so it is cleared
        // again before the socket closes.
        _client = null;
        client.Dispose();
    }

    private Socket? Connect(string host)
    {
        Socket? client = null;
        try
        {
            // A host without addresses gives an empty array; the index then throws, and the catch
            // below counts it as a failure.
            var address = Dns.GetHostAddresses(host)[0];
            client = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
            client.Connect(address, Port);
            client.Blocking = false;
            return client;
        }
        catch (Exception e) when (e is SocketException or ArgumentException or IndexOutOfRangeException)
        {
            client?.Dispose();
            HasFailed = true;
            Log.Warn("Exception UDP: " + e);
            return null;
        }
    }
}
