using System.Net;
using System.Net.Sockets;

namespace Quorvel.Server.Tests;

/// <summary>Stands between a game and its host. Gone silent, it swallows what comes on the lines that are open, and tells nobody.</summary>
public sealed class SilentRelay : IDisposable
{
    private readonly TcpListener _door = new(IPAddress.Loopback, 0);
    private readonly int _host;
    private int _lines, _silentUpTo;

    public SilentRelay(int host)
    {
        _host = host;
        _door.Start();
        _ = Task.Run(Serve);
    }

    public int Port => ((IPEndPoint)_door.LocalEndpoint).Port;

    /// <summary>All that were opened so far.</summary>
    public int Lines => Volatile.Read(ref _lines);

    public bool IsSilent { set => Volatile.Write(ref _silentUpTo, value ? Lines : 0); }

    public void Dispose() => _door.Dispose();

    private async Task Serve()
    {
        while (true)
        {
            var game = await _door.AcceptTcpClientAsync();
            var host = new TcpClient();
            await host.ConnectAsync(IPAddress.Loopback, _host);
            var line = Interlocked.Increment(ref _lines);
            _ = Pass(game, host, line);
            _ = Pass(host, game, line);
        }
    }

    private async Task Pass(TcpClient from, TcpClient to, int line)
    {
        var buffer = new byte[1 << 16];
        try
        {
            for (int length; (length = await from.GetStream().ReadAsync(buffer)) > 0;)
                if (line > Volatile.Read(ref _silentUpTo)) await to.GetStream().WriteAsync(buffer.AsMemory(0, length));
        }
        catch (IOException) { }
        catch (ObjectDisposedException) { }
        if (line > Volatile.Read(ref _silentUpTo)) to.Dispose();
    }
}
