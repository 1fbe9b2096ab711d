using Quorvel.Game.Events;
using Quorvel.Game.Ui;
using static Quorvel.Game.Events.WrapperEvent7Days;

namespace Quorvel.Server;

/// <summary>The boxes of a newcomer's first week, for score, purchases and spent gems.</summary>
public sealed class SevenDaysRules : PassRules
{
    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry) =>
    [
        .. Take(entry, nameof(Event7DaysClient.score), nameof(Event7DaysClient.timeChallenge), CHALLENGE_BOX.Select(box => (box.Score, (RewardInfo[])[box.Reward]))),
        .. Take(entry, nameof(Event7DaysClient.purchase), nameof(Event7DaysClient.timeBox), PACKAGE_POINT.Zip(SUPPLY_BOX, (purchases, reward) => (purchases, (RewardInfo[])[reward]))),
        .. Take(entry, nameof(Event7DaysClient.checkpointGem), nameof(Event7DaysClient.checkPointReward), ACCUMULATION_PACK.Select(point => (point.Gems, point.Rewards))),
    ];

    private static IEnumerable<RewardInfo> Take(EventEntry entry, string reached, string taken, IEnumerable<(int Needs, RewardInfo[] Rewards)> boxes)
    {
        foreach (var (place, (needs, rewards)) in boxes.Index())
        {
            if (!(entry.Record.NumberAt(reached) >= needs) || entry.Record.NumberAt($"{taken}[{place}]") != 0) continue;
            entry.Record.Put($"{taken}[{place}]", 1);
            foreach (var reward in rewards) yield return reward;
        }
    }
}
