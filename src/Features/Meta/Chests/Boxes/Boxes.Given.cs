namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Popup_Info_Box
{
    /// <summary>How long a boost card lasts; of everything else, how many.</summary>
    public static string SetRewardTimeText(RewardInfo reward) =>
        (ItemTypeEnum)reward is >= ItemTypeEnum.CardATKup and <= ItemTypeEnum.CardUnlimitedGold ? reward.data ?? "" : $"{reward.rewardAmount}";

    public Popup_Info_Box SetNameChest(string name)
    {
        (_info as ChestInfo)?.chestName = name;
        return this;
    }
}
