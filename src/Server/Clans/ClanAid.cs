/*
 * Clan members ask for cards through a line in their clan's chat, and others give them one card at
 * a time. A request is a row in clan_aid under the id of its chat line: Ask writes it, Give counts
 * cards in, and OnTick or leaving the clan takes it down. Cards leave in two steps: Deliver tells
 * a game what is owed, and the game's report on CLAN_DONATE_CARD_QUEUE raises the delivered count,
 * so unconfirmed cards can be offered again. OnHome has to run for a session before cards are
 * handed to it unasked.
 */
using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>A request for cards; its id is that of its line in the clan's room.</summary>
public sealed record CardRequest(long Id, long Clan, long Player, int Card, long Started, int Received, int Delivered, bool IsOpen);

/// <summary>Members ask their clan for cards and give each other some. Given cards wait here until their owner's game can keep them.</summary>
public sealed class ClanAid : Feature
{
    private const int LinesInLog = 10;
    /// <summary>
    /// Read takes the columns by position, so the order here and there must agree. The text ends in
    /// WHERE for callers to add their condition.
    /// </summary>
    private const string Columns = "SELECT id, clan, player, card, started, received, delivered, open FROM clan_aid WHERE ";

    // Before a line has come home its save may still be replaced by the server's copy, and new cards with it.
    private readonly HashSet<Session> _atHome = [];

    /// <summary>
    /// While open is set a request can take cards; while shown is set it still stands in the clan's
    /// room. A full request is closed but stays shown until it is taken down. The unique pair in
    /// clan_gift limits a donor to one card per request.
    /// </summary>
    public override Tables Tables => new("clan_aid", """
        CREATE TABLE clan_aid (id INTEGER PRIMARY KEY, clan INTEGER NOT NULL, player INTEGER NOT NULL, card INTEGER NOT NULL, started INTEGER NOT NULL,
            received INTEGER NOT NULL DEFAULT 0, delivered INTEGER NOT NULL DEFAULT 0, open INTEGER NOT NULL DEFAULT 1, shown INTEGER NOT NULL DEFAULT 1);
        CREATE INDEX clan_aid_of_player ON clan_aid (player, started);
        CREATE INDEX clan_aid_shown ON clan_aid (started) WHERE shown;
        CREATE TABLE clan_gift (request INTEGER NOT NULL, donor INTEGER NOT NULL, time INTEGER NOT NULL, UNIQUE (request, donor));
        CREATE INDEX clan_gift_of_donor ON clan_gift (donor, time)
        """);

    internal long MillisecondsOpen => Rules.hoursOpen * TimeSpan.MillisecondsPerHour;

    internal long MillisecondsBetween => Rules.hoursBetweenRequests * TimeSpan.MillisecondsPerHour;

    private ClanRules.AidRules Rules => Clans.Rules.aid;

    private Clans Clans => Server.Get<Clans>();

    private ChatRooms Rooms => Server.Get<ChatRooms>();

    /// <summary>
    /// This also subscribes to clan events, so a second call would have each join and leave handled
    /// twice.
    /// </summary>
    public override IEnumerable<Handler> Handlers()
    {
        Rooms.Freshen = (_, history) => Freshen(history);
        Clans.Joined += seat => TellWaiting(seat.Player);
        // Cards that a leaver has already received stay theirs: the row is only hidden, and
        // TakeDown offers them.
        Clans.Left += seat => Store.All(Columns + "player = $0 AND shown", Read, seat.Player).ForEach(TakeDown);
        return
        [
            new ClanHandler(Events.CLAN_DONATE_REQUEST, (me, asked) => Ask(me, asked.planeId)),
            new ClanDeal(Events.CLAN_DONATE, (me, asked) => Donate(me, asked.chatId)),
            new ClanHandler(Events.CLAN_DONATE_LOG, (me, _) => Clans.SeatOf(me) == null
                ? new SCDonateLog { status = SCDonateRequest.NOT_JOINED_CLAN, message = ChatRooms.NoClan }
                : new SCDonateLog { logs = Store.All(Columns + "player = $0 ORDER BY started DESC LIMIT $1", Read, me, LinesInLog).ConvertAll(DataOf) }),
            new Claim(this),
            new Reply<Kept>(Events.CLAN_DONATE_CARD_QUEUE, (me, kept) =>
            {
                // The total counts from the request's start, so late or repeated reports add
                // nothing: with 5 received and 4 delivered, a report of 3 leaves 4, and one of 9
                // gives 5. The player condition keeps a game from settling somebody else's
                // request.
                Store.Run("UPDATE clan_aid SET delivered = max(delivered, min(received, $2)) WHERE id = $1 AND player = $0", me,
                    PublicView.IdOf(kept.chatId) ?? 0, kept.total);
                TellWaiting(me);
                return null;
            }),
        ];
    }

    public override IEnumerable<Chore> Chores() => [new("clan aid log", Period.Daily, () =>
    {
        // A row with cards still owed stays however old it is, because it is the record of that
        // debt. Gifts go second, so those of requests just deleted leave in the same run.
        Store.Run("DELETE FROM clan_aid WHERE NOT shown AND delivered = received AND started < $0",
            Server.Milliseconds - Rules.daysInLog * TimeSpan.MillisecondsPerDay);
        Store.Run("DELETE FROM clan_gift WHERE request NOT IN (SELECT id FROM clan_aid)");
    })];

    public override void OnClosed(Session session, long player) => _atHome.Remove(session);

    public override void OnTick()
    {
        // Help that was due while the server was off comes before the request's end.
        Server.Get<ComputerClans>().Help();
        var now = Server.Milliseconds;
        // A request comes down once the wait for the next one is over and it is either full or out
        // of time. With 8 hours open and 4 between requests, a full one goes after 4 hours and an
        // unfilled one after 8. One that starts over a day ahead of the clock goes too, or it
        // would stay until the clock caught up.
        Store.All(Columns + "shown AND (started <= $0 AND (NOT open OR started <= $1) OR started > $2)", Read, now - MillisecondsBetween,
                now - MillisecondsOpen, now + TimeSpan.MillisecondsPerDay)
            .ForEach(TakeDown);
    }

    /// <summary>This line's save is settled: what waits for its player is handed over, now and from now on.</summary>
    public void OnHome(Session session)
    {
        // Must come before HandOver, which picks only lines in this set.
        _atHome.Add(session);
        TellWaiting(session.PlayerId);
        HandOver(session.PlayerId);
    }

    /// <summary>
    /// Requests whose hours are up may be among these, as the flag falls only when they fill or are
    /// taken down.
    /// </summary>
    internal List<CardRequest> OpenRequests() => Store.All(Columns + "shown AND open", Read);

    internal SCDonateRequest Ask(long player, int card)
    {
        var answer = new SCDonateRequest { planeId = card };
        var seat = Clans.SeatOf(player);
        (answer.status, answer.message) = seat == null ? (SCDonateRequest.NOT_JOINED_CLAN, ChatRooms.NoClan)
            : AidCard.Of(card) == null ? (SCMessage.ERROR, ScriptTerms.server_cards_not_given)
            : !MayAsk(player) ? (SCDonateRequest.DUPLICATED_REQUEST, ScriptTerms.server_cards_asked) : (SCMessage.SUCCESS, null);
        if (answer.status != SCMessage.SUCCESS) return answer;

        // The id is 0 because the chat line that gives the real one is not posted yet, and its
        // content is made from this record.
        var request = new CardRequest(0, seat!.Clan, player, card, Server.Milliseconds, 0, 0, IsOpen: true);
        var line = Rooms.Post(seat.Clan, player, Chat.CONTENT_TYPE_DONATE, ContentOf(request));
        // The row has to exist before Notify, which builds the members' waiting lists from the
        // table. Notify takes the id from the line, not from the record.
        Store.Run("INSERT INTO clan_aid (id, clan, player, card, started) VALUES ($0, $1, $2, $3, $4)", PublicView.IdOf(line.id), seat.Clan, player, card,
            request.Started);
        Notify(request, SCDonateNotify.ACTION_INSERT, line);
        if (!ComputerPilots.IsOne(player)) Server.Get<ClanGlory>().Count(player, ClanDeed.Request);
        return answer;
    }

    /// <summary>False when this donor has given before, or the request takes no more.</summary>
    internal bool Give(long id, long donor)
    {
        // A closed request is refused before any gift is written. The insert then settles repeats:
        // a known pair is ignored and reports 0 rows. Ownership, membership and the daily quota
        // are not looked at here; Donate asks Obstacle about them first.
        if (Find(id) is not { IsOpen: true } || Store.Run("INSERT OR IGNORE INTO clan_gift VALUES ($0, $1, $2)", id, donor, Server.Milliseconds) == 0)
            return false;

        // Both expressions see the old count: with a limit of 5 and 4 received, received becomes 5
        // and open becomes 5 < 5, which is 0.
        Store.Run("UPDATE clan_aid SET received = received + 1, open = received + 1 < $1 WHERE id = $0", id, Rules.cards);
        var request = Find(id)!;
        Rooms.Change($"{id}", ContentOf(request));
        Notify(request, SCDonateNotify.ACTION_UPDATE, Server.Get<ChatLog>().Find($"{id}"));
        HandOver(request.Player);
        return true;
    }

    private static CardRequest Read(Row row) =>
        new(row.GetInt64(0), row.GetInt64(1), row.GetInt64(2), row.GetInt32(3), row.GetInt64(4), row.GetInt32(5), row.GetInt32(6), row.GetBoolean(7));

    /// <summary>The last request is over, and so is the wait for the next one.</summary>
    private bool MayAsk(long player) =>
        Store.First(Columns + "player = $0 AND started < $1 ORDER BY started DESC LIMIT 1", Read, player, Server.Milliseconds + TimeSpan.MillisecondsPerDay)
            is not { } last || (!last.IsOpen && SecondsToWait(last) == 0);

    private SCDonate Donate(long me, string? chatId)
    {
        var request = Find(PublicView.IdOf(chatId) ?? 0);
        var answer = new SCDonate { chatId = chatId, status = Obstacle(me, request) };
        if (answer.status == SCMessage.ERROR) answer.message = ScriptTerms.server_own_request;
        if (answer.status != SCMessage.SUCCESS) return answer;

        Give(request!.Id, me);
        Server.Get<ClanGlory>().Count(me, ClanDeed.Donation);
        (answer.planeId, answer.incrementMedal, answer.medal) = (request.Card, Rules.medals, Clans.AddMedals(me, Rules.medals));
        return answer;
    }

    /// <summary>
    /// The order decides what a donor is told: one who has given to a request that is now full gets
    /// DUPLICATE, not FULLY. The time is checked besides the flag because a request past its hours
    /// can still be flagged open. TellWaiting uses the same checks to choose which calls a member
    /// sees.
    /// </summary>
    private int Obstacle(long donor, CardRequest? request)
    {
        var midnight = Period.Daily.RunAt(Server.Now) * TimeSpan.MillisecondsPerDay;
        return request == null || Clans.SeatOf(donor)?.Clan != request.Clan ? SCDonate.NOT_EXIST
            : request.Player == donor ? SCMessage.ERROR
            : DonorsOf(request).Contains($"{donor}") ? SCDonate.DUPLICATE
            : request.Received >= Rules.cards ? SCDonate.FULLY
            : !request.IsOpen || Server.Milliseconds >= request.Started + MillisecondsOpen ? SCDonate.EXPIRED
            : Store.Number("SELECT count(*) FROM clan_gift WHERE donor = $0 AND time BETWEEN $1 AND $2", donor, midnight, Server.Milliseconds)
                >= Rules.donationsPerDay
            ? SCDonate.NOT_ENOUNGH_QUOTA : SCMessage.SUCCESS;
    }

    private void TakeDown(CardRequest request)
    {
        // Written first, so that Notify no longer lists the request as a call and HandOver finds
        // it closed and offers its cards.
        Store.Run("UPDATE clan_aid SET open = 0, shown = 0 WHERE id = $0", request.Id);
        var line = Server.Get<ChatLog>().Find($"{request.Id}");
        line?.isDeleted = true;
        Rooms.Remove(line?.id);
        Notify(request, SCDonateNotify.ACTION_DELETE, line);
        HandOver(request.Player);
    }

    /// <summary>The cards of requests that have ended go to one of the player's lines.</summary>
    private void HandOver(long player)
    {
        // A computer pilot's cards count as delivered at once, without a report. For a player with
        // no settled line nothing happens, and the cards wait for OnHome.
        if (ComputerPilots.IsOne(player)) Store.Run("UPDATE clan_aid SET delivered = received WHERE player = $0", player);
        else if (Server.Online.LinesOf(player).LastOrDefault(line => !line.IsClosed && _atHome.Contains(line)) is { } home) Deliver(home, isClaimed: false);
    }

    /// <summary>They count as delivered once the game has said that it keeps them: a line may have broken without a word.</summary>
    private bool Deliver(Session line, bool isClaimed)
    {
        // Unasked deliveries hold back the cards of requests still open; a claim brings those too.
        // Nothing is marked here, so the same cards stay owed until the game reports its total.
        var owed = Store.All(Columns + "player = $0 AND delivered < received AND ($1 OR NOT open)", Read, line.PlayerId, isClaimed);
        foreach (var request in owed)
        {
            Server.Tell(line, new SCDonateCardQueue
            {
                chatId = $"{request.Id}", startTime = request.Started, cardType = request.Card, cardAmount = request.Received - request.Delivered,
                total = request.Received, realTime = isClaimed,
            });
        }
        return owed.Count > 0;
    }

    private void Freshen(List<Chat> history)
    {
        // Stored content goes stale, because the seconds left are written into it, so it is made
        // again from the row.
        foreach (var line in history)
            if (line.contentType == Chat.CONTENT_TYPE_DONATE && Find(PublicView.IdOf(line.id) ?? 0) is { } request) line.content = ContentOf(request);
    }

    private void Notify(CardRequest request, int action, Chat? line)
    {
        Rooms.TellClanRoom(request.Clan, new SCDonateNotify { id = line?.id, action = action, data = line });
        // Computer pilots ask all day long, and call nobody away from home.
        if (!ComputerPilots.IsOne(request.Player)) Clans.SeatsIn(request.Clan).ForEach(seat => TellWaiting(seat.Player));
    }

    /// <summary>Who needs a card that this member may give, whether some wait for the member, and whether the member may ask for some.</summary>
    private void TellWaiting(long player)
    {
        if (!Server.Online.Has(player) || Clans.SeatOf(player) is not { } seat) return;
        Server.Push(player, new SCClanAidWaiting
        {
            calls = Store.All(Columns + "clan = $0 AND shown AND open", Read, seat.Clan)
                .FindAll(request => !ComputerPilots.IsOne(request.Player) && Obstacle(player, request) == SCMessage.SUCCESS)
                .ConvertAll(request => new SCClanAidWaiting.Call { id = $"{request.Id}", cardType = request.Card, startTime = request.Started }),
            hasCards = Store.Number("SELECT 1 FROM clan_aid WHERE player = $0 AND delivered < received", player) != null,
            canAsk = MayAsk(player),
        });
    }

    private CardRequest? Find(long id) => Store.First(Columns + "id = $0", Read, id);

    private List<string> DonorsOf(CardRequest request) =>
        Store.All("SELECT donor FROM clan_gift WHERE request = $0 ORDER BY rowid", row => row.GetString(0), request.Id);

    /// <summary>
    /// Rounded up, so 1 millisecond left still counts as a second. MayAsk relies on 0 meaning that
    /// the wait is really over.
    /// </summary>
    private long SecondsToWait(CardRequest request) => Math.Max(0, (long)Math.Ceiling((request.Started + MillisecondsBetween - Server.Milliseconds) / 1000.0));

    private string ContentOf(CardRequest request) => JsonSerializer.Serialize(DataOf(request), Wire.Options);

    private ClanDonateData DataOf(CardRequest request) => new()
    {
        cardType = request.Card, maxCanReceive = Rules.cards, received = request.Received, claimed = request.Delivered,
        remainTime = SecondsToWait(request), donaters = DonorsOf(request), startTime = request.Started,
    };

    private sealed class Kept
    {
        public string? chatId { get; set; }
        public int total { get; set; }
    }

    /// <summary>The cards go to the line that asks, whoever the message names.</summary>
    private sealed class Claim(ClanAid aid) : Handler<Nothing>
    {
        public override string Event => Events.CLAN_CLAIM_DONATE;

        protected override Answer Handle(GameServer server, Session session, Nothing asked) =>
            new SCClaimDonate { status = aid.Deliver(session, isClaimed: true) ? SCMessage.SUCCESS : SCMessage.ERROR };
    }
}
