using Quorvel.Game.Meta;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>Counts the day's claims of the memberships, and says once a day that they are free again.</summary>
public sealed class Royalty : Feature
{
    private const int DaysOfMembership = 7;

    public override Tables Tables => new("royalty", """
        CREATE TABLE royalty (player INTEGER PRIMARY KEY, day INTEGER NOT NULL, fire INTEGER NOT NULL DEFAULT 0, ice INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE membership (player INTEGER PRIMARY KEY, ends INTEGER NOT NULL)
        """, $"""
        INSERT OR IGNORE INTO belonging (player, mark, day)
            SELECT player, '{Belongings.Membership} {CSDailyReceiveReward.ROYALTY_PACK_VER_2_FIRE_PACK}', day FROM royalty WHERE fire
            UNION ALL SELECT player, '{Belongings.Membership} {CSDailyReceiveReward.ROYALTY_PACK_VER_2_ICE_PACK}', day FROM royalty WHERE ice
        """);

    private long Today => Period.Daily.RunAt(Server.Now);

    public override IEnumerable<Chore> Chores() => [new("royalty", Period.Daily, () => Server.TellEach(player => Server.Push(player, Begin(player))))];

    public override void OnLogin(Session session) => Server.Tell(session, Begin(session.PlayerId));

    public static bool IsReward(string? key) => key is CSDailyReceiveReward.ROYALTY_PACK_VER_2_FIRE_PACK or CSDailyReceiveReward.ROYALTY_PACK_VER_2_ICE_PACK;

    /// <summary>A claim that comes again is answered again: its first answer may have been lost.</summary>
    public SCDailyReceiveReward Claim(long player, string key)
    {
        _ = Server.Get<BelongingsBook>().Take(player, Belongings.Membership, key, Period.Daily.StartOf(Today));
        return new SCDailyReceiveReward { listReceive = CountsOf(player), key = key };
    }

    public void BeginMembership(long player) => Store.Run(
        "INSERT INTO membership VALUES ($0, $1 + $2) ON CONFLICT (player) DO UPDATE SET ends = max(ends, $1) + $2", player, Today * TimeServer.SecondsPerDay,
        DaysOfMembership * TimeServer.SecondsPerDay);

    /// <summary>Of the first generation; none for who never had it.</summary>
    public RoyaltyPackData? MembershipOf(long player) =>
        Store.Number("SELECT ends FROM membership WHERE player = $0", player) - Server.Milliseconds / 1000 is { } left
            ? new RoyaltyPackData { gemDaily = left > 0, timeRemain = Math.Max(0, left), status = left > 0 ? RoyaltyPackData.ACTIVE : RoyaltyPackData.EXPIRE }
            : null;

    private SCDailyReceiveReward Begin(long player)
    {
        var isNewDay = Store.Number("SELECT day FROM royalty WHERE player = $0", player) is not { } day || Period.Daily.IsOver(day, Server.Now);
        if (isNewDay) Store.Run("INSERT OR REPLACE INTO royalty (player, day) VALUES ($0, $1)", player, Today);
        return new SCDailyReceiveReward { listReceive = CountsOf(player), isNewDay = isNewDay };
    }

    private Dictionary<string, int> CountsOf(long player)
    {
        var taken = Server.Get<BelongingsBook>().Of(player, Belongings.Membership, Period.Daily.StartOf(Today));
        return ((string[])[CSDailyReceiveReward.ROYALTY_PACK_VER_2_FIRE_PACK, CSDailyReceiveReward.ROYALTY_PACK_VER_2_ICE_PACK])
            .ToDictionary(key => key, key => taken.Contains(key) ? 1 : 0);
    }
}

public sealed class DailyReceiveReward : Handler<CSDailyReceiveReward>
{
    public override string Event => Events.DAILY_RECEIVE_REWARD;

    protected override Answer Handle(GameServer server, Session session, CSDailyReceiveReward asked) =>
        Royalty.IsReward(asked.key)
            ? server.Get<Royalty>().Claim(session.PlayerId, asked.key!)
            : throw new Refusal("no such reward", new Answer(Event, SCMessage.ERROR));
}

public sealed class GetRoyaltyPackInfo : Handler<CSGetRoyaltyPackInfo>
{
    public override string Event => Events.GET_ROYALTY_PACK_INFO;

    protected override Answer Handle(GameServer server, Session session, CSGetRoyaltyPackInfo asked) =>
        new SCGetRoyaltyPackInfo { type = asked.type, data = server.Get<Royalty>().MembershipOf(session.PlayerId) };
}
