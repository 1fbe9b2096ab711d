namespace Quorvel.Game.Ui;

/// <summary>One of an event's pictures as a reward.</summary>
public sealed class UIItemRewardPicture : UIHandle
{
    public UIItemIcon sIcon = null!;
    public Label lAmount = null!;

    public void SetDataUI(int pictureId, int amount)
    {
        sIcon.SetIcon($"Picture_Item_{pictureId + 1}");
        sIcon.SetQuantity(amount);
        lAmount.Object.Parent!.Active = amount != 0;
    }
}
