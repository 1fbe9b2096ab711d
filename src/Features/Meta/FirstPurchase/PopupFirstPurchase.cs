/*
 * Runs the popup of the first purchase: the way to the shop, the boxes with their claim buttons,
 * and the animated figure. Popup and boxes read the same WrapperFirstPurchase and hold no progress
 * of their own; each draws itself when enabled and again when HomeOffers.Changed is heard. A claim
 * passes from the box to the wrapper, which checks it, runs the grant and moves on to the next
 * box.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Shows the three boxes of the first purchase, and the way to one.</summary>
public sealed class PopupFirstPurchase : BasePopup<PopupFirstPurchase>
{
    public Label lTitle = null!, lPanel = null!;

    /// <summary>Stays until something was bought.</summary>
    public SceneObject btnShop = null!;

    /// <summary>In its place, once today's box is claimed.</summary>
    public SceneObject Tomorrow = null!;

    public void OnClickShop()
    {
        if (HomeWays.IsBusy) return;

        HomeWays.CloseAll();
        HomeWays.Tabs?.OnClickBtnShop(TabShopType.Hot);
    }

    protected override void OnEnable()
    {
        (lTitle.Text, lPanel.Text) = (ScriptLocalization.m_title_first_purchase, ScriptLocalization.m_panel_first_purchase);
        Listen(HomeOffers.Changed, _ => ShowWay());
        ShowWay();
    }

    // The purse above leads to the shop, too.
    private void ShowWay()
    {
        var wrapper = Center.Instance.GetOrCreate<WrapperFirstPurchase>()!;
        // 0 before a purchase, 1 to 3 for the box that is next, 4 when all are claimed. After box
        // 1 is claimed it is 2 with today as its day, so CanClaim(2) is false and Tomorrow shows;
        // on another day both are hidden.
        var box = wrapper.client.boxIndex;
        (btnShop.Active, Tomorrow.Active) = (box == 0, box is > 0 and < WrapperFirstPurchase.AllClaimed && !wrapper.CanClaim(box));
    }
}

/// <summary>One of the boxes, with its claim button.</summary>
public sealed class RewardFirstPurchase : Behaviour, ICastReward
{
    public UIItemAdapter[] uiItemAdapterList = [];
    public Picture sBg = null!;
    public SceneObject btnClaim = null!, fade = null!;
    public Label Day = null!;

    /// <summary>1 to 3.</summary>
    public int indexBox = 1;

    private WrapperFirstPurchase _wrapper = null!;

    /// <summary>
    /// Boxes count from 1, the packs from 0.
    /// </summary>
    private RewardInfo[] Rewards => WrapperFirstPurchase.FIRST_PURCHASE_PACK[indexBox - 1];

    protected override void OnEnable()
    {
        _wrapper = Center.Instance.GetOrCreate<WrapperFirstPurchase>()!;
        Listen(HomeOffers.Changed, _ => SetUI());
        SetUI();
        // Drawn once per opening and not on changes, since a box's content depends only on its
        // number.
        UpdateReward();
    }

    public void OnClickBuy()
    {
        // A tap counts only while this popup is on top and the game is online.
        if (!PopupStageManager.isTop(typeof(PopupFirstPurchase)) || !HomeWays.IsOnline()) return;
        if (_wrapper.CanClaim(indexBox)) ClaimReward(isReplace: false);
        else Notifier.Tell(_wrapper.client.boxIndex == 0 ? ScriptLocalization.m_iap_first_purchase : ScriptLocalization.notifi_comeback_tomorrow,
            clickSuccess: false);
    }

    /// <summary>
    /// The wrapper runs this only if the box can be claimed, and inside the same write that
    /// advances the index, so rewards and progress are saved together.
    /// </summary>
    public void ClaimReward(bool isReplace) => _wrapper.Claim(indexBox, () =>
    {
        if (isReplace) this.ClaimManyRewardReplace(Rewards, Why_SourceSink.FirstPurchase, Where_SourceSink.FirstPurchase);
        else this.ClaimManyReward(Rewards, Why_SourceSink.FirstPurchase, Where_SourceSink.FirstPurchase);
    });

    private void SetUI()
    {
        Day.Text = DayText.Of(indexBox);
        (sBg.Sprite, btnClaim.Active, fade.Active) = (_wrapper.CanClaim(indexBox) ? "UI5_GeneralP_btn_1" : "UI5_GeneralP_btn_0", true, false);
        // Boxes before the current one are claimed: at index 3, boxes 1 and 2 fade and lose their
        // button. Later boxes keep a visible button, whose tap explains why they must wait.
        if (indexBox < _wrapper.client.boxIndex) AfterClaim();
    }

    private void AfterClaim() => (btnClaim.Active, fade.Active) = (false, true);

    private void UpdateReward()
    {
        // Stops at the shorter of the two, so slots without a reward are left as they are.
        foreach (var (slot, reward) in uiItemAdapterList.Zip(Rewards)) slot.Create(reward);
    }
}

/// <summary>Keeps the gift atop the popup bobbing and shining.</summary>
public sealed class ControlSpineFirstPurchase : Behaviour
{
    public Rig Figure = null!;

    protected override void OnStart()
    {
        // Two tracks, so that both loops play at the same time.
        Figure.Play("fx", loops: true, track: 0);
        Figure.Play("idle", loops: true, track: 1);
    }
}
