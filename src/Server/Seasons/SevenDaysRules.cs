using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;
using static Quorvel.Game.Events.WrapperEvent7Days;

namespace Quorvel.Server;

/// <summary>A newcomer's first week: its missions, and the boxes for score, purchases and gained gems.</summary>
public sealed class SevenDaysRules : PassRules
{
    /// <summary>What was just earned may stand in a save that has not come yet.</summary>
    private const int OnTheWay = 30;

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry) =>
    [
        .. TakeMissions(entry),
        .. Take(entry, nameof(Event7DaysClient.score), nameof(Event7DaysClient.timeChallenge),
            CHALLENGE_BOX.Select(box => (box.Score, (RewardInfo[])[box.Reward]))),
        .. Take(entry, nameof(Event7DaysClient.purchase), nameof(Event7DaysClient.timeBox),
            PACKAGE_POINT.Zip(SUPPLY_BOX, (purchases, reward) => (purchases, (RewardInfo[])[reward]))),
        .. Take(entry, nameof(Event7DaysClient.checkpointGem), nameof(Event7DaysClient.checkPointReward),
            ACCUMULATION_PACK.Select(point => (point.Gems, point.Rewards))),
    ];

    /// <summary>The stars that he has in the campaign, or his ships' levels.</summary>
    public override long MostOn(EventEntry entry, int type)
    {
        if (Account.Find(Server.Players, entry.Player) is not { } account) return 0;
        return OnTheWay + ((LeaderboardType)type is LeaderboardType.event_7_day_campaign_day or LeaderboardType.event_7_day_campaign_total
            ? PvpUtil.LevelValueDecodeData(account.Record.levelValueData ?? "").Where((_, place) => place % 2 == 1).Sum()
            : account.ReadKept(Server.Players) is { } state ? EventCalendar.NumbersIn(state.Content, "listLevelPlane").Sum(level => (long)level) : 0);
    }

    /// <summary>
    /// Missions that were fulfilled and not claimed raise the score first. By hand their stages are claimed from one day's page to the next.
    /// </summary>
    private static IEnumerable<RewardInfo> TakeMissions(EventEntry entry)
    {
        foreach (var (row, mission) in Mission7DaysSheetSource.GetDictionary().Values.Index())
        {
            var place = $"{nameof(Event7DaysClient.stageMission)}[{row}]";
            if (entry.Record.NumberAt(place) is not { } before) continue;

            var claimed = before;
            foreach (var (stage, target) in mission.list_Quantity.Where(target => target > 0).Index())
                if (entry.Record.NumberAt($"{nameof(Event7DaysClient.progressMission)}[{row}]") >= target) claimed = Math.Max(claimed, stage + 1);
            if (claimed == before) continue;

            entry.Record.Put(place, claimed);
            entry.Record.Put(nameof(Event7DaysClient.score),
                (entry.Record.NumberAt(nameof(Event7DaysClient.score)) ?? 0) + (claimed - before) * mission.score);
            if (mission.gem > 0) yield return new(ItemTypeEnum.Gem, (int)(claimed - before) * mission.gem);
        }
    }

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
