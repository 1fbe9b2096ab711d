using Quorvel.Game.Flow;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>Brings together those who search for the same kind and bet, offers their search to idle players, and at last seats computer pilots.</summary>
public sealed class Matchmaker : Feature
{
    private readonly List<Search> _searches = [];

    private Arena Arena => Server.Get<Arena>();
    private DuelSettings Settings => Arena.Settings;

    public override IEnumerable<Handler> Handlers() =>
    [
        new LineReply<MatchAsked>(Events.FIND_OPPONENT, FindOpponent),
        new LineReply<MatchAsked>(Events.COOP_PVP_MATCHING, FindTeams),
        new LineReply<MatchAsked>(Events.CANCEL_FIND_OPPONENT, (line, asked) => Cancel(line, new SCCancelFindOpponent { type = asked.type })),
        new LineReply<MatchAsked>(Events.COOP_PVP_STOP_MATCHING, (line, _) => Cancel(line, new SCCoopPvPStopMatching())),
        new LineReply<MatchAsked>(Events.CONFIRM_OPPONENT_FINDING_NOTIFY, TakeDuelOffer),
        new LineReply<MatchAsked>(Events.COOP_PVP_NOTIFY_CONFIRM, TakeTeamOffer),
    ];

    public override void OnClosed(Session session, long player) => Drop(session, player);

    public override void OnTick()
    {
        foreach (var search in _searches.ToArray().Where(_searches.Contains))
        {
            var waited = (Server.Now - search.Since).TotalSeconds;
            if (_searches.Find(other => other != search && other.Since >= search.Since && Fits(search, other.Seats)) is { } later)
            {
                End(later);
                Join(search, later.Parties);
            }
            else if (waited >= SecondsToStandIns(search)) Fill(search);
            else if (waited >= Settings.searchSeconds && search.Kind != MatchKind.Teams)
            {
                End(search);
                Arena.Tell(search.Seats[0], new SCFindOpponent { status = (int)FindState.TIMEOUT, type = search.Kind, bet = search.Bet });
            }
        }
    }

    public bool Has(long player) => _searches.Exists(search => search.Seats.Exists(seat => seat.Id == player));

    /// <summary>One alone, or a pair that stays a team.</summary>
    internal void Add(params Entrant[] party)
    {
        if (_searches.Find(search => Fits(search, party)) is { } waiting)
        {
            Join(waiting, [party]);
            return;
        }
        var begun = new Search(Server.Luck.Name(), party[0].Kind, party[0].Bet, Server.Now);
        _searches.Add(begun);
        Join(begun, [party]);
        Offer(begun);
    }

    internal void Drop(Session line, long player)
    {
        bool IsTheirs(Entrant seat) => seat.Id == player && seat.Line == line;
        if (_searches.Find(search => search.Seats.Exists(IsTheirs)) is not { } search) return;
        search.Parties = [.. search.Parties.Select(party => party.Where(seat => !IsTheirs(seat)).ToArray())
            .Where(party => party.Any(seat => !seat.IsComputer))];
        if (search.Parties.Count == 0) End(search);
        else TellSeats(search);
    }

    private void FindOpponent(Session line, MatchAsked asked)
    {
        Drop(line, line.PlayerId);
        var (kind, bet) = asked.type == MatchKind.Tournament ? (MatchKind.Tournament, 0) : (MatchKind.Duel, asked.goldBet);
        var refusal = Arena.Refusal(line.PlayerId, kind, bet);

        // Never ERROR: a game answers that with the same search at once.
        var state = refusal == null ? FindState.WAITING : FindState.NOT_ENOUGH_MONEY;
        Server.Tell(line, new SCFindOpponent { status = (int)state, message = refusal, type = kind, bet = bet, timeout = Settings.searchSeconds });
        if (refusal == null) Add(Arena.Enter(line, kind, bet, asked));
    }

    private void FindTeams(Session line, MatchAsked asked)
    {
        var refusal = Arena.Refusal(line.PlayerId, MatchKind.Teams, asked.goldBet);
        var status = refusal == null ? SCMessage.SUCCESS : Arena.IsTaken(line.PlayerId) ? SCCoopPvPMatching.STATUS_DUPLICATE_REQUEST : SCMessage.ERROR;
        Server.Tell(line, new SCCoopPvPMatching { status = status, message = refusal });
        if (refusal == null) Add(Arena.Enter(line, MatchKind.Teams, asked.goldBet, asked));
    }

    private void Cancel(Session line, SCMessage answer)
    {
        Drop(line, line.PlayerId);
        Arena.Withdraw(line);
        Server.Tell(line, answer);
    }

    private void TakeDuelOffer(Session line, MatchAsked asked)
    {
        var search = Offered(line, asked.token, isTeams: false);
        if (asked.confirm != MatchRequest.ACCEPT) return;
        Server.Tell(line,
            new SCConfirmOpponentFidingNotify { status = search == null ? SCConfirmOpponentFidingNotify.GONE : SCMessage.SUCCESS, type = asked.type });
        if (search != null) Join(search, [[Arena.Enter(line, search.Kind, search.Bet, asked)]]);
    }

    private void TakeTeamOffer(Session line, MatchAsked asked)
    {
        var search = Offered(line, asked.roomId, isTeams: true);
        var status = asked.confirm != MatchRequest.ACCEPT ? SCCoopPvPNotifyConfirm.DENIED_SUCCESS : search == null ? SCCoopPvPNotifyConfirm.ROOM_NOT_EXIST
            : SCMessage.SUCCESS;
        Server.Tell(line, new SCCoopPvPNotifyConfirm { status = status, confirm = asked.confirm });
        if (status == SCMessage.SUCCESS) Join(search!, [[Arena.Enter(line, MatchKind.Teams, search!.Bet, asked)]]);
    }

    /// <summary>An offer is answered once, by one to whom it was made.</summary>
    private Search? Offered(Session line, string? id, bool isTeams) =>
        _searches.Find(search => search.Id == id && search.Kind == MatchKind.Teams == isTeams) is { } found
        && found.OfferedTo.Remove(line.PlayerId) && Arena.Refusal(line.PlayerId, found.Kind, found.Bet) == null ? found : null;

    /// <summary>A host waits for others who might come; when all who are online search together, nobody can.</summary>
    private int SecondsToStandIns(Search search) => Server.IsPersonal ? Settings.standInAloneSeconds
        : Server.Online.Players.All(player => search.Seats.Exists(seat => seat.Id == player)) ? Settings.standInAmongFriendsSeconds
        : Settings.standInHostedSeconds;

    private bool Fits(Search search, IReadOnlyList<Entrant> others) =>
        search.Kind == others[0].Kind && search.Bet == others[0].Bet && others.Count <= search.FreeSeats && FlyAlike(search, others[0].Id)
        && Math.Abs(search.Seats[0].Rating - others[0].Rating) <= Settings.ratingGap + Settings.ratingGapPerSecond * (Server.Now - search.Since).TotalSeconds
        && !others.Any(other => other.IsComputer && search.Seats.Exists(seat => seat.Id == other.Id));

    /// <summary>
    /// The tournament stays open to games from before the rules of a match changed: its prizes are claimed there. They meet each other, and computer pilots.
    /// </summary>
    private bool FlyAlike(Search search, long other) => Arena.IsClosed(search.Seats[0].Id, MatchKind.Duel) == Arena.IsClosed(other, MatchKind.Duel);

    private void Join(Search search, List<Entrant[]> parties)
    {
        search.Parties.AddRange(parties);
        foreach (var seat in search.Seats) search.OfferedTo.Remove(seat.Id);
        if (search.FreeSeats > 0)
        {
            TellSeats(search);
            return;
        }
        End(search);
        Arena.Open(search.Id, [.. search.Parties.OrderByDescending(party => party.Length).SelectMany(party => party)]);
    }

    private void Fill(Search search)
    {
        var pilots = Server.Get<ComputerPilots>().Near(search.Seats[0].Rating, search.Id, CoopPvPRoomData.MAX_MEMBER)
            .Where(pilot => !search.Seats.Exists(seat => seat.Id == pilot.Id));
        Join(search, [.. pilots.Take(search.FreeSeats).Select(pilot => new[] { Arena.StandIn(pilot.Id, search.Kind, search.Bet) })]);
    }

    private void End(Search search)
    {
        _searches.Remove(search);
        foreach (var player in search.OfferedTo) Server.Push(player, NoticeOf(search, SCCoopPvPNotify.FLAG_OFF));
    }

    private void Offer(Search search)
    {
        var gate = search.Kind switch
        {
            MatchKind.Teams => Gates.TeamOffers,
            MatchKind.Tournament => Gates.TournamentOffers,
            _ => Gates.DuelOffers,
        };
        foreach (var player in Server.Luck.Draw(Server.Online.Players).Where(Arena.IsIdle).Take(Settings.offers * 20).Where(Suits).Take(Settings.offers))
        {
            search.OfferedTo.Add(player);
            Server.Push(player, NoticeOf(search, SCCoopPvPNotify.FLAG_ON));
        }

        bool Suits(long player) =>
            Account.Find(Store, player)?.Record is { name.Length: > 0 } record && gate.IsOpenAt(PvpUtil.LevelValueDecodeData(record.levelValueData ?? "")[0])
                && FlyAlike(search, player) && Arena.Refusal(player, search.Kind, search.Bet) == null
                && !Server.Get<BlockLists>().Has(player, search.Seats[0].Id);
    }

    private static SCMessage NoticeOf(Search search, int flag) => search.Kind == MatchKind.Teams
        ? new SCCoopPvPNotify { roomId = search.Id, flag = flag, gold = search.Bet, players = search.Members }
        : new SCOpponentWaitingNotify { token = search.Id, flag = flag, gold = search.Bet, type = search.Kind, player = search.Seats.FirstOrDefault()?.View };

    private void TellSeats(Search search)
    {
        if (search.Kind != MatchKind.Teams) return;
        var news =
            new SCCoopPvPRoomInfo { data = new()
            {
                id = search.Id, state = CoopPvPRoomData.WAIT_FOR_MATCHING, playTime = Settings.playSeconds, players = search.Members
            } };
        foreach (var seat in search.Seats) Arena.Tell(seat, news);
    }

    /// <summary>A room that still has free seats.</summary>
    private sealed record Search(string Id, int Kind, int Bet, DateTime Since)
    {
        public List<Entrant[]> Parties { get; set; } = [];
        public HashSet<long> OfferedTo { get; } = [];
        public List<Entrant> Seats => [.. Parties.SelectMany(party => party)];
        public List<CoopPvPPlayerData> Members => Seats.ConvertAll(seat => TeamRoom.MemberOf(seat, CoopPvPRoomData.WAIT_FOR_MATCHING));
        public int FreeSeats => (Kind == MatchKind.Teams ? CoopPvPRoomData.MAX_MEMBER : 2) - Seats.Count;
    }
}
