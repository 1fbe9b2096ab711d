using System.Text.Json;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The prizes of one or more boards, as a file of content/server/boards tells them.</summary>
public sealed class BoardPlan
{
    public int[] types = [];

    /// <summary>The event under which the board is answered, and what a mail calls it.</summary>
    public string answer = "", title = "";

    /// <summary>What a mail says first where several boards have one title: one for each type.</summary>
    public string[] tabs = [];

    /// <summary>Computer pilots fill so many seats; the best of them may reach that score.</summary>
    public int seats;
    public long best;

    /// <summary>The board keeps each player's best flight, so the pilots come near theirs early.</summary>
    public bool isOneFlight;

    /// <summary>A lower score wins nothing.</summary>
    public long least = 1;

    public bool isClaimedByGame;

    /// <summary>One for each of the board's <see cref="PrizeTiers"/>, the best first.</summary>
    public Prize[] prizes = [];

    public sealed class Prize
    {
        public int chests = 1;
        public List<RewardInfo>? chest;
        public RewardInfo? item;
    }
}

/// <summary>One run or day of an event's board. <paramref name="Dress"/> adds what only that board's answer has.</summary>
/// <param name="Most">A higher score is made up.</param>
public sealed record BoardRun(int Type, Board Board, DateTime Start, DateTime End, Action<Answer>? Dress = null, long Most = long.MaxValue);

/// <summary>The boards of events and side modes: takes their scores, answers them, and mails their prizes once when a run has ended.</summary>
public sealed class EventBoards : Feature
{
    private const int Rows = 100, UpgradeTabs = 4, DaysKept = 60, DaysPaidIsKnown = 400;

    private readonly Dictionary<int, Func<long, BoardRun?>> _sources = [];

    public override Tables Tables => new("board_run", """
        CREATE TABLE board_run (board TEXT NOT NULL, run INTEGER NOT NULL, type INTEGER NOT NULL, starts INTEGER NOT NULL, ends INTEGER NOT NULL,
            paid INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (board, run))
        """, "CREATE TABLE board_prize (board TEXT NOT NULL, run INTEGER NOT NULL, player INTEGER NOT NULL, rank INTEGER NOT NULL, "
        + "ends INTEGER NOT NULL, PRIMARY KEY (board, run, player))");

    private Scores Scores => Server.Get<Scores>();

    private Dictionary<int, BoardPlan> Plans => field ??= Server.Content.ReadAll<BoardPlan>("server/boards")
        .SelectMany(file => file.Row.types.Select(type => (Type: type, file.Row))).DistinctBy(plan => plan.Type).ToDictionary();

    public override IEnumerable<Chore> Chores() => [new("prizes of boards", Period.Daily, PayEnded)];

    public override IEnumerable<Handler> Handlers() => [new RowHandler<CSUpdateUpgradeQuestScore>(Events.UPGRADE_EVENT_UPDATE_LEADERBOARD, (player, asked) =>
    {
        if (asked.indexTab is >= 0 and < UpgradeTabs && RunOf((int)LeaderboardType.upgrade_event_upgrade_t1 + asked.indexTab, player) is { } run)
            Post(run with { Most = UpgradeRules.MostOf(asked.indexTab) }, player, asked.score);
        return new SCUpdateUpgradeQuestScore { indexTab = asked.indexTab, score = asked.score };
    })];

    /// <summary>For a board that no row of the calendar runs: says which run a player is in.</summary>
    public void Serve(LeaderboardType type, Func<long, BoardRun?> runOf) => _sources[(int)type] = runOf;

    /// <summary>None while the board is closed to this player.</summary>
    public BoardRun? RunOf(int type, long player) =>
        _sources.TryGetValue(type, out var source) ? source(player) : Server.Get<EventCalendar>().BoardRunOf(player, type);

    /// <summary>Scores are the game's word: those count that the rules allow, and only while the run is played.</summary>
    public void Post(BoardRun run, long player, long score)
    {
        if (score <= 0 || score > run.Most || Server.Now < run.Start || Server.Now >= run.End) return;
        // One that was paid on a wrong date has not ended after all.
        Store.Run("INSERT INTO board_run (board, run, type, starts, ends) VALUES ($0, $1, $2, $3, $4) ON CONFLICT DO UPDATE SET paid = 0 WHERE paid",
            run.Board.Name, run.Board.Run, run.Type, run.Start.Ticks, run.End.Ticks);
        Scores.Set(run.Board, player, score);
    }

    /// <summary>None for a number that no board has.</summary>
    public Answer? AnswerFor(int type, long player)
    {
        if (!Plans.TryGetValue(type, out var plan)) return null;
        if (RunOf(type, player) is not { } run) return new Answer(plan.answer, SCMessage.ERROR).With("leaderboardType", Json(type));

        var (board, prizes) = (Filled(run, plan), Packed(type, plan));
        var answer = new Answer(plan.answer).With("leaderboardType", Json(type)).With("timeRemain", Json(EventRun.SecondsUntil(run.End, Server.Now)))
            .With("topRanking", Json(Scores.Top(board, Rows).Select(Entry))).With("player", Json(Entry(Scores.StandingOf(board, player) ?? new(0, player, 0))))
            .With("box", Json(prizes.box)).With("containerNum", Json(prizes.containerNum)).With("least", Json(plan.least));
        run.Dress?.Invoke(answer);
        return answer;
    }

    private static string Json<T>(T value) => JsonSerializer.Serialize(value, Wire.Options);

    private static Board Filled(BoardRun run, BoardPlan plan) =>
        run.Board with { Rivals = run.Board.Rivals ?? new(plan.seats, plan.best, run.Start, run.End, IsOneFlight: plan.isOneFlight) };

    private static SCLeaderBoardBase Packed(int type, BoardPlan plan) =>
        PrizeTiers.Of((LeaderboardType)type)
            .Pack(new SCLeaderBoardBase(), [.. plan.prizes.Select(prize => new RankPrize(0, prize.chests, prize.chest, prize.item))]);

    private LeaderBoardEventPlayerInfo Entry(Standing row) =>
        new() { rank = row.Rank, medal = int.CreateSaturating(row.Score), info = Server.Get<PublicView>().ShortOf(row.Player) };

    private void PayEnded()
    {
        var ended = Store.All("SELECT type, board, run, starts, ends FROM board_run WHERE NOT paid AND ends <= $0 ORDER BY ends, board",
            row => new BoardRun(row.GetInt32(0), new(row.GetString(1), row.GetInt64(2)), new(row.GetInt64(3)), new(row.GetInt64(4))), Server.Now.Ticks);
        foreach (var run in ended)
        {
            if (Plans.GetValueOrDefault(run.Type) is { isClaimedByGame: false } plan) Pay(run, plan);
            Store.Run("UPDATE board_run SET paid = 1 WHERE board = $0 AND run = $1", run.Board.Name, run.Board.Run);
        }

        var old = Server.SureNow.AddDays(-DaysKept).Ticks;
        Store.Run("DELETE FROM score WHERE (board, run) IN (SELECT board, run FROM board_run WHERE ends < $0)", old);
        Store.Run("DELETE FROM board_run WHERE ends < $0", old);
        // A date that is months ahead for a while lets nobody forget what was paid.
        Store.Run("DELETE FROM board_prize WHERE ends < $0", Server.Now.AddDays(-DaysPaidIsKnown).Ticks);
    }

    private void Pay(BoardRun run, BoardPlan plan)
    {
        var (tiers, prizes) = (PrizeTiers.Of((LeaderboardType)run.Type), Packed(run.Type, plan));
        var tab = plan.tabs.ElementAtOrDefault(Array.IndexOf(plan.types, run.Type));
        foreach (var row in Scores.Top(Filled(run, plan), tiers.LastRank).Where(row => row.Score >= plan.least && !ComputerPilots.IsOne(row.Player)))
        {
            var items = Owed(run, row.Player, row.Rank, rank => [.. tiers.For(rank, prizes).All().Select(reward => (KeyValueItem)reward)]);
            if (items.Count == 0) continue;
            Server.Get<MailBox>().Send(row.Player, new QuorvelMail
            {
                message = Server.Get<Words>()
                    .For(row.Player, ScriptTerms.server_mail_prize, ("event", tab == null ? plan.title : "%{tab} – %{title}"), ("tab", tab ?? ""),
                        ("title", plan.title), ("place", $"{row.Rank}")),
                items = items, prize = $"{run.Board.Name} {run.Board.Run}",
            });
        }
    }

    /// <summary>The prize of that place, less what the player got for another one in the same run.</summary>
    private List<KeyValueItem> Owed(BoardRun run, long player, int rank, Func<int, List<KeyValueItem>> prizeOf)
    {
        var (board, items) = (run.Board, prizeOf(rank));
        var paid = Store.Number("SELECT rank FROM board_prize WHERE board = $0 AND run = $1 AND player = $2", board.Name, board.Run, player);
        if (paid <= rank) return [];
        Store.Run("INSERT OR REPLACE INTO board_prize VALUES ($0, $1, $2, $3, $4)", board.Name, board.Run, player, rank, run.End.Ticks);
        foreach (var had in paid is { } before ? prizeOf((int)before) : [])
            if (items.Find(item => (item.k, item.item) == (had.k, had.item)) is { } same) same.v -= had.v;
        return items.FindAll(item => item.v > 0);
    }
}
