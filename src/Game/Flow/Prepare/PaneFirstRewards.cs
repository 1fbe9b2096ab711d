namespace Quorvel.Game.Flow;

/// <summary>Shows what a level's first victory brings, and whether the player has it already. The level's bank grants it.</summary>
public sealed class PaneFirstRewards : Behaviour
{
    public TypeShowPaneFirstRewards typeShow;
    public SceneObject[] Slots = [];

    public enum TypeShowPaneFirstRewards { PopupSelectLevel = 0, PopupGameComplete = 1 }

    protected override void OnEnable()
    {
        var (level, difficulty, mode) = (GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode);
        var gifts = FirstClear.GiftsOf(level, difficulty, mode);
        var isReceived = typeShow == TypeShowPaneFirstRewards.PopupGameComplete || FirstClear.IsReceived(level, difficulty, mode);
        var isNew = typeShow == TypeShowPaneFirstRewards.PopupGameComplete && !PopupGameComplete.isReceivedFirstRewards;
        for (var i = 0; i < Slots.Length; i++) ShowGift(Slots[i], gifts[i], isReceived, isNew);
    }

    private static void ShowGift(SceneObject slot, (string Type, int Amount) gift, bool isReceived, bool isNew)
    {
        // To the last coin: this is what the level promises.
        slot.Need<UIItemReward>().Show(new RewardInfo(gift.Type, gift.Amount)).icon.SetQuantity(GameContext.FormatNumber(gift.Amount));
        slot.Find("done")!.Active = isReceived;
        var frame = slot.Need<Picture>();
        (frame.Sprite, frame.Tint) = (isNew ? "slot_4" : "slot_0", isReceived && !isNew ? new Colour(0.6f, 0.65f, 0.8f) : Colour.White);
    }
}
