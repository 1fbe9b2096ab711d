using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Quorvel.Server;

/// <summary>A player as the server keeps them.</summary>
public sealed class Account
{
    private const string Columns = "SELECT id, record, state, sequence, created FROM player WHERE ";
    private const int LongestText = 200;

    public required long Id { get; init; }

    public required Player Record { get; set; }

    /// <summary>The rest of the save, as the game wrote it.</summary>
    public string? State { get; set; }

    /// <summary>The number of the game's last change that is in here.</summary>
    public int Sequence { get; set; }

    public required long Created { get; init; }

    public string Code => Id.ToString(CultureInfo.InvariantCulture);

    public static Account? Find(PlayerStore store, long id) => store.First(Columns + "id = $0", Read, id);

    public static Account? WithDevice(PlayerStore store, byte[] device) => store.First(Columns + "device = $0", Read, device);

    public static Account? WithToken(PlayerStore store, byte[] token) => store.First(Columns + "token = $0 OR next_token = $0", Read, token);

    public static Account Create(PlayerStore store)
    {
        var now = (long)(WallClock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;
        store.Run("INSERT INTO player (record, created) VALUES ('{}', $0)", now);
        return new Account { Id = store.NewId(), Record = new Player(), Created = now };
    }

    public void Save(PlayerStore store) =>
        store.Run("UPDATE player SET record = $1, state = $2, sequence = $3 WHERE id = $0", Id, JsonSerializer.Serialize(Record, Wire.Options), State, Sequence);

    /// <summary>The game knows what the player owns and is called. Who they are, their ranks, clan and friends are the server's business.</summary>
    public void TakeOver(Player player)
    {
        (player.facebookId, player.appCenterId) = (Record.facebookId, Record.appCenterId);
        (player.playerLevel, player.megaPlayerLevel, player.pvp2vs2PlayerLevel) = (Record.playerLevel, Record.megaPlayerLevel, Record.pvp2vs2PlayerLevel);
        (player.playerClan, player.friendshipStats, player.pvP2vs2SeasonData) = (Record.playerClan, Record.friendshipStats, Record.pvP2vs2SeasonData);
        (player.win, player.lose, player.ranking) = (Record.win, Record.lose, Record.ranking);
        (player.name, player.country, player.avatar) = (Short(player.name), Short(player.country), Short(player.avatar));
        (player.currentAvatar, player.levelValueData, player.version) = (Short(player.currentAvatar), Short(player.levelValueData), Short(player.version));
        Record = player;
    }

    /// <summary>What everybody may see. The game's own word counts for its progress, never for who it is.</summary>
    public Player ForGame()
    {
        (Record.code, Record.createDate, Record.profile, Record.debug) = (Code, Created, null, false);
        return Record;
    }

    private static string? Short(string? text) => text is { Length: > LongestText } ? text[..LongestText] : text;

    private static Account Read(SqliteDataReader row) => new()
    {
        Id = row.GetInt64(0),
        Record = JsonSerializer.Deserialize<Player>(row.GetString(1), Wire.Options)!,
        State = row.IsDBNull(2) ? null : row.GetString(2),
        Sequence = row.GetInt32(3),
        Created = row.GetInt64(4),
    };
}
