using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Quorvel.Server;

/// <summary>A game on the host's own machine need not encrypt what nobody else can hear, whether the host has a certificate or not.</summary>
public static class OwnMachine
{
    /// <summary>With this an encrypted line begins.</summary>
    private const byte Handshake = 22;

    /// <summary>Looks at the first byte and leaves it where it is. From elsewhere none is awaited: tokens must not travel in the clear.</summary>
    public static async ValueTask<bool> SpeaksPlainly(ConnectionContext line, TimeSpan patience)
    {
        if (line.RemoteEndPoint is not IPEndPoint { Address: var address }) return false;
        if (!IPAddress.IsLoopback(address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address)) return false;
        using var end = new CancellationTokenSource(patience);
        try
        {
            var read = await line.Transport.Input.ReadAsync(end.Token).ConfigureAwait(false);
            var isPlain = read.Buffer.Length > 0 && read.Buffer.FirstSpan[0] != Handshake;
            line.Transport.Input.AdvanceTo(read.Buffer.Start);
            return isPlain;
        }
        catch (OperationCanceledException) { return false; }
    }
}
