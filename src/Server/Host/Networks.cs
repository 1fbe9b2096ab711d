using System.Net;
using System.Net.Sockets;

namespace Quorvel.Server;

/// <summary>
/// Whose an address is. Whoever has one of the newer kind has all that begin with the same 8 bytes, and a household or an office those of
/// the same 7 or 6. The wider ones may also be many customers of one provider, so they get more.
/// </summary>
internal static class Networks
{
    private static readonly int[] _lengths = [8, 7, 6];

    /// <summary>How many kinds of network an address can be in.</summary>
    public static int Widths => _lengths.Length;

    /// <summary>The narrowest first.</summary>
    public static IEnumerable<(IPAddress Network, int Shares)> Of(IPAddress address) =>
        Enumerable.Range(0, Widths).Select(width => (Network: Of(address, width)!, 1 << width)).TakeWhile(one => one.Network != null);

    /// <summary>As a firewall wants it.</summary>
    public static string NameOf(IPAddress network)
    {
        if (network.AddressFamily != AddressFamily.InterNetworkV6) return network.ToString();
        var bytes = network.GetAddressBytes();
        var length = _lengths[bytes[^1]];
        bytes[^1] = 0;
        return $"{new IPAddress(bytes)}/{8 * length}";
    }

    /// <summary>Older addresses stand for themselves alone.</summary>
    public static IPAddress? Of(IPAddress address, int width)
    {
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        if (address.AddressFamily != AddressFamily.InterNetworkV6) return width == 0 ? address : null;
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(_lengths[width]).Clear();
        // Or a network would be the same as the first one within it.
        bytes[^1] = (byte)width;
        return new IPAddress(bytes);
    }
}
