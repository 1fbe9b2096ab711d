using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>
/// Shows running matches to those who watch. Whoever runs a match reports it at its start, at every change and at its end; nothing is stored.
/// </summary>
public sealed class LiveScores : Feature
{
    private const int MostListed = 50;

    /// <summary>A match that is this far over its time was left without an end.</summary>
    private const int SecondsOverdue = 60;

    private readonly OrderedDictionary<(int Kind, string Id), Match> _matches = [];
    private readonly Dictionary<Session, (int Kind, HashSet<string> Listed)> _watchers = [];

    public override IEnumerable<Handler> Handlers() => [new Watching(Events.LIVE_SCORE_JOIN, Join), new Watching(Events.LIVE_SCORE_LEAVE, Leave)];

    public override void OnClosed(Session session, long player) => _watchers.Remove(session);

    public override void OnTick()
    {
        foreach (var (key, match) in _matches.ToArray())
        {
            if (Server.Now > match.Ends.AddSeconds(SecondsOverdue)) _matches.Remove(key);
            else Tell(key.Id, match);
        }
    }

    /// <summary>A duel, or a match of the tournament. Only what a row shows is copied.</summary>
    public void Report(int kind, RoomInfo room)
    {
        var shown = new RoomInfo { roomId = room.roomId, state = room.state, map = room.map, playerResults = [.. room.playerResults.Take(2).Select(Shown)] };
        if (room.state != RoomInfo.WAIT_FOR_READY) Keep(room.roomId, new() { type = kind, room = shown }, room.timeRemaining, room.state == RoomInfo.END);
    }

    /// <summary>A match of two against two.</summary>
    public void Report(CoopPvPRoomData room)
    {
        var shown = new CoopPvPRoomData { id = room.id, state = Math.Min(room.state, CoopPvPRoomData.END), teams = [.. room.teams.Take(2).Select(Shown)] };
        if (room.state >= CoopPvPRoomData.START)
            Keep(room.id, new() { type = LiveScoreKind.TYPE_PVP_2VS2, roomData = shown }, room.remainTime, room.state >= CoopPvPRoomData.END);
    }

    private static PlayerResult Shown(PlayerResult own) => new()
    {
        code = own.code, name = own.name, country = own.country, currentAvatar = own.currentAvatar, currentFrame = own.currentFrame, vipPoint = own.vipPoint,
        score = own.score, scoreBonus = own.scoreBonus, result = own.result, state = own.state, spaceship = own.spaceship, selectedShip = own.selectedShip,
        listRankPlane = own.listRankPlane?.ToList(), playerLevel = own.playerLevel is { } level ? new() { code = level.code, name = level.name } : null,
    };

    private static CoopPvPTeamData Shown(CoopPvPTeamData team) =>
        new()
        {
            score = team.score, result = team.result,
            members = [.. team.members.Take(2).Select(member => new CoopPvPPlayerData { state = member.state, player = Shown(member.player) })]
        };

    private static Player? Shown(Player? own) => own == null ? null : new()
    {
        code = own.code, name = own.name, country = own.country, currentAvatar = own.currentAvatar, currentFrame = own.currentFrame, vip = own.vip,
        profile = own.profile is { } hangar
            ? new() { selectedShip = hangar.selectedShip, listRankPlane = hangar.listRankPlane, listAirCraft = hangar.listAirCraft } : null,
    };

    private void Keep(string? id, SCLiveScore news, long secondsLeft, bool hasEnded)
    {
        var match = _matches[(news.type, id ?? "")] = new(news, Server.Now.AddSeconds(secondsLeft));
        if (!hasEnded) return;
        _matches.Remove((news.type, id ?? ""));
        Tell(id ?? "", match);
    }

    private void Tell(string id, Match match)
    {
        foreach (var (session, (kind, listed)) in _watchers)
            if (kind == match.News.type && listed.Contains(id)) Server.Tell(session, Timed(match));
    }

    // Rows have no clock of their own.
    private SCLiveScore Timed(Match match)
    {
        var left = EventRun.SecondsUntil(match.Ends, Server.Now);
        match.News.room?.timeRemaining = left;
        match.News.roomData?.remainTime = left;
        return match.News;
    }

    private Answer Join(Session session, int kind)
    {
        if (!LiveScoreKind.Exists(kind)) return new SCLiveScoreJoin { type = kind, status = SCMessage.ERROR };

        var listed = _matches.Where(match => match.Key.Kind == kind).Take(MostListed).ToList();
        _watchers[session] = (kind, [.. listed.Select(match => match.Key.Id)]);
        var news = listed.ConvertAll(match => Timed(match.Value));
        return new SCLiveScoreJoin
        {
            type = kind, rooms = [.. news.Select(one => one.room).OfType<RoomInfo>()],
            roomDatas = [.. news.Select(one => one.roomData).OfType<CoopPvPRoomData>()]
        };
    }

    private Answer? Leave(Session session, int kind)
    {
        _watchers.Remove(session);
        return null;
    }

    private sealed record Match(SCLiveScore News, DateTime Ends);

    private sealed class Watching(string eventName, Func<Session, int, Answer?> answer) : Handler<Watching.Asked>
    {
        public override string Event => eventName;

        protected override Answer? Handle(GameServer server, Session session, Asked asked) => answer(session, asked.type);

        public sealed class Asked
        {
            public int type { get; set; }
        }
    }
}
