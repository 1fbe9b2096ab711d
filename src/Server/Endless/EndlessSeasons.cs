using Quorvel.Game.Modes;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>The seasons of the endless mode: each player's best run of two weeks stands on its board.</summary>
public sealed class EndlessSeasons : Feature
{
    /// <summary>Five times as strong as the best squad of the campaign's end, and never hurt, one passes 314 in four hours.</summary>
    private const int MostWaves = 500;

    /// <summary>The strongest squads pass seventeen in their first minute, and eight in the mean of a run.</summary>
    private const int MostWavesAMinute = 30;

    /// <summary>A run that waited for its line is told right after the login, and a new scene may overtake it.</summary>
    private static readonly TimeSpan Overtaking = TimeSpan.FromMinutes(2);

    private static readonly Period Seasons = Period.Every(14, new DateOnly(2020, 1, 6));

    /// <summary>When players began their last scenes. The one before counts while the latest is too new.</summary>
    private readonly Dictionary<long, (DateTime Before, DateTime Latest)> _scenes = [];

    private BoardRun Season
    {
        get
        {
            var run = Seasons.RunAt(Server.Now);
            return new((int)LeaderboardType.endless, new Board("endless", run), Seasons.StartOf(run), Seasons.EndOf(run));
        }
    }

    private SCEndlessTime TimeLeft => new() { remainTimeEndless = EventRun.SecondsUntil(Season.End, Server.Now) };

    public override IEnumerable<Handler> Handlers()
    {
        Server.Get<EventBoards>().Serve(LeaderboardType.endless, _ => Season);
        return [new RowHandler<CSEndlessUpdate>(Events.ENDLESS_UPDATE, Take)];
    }

    public override IEnumerable<Chore> Chores() => [new("new endless season", Seasons, () => Server.TellEach(player => Server.Push(player, TimeLeft)))];

    public override void OnLogin(Session session) => Server.Tell(session, TimeLeft);

    internal void TakeScene(long player) => _scenes[player] = (EarliestStartOf(player), Server.Now);

    /// <summary>No run lasts from one scene into the next. Without a line no scenes are told, so whoever was away may have flown all the time.</summary>
    private DateTime EarliestStartOf(long player)
    {
        var (before, latest) = _scenes.GetValueOrDefault(player);
        return Server.Now - latest < Overtaking ? before : latest;
    }

    private Answer Take(long player, CSEndlessUpdate run)
    {
        if (run.highestWaveEndless is < 0 or > MostWaves) throw new Refusal("No run has that many waves", new Answer(Events.ENDLESS_TIME, SCMessage.ERROR));

        // The season of a run that was told late may be over and paid.
        var isOfSeason = run.day == 0 || run.day >= Period.Daily.RunAt(Season.Start);
        var most = MostWavesAMinute * (Server.Now - EarliestStartOf(player)).TotalMinutes;
        if (isOfSeason && run.highestWaveEndless <= most && run.highestWaveEndless > (Server.Get<Scores>().Of(Season.Board, player) ?? 0))
            Server.Get<EventBoards>().Post(Season, player, run.highestWaveEndless);
        return new SCEndlessUpdate { highestWaveEndless = run.highestWaveEndless };
    }
}
