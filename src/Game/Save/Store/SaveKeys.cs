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
    private static readonly KeyList ToldAtLogin = new(
    [
        "pvp_id", "pvp_token", "pvp_deviceId", "pvp_uniqueId", "pvp_name", "pvp_fbid", "pvp_avatar", "pvp_gcid", "pvp_country", "M_FacebookUser*",
        "avatar_id", "frame_id*", "pvp_win*", "pvp_lose", "pvp_ranking", "endless_value", "pvp_po_*", "restore_vip_ruvoqb", "count_friends_orrin",
        "TongSoVangDangCo*", "TongSoGemmDangCo", "TotalGemInGame", "TotalEnergyInGame*", CacheGame.PLAYER_DATE_CREATED, "date_time_server_ruvoqb",
        "is_sent_validate_id_ruvoqb",
    ]);

    /// <summary>By what the player is known, whichever save he plays.</summary>
    private static readonly KeyList Login = new(["pvp_deviceId", "pvp_uniqueId", "M_FacebookUser*"]);

    private static readonly Lazy<KeyList> OfMachine =
        new(() => new([.. Classes.That<IMachineKeys>().SelectMany(type => ((IMachineKeys)Activator.CreateInstance(type)!).Keys)]));

    private static readonly Lazy<KeyList> OfServer =
        new(() => new([.. Classes.That<IServerKeys>().SelectMany(type => ((IServerKeys)Activator.CreateInstance(type)!).Keys), .. OwnRecords.Keys]));

    /// <summary>Another server has another value of it.</summary>
    public static bool BelongsToServer(string key) => OfServer.Value.Has(key);

    public static bool BelongsToAccount(string key) => !OfMachine.Value.Has(key);

    /// <summary>It goes with the player wherever he plays, and whoever he is there.</summary>
    public static bool IsOwn(string key) => BelongsToAccount(key) && !BelongsToServer(key) && !Login.Has(key);

    public static bool Travels(string key) => BelongsToAccount(key) && !ToldAtLogin.Has(key);

    /// <summary>Each change that a server hears of asks about every key of the save.</summary>
    private sealed class KeyList(string[] keys)
    {
        private const char Any = '*';

        private readonly HashSet<string> _whole = [.. keys.Where(key => key[^1] != Any)];

        private readonly Dictionary<char, string[]> _beginnings =
            keys.Where(key => key[^1] == Any).GroupBy(key => key[0]).ToDictionary(some => some.Key, some => some.Select(key => key[..^1]).ToArray());

        public bool Has(string key)
        {
            // A text that could not be read is kept under its key with an ending, and stays where its value stays.
            if (key.EndsWith(StoredJson.Damaged, StringComparison.Ordinal)) key = key[..^StoredJson.Damaged.Length];
            return _whole.Contains(key) || (key.Length > 0 && _beginnings.TryGetValue(key[0], out var beginnings)
                && Array.Exists(beginnings, beginning => key.StartsWith(beginning, StringComparison.Ordinal)));
        }
    }
}
