/*
 * Maps one tier of the summer pass sheet to the row that the older tier list takes: a basic reward
 * and three advanced ones, each as a name and a count.
 */
namespace Quorvel.Game.Events;

/// <summary>The summer's pass in the older tier rows. The gallery shows it.</summary>
public sealed class Summer_LI_BattlePass_Generator : OlderTierList<WrapperSummer>
{
    protected override BattlePassData RowOf(WrapperSummer season, int tier)
    {
        // Only the tier picks the row; the season is not read.
        var row = Summer_BattlePass_TierRewardSheetSource.Get(tier);
        return new()
        {
            basic_name = BattlePassData.NameOf(row.basic_reward_name), basic_count = row.basic_reward_count,
            adv_name_1 = BattlePassData.NameOf(row.adv_reward_name1), adv_count_1 = row.adv_reward_count1,
            adv_name_2 = BattlePassData.NameOf(row.adv_reward_name2), adv_count_2 = row.adv_reward_count2,
            adv_name_3 = BattlePassData.NameOf(row.adv_reward_name3), adv_count_3 = row.adv_reward_count3,
        };
    }
}
