using Quorvel.Game.Meta;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>What a member can do for the clan's glory, in the order of the achievements.</summary>
public enum ClanDeed { DuelWin, GoldenChest, Request, Donation }

/// <summary>The week's tournament: members' achievements bring glory from Monday to Friday, and the weekend a chest for each.</summary>
public sealed class ClanGlory : Feature
{
    private const int ChestsAtOnce = 10;
    private const int WeeksKept = 2;

    private static readonly DebtKind _chest = new("glory", Period.Weekly);

    // Deeds count for the player, so that changing clans repeats no achievement; the glory stays where it was earned.
    public override Tables Tables => new("clan_glory", """
        CREATE TABLE clan_deed (week INTEGER NOT NULL, player INTEGER NOT NULL, deed INTEGER NOT NULL, done INTEGER NOT NULL, PRIMARY KEY (week, player, deed));
        CREATE TABLE clan_glory (week INTEGER NOT NULL, clan INTEGER NOT NULL, player INTEGER NOT NULL, glory INTEGER NOT NULL,
            PRIMARY KEY (week, clan, player));
        CREATE TABLE clan_chest (player INTEGER PRIMARY KEY, week INTEGER NOT NULL)
        """);

    internal ClanRules.GloryRules Rules => Clans.Rules.glory;

    private Clans Clans => Server.Get<Clans>();

    private long Week => Period.Weekly.RunAt(Server.Now);

    private DateTime End => Period.Weekly.StartOf(Week).AddDays(Rules.days);

    private bool HasEnded => Server.Now >= End;

    public override IEnumerable<Handler> Handlers() =>
    [
        new ClanHandler(Events.CLAN_TOURNAMENT_INFO, (me, _) => Info(me)),
        new ClanDeal(Events.CLAN_TOURNAMENT_CLAIM, (me, asked) => Claim(me, asked.reward)),
        new Reply<Nothing>(Events.OPEN_LUCKY_BOX_GOLD_X10, (me, _) =>
        {
            Count(me, ClanDeed.GoldenChest, ChestsAtOnce);
            return new SCOpenLuckyBoxGoldX10();
        }),
    ];

    public override IEnumerable<Chore> Chores() => [new("clan glory", Period.Weekly, week =>
    {
        SendChests(week);
        var old = Math.Min(week, Period.Weekly.RunAt(Server.SureNow)) - WeeksKept;
        Store.Run("DELETE FROM clan_deed WHERE week <= $0", old);
        Store.Run("DELETE FROM clan_glory WHERE week <= $0", old);
    })];

    /// <summary>A store that was put back settles its week before he can say that he has had this chest.</summary>
    public override void OnLogin(Session session)
    {
        var player = session.PlayerId;
        if (Store.Number("SELECT week FROM clan_chest WHERE player = $0", player) is { } week && Server.Get<BelongingsBook>().HasHadHere(player, _chest, week))
            Server.Get<MailBox>().TakeBack(player, PrizeOf(week));
    }

    /// <summary>Counts for members while the tournament runs, and for nobody else.</summary>
    public void Count(long player, ClanDeed deed, int times = 1)
    {
        if (!HasEnded && Clans.SeatOf(player) is { } seat) Count(seat, deed, times, Week);
    }

    public long OfClan(long clan) => OfClan(clan, Week);

    public long OfMember(long player, long clan) =>
        Store.Number("SELECT glory FROM clan_glory WHERE week = $0 AND clan = $1 AND player = $2", Week, clan, player) ?? 0;

    internal void Count(ClanSeat seat, ClanDeed deed, int times, long week)
    {
        var (goal, before) = (Rules.achievements[(int)deed], Done(seat.Player, deed, week));
        if (before >= goal.max) return;

        Store.Run("INSERT OR REPLACE INTO clan_deed VALUES ($0, $1, $2, $3)", week, seat.Player, (int)deed, Math.Min(goal.max, before + times));
        if (before + times < goal.max) return;

        Store.Run("INSERT INTO clan_glory VALUES ($0, $1, $2, $3) ON CONFLICT DO UPDATE SET glory = glory + $3", week, seat.Clan, seat.Player,
            goal.gloryPoint);
        Clans.AddGlory(seat, goal.gloryPoint);
    }

    private static string PrizeOf(long week) => $"glory {week}";

    /// <summary>Whoever has earned glory and not come to the clan at the weekend gets the chest by mail.</summary>
    private void SendChests(long week)
    {
        // The computer pilots' deeds of a time when the server was off count too.
        Server.Get<ComputerClans>().EarnGlory();
        foreach (var player in Store.All(
            "SELECT DISTINCT player FROM clan_glory WHERE week = $0 AND player NOT IN (SELECT player FROM clan_chest WHERE week = $0)", row => row.GetInt64(0),
            week))
        {
            if (ComputerPilots.IsOne(player) || Server.Get<BelongingsBook>().HasHadHere(player, _chest, week)
                || ChestFor(ClansOf(player, week).Max(clan => OfClan(clan, week))) is not { } chest) continue;
            var message = Server.Get<Words>().For(player, ScriptTerms.server_mail_glory_chest);
            Server.Get<MailBox>().Send(player, new QuorvelMail { message = message, items = chest.Items(), prize = PrizeOf(week) });
            // The week may end once more, when the clock was wrong.
            Store.Run("INSERT OR REPLACE INTO clan_chest VALUES ($0, $1)", player, week);
        }
    }

    /// <summary>Those for which the player has earned glory, and the one of today: whoever has left or was removed keeps a share in what they did.</summary>
    private IEnumerable<long> ClansOf(long player, long week)
    {
        var earnedFor = Store.All("SELECT clan FROM clan_glory WHERE week = $0 AND player = $1", row => row.GetInt64(0), week, player);
        return Clans.SeatOf(player) is { } seat ? earnedFor.Append(seat.Clan) : earnedFor;
    }

    private long OfClan(long clan, long week) => Store.Number("SELECT sum(glory) FROM clan_glory WHERE week = $0 AND clan = $1", week, clan) ?? 0;

    private int Done(long player, ClanDeed deed, long week) =>
        (int)(Store.Number("SELECT done FROM clan_deed WHERE week = $0 AND player = $1 AND deed = $2", week, player, (int)deed) ?? 0);

    /// <summary>Or has it in a letter.</summary>
    private bool HasClaimed(long player) => Server.Get<BelongingsBook>().HasHadHere(player, _chest, Week)
        || (Store.Number("SELECT week FROM clan_chest WHERE player = $0", player) is { } week && !Period.Weekly.IsOver(week, Server.Now));

    private Chest? ChestOf(long clan) => HasEnded ? ChestFor(OfClan(clan)) : null;

    private Chest? ChestFor(long glory) => Rules.chests.FindLast(chest => chest.glory <= glory);

    private SCTournamentInfo Info(long me)
    {
        if (Clans.SeatOf(me) is not { } seat) return new() { status = SCTournamentInfo.CLAN_NOT_EXIST };

        var (clan, chest) = (Server.Get<ClanDirectory>().Whole(seat.Clan, me)!, ChestOf(seat.Clan));
        clan.members = [.. clan.Everybody().OrderByDescending(member => member.playerClan?.scoreTournament)];
        return new()
        {
            remainTime = (long)Math.Ceiling(((HasEnded ? Period.Weekly.EndOf(Week) : End) - Server.Now).TotalSeconds),
            endTournament = HasEnded, rewarded = HasClaimed(me), canReward = chest != null, chest = chest, chests = Rules.chests, clanInfo = clan,
            achievement = new()
            {
                items = [.. Rules.achievements.Select((goal, i) =>
                    new ClanAchievementItem { id = i + 1, max = goal.max, gloryPoint = goal.gloryPoint, current = Done(me, (ClanDeed)i, Week) })],
            },
        };
    }

    private SCTournamentClaim Claim(long me, bool takes)
    {
        if (Clans.SeatOf(me) is not { } seat) return new() { status = SCTournamentInfo.CLAN_NOT_EXIST, reward = takes };
        if (HasClaimed(me) || ChestOf(seat.Clan) is not { } chest) return new() { status = SCMessage.ERROR, reward = takes };

        if (takes) _ = Server.Get<BelongingsBook>().TakeHere(me, _chest, Week);
        return new() { chest = chest, reward = takes };
    }
}
