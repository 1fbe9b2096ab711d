namespace Quorvel.Game.Events;

/// <summary>Halloween's page; the event writes its labels.</summary>
public sealed class PopupSelectLvEvent_HLW : PopupSelectLvEvent
{
    /// <summary>A tap on the picture tells what the brooms are for.</summary>
    public void ShowReward()
    {
        if (Presses.MayAct()) UIItemReward.ShowInfo(new RewardInfo(ItemTypeEnum.ItemBroom, 1));
    }
}
