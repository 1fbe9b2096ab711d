namespace Quorvel.Game.Flow;

/// <summary>Lets a tap on a picture tell what reward it stands for.</summary>
public sealed class ItemInfo : Behaviour
{
    /// <summary>None takes the one on this object.</summary>
    public Button? button;

    public RewardInfo? rewardInfo { get; private set; }

    protected override void OnWake() => (button ??= Object.Need<Button>()).Clicked.Add(OnClick);

    /// <summary>Only items have something to tell.</summary>
    public void Create(object? reward) => rewardInfo = reward as RewardInfo;

    private void OnClick()
    {
        if (rewardInfo != null && !PopupStageManager.isWaiting) PopupRegistry.Current?.GetPopup<PopupItemInfo>()?.SetContent(rewardInfo).ShowPopup();
    }
}
