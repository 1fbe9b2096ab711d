using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>What both chest screens have: the wish list, the panel that opens a chest and the one that tells its contents.</summary>
public abstract class ChestScreen<T> : BasePopupScale<T>, IConfirm where T : ChestScreen<T>
{
    protected const string LessonKeysGiven = MessageID.GET_KEY_TUT_DONE;

    public PanelReward panelReward = null!;
    public PanelRewardsInfo panelRewardsInfo = null!;
    public WishListLuckyBox wishListLuckyBox = null!;

    /// <summary>A panel that lies over the chests goes first.</summary>
    public override void OnClickBtnBack()
    {
        if (panelReward.IsOpen) panelReward.ClickBtnClaim();
        else if (panelRewardsInfo.InPlay) panelRewardsInfo.OnClickClosePanel();
        else base.OnClickBtnBack();
    }

    public void Confirm() => panelReward.ClickBtnClaim();

    public override IEnumerator OnHidePopup()
    {
        panelReward.ClickBtnClaim();
        panelRewardsInfo.OnClickClosePanel();
        return base.OnHidePopup();
    }
}
