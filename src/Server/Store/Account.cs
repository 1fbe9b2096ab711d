using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>A player as the server keeps them.</summary>
public sealed partial class Account
{
    private const string Columns = "SELECT id, record, sequence, created FROM player WHERE ";
    private const int LongestText = 200;

    // Codes of few digits look like something else to the game, and are the computer pilots'.
    // The large state has a table of its own, or every new token would write it again.
    internal static readonly Tables Tables = new("player", """
        CREATE TABLE IF NOT EXISTS player (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            record TEXT NOT NULL,
            state TEXT,
            sequence INTEGER NOT NULL DEFAULT 0,
            created INTEGER NOT NULL,
            token BLOB UNIQUE,
            next_token BLOB UNIQUE,
            device BLOB UNIQUE);
        INSERT INTO sqlite_sequence(name, seq) SELECT 'player', 100000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'player')
        """, """
        CREATE TABLE player_state (player INTEGER PRIMARY KEY, digest BLOB, state TEXT NOT NULL);
        INSERT INTO player_state (player, state) SELECT id, state FROM player WHERE state IS NOT NULL;
        ALTER TABLE player DROP COLUMN state
        """);

    private string _record = "{}";

    public required long Id { get; init; }

    public Player Record
    {
        get => field ??= ReadRecord();
        set;
    }

    /// <summary>The number of the game's last change that is in here.</summary>
    public int Sequence { get; private set; }

    public required long Created { get; init; }

    public string Code => Id.ToString(CultureInfo.InvariantCulture);

    public static Account? Find(PlayerStore store, long id) => store.First(Columns + "id = $0", Read, id);

    public static Account? WithDevice(PlayerStore store, byte[] device) => store.First(Columns + "device = $0", Read, device);

    /// <summary>The one whose save has seen the most changes, among those that no device has left.</summary>
    public static Account? Furthest(PlayerStore store) => store.First(Columns + "device IS NOT NULL ORDER BY sequence DESC, id DESC LIMIT 1", Read);

    public static Account? WithToken(PlayerStore store, byte[] token) => store.First(Columns + "token = $0 OR next_token = $0", Read, token);

    public static Account Create(GameServer server)
    {
        server.Players.Codes.PassOver(server.Players, server.Milliseconds);
        server.Players.Run("INSERT INTO player (record, created) VALUES ('{}', $0)", server.Milliseconds);
        var id = server.Players.NewId();
        server.Players.Codes.Note(id);
        return new Account { Id = id, Created = server.Milliseconds };
    }

    public void Save(PlayerStore store) =>
        store.Run("UPDATE player SET record = $1, sequence = $2 WHERE id = $0", Id, JsonSerializer.Serialize(Record, Wire.Options), Sequence);

    /// <summary>The rest of the save as text; see <see cref="ReadKept"/>.</summary>
    public string? ReadState(PlayerStore store) => ReadKept(store)?.ToString();

    /// <summary>For who needs no more of the account.</summary>
    public static KeptState? ReadKept(PlayerStore store, long id) =>
        StateIn(store, id, out var isDamaged) is var sound && !isDamaged ? sound : Find(store, id)?.ReadKept(store);

    /// <summary>For a damaged state comes that of the store's copy, if there is one; a game with a newer save sends it again.</summary>
    public KeptState? ReadKept(PlayerStore store)
    {
        var sound = StateIn(store, Id, out var isDamaged);
        if (!isDamaged) return sound;

        using var copy = StoreCopies.Open(store);
        var older = copy == null ? null : Find(copy, Id);
        var state = older == null ? null : StateIn(copy!, Id, out _);
        var instead = state == null ? "was dropped" : "gave way to that of the copy";
        Log.Error($"The state of player {Code} is damaged and {instead}; the game sends it again");
        StoreLosses.Note(store, Id);
        if (state == null) store.Run("DELETE FROM player_state WHERE player = $0", Id);
        else Write(store, state.Written);
        Sequence = state == null ? 0 : older!.Sequence;
        Save(store);
        return state;
    }

    public void SaveState(GameServer server, string state, int sequence) => SaveState(server, Encoding.UTF8.GetBytes(state), sequence);

    /// <summary>Saves the record too.</summary>
    public void SaveState(GameServer server, byte[] state, int sequence)
    {
        Write(server.Players, state);
        (Sequence, Record.lastUpdate) = (sequence, server.Milliseconds);
        Save(server.Players);
        server.Get<Installations>().NoteState(Id, sequence);
    }

    /// <summary>The players whose states are no longer what was written.</summary>
    internal static long[] FindDamagedStates(PlayerStore store)
    {
        var damaged = new List<long>();
        store.Each("SELECT player, digest, CAST(state AS BLOB) FROM player_state WHERE digest IS NOT NULL AND player IN (SELECT id FROM player)", row =>
        {
            if (!((byte[])row[1]).AsSpan().SequenceEqual(SHA256.HashData((byte[])row[2]))) damaged.Add(row.GetInt64(0));
        });
        return [.. damaged];
    }

    /// <summary>The game knows what the player owns and is called. Who they are, their ranks, clan, medals and friends are the server's business.</summary>
    public void TakeOver(Player player)
    {
        (player.facebookId, player.appCenterId) = (Record.facebookId, Record.appCenterId);
        (player.playerLevel, player.megaPlayerLevel, player.pvp2vs2PlayerLevel) = (Record.playerLevel, Record.megaPlayerLevel, Record.pvp2vs2PlayerLevel);
        (player.playerClan, player.friendshipStats, player.pvP2vs2SeasonData) = (Record.playerClan, Record.friendshipStats, Record.pvP2vs2SeasonData);
        (player.win, player.lose, player.ranking, player.lastDisconnectedDate) = (Record.win, Record.lose, Record.ranking, Record.lastDisconnectedDate);
        player.medal = Record.medal;
        (player.name, player.country, player.avatar) = (Short(player.name), Short(player.country), Short(player.avatar));
        (player.currentAvatar, player.levelValueData, player.version) = (Short(player.currentAvatar), Short(player.levelValueData), Short(player.version));
        player.code = Code;
        player.profile = null;
        player.Pilot = null;
        player.debug = false;
        player.isComputer = false;
        Profiles.Clean(player);
        Record = player;
    }

    /// <summary>What the player's own game is told, purse and links included. All others get the <see cref="PublicView"/>.</summary>
    public Player ForGame(GameServer server)
    {
        Record.ranking = server.Get<PlayerBoards>().PlaceOf(LeaderboardMode.pvp, Id) ?? 0;
        (Record.code, Record.createDate, Record.profile, Record.debug) = (Code, Created, null, false);
        return Record;
    }

    private void Write(PlayerStore store, ReadOnlyMemory<byte> state) =>
        store.Run("INSERT OR REPLACE INTO player_state (player, digest, state) VALUES ($0, $1, $2)", Id, SHA256.HashData(state.Span), state);

    // A login needs the same one several times.
    private static KeptState? StateIn(PlayerStore store, long id, out bool isDamaged)
    {
        isDamaged = false;
        var digests = store.All("SELECT digest FROM player_state WHERE player = $0", row => row.GetBytes(0), id);
        if (digests is not [var digest]) return null;
        if (digest != null && store.LastState is var (known, last) && known.AsSpan().SequenceEqual(digest)) return last;

        var text = store.First("SELECT CAST(state AS BLOB) FROM player_state WHERE player = $0", row => row.GetBytes(0)!, id)!;
        isDamaged = digest == null ? !IsReadable(text) : !digest.AsSpan().SequenceEqual(SHA256.HashData(text));
        if (isDamaged) return null;
        var state = new KeptState(text);
        if (digest != null) store.LastState = (digest, state);
        return state;
    }

    private static string? Short(string? text) => text is { Length: > LongestText } ? text[..LongestText] : text;

    // States of older stores have no digest.
    private static bool IsReadable(byte[] state)
    {
        try { return Wire.Read(typeof(ClientData), state) != null; }
        catch (JsonException) { return false; }
    }

    private static Account Read(Row row) =>
        new() { Id = row.GetInt64(0), _record = row.GetString(1), Sequence = row.GetInt32(2), Created = row.GetInt64(3) };

    // Many ask only whether there is such a player, or since when.
    private Player ReadRecord()
    {
        try { return JsonSerializer.Deserialize<Player>(_record, Wire.Options) ?? new Player(); }
        catch (JsonException)
        {
            Log.Error($"The record of player {Id} is damaged and begins anew; the game sends it again");
            return new Player();
        }
    }
}
