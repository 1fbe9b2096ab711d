using System.Text.Json.Nodes;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Server;

/// <summary>The pass of Christmas and its like.</summary>
public class SeasonPassRules : PassRules
{
    private static readonly string[] Lanes =
        [nameof(SeasonRecord.basicsReceived), nameof(SeasonRecord.advancesReceived1), nameof(SeasonRecord.advancesReceived2), nameof(SeasonRecord.advancesReceived3)];

    /// <summary>Of no use once the season is over.</summary>
    private static readonly ItemTypeEnum[] OfTheSeason = [RareSock, SuperRareSock, LollipopGaChaChristmas, TicketChristmas2023, LunarTicket, ItemBlossom];

    protected override List<RewardInfo> TakeUnclaimed(JsonObject record)
    {
        var lanes = record.NumberAt(nameof(SeasonRecord.unlockAdvance)) > 0 ? Lanes : Lanes[..1];
        var rewards = new List<RewardInfo>();
        for (var index = 0; index < record.NumberAt(nameof(SeasonRecord.tier)); index++)
            foreach (var (lane, reward) in lanes.Zip(RewardsOf(index + 1).Columns))
            {
                if (reward == null || record.NumberAt($"{lane}[{index}]") != 0) continue;
                record[lane]![index] = 1;
                if (!OfTheSeason.Contains(reward)) rewards.Add(reward);
            }
        return rewards;
    }

    private BattlePassData RewardsOf(int tier) => Row.Name switch
    {
        "christmas_season" => Twin.Of<BattlePassData>(Christmas_BattlePass_TierRewardSheetSource.Get(tier)),
        "halloween_season" => WrapperHalloween.TierOf(tier),
        "zezi_ruvuzed" => Twin.Of<BattlePassData>(ZeziRuvuzed_BattlePass_TierRewardSheetSource.Get(tier)),
        _ => Twin.Of<BattlePassData>(LNY_BattlePass_TierRewardSheetSource.Get(tier)),
    };
}
