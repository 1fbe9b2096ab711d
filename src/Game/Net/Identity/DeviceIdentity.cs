using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Game.Net;

/// <summary>
/// What a server knows this installation by when the save is lost. Whoever can name it gets the account back, so it comes from the
/// machine's own secret number and tells nothing about it. Two data folders are two players.
/// </summary>
public static class DeviceIdentity
{
    private static readonly string[] MachineFiles = ["/etc/machine-id", "/var/lib/dbus/machine-id"];

    /// <summary>The device id and the unique id.</summary>
    public static (string DeviceId, string UniqueId) Read()
    {
        if (MachineNumber() is not { Length: > 0 } number || Prefs.Folder is not { } folder) return (Guid.NewGuid().ToString(), Guid.NewGuid().ToString("N"));
        var secret = Encoding.UTF8.GetBytes($"{number.Trim()}|{Environment.MachineName}|{Environment.UserName}|{Path.GetFullPath(folder)}");
        return (new Guid(Derive(secret, "device")[..16]).ToString(), Convert.ToHexStringLower(Derive(secret, "unique")));
    }

    /// <summary>Fills in what is missing or was never real, and keeps it.</summary>
    public static void Complete()
    {
        var device = CachePvp.deviceId;
        if (device.Length == 0 || device == "UnSupported" || device.StartsWith("00000000", StringComparison.Ordinal) || CachePvp.uniqueId.Length == 0) Renew();
    }

    public static void Renew() => (CachePvp.deviceId, CachePvp.uniqueId) = CacheGame.RequestAdvertisingId();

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
