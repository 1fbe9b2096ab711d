/*
 * Fills itself from one reward through SetContent, with name and description coming from
 * RewardHandler.
 */
namespace Quorvel.Game.Ui;

/// <summary>Says what an item is and what it is good for.</summary>
public sealed class PopupItemInfo : BasePopup<PopupItemInfo>
{
    public UIItemReward icon = null!;
    public Label lName = null!, lDescription = null!;

    public PopupItemInfo SetContent(object reward)
    {
        // Any other object counts as None, though the icon still gets the object itself.
        var (type, data) = reward switch
        {
            RewardInfo item => ((ItemTypeEnum)item, item.data),
            KeyValueItem pair => ((ItemTypeEnum)pair.key, pair.item),
            _ => (ItemTypeEnum.None, ""),
        };
        icon.Show(reward);
        lName.Text = RewardHandler.GetRewardName(type);
        // Empty data is passed as null, meaning nothing more is known.
        lDescription.Text = RewardHandler.GetRewardDescription(type, data.Length > 0 ? data : null);
        return this;
    }

    protected override void OnTapBeside() => OnClickBtnBack();
}
