using System.Text.Json.Nodes;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The pass and the achievements of Christmas and its like.</summary>
public class SeasonPassRules : PassRules
{
    private static readonly string[] Lanes =
        [nameof(SeasonRecord.basicsReceived), nameof(SeasonRecord.advancesReceived1), nameof(SeasonRecord.advancesReceived2), nameof(SeasonRecord.advancesReceived3)];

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
        .. TakeTiers(entry.Record), .. TakeAchievements(entry.Record),
        .. Row.Name == "halloween_season" ? TakePictures(entry, WrapperHalloween.sourceCollectedHLW) : [],
    ];

    private IEnumerable<RewardInfo> TakeTiers(JsonObject record)
    {
        var lanes = record.NumberAt(nameof(SeasonRecord.unlockAdvance)) > 0 ? Lanes : Lanes[..1];
        for (var index = 0; index < record.NumberAt(nameof(SeasonRecord.tier)); index++)
            foreach (var (lane, reward) in lanes.Zip(RewardsOf(index + 1).Columns))
            {
                if (reward == null || record.NumberAt($"{lane}[{index}]") != 0) continue;
                record[lane]![index] = 1;
                yield return reward;
            }
    }

    private IEnumerable<RewardInfo> TakeAchievements(JsonObject record)
    {
        foreach (var (place, goal) in Achievements.Index())
        {
            var (stage, progress) = ((int?)record.NumberAt($"{nameof(SeasonRecord.stageAchievement)}[{place}]"), (int?)record.NumberAt($"{nameof(SeasonRecord.progressAchievement)}[{place}]") ?? 0);
            for (; stage is { } open && goal.IsReady(open, progress); record[nameof(SeasonRecord.stageAchievement)]![place] = ++stage)
                yield return new((ItemTypeEnum)goal.currencies[open], goal.list_Reward[open]);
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
