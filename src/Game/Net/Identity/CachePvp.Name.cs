namespace Quorvel.Game.Net;

/// <summary>The player's name: the own one goes with him, and a number that a server puts behind it stays with that server.</summary>
public static partial class CachePvp
{
    /// <summary>To which own name the server's is the answer.</summary>
    internal const string NameAskedKey = "pvp_name_asked";

    private const string GivenNameKey = "pvp_name";

    /// <summary>What the player is called where he plays.</summary>
    public static string Name
    {
        get => NameAsked == OwnName ? GivenName : OwnName;
        set
        {
            OwnName = value;
            if (NameAsked == value) GivenName = value;
        }
    }

    private static string OwnName { get => AntiCheat.GetString("player_name"); set => AntiCheat.SetString("player_name", value); }

    private static string GivenName { get => AntiCheat.GetString(GivenNameKey); set => AntiCheat.SetString(GivenNameKey, value); }

    private static string NameAsked { get => AntiCheat.GetString(NameAskedKey); set => AntiCheat.SetString(NameAskedKey, value); }

    /// <summary>The server says what the player is called. What it has said before is no answer to a name that was chosen since.</summary>
    private static void TakeName(string given)
    {
        if (given != GivenName) (GivenName, NameAsked) = (given, OwnName);
    }

    /// <summary>Before the server's name is left behind. Older saves know no other.</summary>
    internal static void KeepOwnName()
    {
        if (OwnName.Length > 0 || GivenName.Length == 0) return;
        var number = $" {Code}";
        OwnName = NameAsked = GivenName.EndsWith(number, StringComparison.Ordinal) ? GivenName[..^number.Length] : GivenName;
    }
}
