using Quorvel.Game.Combat;
using Quorvel.Game.Data;
using Quorvel.Game.Flow;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>Knows where each player is and who sits in which room, and hands each room what its players say. Rooms are not stored.</summary>
public sealed class Arena : Feature, IDisposable
{
    private const int LongestHangar = 64;

    private readonly Dictionary<long, int> _scenes = [];
    private readonly Dictionary<long, (Room Room, Entrant Seat)> _seats = [];
    private readonly List<Room> _rooms = [];
    private readonly Lazy<Relay> _relay;

    public Arena() => _relay = new(() => Server.IsPersonal || Server.IsInStep ? new Relay() : new Relay(Server.RelayAt));

    public DuelSettings Settings => field ??= Server.Content.Read<DuelSettings>("duels");

    /// <summary>None keeps the tournament closed.</summary>
    public ITournamentDesk? Tournament { get; set; }

    internal Relay Relay => _relay.Value;

    /// <summary>For the game that carries this server, from its own thread.</summary>
    internal IRelayLine OpenRelay() => Relay.OpenOwn();

    private Dictionary<string, VersionConfig> Switches => field ??=
        Server.Content.Read<SCVersionConfig>(Events.VERSION_CONFIG).configs.GroupBy(entry => entry.at).ToDictionary(rows => rows.Key, rows => rows.Last());

    private SCClientConfig Bets => field ??= Server.Content.Read<SCClientConfig>(Events.CLIENT_CONFIG);

    public override IEnumerable<Handler> Handlers() =>
    [
        new LineReply<Said>(Events.SCENE_LOADED, (line, said) => TakeScene(line, said.sceneIndex)),
        InRoom(Events.PLAYER_READY, (room, seat, _) => room.TakeReady(seat),
            () => new SCPlayerReady { status = SCMessage.ERROR, message = SCPlayerReady.NotInRoom }),
        InRoom(Events.COOP_PVP_READY, (room, seat, _) => room.TakeReady(seat),
            () => new SCCoopPvPPlayerReady { status = SCMessage.ERROR, message = ScriptTerms.server_room_closed }),
        InRoom(Events.SCORE, (room, seat, said) => (room as DuelRoom)?.TakeScore(seat, said.score, said.wave, said.datas)),
        InRoom(Events.PLAYER_DIED, (room, seat, _) => room.TakeFall(seat)),
        InRoom(Events.COOP_PVP_DIED, (room, seat, _) => room.TakeFall(seat)),
        InRoom(Events.PLAYER_OUT, (room, seat, _) => room.TakeLeave(seat)),
        InRoom(Events.COOP_PVP_OUT, (room, seat, _) => room.TakeLeave(seat)),
    ];

    public override void OnClosed(Session session, long player)
    {
        // Nobody has left a match that ends with its host.
        if (!session.IsEndedByHost && SeatOn(session, player) is var (room, seat))
        {
            // Who closes the game that carries the server has left.
            seat.HasMissedTheEnd = !Server.IsPersonal;
            room.TakeBrokenLine(seat);
        }
        if (!Server.Online.Has(player)) _scenes.Remove(player);
    }

    public override void OnTick()
    {
        foreach (var room in _rooms.ToArray()) Server.Guard("A match", room.Advance);
    }

    public void Dispose()
    {
        if (_relay.IsValueCreated) _relay.Value.Dispose();
    }

    public bool IsInLevel(long player) => _scenes.GetValueOrDefault(player) == CSSceneLoaded.SCENE_GAMEPLAY;

    /// <summary>In a search or a room. A match that goes on without somebody whose line broke keeps them from no other.</summary>
    public bool IsTaken(long player) => _seats.GetValueOrDefault(player).Seat is { IsCutOff: false } || Server.Get<Matchmaker>().Has(player);

    internal bool IsRunning(string room) => _rooms.Exists(one => one.Id == room);

    public bool IsIdle(long player) => Server.Online.Has(player) && !IsInLevel(player) && !IsTaken(player);

    /// <summary>Why the player cannot have such a match; none when they can.</summary>
    internal string? Refusal(long player, int kind, int bet) =>
        IsTaken(player) ? ScriptTerms.server_in_a_match
        : IsClosed(player, kind) ? Words.NewVersion
        : kind == MatchKind.Tournament ? Tournament == null ? ScriptTerms.server_tournament_closed : Tournament.Refusal(player)
        : !(kind == MatchKind.Teams ? Bets.listGoldBet2vs2 : Bets.listGoldBet).Contains(bet) ? ScriptTerms.server_no_such_bet
        : GoldOf(player) < bet ? ScriptTerms.server_not_enough_gold : null;

    /// <summary>To the version of that player's game, which closes the way there itself. Here it keeps him out of what others ask him to.</summary>
    internal bool IsClosed(long player, int kind) =>
        Switches.GetValueOrDefault(kind switch { MatchKind.Teams => "pvp2v2", MatchKind.Tournament => "tournament", _ => "pvp" }) is { } entry
        && GameVersion.TryParse(entry.version, out var last)
        && Server.Online.LinesOf(player).Any(line => !GameVersion.TryParse(line.Version, out var own) || own <= last);

    internal int GoldOf(long player) => Account.Find(Store, player)?.Record.gold ?? 0;

    internal Entrant Enter(Session line, int kind, int bet, MatchAsked proposal) => new(line.PlayerId, ViewOf(line.PlayerId), line, kind, bet, proposal);

    internal Entrant StandIn(long pilot, int kind, int bet)
    {
        var view = ViewOf(pilot);
        return new Entrant(pilot, view, null, kind, bet, new MatchAsked { spaceship = view.profile!.selectedShip });
    }

    internal void Open(string id, IReadOnlyList<Entrant> seats)
    {
        ArmComputers(seats);
        Room room = seats[0].Kind == MatchKind.Teams ? new TeamRoom(this, id, seats) : new DuelRoom(this, id, seats);
        room.Open();
        _rooms.Add(room);
        foreach (var seat in seats.Where(seat => !seat.IsComputer)) _seats[seat.Id] = (room, seat);
    }

    /// <summary>For a search that is given up while its room was being opened.</summary>
    internal void Withdraw(Session line)
    {
        if (SeatOn(line, line.PlayerId) is ({ HasBegun: false } room, var seat)) room.TakeLeave(seat);
    }

    internal void Release(Entrant seat)
    {
        if (_seats.GetValueOrDefault(seat.Id).Seat == seat) _seats.Remove(seat.Id);
    }

    internal void Close(Room room)
    {
        _rooms.Remove(room);
        foreach (var seat in room.Seats) Release(seat);
    }

    /// <summary>Computer pilots and those who have left hear nothing.</summary>
    internal void Tell(Entrant seat, Answer news)
    {
        if (seat is { Line: { } line, IsOut: false }) Server.Tell(line, news);
    }

    private LineReply<Said> InRoom(string eventName, Action<Room, Entrant, Said> act, Func<SCMessage>? otherwise = null) => new(eventName, (line, said) =>
    {
        if (SeatOn(line, line.PlayerId, isScore: eventName == Events.SCORE) is var (room, seat)) act(room, seat, said);
        else if (otherwise != null) Server.Tell(line, otherwise());
    });

    /// <summary>
    /// A room whose time is up ends before it hears anything more, but for scores that a host which stood still has not read. A player's other lines have no
    /// say in it.
    /// </summary>
    private (Room Room, Entrant Seat)? SeatOn(Session line, long player, bool isScore = false)
    {
        if (!_seats.TryGetValue(player, out var place) || place.Seat.Line != line) return null;
        place.Room.Advance();
        return place.Room.IsOver || (place.Room.IsTimeUp && !isScore) ? null : place;
    }

    private void TakeScene(Session line, int scene)
    {
        _scenes[line.PlayerId] = scene;
        Server.Tell(line, new SCSceneLoaded());
        if (scene == CSSceneLoaded.SCENE_GAMEPLAY) Server.Get<Matchmaker>().Drop(line, line.PlayerId);
        else if (SeatOn(line, line.PlayerId) is ({ HasBegun: true } room, var seat)) room.TakeLeave(seat);
        Server.Get<Rematches>().TakeScene(line.PlayerId, scene);
        Server.Get<EndlessSeasons>().TakeScene(line.PlayerId);
        Server.Get<DuelSeasons>().TellPrizes(line, scene);
        Server.Get<RankGifts>().Tell(line, scene);
    }

    /// <summary>They fly about as well as the player does, and so do ships like his. Weaker ones would make his levels look worthless.</summary>
    private void ArmComputers(IReadOnlyList<Entrant> seats)
    {
        var level = Math.Min(HangarShelf.Ships.HighestLevelAt(Rank.X6),
            seats.Where(seat => !seat.IsComputer).Min(seat => SquadMight.PowerOf(seat.View.profile!).Power));
        foreach (var seat in seats.Where(seat => seat.IsComputer))
            seat.View.profile = Flying(Server.Get<ComputerPilots>().Find(seat.Id)!.Hangar(level));
    }

    private Player ViewOf(long player)
    {
        var view = Server.Get<PublicView>().WithHangar(player)!;
        (view.Pilot, view.profile) = (null, Flying(view.profile!));
        return view;
    }

    /// <summary>Of the hangar only what flies: squads, ownership, levels and ranks.</summary>
    private static PlayerDataUtil.PlayerProfileData Flying(PlayerDataUtil.PlayerProfileData own)
    {
        return new PlayerDataUtil.PlayerProfileData
        {
            squads = [.. (own.squads ?? []).OfType<SquadData>().Take(3)], startSquad = own.startSquad, selectedShip = own.selectedShip,
            selectedLeftWingman = own.selectedLeftWingman, selectedRightWingman = own.selectedRightWingman, selectedWing = own.selectedWing,
            listAirCraft = Short(own.listAirCraft), listLevelPlane = Short(own.listLevelPlane), listRankPlane = Short(own.listRankPlane),
            listWingman = Short(own.listWingman), listLevelWingmanNew = Short(own.listLevelWingmanNew), listRankWingman = Short(own.listRankWingman),
            listWing = Short(own.listWing), listLevelWing = Short(own.listLevelWing), listRankWing = Short(own.listRankWing),
        };

        static int[] Short(int[]? list) => [.. (list ?? []).Take(LongestHangar)];
    }

    internal sealed class Said
    {
        public int sceneIndex { get; set; }
        public int score { get; set; }
        public int wave { get; set; }
        public string? datas { get; set; }
    }
}
