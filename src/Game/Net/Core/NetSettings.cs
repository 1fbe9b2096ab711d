using System.Net;

namespace Quorvel.Game.Net;

/// <summary>Which server the game talks to: by default the one that it carries along.</summary>
public static class NetSettings
{
    public const string BuiltIn = "";
    public const string None = "none";

    /// <summary>An address, "none", or nothing for the built-in server.</summary>
    public static string Server { get; set; } = Environment.GetEnvironmentVariable("QUORVEL_SERVER") ?? BuiltIn;

    public const string ClientKeyFile = "client.key";

    /// <summary>Where a server on this machine keeps its things unless it is told otherwise.</summary>
    public static string LocalServerFolder { get; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "QuorvelServer");

    /// <summary>
    /// What the game and its server both know. The built-in server needs none; one on this machine leaves it where the game finds it, but only from its first
    /// start on.
    /// </summary>
    public static string ClientKey
    {
        get => field.Length > 0 ? field : field = KeyOfLocalServer();
        set;
    } = Environment.GetEnvironmentVariable("QUORVEL_CLIENT_KEY") ?? "";

    /// <summary>A server on this machine may be reached in the clear; every other one gets an encrypted line, whatever the address says.</summary>
    public static Uri? AddressOf(string server)
    {
        if (!Uri.TryCreate(server.Contains("://", StringComparison.Ordinal) ? server : "ws://" + server, UriKind.Absolute, out var address)) return null;
        if (address.Scheme is not ("ws" or "wss" or "http" or "https")) return null;
        var isHere = address.IsLoopback || (IPAddress.TryParse(address.Host, out var ip) && IPAddress.IsLoopback(ip));
        var parts = new UriBuilder(address) { Scheme = isHere && address.Scheme is "ws" or "http" ? "ws" : "wss" };
        if (address.AbsolutePath == "/") parts.Path = "/quorvel/";
        if (address.IsDefaultPort && !server.Contains($":{address.Port}", StringComparison.Ordinal)) parts.Port = 9988;
        return parts.Uri;
    }

    private static string KeyOfLocalServer()
    {
        try { return File.ReadAllText(Path.Combine(LocalServerFolder, ClientKeyFile)).Trim(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return ""; }
    }
}
