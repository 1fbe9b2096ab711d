using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>The lasting boards of campaign, duels and tournament, each of the world, of a country and among friends.</summary>
public sealed class PlayerBoards : Feature
{
    public const int Rows = 100;

    private const int Seats = 30;
    private const long StarsPerLevelStep = 100_000;

    private static readonly LeaderboardMode[] Modes = [LeaderboardMode.home, LeaderboardMode.pvp, LeaderboardMode._2v2, LeaderboardMode.tournament];
    private static readonly Lazy<int> MostStars = new(() => PvpUtil.MaxStar(GameContext.TOTAL_LEVEL));

    public override Tables Tables => new("board_player", "CREATE TABLE board_player (player INTEGER PRIMARY KEY, country TEXT NOT NULL)");

    private Scores Scores => Server.Get<Scores>();

    public override IEnumerable<Handler> Handlers() =>
    [
        new RowHandler<Asked>(Events.LEADERBOARD, (player, asked) => asked.type is >= 0 and < (int)LeaderboardType.newbie
            ? BoardOf(asked.type, player)
            : asked.type == (int)LeaderboardType.pvpCompetition ? Server.Get<Competition>().Board()
            : Server.Get<EventBoards>().AnswerFor(asked.type, player) ?? new Answer(Events.LEADERBOARD, SCMessage.ERROR)),
        new RowHandler<Asked>(Events.MY_RANK, (player, asked) => RankOf(asked.type, player) is { } rank
            ? new SCRankMe { type = asked.type, ranking = rank }
            : new SCRankMe { type = asked.type, status = SCMessage.ERROR }),
    ];

    public override void OnLogin(Session session) => Note(Account.Find(Store, session.PlayerId)!);

    /// <summary>None for one who has not taken part. The campaign counts levels, then stars, neither beyond what the game has.</summary>
    public static long? ScoreOf(LeaderboardMode mode, Player player) => mode switch
    {
        LeaderboardMode.home => PvpUtil.LevelValueDecodeData(player.levelValueData ?? "").Chunk(2)
            .Sum(pair => Math.Clamp(pair[0] - 1, 0, GameContext.TOTAL_LEVEL) * StarsPerLevelStep + Math.Min(pair[1], MostStars.Value)) is > 0 and var score
            ? score : null,
        LeaderboardMode.pvp => player.win + player.lose > 0 ? player.playerLevel?.elo : null,
        LeaderboardMode._2v2 => player.pvP2vs2SeasonData?.score,
        _ => player.megaPlayerLevel?.elo,
    };

    /// <summary>To be told whenever a player's progress, rating or country may have changed.</summary>
    public void Note(Account account)
    {
        var (before, country) = (CountryOf(account.Id),
            account.Record.country is { Length: 2 } code && code.All(char.IsAsciiLetter) ? code.ToUpperInvariant() : "");
        if (before != country) Store.Run("INSERT OR REPLACE INTO board_player VALUES ($0, $1)", account.Id, country);
        var hasMoved = ScoreOf(LeaderboardMode.home, account.Record) != Scores.Of(World(LeaderboardMode.home), account.Id) || before != country;
        foreach (var mode in Modes)
        {
            if (before != country) Scores.Remove(Local(mode, before), account.Id);
            foreach (var board in (Board[])[World(mode), Local(mode, country)])
            {
                if (ScoreOf(mode, account.Record) is { } score) Scores.Set(board, account.Id, score);
                else Scores.Remove(board, account.Id);
            }
        }
        Server.Get<NewbieBoard>().Note(account);

        // The player's own game shows it, from the record.
        var place = PlaceOf(LeaderboardMode.pvp, account.Id) ?? 0;
        if (account.Record.ranking != place)
        {
            account.Record.ranking = place;
            account.Save(Store);
        }

        // The badge at home follows without asking.
        if (hasMoved && RankOf((int)LeaderboardType.local_home, account.Id) is { } rank)
            Server.Push(account.Id, new SCRankMe { type = (int)LeaderboardType.local_home, ranking = rank });
    }

    /// <summary>In the world, computer pilots counted; none for one who has not taken part.</summary>
    public int? PlaceOf(LeaderboardMode mode, long player) =>
        Scores.Of(World(mode), player) == null ? null : RankOn(World(mode), mode, PilotsOf(World(mode), mode), player);

    public SCLeaderboard BoardOf(int type, long player)
    {
        var answer = new SCLeaderboard { leaderboardType = (LeaderboardType)type };
        var (mode, area) = (answer.GetMode(), answer.GetArea());
        var board = area == LeaderboardArea.local ? Local(mode, CountryOf(player)) : World(mode);
        var pilots = area == LeaderboardArea.friend ? [] : PilotsOf(board, mode);
        var rows = area == LeaderboardArea.friend ? Friends(board, player) : Top(board, mode, pilots);
        if (area == LeaderboardArea.local) pilots.ForEach(pilot => pilot.country = CountryOf(player));

        var own = Server.Get<PublicView>().Of(player)!;
        own.ranking = rows.Find(own.Equals)?.ranking ?? RankOn(board, mode, pilots, player) ?? 0;
        answer.leaderboard = new(type, own, [.. rows.Take(Rows)]);
        return answer;
    }

    /// <summary>The best people and the given pilots, ranked.</summary>
    internal List<Player> Top(Board board, LeaderboardMode mode, List<Player> pilots) => Ranked(
        Scores.Top(board, Rows).Select(row => (Server.Get<PublicView>().Of(row.Player), row.Score))
            .Concat(pilots.Select(pilot => ((Player?)pilot, ScoreOf(mode, pilot) ?? 0))));

    internal int? RankOn(Board board, LeaderboardMode mode, List<Player> pilots, long player) =>
        Scores.StandingOf(board, player) is { } own ? own.Rank + pilots.Count(pilot => ScoreOf(mode, pilot) > own.Score) : null;

    /// <summary>The same for everybody who has a score there.</summary>
    internal Dictionary<long, int> RanksOn(Board board, LeaderboardMode mode, List<Player> pilots)
    {
        var scores = pilots.ConvertAll(pilot => ScoreOf(mode, pilot));
        return Scores.Top(board, int.MaxValue).ToDictionary(own => own.Player, own => own.Rank + scores.Count(score => score > own.Score));
    }

    /// <summary>The first of these take the seats that people leave empty.</summary>
    internal List<Player> Seated(Board board, IEnumerable<ComputerPilot> pilots) =>
        [.. pilots.Take(FreeSeats(board)).Select(pilot => pilot.Record(Server.Now))];

    internal static Board World(LeaderboardMode mode) => new($"players {mode}");

    private static Board Local(LeaderboardMode mode, string country) => new($"players {mode} in {country}");

    private static List<Player> Ranked(IEnumerable<(Player? View, long Score)> rows)
    {
        List<Player> ranked = [.. rows.OrderByDescending(row => row.Score).Select(row => row.View).OfType<Player>()];
        foreach (var (place, view) in ranked.Index()) view.ranking = place + 1;
        return ranked;
    }

    private int? RankOf(int type, long player)
    {
        if (type == (int)LeaderboardType.newbie) return Server.Get<NewbieBoard>().RankOf(player);
        var board = Local(LeaderboardMode.home, CountryOf(player));
        return type == (int)LeaderboardType.local_home ? RankOn(board, LeaderboardMode.home, PilotsOf(board, LeaderboardMode.home), player) : null;
    }

    /// <summary>
    /// A country has those of the world, and where that leaves seats empty the weakest beside them: nobody is first in the world and second at home.
    /// </summary>
    private List<Player> PilotsOf(Board board, LeaderboardMode mode)
    {
        var (world, pilots) = (World(mode), Server.Get<ComputerPilots>());
        return Seated(board, pilots.Draw(world.Name, FreeSeats(world)).Union(pilots.All)).FindAll(pilot => ScoreOf(mode, pilot) != null);
    }

    private int FreeSeats(Board board) => Seats - Scores.Top(board, Seats).Count;

    private List<Player> Friends(Board board, long player) => Ranked(Server.Get<Friends>().FriendsOf(player).Append(player)
        .OrderBy(friend => Scores.ReachedAt(board, friend) ?? long.MaxValue)
        .Select(friend => (Server.Get<PublicView>().Of(friend), Scores.Of(board, friend) ?? 0)));

    private string CountryOf(long player) => Store.First("SELECT country FROM board_player WHERE player = $0", row => row.GetString(0), player) ?? "";

    private sealed class Asked
    {
        public int type { get; set; }
    }
}
