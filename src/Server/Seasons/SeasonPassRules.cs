/*
 * Pays what a seasonal record still owes: tiers, achievements and, depending on the event, medals
 * or pictures. Row.Name picks the reward tables, and an unknown name throws. The helpers read and
 * mark the record's JSON by member name and place, so a reward once marked is not found again.
 * Medals go first, because they raise the tier that TakeTiers then reads.
 */
using System.Text.Json.Nodes;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The pass and the achievements of Christmas and its like.</summary>
public class SeasonPassRules : PassRules
{
    /// <summary>
    /// The order must match the Columns of RewardsOf, with which TakeTiers pairs them. The first
    /// lane needs no unlocking.
    /// </summary>
    private static readonly string[] Lanes =
        [nameof(SeasonRecord.basicsReceived), nameof(SeasonRecord.advancesReceived1), nameof(SeasonRecord.advancesReceived2),
            nameof(SeasonRecord.advancesReceived3)];

    /// <summary>
    /// Medals raise the tier no further than this; those left over stay in medalTier.
    /// </summary>
    private const int HighestTier = 30;

    /// <summary>
    /// Built at the first use and then kept. A goal's place in this list is its index in
    /// progressAchievement and stageAchievement.
    /// </summary>
    private List<SeasonGoal> Achievements => field ??= SeasonGoal.Of(Row.Name switch
    {
        "christmas_season" => Christmas_AchievementSheetSource.GetDictionary().Values,
        "halloween_season" => Halloween_AchievementSheetSource.GetDictionary().Values,
        "summer_season" => Summer_AchievementSheetSource.GetDictionary().Values,
        "zezi_ruvuzed" => ZeziRuvuzed_AchievementSheetSource.GetDictionary().Values,
        "lunar_new_year" => LNY_AchievementSheetSource.GetDictionary().Values,
        _ => throw Unknown,
    });

    private NotSupportedException Unknown => new($"{nameof(SeasonPassRules)} does not know the tables of {Row.Name}");

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry) => 
    [
        .. Row.Name == "zezi_ruvuzed" ? TakeMedals(entry.Record) : [],
        .. TakeTiers(entry.Record), .. TakeAchievements(entry.Record),
        .. Row.Name == "halloween_season" ? TakePictures(entry, WrapperHalloween.sourceCollectedHLW) : [],
    ];

    /// <summary>
    /// Zezi Ruvuzed's missions never begin anew, so they are owed at the end as well. Their medals and those of achievements raise the tier first, which may
    /// fulfil more achievements.
    /// </summary>
    private List<RewardInfo> TakeMedals(JsonObject record)
    {
        // Counting is what runs the lazy TakeStages and so moves the mission stages on.
        var stages = TakeStages(record, nameof(SeasonRecord.progressMission), nameof(SeasonRecord.stageMission),
            SeasonGoal.Of(ZeziRuvuzed_MissionSheetSource.GetDictionary().Values)).Count();
        List<RewardInfo> rewards = stages == 0 ? [] : [new(ItemTypeEnum.Gem, stages * UIZeziRuvuzed_Mission.Gems)];
        var medals = stages * UIZeziRuvuzed_Mission.Medals;
        // The first round runs even without new medals, since those already in the record may be
        // enough for a tier.
        do
        {
            var (tier, collected) = (Held(nameof(SeasonRecord.tier)), Held(nameof(ObscuredZeziRuvuzed.medalTier)) + medals);
            // The inner Max keeps the upper bound from going below 0 for a tier above the highest,
            // where Clamp would throw. At tier 29 with medals for three tiers, one is gained and
            // the medals for the other two remain.
            var gained = Math.Clamp(collected / WrapperZeziRuvuzed.MEDAL_UPDATE_TIER, 0, Math.Max(0, HighestTier - tier));
            (record[nameof(SeasonRecord.tier)], record[nameof(ObscuredZeziRuvuzed.medalTier)]) = (tier + gained,
                collected - gained * WrapperZeziRuvuzed.MEDAL_UPDATE_TIER);
            Advance(WrapperZeziRuvuzed.MedalGoal, medals);
            Advance(WrapperZeziRuvuzed.PassGoal, gained);

            // The list is needed because it is read twice, while a second run of TakeAchievements
            // would find these stages already taken.
            var achieved = TakeAchievements(record).ToList();
            rewards.AddRange(achieved);
            // Medals among the rewards go into another round; it ends when a round brings none.
            medals = achieved.Where(reward => reward == ItemTypeEnum.MedalZeziRuvuzed).Sum(reward => reward.ra);
        }
        while (medals > 0);
        return rewards;

        long Held(string member) => record.NumberAt(member) ?? 0;
        void Advance(string goal, long value)
        {
            // The goal must be among the Achievements, as its place there is the index.
            var progress = $"{nameof(SeasonRecord.progressAchievement)}[{Achievements.FindIndex(one => one.NAME_ID == goal)}]";
            record.Put(progress, Held(progress) + value);
        }
    }

    private IEnumerable<RewardInfo> TakeTiers(JsonObject record)
    {
        var lanes = record.NumberAt(nameof(SeasonRecord.unlockAdvance)) > 0 ? Lanes : Lanes[..1];
        // Tiers count from 1 and places from 0: tier 3 pays places 0 to 2 with the rewards of
        // tiers 1 to 3. Without a tier in the record the comparison is false and nothing is paid.
        for (var index = 0; index < record.NumberAt(nameof(SeasonRecord.tier)); index++)
            foreach (var (lane, reward) in lanes.Zip(RewardsOf(index + 1).Columns))
            {
                // Only a mark of exactly 0 is open; a missing one is skipped.
                if (reward == null || record.NumberAt($"{lane}[{index}]") != 0) continue;
                record[lane]![index] = 1;
                yield return reward;
            }
    }

    /// <summary>
    /// A stage is the index into both currencies and list_Reward, which must run in parallel.
    /// </summary>
    private IEnumerable<RewardInfo> TakeAchievements(JsonObject record) =>
        TakeStages(record, nameof(SeasonRecord.progressAchievement), nameof(SeasonRecord.stageAchievement), Achievements)
            .Select(one => new RewardInfo((ItemTypeEnum)one.Goal.currencies[one.Stage], one.Goal.list_Reward[one.Stage]));

    private static IEnumerable<(SeasonGoal Goal, int Stage)> TakeStages(JsonObject record, string progresses, string stages, List<SeasonGoal> goals)
    {
        foreach (var (place, goal) in goals.Index())
        {
            var (stage, progress) = ((int?)record.NumberAt($"{stages}[{place}]"), (int?)record.NumberAt($"{progresses}[{place}]") ?? 0);
            // A goal without a stage in the record is skipped. The new stage is written only when
            // the caller asks for the next item, so the sequence must be run to its end. From
            // stage 1, with progress enough for 1 and 2, it yields both and leaves 3.
            for (; stage is { } open && goal.IsReady(open, progress); record[stages]![place] = ++stage) yield return (goal, open);
        }
    }

    private BattlePassData RewardsOf(int tier) => Row.Name switch
    {
        "christmas_season" => Twin.Of<BattlePassData>(Christmas_BattlePass_TierRewardSheetSource.Get(tier)),
        "halloween_season" => WrapperHalloween.TierOf(tier),
        "summer_season" => Twin.Of<BattlePassData>(Summer2023_BattlePass_TierRewardSheetSource.Get(tier)),
        "zezi_ruvuzed" => Twin.Of<BattlePassData>(ZeziRuvuzed_BattlePass_TierRewardSheetSource.Get(tier)),
        "lunar_new_year" => Twin.Of<BattlePassData>(LNY_BattlePass_TierRewardSheetSource.Get(tier)),
        _ => throw Unknown,
    };
}
