/*
 * Dresses the three buttons under the item's description: background, caption, price, picture and
 * notice. Each state of the right button starts with ShowRight, which undoes what an earlier state
 * may have left, and then adds what is its own; the order matters, because ShowRight would wipe
 * those additions. The left button's states set their parts directly, and the middle one's go
 * through ShowEquip. What a tap does is not decided here.
 */
namespace Quorvel.Game.Meta;

// Left: evolve, or an engine's next star. Middle: equip. Right: upgrade, unlock, merge or fuse.
public sealed partial class HangarInfoBar
{
    /// <summary>
    /// Also serves as a signal: passed as the resource of the right button, it selects the look for
    /// a video.
    /// </summary>
    public const string VideoSprite = SpriteNameConst.ADS;

    private const string ActiveBG = "UI5_Squad_Bnt_L", InactiveBG = "UI5_Squad_Bnt_Lc";

    public Picture sBtnLeftBG = null!, sLeftResource = null!;
    public Label lBtnLeftName = null!, lLeftPrice = null!;
    public SceneObject lMaxLeft = null!, goLeftNofif = null!, goGeneralCard = null!;

    public Picture sBtnRightBG = null!, sRightResource = null!, sExpResource = null!;
    public Label lBtnRightName = null!, lRightPrice = null!, lRightAds = null!, lDisableRight = null!;
    public SceneObject goRightNotif = null!;

    public Picture sEquipBg = null!;
    public Label lEquip = null!;

    public HangarInfoBar BtnLeftNormalUI(string caption, string amount, string resourceSprite, bool isEnabled)
    {
        sBtnLeftBG.ShowWaiting(false);
        (sBtnLeftBG.Sprite, sLeftResource.Sprite, lMaxLeft.Active) = (isEnabled ? ActiveBG : InactiveBG, resourceSprite, false);
        // The picture's parent is switched, so whatever else hangs on it comes and goes with the
        // picture. BtnLeftMaxUI hides the same three.
        lBtnLeftName.Object.Active = lLeftPrice.Object.Active = sLeftResource.Object.Parent!.Active = true;
        return Write(lBtnLeftName, caption).Write(lLeftPrice, amount);
    }

    /// <summary>For a pilot: amount and picture stay as they are.</summary>
    public HangarInfoBar BtnLeftNormalUI()
    {
        sBtnLeftBG.ShowWaiting(false);
        (sBtnLeftBG.Sprite, lBtnLeftName.Object.Active, lMaxLeft.Active) = (ActiveBG, true, false);
        return Write(lBtnLeftName, ScriptLocalization.evolve);
    }

    public HangarInfoBar BtnLeftMaxUI()
    {
        (sBtnLeftBG.Sprite, lMaxLeft.Active) = (InactiveBG, true);
        lBtnLeftName.Object.Active = lLeftPrice.Object.Active = sLeftResource.Object.Parent!.Active = false;
        return this;
    }

    // Both buttons ask for the server first.
    public HangarInfoBar ShowLeftNotify(bool isOn) => With(() => goLeftNofif.Active = isOn && NetworkUtil.HasServer);

    public HangarInfoBar ShowRightNotify(bool isOn) => With(() => goRightNotif.Active = isOn && NetworkUtil.HasServer);

    /// <summary>Without price and picture the caption stands alone, and larger.</summary>
    public HangarInfoBar BtnRightNormalUI(string caption, string price, string resourceSprite)
    {
        // Both must be empty. A price without a picture still gets its label and the smaller
        // caption.
        var isAlone = price.Length == 0 && resourceSprite.Length == 0;
        // Picks the label for the amount: none if the caption is alone, lRightAds for a video,
        // lRightPrice for anything else. ShowRight hides the label not chosen.
        ShowRight(ActiveBG, caption, isAlone ? null : resourceSprite == VideoSprite ? lRightAds : lRightPrice, price);
        // A real resource uses sRightResource, which ShowRight has just hidden. Otherwise
        // sExpResource gets the video picture back, as BtnPilotUpgradeActive may have left the one
        // for experience there.
        if (resourceSprite is not ("" or VideoSprite)) (sRightResource.Sprite, sRightResource.Object.Active) = (resourceSprite, true);
        else sExpResource.Sprite = VideoSprite;
        ClipSign.Show(sExpResource, resourceSprite == VideoSprite, isForMembers: true);
        // Set after ShowRight, which turns the gift look off.
        sBtnRightBG.ShowGift(resourceSprite == VideoSprite || caption == ScriptLocalization.free);
        return this;
    }

    /// <summary>
    /// The waiting time stands where the price would, beside the video picture and on the inactive
    /// background.
    /// </summary>
    public HangarInfoBar BtnRightCountdownAdsTime(string caption, string time)
    {
        ShowRight(InactiveBG, caption, lRightPrice, time);
        (sRightResource.Sprite, sRightResource.Object.Active) = (VideoSprite, true);
        return this;
    }

    public HangarInfoBar BtnRightMaxUI(string text)
    {
        // Used here only to reset: null hides both amounts. It also shows the caption and hides
        // lDisableRight, so the next step has to turn these two round afterwards.
        ShowRight(InactiveBG, "", null, "");
        (lBtnRightName.Object.Active, lDisableRight.Object.Active) = (false, true);
        return Write(lDisableRight, text);
    }

    /// <summary>
    /// Shares lRightAds and sExpResource with the video look, so it sets the picture and takes the
    /// video sign away each time.
    /// </summary>
    public HangarInfoBar BtnPilotUpgradeActive(string amount)
    {
        ShowRight(ActiveBG, ScriptLocalization.upgrade, lRightAds, amount);
        sExpResource.Sprite = SpriteNameConst.EXP_RESOURCE;
        ClipSign.Show(sExpResource, isVideo: false, isForMembers: true);
        return this;
    }

    public HangarInfoBar BtnTryUI() => ShowEquip("UI5_Squad_Bnt_E", ScriptLocalization.lTry);

    public void BtnEquipUI() => ShowEquip("UI5_Squad_Bnt_Eb", ScriptLocalization.equip);

    public void BtnUnEquipUI() => ShowEquip("UI5_Squad_Bnt_Ec", ScriptLocalization.unequip);

    /// <summary>
    /// An equipped item offers to be taken off, another to be put on.
    /// </summary>
    public void ShowEquipped(bool isEquipped)
    {
        if (isEquipped) BtnUnEquipUI();
        else BtnEquipUI();
    }

    private HangarInfoBar ShowEquip(string background, string caption)
    {
        sEquipBg.Sprite = background;
        return Write(lEquip, caption);
    }

    /// <summary>
    /// The amount must be lRightPrice, lRightAds or null, since only these two are switched on or
    /// off here. Null means a caption alone.
    /// </summary>
    private void ShowRight(string background, string caption, Label? amount, string text)
    {
        sBtnRightBG.ShowGift(false);
        (sBtnRightBG.Sprite, lBtnRightName.Text, lBtnRightName.Object.Active) = (background, caption, true);
        (lBtnRightName.FontSize, lBtnRightName.Object.LocalPosition) = amount == null ? (35, new Vector2(50, -5)) : (22, new Vector2(98, 14));
        (lRightPrice.Object.Active, lRightAds.Object.Active) = (amount == lRightPrice, amount == lRightAds);
        sRightResource.Object.Active = lDisableRight.Object.Active = false;
        // Without a label the text is dropped.
        amount?.Text = text;
    }
}
