using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Flow;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The day's three races. A group opens with its first racer, so that nobody waits long; each player runs each length once a day.</summary>
public sealed class DailyRaceRules : RowRules
{
    /// <summary>A flight of the last worlds brings fifty times the gold of one in the first: whose purses are further apart do not race for gold.</summary>
    private const int MostTimesRicher = 2;

    private static readonly string[] ScoreFields = [nameof(DailyClient.score30m), nameof(DailyClient.score1h), nameof(DailyClient.score2h)];

    private static readonly DebtKind[] _chests = [.. Enumerable.Range(0, DailyEventType.Count).Select(type => new DebtKind($"race {type}", Period.Daily))];

    private Settings _settings = null!;

    private RaceGroups Groups => Server.Get<RaceGroups>();

    private Scores Scores => Server.Get<Scores>();

    public override IEnumerable<Handler> Handlers()
    {
        _settings = ReadSettings<Settings>();
        foreach (var type in Enumerable.Range(0, DailyEventType.Count)) Server.Get<EventBoards>().Serve(BoardOf(type), player => BoardRunOf(player, type));
        return [On<CSDailyEventRegister>(Events.DAILY_EVENT_REGISTER, Register)];
    }

    public override void OnPush(EventEntry entry, JsonObject message) => message["server"] = JsonSerializer.SerializeToNode(StateOf(entry), Wire.Options);

    public override void OnUpdate(EventEntry entry)
    {
        for (var type = 0; type < DailyEventType.Count; type++)
        {
            if (Groups.Of(entry.Player, entry.Run, type) is not { } group) continue;
            if (group.Phase == RaceGroup.Running && Server.Now < group.Close && entry.Record.NumberAt(ScoreFields[type]) is > 0 and var score
                && score <= MostByNow(group))
                Scores.Raise(group.Board, entry.Player, Math.Min(score, MostOf(group, entry.Player)));
            if (group.Phase == RaceGroup.Over && entry.Record.NumberAt($"claimed[{type}]") == 1 && Groups.NoteClaim(group, entry.Player))
                NoteHad(entry.Player, type, entry.Run);
        }
    }

    /// <summary>A store that was put back settles the day before he can say that he has had its chests, and his game has the records of one day only.</summary>
    public override void OnLogin(long player)
    {
        for (var type = 0; type < DailyEventType.Count; type++)
            if (Server.Players.Number("SELECT run FROM event_mail WHERE player = $0 AND name = $1", player, MailOf(type)) is { } run
                && HasHad(player, type, EventRun.WithId(Row, run))) _ = TakeBack(player, type, run);
    }

    public override void OnTick()
    {
        foreach (var due in Groups.Due())
        {
            var group = due.Phase == RaceGroup.Gathering ? Begin(due) : due;
            Groups.Keep(group with { Phase = group.Close <= Server.Now ? RaceGroup.Over : RaceGroup.Running });
            foreach (var player in Groups.Members(group).Where(Server.Online.Players.Contains))
            {
                Push(player);
                if (Server.Get<EventBoards>().AnswerFor((int)BoardOf(group.Type), player) is { } board) Server.Push(player, board);
            }
        }
    }

    /// <summary>A chest that was not claimed on its day comes by mail.</summary>
    public override void OnEnded(EventRun run)
    {
        foreach (var group in Groups.All(run))
        {
            foreach (var player in Groups.Members(group, onlyUnpaid: true))
                if (!HasHad(player, group.Type, run) && Scores.StandingOf(WithPilots(group), player) is { } standing
                    && ChestsOf(group, player).ElementAtOrDefault(standing.Rank - 1) is { } chest)
                    SendChest(run, group, player, standing.Rank, chest);
            Groups.Forget(group);
        }
    }

    /// <summary>A chest that was claimed as the day ended, or on a line that had died, is not paid by mail too.</summary>
    internal override void TakeLate(long player, long id, JsonObject message)
    {
        for (var type = 0; type < DailyEventType.Count; type++)
            if (message[Row.member].NumberAt($"claimed[{type}]") == 1 && TakeBack(player, type, id)) NoteHad(player, type, EventRun.WithId(Row, id));
    }

    /// <summary>False if it was not mailed, or is claimed.</summary>
    private bool TakeBack(long player, int type, long run)
    {
        if (Server.Players.Number("SELECT mail FROM event_mail WHERE player = $0 AND name = $1 AND run = $2", player, MailOf(type), run) is not { } mail
            || Server.Get<MailBox>().OwedBy(player, [mail]) == null) return false;
        Server.Get<MailBox>().TakeBack(player, [mail]);
        return true;
    }

    private void NoteHad(long player, int type, EventRun day) =>
        _ = Server.Get<BelongingsBook>().TakeHere(player, _chests[type], Period.Daily.RunAt(day.Start));

    private bool HasHad(long player, int type, EventRun day) =>
        Server.Get<BelongingsBook>().HasHadHere(player, _chests[type], Period.Daily.RunAt(day.Start));

    /// <summary>
    /// Where the first to the goal wins, nobody gets beyond it: equal scores stand in the order in which they were reached. Duels are won here, not in the
    /// games.
    /// </summary>
    private long MostOf(RaceGroup group, long player)
    {
        var most = group.Goal > 0 ? group.Goal : long.MaxValue;
        return MissionOf(group)?.ofDuels == true ? Math.Min(most, WinsOf(player) - Groups.WinsBefore(group, player)) : most;
    }

    /// <summary>What nobody can have passed yet. Who signs up is at home, so every flight that counts has begun since the lobby opened.</summary>
    private double MostByNow(RaceGroup group) =>
        MissionOf(group) is { mostAMinute: > 0 } mission
            ? mission.mostAMinute * UnitOf(mission, group) * (Server.Now - group.Start.AddSeconds(-DailyServer.SecondsInLobby)).TotalMinutes
            : double.PositiveInfinity;

    private int WinsOf(long player) => Account.Find(Server.Players, player)?.Record.win ?? 0;

    private Mission? MissionOf(RaceGroup group) => _settings.missions.Find(one => one.key == group.Mission);

    private static LeaderboardType BoardOf(int type) => LeaderboardType.daily_event_half_hour + type;

    /// <summary>Nobody races alone: computer pilots take the places that people leave empty.</summary>
    private Board WithPilots(RaceGroup group)
    {
        var mission = MissionOf(group);
        var best = mission == null ? 0 : mission.best.ElementAtOrDefault(group.Type) * UnitOf(mission, group);
        return group.Board with { Rivals = new(best > 0 ? _settings.pilots : 0, best, group.Start, group.End, AreSignedUp: true) };
    }

    /// <summary>The race's own least score tells how rich its racers are.</summary>
    private static int UnitOf(Mission mission, RaceGroup group) => mission is { ofDaysGold: true, least: > 0 } ? group.Least / mission.least : 1;

    private string MailOf(int type) => $"{Row.Name} {type}";

    private void SendChest(EventRun run, RaceGroup group, long player, int rank, List<RewardInfo> chest)
    {
        var mail = new QuorvelMail
        {
            message = Server.Get<Words>().For(player, ScriptTerms.server_mail_race_chest, ("place", $"{rank}")),
            items = [.. chest.Select(reward => (KeyValueItem)reward)], prize = $"{MailOf(group.Type)} {run.Id}",
        };
        Server.Get<MailBox>().Send(player, mail);
        Server.Players.Run("DELETE FROM event_mail WHERE player = $0 AND name = $1", player, MailOf(group.Type));
        Server.Players.Run("INSERT INTO event_mail VALUES ($0, $1, $2, $3)", player, MailOf(group.Type), run.Id, PublicView.IdOf(mail.id));
    }

    private static string Json<T>(T value) => JsonSerializer.Serialize(value, Wire.Options);

    private TimeSpan LengthOf(int type) => TimeSpan.FromMinutes(_settings.minutes[type]);

    /// <summary>No race crosses midnight.</summary>
    private DateTime LastCall(EventRun day, int type) => day.PlayEnd - RaceGroup.LastWords - LengthOf(type) - TimeSpan.FromSeconds(DailyServer.SecondsInLobby);

    private DailyServer StateOf(EventEntry entry)
    {
        var state = new DailyServer();
        for (var type = 0; type < DailyEventType.Count; type++)
        {
            var own = Groups.Of(entry.Player, entry.Run, type);
            var start = (own ?? Groups.WithRoom(entry.Run, type, _settings.seats))?.Start ?? LastCall(entry.Run, type);
            (state.isEnable[type], state.statePlayer[type]) = (1, own == null ? DailyStatePlayer.zero : DailyStatePlayer.registering + own.Phase);
            (state.timeRemainRegister[type], state.timeNextRegister[type]) = (EventRun.SecondsUntil(start, Server.Now),
                EventRun.SecondsUntil(entry.Run.PlayEnd, Server.Now));
        }
        return state;
    }

    private Answer Register(EventEntry entry, CSDailyEventRegister asked)
    {
        var isDone = asked.eventType is >= 0 and < DailyEventType.Count
            && (asked.startOrCancel == CSDailyEventRegister.Cancel ? Withdraw(entry, asked.eventType) : SignUp(entry, asked.eventType));
        Push(entry.Player);
        return new SCDailyEventRegister { status = isDone ? SCMessage.SUCCESS : SCMessage.ERROR, statePlayer = StateOf(entry).statePlayer };
    }

    private bool SignUp(EventEntry entry, int type)
    {
        var waiting = Groups.WithRoom(entry.Run, type, _settings.seats);
        if (Groups.Of(entry.Player, entry.Run, type) != null || (waiting == null && Server.Now >= LastCall(entry.Run, type))) return false;
        var start = Server.Now.AddSeconds(DailyServer.SecondsInLobby);
        Groups.Join(waiting?.Id ?? Groups.Open(entry.Run, type, start, start + LengthOf(type)), entry.Player);
        return true;
    }

    private bool Withdraw(EventEntry entry, int type)
    {
        if (Groups.Of(entry.Player, entry.Run, type) is not { Phase: RaceGroup.Gathering } group) return false;
        Groups.Leave(group, entry.Player);
        return true;
    }

    private RaceGroup Begin(RaceGroup group)
    {
        var members = Groups.Members(group);
        var levels = members.ConvertAll(Server.Get<EventCalendar>().LevelOf);
        var gold = levels.ConvertAll(level => ControllResourceCollectSheetSource.Get(GameContext.WorldOf(level)).gold);
        var areAlike = gold.Max() < gold.Min() * MostTimesRicher;
        var mission =
            Server.Luck.Pick(
                [.. _settings.missions.Where(one => levels.TrueForAll(level => level >= one.level && level <= one.lastLevel
                        && (!one.ofDuels || Gates.Arena.IsOpenAt(level)))
                    && (areAlike || !one.ofDaysGold))]);
        foreach (var player in members)
        {
            Scores.Set(group.Board, player, 0);
            Groups.NoteWins(group, player, WinsOf(player));
        }

        var unit = mission.ofDaysGold ? gold.Min() / 100 : 1;
        return group with { Mission = mission.key, Goal = mission.goals.ElementAtOrDefault(group.Type) * unit, Least = mission.least * unit };
    }

    private BoardRun? BoardRunOf(long player, int type)
    {
        if (Server.Get<EventCalendar>().EntryOf(Row, player) is not { } entry
            || Groups.Of(player, entry.Run, type) is not { Phase: > RaceGroup.Gathering } group) return null;
        // At 0 a game takes the standing for the final one.
        var left = group.Phase == RaceGroup.Over ? 0 : Math.Max(1, EventRun.SecondsUntil(group.End, Server.Now));
        var mission = new DailyMissionData { key = group.Mission, value = group.Goal, timeRemain = left };
        // While it runs the chests are shown to all; at the end only to who has earned his.
        var box = group.Phase == RaceGroup.Over ? ChestsOf(group, player) : ChestsAt(group, player);
        return new((int)BoardOf(type), WithPilots(group), group.Start, group.End,
            answer => answer.With("eventType", Json(type)).With("missionData", Json(mission)).With("box", Json(box)));
    }

    /// <summary>None below the least score, or one who races alone would win by signing up.</summary>
    private List<List<RewardInfo>> ChestsOf(RaceGroup group, long player) =>
        Scores.Of(group.Board, player) >= Math.Max(1, group.Least) ? ChestsAt(group, player) : [];

    private List<List<RewardInfo>> ChestsAt(RaceGroup group, long player)
    {
        var (size, draws) = (RaceChests.SizeAt(GameContext.WorldOf(Server.Get<EventCalendar>().LevelOf(player))), new Random((int)group.Id));
        return RaceChests.Of(size, () => RaceChests.GeneralCards[draws.Next(RaceChests.GeneralCards.Count)]);
    }

    public sealed class Settings
    {
        public int seats, pilots;
        public int[] minutes = [];
        public List<Mission> missions = [];
    }

    /// <summary>With goals, one for each length, the first to reach it wins; without, the highest score.</summary>
    public sealed class Mission
    {
        public string key = "";
        public int[] goals = [];

        /// <summary>What the very best computer pilot may reach, for each length: below the goal, which is left to people.</summary>
        public int[] best = [];
        public int least, level, lastLevel = int.MaxValue;

        /// <summary>No flight brings more, whoever flies it; 0 where the server counts by itself.</summary>
        public int mostAMinute;

        /// <summary>Its figures are hundredths of what a day's levels bring in where the racers are.</summary>
        public bool ofDaysGold;

        /// <summary>It counts duels that were won for a bet.</summary>
        public bool ofDuels;
    }
}
