using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>Who the player is to the server, and how the two copies of the save compare.</summary>
public static partial class CachePvp
{
    internal const string HeardSequenceKey = "n_sequence_heard", TokenKey = "pvp_token";
    private const string ToldStateKey = HeardSequenceKey + "_state", FollowedKey = HeardSequenceKey + "_followed";

    private static readonly PerRun<Heard> Account = new(() => new());
    private static readonly PerRun<Talk> Run = new(() => new());

    /// <summary>All that is known of the account beside the save.</summary>
    public static Heard Heard { get => Account.Value; internal set => Account.Value = value; }

    private static Talk Talk => Run.Value;

    /// <summary>The player's code at the server; empty before the first login.</summary>
    public static string Code
    {
        get => AntiCheat.GetString("pvp_id");
        set
        {
            // The save may stay and only belong to another account from now on.
            if (Code.Length > 0 && Code != value) Heard = new Heard();
            AntiCheat.SetString("pvp_id", value);
            QuorvelFirebaseLogger.UserID = value;
        }
    }

    public static string Token
    {
        get => AntiCheat.GetString(TokenKey);
        set => AntiCheat.SetString(TokenKey, value);
    }

    public static string deviceId
    {
        get => AntiCheat.GetString("pvp_deviceId");
        set => AntiCheat.SetString("pvp_deviceId", value);
    }

    public static string uniqueId
    {
        get => AntiCheat.GetString("pvp_uniqueId");
        set => AntiCheat.SetString("pvp_uniqueId", value);
    }

    /// <summary>Two letters.</summary>
    public static string Country
    {
        get => Prefs.GetText("pvp_country") is { Length: > 0 } known ? known : SystemCountry;
        set
        {
            Prefs.SetText("pvp_country", value);
            Messages.Send("LoadedProfile");
        }
    }

    /// <summary>Counts the changes of the save; the copy with the higher number is the newer one.</summary>
    public static int sequence
    {
        get => AntiCheat.GetInt("n_sequence");
        set
        {
            AntiCheat.SetInt("n_sequence", value);
            // Both are on the disk with the change itself: the state follows at once, on a line that may be dead, from a game that may be killed.
            if (isConnectServer) (HeardSequence, ToldState) = (value, value);
        }
    }

    /// <summary>The last number that the server has heard from here, or told: what it has beyond that comes from another machine.</summary>
    internal static int HeardSequence
    {
        get => AntiCheat.GetInt(HeardSequenceKey);
        set => AntiCheat.SetInt(HeardSequenceKey, value);
    }

    /// <summary>The number with which the save came to this server, or was let in. While it has that still, the player has done nothing since.</summary>
    internal static int ArrivedSequence
    {
        get => AntiCheat.GetInt("n_sequence_arrived");
        set => AntiCheat.SetInt("n_sequence_arrived", value);
    }

    /// <summary>
    /// The number that the save had when it came from a game that did not keep the one above. Whatever a server has up to there is merely old, wherever that
    /// game had been.
    /// </summary>
    internal static int OlderSequence
    {
        get => AntiCheat.GetInt("n_sequence_older");
        set => AntiCheat.SetInt("n_sequence_older", value);
    }

    /// <summary>The number of the last whole state that was said to the server. On a line that had died it never came.</summary>
    internal static int ToldState
    {
        get => AntiCheat.GetInt(ToldStateKey);
        set => AntiCheat.SetInt(ToldStateKey, value);
    }

    /// <summary>
    /// The number of the server's copy when this copy of the save was let in last. A server that knows of no word from here has heard none since, or lost it
    /// with its store. None for a folder that was copied and has not been there yet.
    /// </summary>
    internal static int? FollowedSequence
    {
        get => AntiCheat.GetString(FollowedKey).Split(' ') is [var copy, var text] && copy == DeviceIdentity.Copy
            && int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
        set => AntiCheat.SetString(FollowedKey, FormattableString.Invariant($"{DeviceIdentity.Copy} {value}"));
    }

    /// <summary>Of the <see cref="Belongings"/> that the server has heard whole.</summary>
    internal static int HeardEdition
    {
        get => AntiCheat.GetInt($"{HeardSequenceKey}_edition");
        set => AntiCheat.SetInt($"{HeardSequenceKey}_edition", value);
    }

    /// <summary>
    /// Changes without a server that the number does not count yet. The next login adds them, or a long way alone would look older than a short one elsewhere.
    /// </summary>
    public static int UnheardChanges
    {
        get => AntiCheat.GetInt("n_sequence_unheard");
        set => AntiCheat.SetInt("n_sequence_unheard", value);
    }

    /// <summary>A login was accepted and the line is up.</summary>
    public static bool isConnectServer { get => Talk.isConnectServer; set => Talk.isConnectServer = value; }

    /// <summary>Many values are being written at once: nothing of that is reported one by one.</summary>
    public static bool isForceUpdate { get => Talk.isForceUpdate; set => Talk.isForceUpdate = value; }

    /// <summary>The server's time as it last wrote it; without a server the time now.</summary>
    public static string timeFromServer
    {
        get => isConnectServer && Talk.TimeFromServer.Length > 0 ? Talk.TimeFromServer : dateTime.ToString(Constant.TimeFormat, CultureInfo.InvariantCulture);
        set
        {
            Talk.TimeFromServer = value;
            Prefs.SetText("date_time_server_ruvoqb", value);
        }
    }

    /// <summary>Today and now for everything that begins anew each day: in UTC, with a server and without, so that a day turns once.</summary>
    public static DateTime dateTime => DateTime.SpecifyKind(DateTime.UnixEpoch.AddSeconds(TimeServer.totalSeconds), DateTimeKind.Unspecified);

    public static int CanReceiveNotify
    {
        get => Prefs.GetInt("can_receive_notify_ruvoqb", 1);
        set => Prefs.SetInt("can_receive_notify_ruvoqb", value);
    }

    /// <summary>1 shakes the device when the ship is hit.</summary>
    public static int Vibrate
    {
        get => Prefs.GetInt("Vibrate");
        set => Prefs.SetInt("Vibrate", value);
    }
}
