using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Clans as games see them: the own one, any other, the ranking, suggestions and the search.</summary>
public sealed class ClanDirectory : Feature
{
    private readonly Dictionary<long, string?> _owedNews = [];

    /// <summary>A clan's league in the war. Unless it is replaced, all stand in the lowest.</summary>
    public Func<long, ClanWarLevelInfo> LeagueOf { get; set; } = _ => new ClanWarLevelInfo();

    /// <summary>Gets a member and the answer about their clan before it leaves, to add what the war owes them.</summary>
    public Action<long, SCMyClan>? Dress { get; set; }

    private Clans Clans => Server.Get<Clans>();

    public override IEnumerable<Handler> Handlers() =>
    [
        new ClanHandler(Events.MY_CLAN, (me, _) => MyClan(me)),
        new ClanHandler(Events.CLAN_INFO,
            (me, asked) => Whole(asked.id, me) is { } clan ? new SCClanInfo { info = clan } : new SCClanInfo { status = SCClanInfo.CLAN_NOT_EXIST }),
        new ClanHandler(Events.CLAN_MEMBER, (me, asked) => Whole(asked.clanId, me) is { } clan
            ? new SCClanMember { clanId = clan.id, members = [.. clan.Everybody()] }
            : new SCClanMember { clanId = asked.clanId, status = SCClanInfo.CLAN_NOT_EXIST }),
        new ClanHandler(Events.CLAN_LIST_TOP_WORLD, (_, _) => new SCClanListTopWorld { clans = Listed(Clans.Named("")) }),
        new ClanHandler(Events.CLAN_SEARCH, (_, asked) => new SCClanSearch { clans = Listed(Clans.Named(asked.name?.Trim() ?? "")) }),
        new ClanHandler(Events.CLAN_LIST_SUGGEST, (me, _) => Clans.SeatOf(me) == null
            ? new SCClanSuggestion { clans = Listed(Clans.Within(Clans.LevelOf(me))) }
            : new SCClanSuggestion { status = SCClanSuggestion.JOINED_CLAN }),
    ];

    /// <summary>With all its members. What is for members or leaders only is left out for other viewers.</summary>
    public ClanInfo? Whole(long id, long viewer)
    {
        if (Clans.Find(id) is not { } clan) return null;

        var seats = Clans.SeatsIn(id);
        var own = seats.Find(seat => seat.Player == viewer);
        Complete(clan, seats, isForMember: own != null);
        (clan.viceMaster, clan.members) = (Players(seats, CachePvp.CLAN_VICE_MASTER), Players(seats, CachePvp.CLAN_MEMBER));
        (clan.introduction, clan.description) = (SayFor(viewer, clan.introduction), SayFor(viewer, clan.description));
        if (own is { Leads: true }) clan.totalJoinRequest = Server.Get<ClanDoor>().Applicants(id).Count;
        return clan;
    }

    /// <summary>For rows: of the members only the master is named.</summary>
    public List<ClanInfo> Listed(IEnumerable<ClanInfo> clans) => [.. clans.Select(clan => Complete(clan, Clans.SeatsIn(clan.id), isForMember: false))];

    /// <summary>Only for somebody whose own place has changed: the news closes most of their open clan screens.</summary>
    /// <param name="player">Whose place it is.</param>
    /// <param name="term">What others have done to them, with the clan's name in it. Who is away finds it in the mail.</param>
    /// <param name="clan">That name.</param>
    internal void OweNews(long player, string? term = null, string clan = "") =>
        _owedNews[player] = term == null || ComputerPilots.IsOne(player) ? null : Server.Get<Words>().For(player, term, ("name", clan));

    internal void TellNews()
    {
        foreach (var (player, words) in _owedNews)
        {
            if (Server.Online.Has(player))
            {
                var news = MyClan(player);
                news.message = words;
                Server.Push(player, news);
            }
            else if (words != null)
            {
                Server.Get<MailBox>().Send(player, new QuorvelMail { message = words });
            }
        }
        _owedNews.Clear();
    }

    private SCMyClan MyClan(long player)
    {
        if (Clans.SeatOf(player) is not { } seat) return new SCMyClan();

        var answer = new SCMyClan { info = Whole(seat.Clan, player) };
        Dress?.Invoke(player, answer);
        return answer;
    }

    private ClanInfo Complete(ClanInfo clan, List<ClanSeat> seats, bool isForMember)
    {
        (clan.rank, clan.scoreTournament, clan.clanWarLevelInfo) = (Clans.RankOf(clan), Server.Get<ClanGlory>().OfClan(clan.id), LeagueOf(clan.id));
        clan.master = Players(seats, CachePvp.CLAN_MASTER).FirstOrDefault();
        if (!isForMember) clan.description = "";
        return clan;
    }

    /// <summary>What the computer's clans say of themselves is a term.</summary>
    private string SayFor(long viewer, string text) => Server.Get<Words>().For(viewer, text);

    private List<Player> Players(List<ClanSeat> seats, int role) =>
        [.. seats.Where(seat => seat.Role == role).Select(seat => Server.Get<PublicView>().Of(seat.Player)).OfType<Player>()];
}
