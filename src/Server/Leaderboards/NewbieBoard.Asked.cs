using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

public sealed partial class NewbieBoard
{
    private SCLeaderboardNewbie BoardOf(long player)
    {
        var answer = new SCLeaderboardNewbie
        {
            players = Boards.Top(Board, LeaderboardMode.home, Pilots),
            ranks = [.. Tiers.Select((tier, i) => $"{(i == 0 ? 1 : Tiers[i - 1].lastRank + 1)} - {tier.lastRank}")],
            rewards1 = Tiers.ElementAtOrDefault(0)?.rewards, rewards2 = Tiers.ElementAtOrDefault(1)?.rewards, rewards3 = Tiers.ElementAtOrDefault(2)?.rewards,
            remainSeconds = EventRun.SecondsUntil(EndOf(Account.Find(Store, player)!), Server.Now) is > 0 and var left ? (int)left : -1,
        };
        answer.myRank = RankOf(player) ?? answer.myRank;
        return answer;
    }
}
