using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Game.Net;

/// <summary>
/// What a server knows this game by. The installation has a secret number, made once and kept with the save, wherever its folder lies. When the save is lost,
/// the machine's own number brings the account back. Whoever can name what is told of them gets it too, so it tells nothing about the numbers themselves. Two
/// data folders are two players.
/// </summary>
public static class DeviceIdentity
{
    internal const string InstallationKey = "installation";

    private static readonly string[] MachineFiles = ["/etc/machine-id", "/var/lib/dbus/machine-id"];

    /// <summary>No server learns what another knows the installation by.</summary>
    public static string Installation => Convert.ToHexStringLower(Derive(Number, "installation at " + CachePvp.ServerId));

    /// <summary>Where it runs: a copy of its folder on another machine says something else.</summary>
    public static string Place => Convert.ToHexStringLower(HMACSHA256.HashData(Number, Surroundings));

    private static byte[] Number
    {
        get
        {
            if (AntiCheat.GetString(InstallationKey).Length == 0) AntiCheat.SetString(InstallationKey, NewNumber());
            return Encoding.UTF8.GetBytes(AntiCheat.GetString(InstallationKey));
        }
    }

    private static byte[] Surroundings
    {
        get
        {
            var folder = Prefs.Folder == null ? "" : Path.GetFullPath(Prefs.Folder);
            return Encoding.UTF8.GetBytes($"{MachineNumber()?.Trim()}|{Environment.MachineName}|{Environment.UserName}|{folder}");
        }
    }

    /// <summary>The device id and the unique id. A machine without a number of its own keeps those that were once made.</summary>
    public static (string DeviceId, string UniqueId) Read()
    {
        if (MachineNumber() is { Length: > 0 } && Prefs.Folder != null)
            return (new Guid(Derive(Surroundings, "device")[..16]).ToString(), Convert.ToHexStringLower(Derive(Surroundings, "unique")));
        return IsComplete ? (CachePvp.deviceId, CachePvp.uniqueId) : (Guid.NewGuid().ToString(), NewNumber());
    }

    /// <summary>Fills in what is missing or was never real, and keeps it.</summary>
    public static void Complete()
    {
        if (!IsComplete) Renew();
    }

    public static void Renew() => (CachePvp.deviceId, CachePvp.uniqueId) = CacheGame.RequestAdvertisingId();

    /// <summary>This is a copy of another installation, and becomes one of its own.</summary>
    internal static void Replace()
    {
        AntiCheat.SetString(InstallationKey, NewNumber());
        CachePvp.deviceId = "";
        Renew();
    }

    private static bool IsComplete => CachePvp.uniqueId.Length > 0 && CachePvp.deviceId is { Length: > 0 } device && device != "UnSupported"
        && !device.StartsWith("00000000", StringComparison.Ordinal);

    private static string NewNumber() => Guid.NewGuid().ToString("N");

    private static byte[] Derive(byte[] secret, string use) => HMACSHA256.HashData(secret, Encoding.UTF8.GetBytes("quorvel " + use));

    private static string? MachineNumber()
    {
        try
        {
            if (OperatingSystem.IsWindows())
                return Microsoft.Win32.Registry.GetValue(@"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography", "MachineGuid", null) as string;
            return MachineFiles.Where(File.Exists).Select(File.ReadAllText).FirstOrDefault(text => text.Trim().Length > 0);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or System.Security.SecurityException) { return null; }
    }
}
