namespace Quorvel.Game.Save;

/// <summary>A feature names its values that stay on the machine: no restore brings or takes them, and no server sees them.</summary>
public interface IMachineKeys
{
    /// <summary>Whole keys, or their beginning and a star.</summary>
    string[] Keys { get; }
}

/// <summary>
/// A feature names its values that a server has told, or that wait for one: they lie under that server and its account. All others are the player's own and
/// go with him wherever he plays.
/// </summary>
public interface IServerKeys
{
    /// <summary>Whole keys, or their beginning and a star.</summary>
    string[] Keys { get; }
}

/// <summary>Which values of the save go to the server's copy: all that nobody has named as staying behind. And whose each of them is.</summary>
public static class SaveKeys
{
    /// <summary>Secrets of the login, and what the public record of the player brings back.</summary>
    private static readonly string[] ToldAtLogin =
    [
        "pvp_id", "pvp_token", "pvp_deviceId", "pvp_uniqueId", "pvp_name", "pvp_fbid", "pvp_avatar", "pvp_gcid", "pvp_country", "M_FacebookUser*",
        "avatar_id", "frame_id*", "pvp_win*", "pvp_lose", "pvp_ranking", "endless_value", "pvp_po_*", "restore_vip_ruvoqb", "count_friends_orrin",
        "TongSoVangDangCo*", "TongSoGemmDangCo", "TotalGemInGame", "TotalEnergyInGame*", CacheGame.PLAYER_DATE_CREATED, "date_time_server_ruvoqb",
        "is_sent_validate_id_ruvoqb",
    ];

    /// <summary>By what the player is known, whichever save he plays.</summary>
    private static readonly string[] Login = ["pvp_deviceId", "pvp_uniqueId", "M_FacebookUser*"];

    private static readonly Lazy<string[]> OfMachine =
        new(() => [.. Classes.That<IMachineKeys>().SelectMany(type => ((IMachineKeys)Activator.CreateInstance(type)!).Keys)]);

    private static readonly Lazy<string[]> OfServer =
        new(() => [.. Classes.That<IServerKeys>().SelectMany(type => ((IServerKeys)Activator.CreateInstance(type)!).Keys), .. OwnRecords.Keys]);

    /// <summary>Another server has another value of it.</summary>
    public static bool BelongsToServer(string key) => IsAmong(OfServer.Value, key);

    public static bool BelongsToAccount(string key) => !IsAmong(OfMachine.Value, key);

    /// <summary>It goes with the player wherever he plays, and whoever he is there.</summary>
    public static bool IsOwn(string key) => BelongsToAccount(key) && !BelongsToServer(key) && !IsAmong(Login, key);

    public static bool Travels(string key) => BelongsToAccount(key) && !IsAmong(ToldAtLogin, key);

    private static bool IsAmong(string[] keys, string key)
    {
        // A text that could not be read is kept under its key with an ending, and stays where its value stays.
        if (key.EndsWith(StoredJson.Damaged, StringComparison.Ordinal)) key = key[..^StoredJson.Damaged.Length];
        foreach (var known in keys)
            if (known[^1] == '*' ? key.AsSpan().StartsWith(known.AsSpan()[..^1]) : key == known) return true;
        return false;
    }
}
