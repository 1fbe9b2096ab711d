using System.Globalization;
using System.Security.Cryptography;

namespace Quorvel.Server;

/// <summary>Where the host keeps its players, and the secret that games have to know. Both are made at the first start.</summary>
public sealed class HostSettings
{
    public required string Folder { get; init; }

    public int Port { get; init; } = 9988;

    /// <summary>UDP, for matches of two against two.</summary>
    public int RelayPort { get; init; } = Game.Modes.ConnectManager.UsualPort;

    public required string ClientKey { get; init; }

    /// <summary>A PFX file. Without one only games on this machine are let in, since tokens must not travel in the clear.</summary>
    public string? Certificate { get; init; }

    public string? CertificatePassword { get; init; }

    public HostLimits Limits { get; init; } = new();

    public static HostSettings Read()
    {
        var folder = Value("QUORVEL_SERVER_DATA") ?? NetSettings.LocalServerFolder;
        try { Directory.CreateDirectory(folder); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartFault($"There can be no folder {folder} (QUORVEL_SERVER_DATA): {e.Message}");
        }
        return new HostSettings
        {
            Folder = folder,
            Port = PortIn("QUORVEL_PORT", 9988),
            RelayPort = PortIn("QUORVEL_RELAY_PORT", Game.Modes.ConnectManager.UsualPort),
            ClientKey = Value("QUORVEL_CLIENT_KEY") ?? KeyIn(Path.Combine(folder, NetSettings.ClientKeyFile)),
            Certificate = Value("QUORVEL_CERTIFICATE"),
            CertificatePassword = Value("QUORVEL_CERTIFICATE_PASSWORD"),
        };
    }

    /// <summary>Held for as long as the host runs: two on the same players would only disturb each other.</summary>
    internal static IDisposable Hold(string folder)
    {
        try { return FileLock.Take(Path.Combine(folder, "server.lock")); }
        catch (IOException e) when (FileLock.IsHeldByAnother(e))
        {
            throw new StartFault($"Another host is running on {folder}. QUORVEL_SERVER_DATA names another folder");
        }
    }

    private static int PortIn(string name, int usual) => Value(name) is not { } text ? usual
        : ushort.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var port) ? port
        : throw new StartFault($"{name} is {text}, and a port is a number up to {ushort.MaxValue}");

    private static string? Value(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    private static string KeyIn(string path)
    {
        if (File.Exists(path) && File.ReadAllText(path).Trim() is { Length: > 0 } known) return known;
        // What a first start leaves that was broken off: with an empty key anybody would be let in.
        File.Delete(path);
        var key = "_" + RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ", 14);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new StreamWriter(path, options);
        file.Write(key);
        return key;
    }
}
