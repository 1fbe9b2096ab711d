using System.Net;
using System.Net.Sockets;

namespace Quorvel.Desktop;

/// <summary>Stands between a game and its relay, in both ways: of the datagrams a share is lost, half as many come twice, and as many come late.</summary>
internal sealed class BadLine(double loss) : IDisposable
{
    private const int LatestMilliseconds = 400;

    private readonly UdpClient _nearGame = new(new IPEndPoint(IPAddress.Loopback, 0)), _nearRelay = new(new IPEndPoint(IPAddress.Loopback, 0));
    private IPEndPoint? _game, _relay;

    /// <summary>Answers the port that the game is to use in place of the relay's.</summary>
    public int LeadTo(int relayPort)
    {
        if (loss == 0) return relayPort;
        var isFirst = _relay == null;
        _relay = new IPEndPoint(IPAddress.Loopback, relayPort);
        if (isFirst) _ = Task.WhenAll(Task.Run(() => Carry(_nearGame)), Task.Run(() => Carry(_nearRelay)));
        return ((IPEndPoint)_nearGame.Client.LocalEndPoint!).Port;
    }

    public void Dispose()
    {
        _nearGame.Dispose();
        _nearRelay.Dispose();
    }

    private async Task Carry(UdpClient from)
    {
        var dice = new Rng((ulong)((IPEndPoint)from.Client.LocalEndPoint!).Port);
        while (true)
        {
            var heard = await from.ReceiveAsync().ConfigureAwait(false);
            if (from == _nearGame) _game = heard.RemoteEndPoint;
            var (onward, to) = from == _nearGame ? (_nearRelay, _relay) : (_nearGame, _game);
            var fate = dice.Range(0f, 1f) / loss;
            if (fate >= 1.5) onward.Send(heard.Buffer, to);
            if (fate is >= 1 and < 2)
                _ = Task.Delay(dice.Range(0, LatestMilliseconds)).ContinueWith(_ => onward.Send(heard.Buffer, to), TaskScheduler.Default);
        }
    }
}
