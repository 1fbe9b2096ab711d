namespace Quorvel.Game.Flow;

/// <summary>Shows what a level's first victory brings, and whether the player has it already.</summary>
public sealed class PaneFirstRewards : Behaviour
{
    public SceneObject[] Slots = [];

    protected override void OnEnable()
    {
        var (level, difficulty, mode) = (GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode);
        var gifts = FirstClear.GiftsOf(level, difficulty, mode);
        var isReceived = FirstClear.IsReceived(level, difficulty, mode);
        for (var i = 0; i < Slots.Length; i++) ShowGift(Slots[i], gifts[i], isReceived);
    }

    private static void ShowGift(SceneObject slot, (string Type, int Amount) gift, bool isReceived)
    {
        slot.Need<UIItemReward>().Show(new RewardInfo(gift.Type, gift.Amount));
        slot.Find("done")!.Active = isReceived;
        slot.Need<Picture>().Tint = isReceived ? new Colour(0.6f, 0.65f, 0.8f) : Colour.White;
    }
}
