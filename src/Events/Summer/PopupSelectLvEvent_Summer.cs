namespace Quorvel.Game.Events;

/// <summary>Summer's page; the event writes its labels.</summary>
public sealed class PopupSelectLvEvent_Summer : PopupSelectLvEvent
{
    public Button bReward = null!;

    protected override void OnWake() => bReward.Clicked.Add(ShowReward);

    /// <summary>What the level pays in.</summary>
    public void ShowReward()
    {
        if (Presses.MayAct()) UIItemReward.ShowInfo(new RewardInfo(ItemTypeEnum.SummerClam, 1));
    }
}
