using Quorvel.Game.Save;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The campaign's board among those who began lately. A player's place is fixed at the end of their own last day on it.</summary>
public sealed partial class NewbieBoard : Feature
{
    private static readonly Board Board = new("newbies");

    public override Tables Tables => new("newbie", """
        CREATE TABLE newbie (player INTEGER PRIMARY KEY, last_day INTEGER NOT NULL, rank INTEGER, claimed INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX newbie_running ON newbie (last_day) WHERE rank IS NULL
        """, $"""
        INSERT OR IGNORE INTO belonging (player, mark, day)
            SELECT player, '{Belongings.Newcomer} {SCNewbieLeaderboardRewardClaim.Mark}', 1 FROM newbie WHERE claimed
        """);

    private Tier[] Tiers => field ??= Server.Content.Read<Tier[]>("newbie_board");

    private PlayerBoards Boards => Server.Get<PlayerBoards>();

    // The roster begins with its weakest.
    private List<Player> Pilots => Boards.Seated(Board, Server.Get<ComputerPilots>().All);

    public override IEnumerable<Chore> Chores() => [new("newbies' places", Period.Daily, Close)];

    public override IEnumerable<Handler> Handlers() =>
    [
        new RowHandler<Nothing>(Events.LEADERBOARD_NEWBIE, (player, _) => BoardOf(player)),
        new RowHandler<Nothing>(Events.NEWBIE_RANK_REWARD_CLAIM, (player, _) => Claim(player)),
    ];

    public override void OnLogin(Session session)
    {
        Server.Tell(session, new SCNewbieLeaderboardStartDay());
        Server.Tell(session, new SCIsUserNewbie { userNewbie = EndOf(Account.Find(Store, session.PlayerId)!) > Server.Now ? 1 : 0 });
        if (Owed(session.PlayerId) is { } prize) Server.Tell(session, prize);
    }

    public int? RankOf(long player) => Boards.RankOn(Board, LeaderboardMode.home, Pilots, player);

    internal void Note(Account account)
    {
        if (EndOf(account) <= Server.Now || PlayerBoards.ScoreOf(LeaderboardMode.home, account.Record) is not { } score) return;
        Store.Run("INSERT INTO newbie (player, last_day) VALUES ($0, $1) ON CONFLICT DO UPDATE SET last_day = $1 WHERE last_day > $1", account.Id,
            Period.Daily.RunAt(EndOf(account)) - 1);
        Server.Get<Scores>().Set(Board, account.Id, score);
    }

    /// <summary>Whoever first came on a date that is still ahead begins today, and only once.</summary>
    private DateTime EndOf(Account account)
    {
        var end = DateTime.UnixEpoch.AddMilliseconds(Math.Min(account.Created, Server.Milliseconds)).Date.AddDays(PopupLeaderboard.newbieDay);
        return Store.Number("SELECT last_day FROM newbie WHERE player = $0", account.Id) is { } last && Period.Daily.EndOf(last) < end
            ? Period.Daily.EndOf(last) : end;
    }

    private SCNewbieLeaderboardRewardClaim Claim(long player)
    {
        return Owed(player) is { } prize && Server.Get<BelongingsBook>().Take(player, Belongings.Newcomer, SCNewbieLeaderboardRewardClaim.Mark)
            ? new() { rewards = prize.rewards } : new() { status = SCMessage.ERROR };
    }

    /// <summary>Nobody is a newcomer twice: who has had his prize on another server gets none here.</summary>
    private SCNewbieRankReward? Owed(long player)
    {
        return Store.Number("SELECT rank FROM newbie WHERE player = $0 AND rank > 0", player) is { } rank
            && Array.Find(Tiers, tier => rank <= tier.lastRank) is { } won && Server.Get<BelongingsBook>().Of(player, Belongings.Newcomer).Count == 0
                ? new() { rank = (int)rank, rewards = won.rewards } : null;
    }

    // All are ranked before the first of them leaves the board, and in one pass: it may be the opening day's ten thousand.
    private void Close(long day)
    {
        var leaving = Store.All("SELECT player FROM newbie WHERE rank IS NULL AND last_day <= $0", row => row.GetInt64(0), day);
        if (leaving.Count == 0) return;
        var ranks = Boards.RanksOn(Board, LeaderboardMode.home, Pilots);
        foreach (var player in leaving)
        {
            var rank = ranks.GetValueOrDefault(player);
            Store.Run("UPDATE newbie SET rank = $1 WHERE player = $0", player, rank);
            Server.Get<Scores>().Remove(Board, player);
            if (rank <= Tiers[^1].lastRank && Owed(player) is { } prize) Server.Push(player, prize);
        }
    }

    public sealed class Tier
    {
        public int lastRank;
        public List<RewardInfo> rewards = [];
    }
}
