using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>A player's or a computer pilot's place in a clan. Every right follows from its role.</summary>
public sealed record ClanSeat(long Player, long Clan, int Role)
{
    public bool IsMaster => Role == CachePvp.CLAN_MASTER;

    public bool Leads => ClanRoles.Leads(Role);
}

/// <summary>The clans and who is in them. It changes what it is told to: those who answer the games check the rights.</summary>
public sealed class Clans : Feature
{
    private const string Columns = """
        SELECT id, name, avatar, type, level, intro, description, score, created, updated,
        (SELECT count(*) FROM clan_member WHERE clan = id) FROM clan
        """;

    /// <summary>Has the seat that somebody took.</summary>
    public event Action<ClanSeat>? Joined;

    /// <summary>Has the seat that somebody left or lost.</summary>
    public event Action<ClanSeat>? Left;

    /// <summary>The last member has left the clan of this id.</summary>
    public event Action<long>? Dissolved;

    public ClanRules Rules => field ??= Server.Content.Read<ClanRules>("clans");

    public override Tables Tables => new("clans", """
        CREATE TABLE clan (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL, folded TEXT NOT NULL, avatar INTEGER NOT NULL, type INTEGER NOT NULL,
            level INTEGER NOT NULL, intro TEXT NOT NULL, description TEXT NOT NULL, score INTEGER NOT NULL, created INTEGER NOT NULL, updated INTEGER NOT NULL);
        CREATE INDEX clan_by_score ON clan (score DESC, id);
        CREATE TABLE clan_member (turn INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL UNIQUE, clan INTEGER NOT NULL, role INTEGER NOT NULL,
            score INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX clan_member_of_clan ON clan_member (clan)
        """);

    /// <summary>Without members, rank and league; <see cref="ClanDirectory"/> makes what games are told.</summary>
    public ClanInfo? Find(long clan) => Store.First(Columns + " WHERE id = $0", Read, clan);

    /// <summary>The most glorious first.</summary>
    public List<ClanInfo> Named(string part) =>
        Store.All(Columns + " WHERE instr(folded, $0) > 0 ORDER BY score DESC, id LIMIT $1", Read, part.ToUpperInvariant(), Rules.longestList);

    /// <summary>Those with room that ask for this level at most, open ones first.</summary>
    public List<ClanInfo> Within(int level) => Store.All(
        Columns + " WHERE level <= $0 AND (SELECT count(*) FROM clan_member WHERE clan = id) < $1 ORDER BY type, score DESC, id LIMIT $2", Read, level,
        Rules.size, Rules.longestList);

    public int RankOf(ClanInfo clan) =>
        1 + (int)Store.Number("SELECT count(*) FROM clan WHERE score > $0 OR score = $0 AND id < $1", clan.score, clan.id)!.Value;

    public ClanSeat? SeatOf(long player) => Store.First("SELECT player, clan, role FROM clan_member WHERE player = $0", ReadSeat, player);

    /// <summary>In the order in which they came.</summary>
    public List<ClanSeat> SeatsIn(long clan) => Store.All("SELECT player, clan, role FROM clan_member WHERE clan = $0 ORDER BY turn", ReadSeat, clan);

    /// <summary>The seat of the player with this code, if it is in that clan.</summary>
    public ClanSeat? SeatIn(long clan, string? code) => PublicView.IdOf(code) is { } player && SeatOf(player) is { } seat && seat.Clan == clan ? seat : null;

    public PlayerClan? SummaryOf(long player)
    {
        var summary = Store.First("SELECT id, name, role, clan_member.score FROM clan_member JOIN clan ON id = clan WHERE player = $0", row => new PlayerClan
        {
            id = row.GetInt64(0), name = row.GetString(1), type = row.GetInt32(2), score = row.GetInt64(3), status = PlayerClan.STATE_ACCEPTED,
        }, player);
        summary?.scoreTournament = Server.Get<ClanGlory>().OfMember(player, summary.id);
        return summary;
    }

    /// <summary>As the game has reported it: on Normal, or the best of the three difficulties.</summary>
    public int LevelOf(long player, bool isAnyDifficulty = false)
    {
        // Each difficulty has its level and then its stars.
        var progress = PvpUtil.LevelValueDecodeData(Server.Get<PublicView>().Of(player)?.levelValueData ?? "");
        return isAnyDifficulty ? progress.Where((_, i) => i % 2 == 0).Max() : progress[0];
    }

    public long Found(long master, ClanInfo clan)
    {
        Store.Run(
            "INSERT INTO clan (name, folded, avatar, type, level, intro, description, score, created, updated) VALUES ($0, $1, $2, $3, $4, $5, $6, $7, $8, $8)",
            clan.name, clan.name.ToUpperInvariant(), clan.avatar, clan.type, clan.requiredLevel, clan.introduction, clan.description, clan.score,
            Server.Milliseconds);
        var id = Store.NewId();
        Admit(new ClanSeat(master, id, CachePvp.CLAN_MASTER));
        return id;
    }

    /// <summary>Name and avatar stay as they were founded.</summary>
    public void Save(ClanInfo clan) => Store.Run("UPDATE clan SET type = $1, level = $2, intro = $3, description = $4, updated = $5 WHERE id = $0",
        clan.id, clan.type, clan.requiredLevel, clan.introduction, clan.description, Server.Milliseconds);

    public void Admit(ClanSeat seat)
    {
        Store.Run("INSERT INTO clan_member (player, clan, role) VALUES ($0, $1, $2)", seat.Player, seat.Clan, seat.Role);
        NoteInRecord(seat.Player);
        Joined?.Invoke(seat);
    }

    /// <summary>Puts the member last, so that vice masters stand in the order in which they were named.</summary>
    public void SetRole(long player, int role)
    {
        var score = Store.Number("SELECT score FROM clan_member WHERE player = $0", player);
        Store.Run("INSERT OR REPLACE INTO clan_member (player, clan, role, score) VALUES ($0, $1, $2, $3)", player, SeatOf(player)!.Clan, role, score);
        NoteInRecord(player);
    }

    public void Remove(ClanSeat seat)
    {
        Store.Run("DELETE FROM clan_member WHERE player = $0", seat.Player);
        NoteInRecord(seat.Player);
        Left?.Invoke(seat);
        if (SeatsIn(seat.Clan).Count > 0) return;

        Store.Run("DELETE FROM clan WHERE id = $0", seat.Clan);
        Server.Get<ChatRooms>().CloseClanRoom(seat.Clan);
        Dissolved?.Invoke(seat.Clan);
    }

    /// <summary>The clan keeps it when the member leaves.</summary>
    public void AddGlory(ClanSeat seat, long glory)
    {
        Store.Run("UPDATE clan_member SET score = score + $1 WHERE player = $0", seat.Player, glory);
        Store.Run("UPDATE clan SET score = score + $1 WHERE id = $0", seat.Clan, glory);
    }

    public int MedalsOf(long player) => Account.Find(Store, player)?.Record.medal ?? 0;

    /// <summary>The one way by which medals are earned and spent. Answers the new balance.</summary>
    public int AddMedals(long player, int medals)
    {
        if (Account.Find(Store, player) is not { } account) return 0;
        account.Record.medal = (int)Math.Clamp((long)account.Record.medal + medals, 0, int.MaxValue);
        account.Save(Store);
        return account.Record.medal;
    }

    private static ClanSeat ReadSeat(Row row) => new(row.GetInt64(0), row.GetInt64(1), row.GetInt32(2));

    private ClanInfo Read(Row row) => new()
    {
        id = row.GetInt64(0), name = row.GetString(1), avatar = row.GetInt32(2), type = row.GetInt32(3), requiredLevel = row.GetInt32(4),
        introduction = row.GetString(5), description = row.GetString(6), score = row.GetInt64(7), createDate = row.GetInt64(8), lastUpdate = row.GetInt64(9),
        totalMember = row.GetInt32(10), size = Rules.size,
    };

    // The record carries clan and role to every login.
    private void NoteInRecord(long player)
    {
        if (Account.Find(Store, player) is not { } account) return;
        account.Record.playerClan = SummaryOf(player);
        account.Save(Store);
    }
}
