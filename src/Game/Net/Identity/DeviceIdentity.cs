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
    internal const string InstallationKey = "installation", PlacesKey = "installation_places";

    private const int MostPlaces = 8, LengthOfPlace = 12;

    private static readonly string[] MachineFiles = ["/etc/machine-id", "/var/lib/dbus/machine-id"];

    /// <summary>A login asks for it nine times.</summary>
    private static readonly Lazy<string?> MachineNumber = new(ReadMachineNumber);

    /// <summary>No server learns what another knows the installation by.</summary>
    public static string Installation => Convert.ToHexStringLower(Derive(Number, "installation at " + CachePvp.ServerId));

    /// <summary>Where it runs: a copy of its folder on another machine says something else.</summary>
    public static string Place => Convert.ToHexStringLower(HMACSHA256.HashData(Number, Surroundings));

    /// <summary>Tells the copies of one save apart, and stays where a machine is called otherwise every other day.</summary>
    public static string Copy => Convert.ToHexStringLower(Derive(Number, $"copy {KnownPlaces.LastOrDefault(ShortPlace)} at {CachePvp.ServerId}"));

    /// <summary>
    /// The save was copied or moved here since it was last played: it may be a friend's. One from before its places were noted has the id that was made of the
    /// place where it lay.
    /// </summary>
    public static bool IsInNewPlace => !SaveGlance.Here.IsNew
        && (KnownPlaces is { Length: > 0 } known ? !known.Contains(ShortPlace) : IsComplete && CachePvp.deviceId != Read().DeviceId);

    /// <summary>For checks: where the save lies, if not here.</summary>
    public static SavePlace? Elsewhere { get; set; }

    private static string[] KnownPlaces
    {
        get => AntiCheat.GetString(PlacesKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set => AntiCheat.SetString(PlacesKey, string.Join(' ', value.TakeLast(MostPlaces)));
    }

    /// <summary>Some machines are called otherwise every other day: one that has a number needs no name.</summary>
    private static string ShortPlace =>
        Convert.ToHexStringLower(
            HMACSHA256.HashData(Number, Encoding.UTF8.GetBytes($"{Here.Machine ?? Here.Name}|{Here.User}|{Here.Folder}")))[..LengthOfPlace];

    private static SavePlace Here => Elsewhere
        ?? new(MachineNumber.Value?.Trim(), Environment.MachineName, Environment.UserName, Prefs.Folder == null ? "" : Path.GetFullPath(Prefs.Folder));

    private static byte[] Number
    {
        get
        {
            if (AntiCheat.GetString(InstallationKey).Length == 0) AntiCheat.SetString(InstallationKey, NewNumber());
            return Encoding.UTF8.GetBytes(AntiCheat.GetString(InstallationKey));
        }
    }

    private static byte[] Surroundings => Encoding.UTF8.GetBytes($"{Here.Machine}|{Here.Name}|{Here.User}|{Here.Folder}");

    /// <summary>The device id and the unique id. A machine without a number of its own keeps those that were once made.</summary>
    public static (string DeviceId, string UniqueId) Read()
    {
        if (Here.Machine is { Length: > 0 } && Prefs.Folder != null)
            return (new Guid(Derive(Surroundings, "device")[..16]).ToString(), Convert.ToHexStringLower(Derive(Surroundings, "unique")));
        return IsComplete ? (CachePvp.deviceId, CachePvp.uniqueId) : (Guid.NewGuid().ToString(), NewNumber());
    }

    /// <summary>Fills in what is missing or was never real, and keeps it.</summary>
    public static void Complete()
    {
        if (!IsComplete) Renew();
    }

    public static void Renew() => (CachePvp.deviceId, CachePvp.uniqueId) = CacheGame.RequestAdvertisingId();

    /// <summary>Who plays here is who has played this save so far.</summary>
    public static void StayOneself()
    {
        if (!KnownPlaces.Contains(ShortPlace)) KnownPlaces = [.. KnownPlaces, ShortPlace];
    }

    /// <summary>The save is a friend's: it goes on as that of a new player, who has what is in it and none of the accounts.</summary>
    public static void BecomeAnother() => Prefs.Together(() =>
    {
        Replace();
        ServerPlaces.ForgetTokens();
        SocialManager.FBLogOut();
        (CachePvp.facebookUser, CachePvp.FacebookId) = (null, "");
    });

    /// <summary>This is a copy of another installation, and becomes one of its own.</summary>
    internal static void Replace()
    {
        AntiCheat.SetString(InstallationKey, NewNumber());
        KnownPlaces = [ShortPlace];
        CachePvp.deviceId = "";
        Renew();
    }

    private static bool IsComplete => CachePvp.uniqueId.Length > 0 && CachePvp.deviceId is { Length: > 0 } device && device != "UnSupported"
        && !device.StartsWith("00000000", StringComparison.Ordinal);

    private static string NewNumber() => Guid.NewGuid().ToString("N");

    private static byte[] Derive(byte[] secret, string use) => HMACSHA256.HashData(secret, Encoding.UTF8.GetBytes("quorvel " + use));

    private static string? ReadMachineNumber()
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

/// <summary>The machine's number if it has one, its name and who uses it, and the folder there.</summary>
public sealed record SavePlace(string? Machine, string Name, string User, string Folder);
