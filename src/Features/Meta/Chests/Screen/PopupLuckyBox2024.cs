/*
 * Keeps the key counts and the chest pages in step. OnStart gives each page the shared reward
 * panel, the wish list and a callback to UpdateNumKey, which a page calls after an opening so that
 * all of them redraw. The same refresh runs on enable and on key messages.
 */
namespace Quorvel.Game.Meta;

/// <summary>The chest screen: the player's keys, his wishes, and a page for each chest.</summary>
public sealed class PopupLuckyBox2024 : ChestScreen<PopupLuckyBox2024>
{
    private static readonly PerAccount<bool> HasFree = new(() => false);

    public SpriteMask spriteMask = null!;
    public ScrollView panelScrollView = null!;
    public Label lKeyGolden = null!, lKeyMystic = null!, lKeyEngine = null!, lDiamond = null!;
    public ALuckyBox[] listChests = [];

    public static int KeyGolden => ChestKind.Golden.Keys;

    public static int KeyMystic => ChestKind.Mystic.Keys;

    public static int KeyEngine => ChestKind.Engines.Keys;

    /// <summary>
    /// Counts keys of the diamond chest; from the first one on, UIDiamondChest2024 shows a price of
    /// 0.
    /// </summary>
    public static int Diamond => ChestKind.Diamond.Keys;

    public static bool hasFreeGoldChest { get => HasFree.Value; set => HasFree.Value = value; }

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_RESOURCE_AMOUNT_KEY_LUCKY_BOX, UpdateNumKey);
        Listen(LessonKeysGiven, UpdateNumKey);
        UpdateNumKey(null);
    }

    protected override void OnStart()
    {
        foreach (var page in listChests) (page.PanelReward, page.WishList, page.UpdateNumKey) = (panelReward, wishListLuckyBox, () => UpdateNumKey(null));
        // The mask copies the view's place and size here, so the view has to settle first.
        panelScrollView.SettleNow();
        (spriteMask.Object.Position, spriteMask.Size) = (panelScrollView.Object.Position, panelScrollView.Size);
    }

    public void UpdateNumKey(Message? message)
    {
        (lKeyGolden.Number, lKeyMystic.Number, lKeyEngine.Number, lDiamond.Number) = (KeyGolden, KeyMystic, KeyEngine, Diamond);
        foreach (var page in listChests) page.UpdateUI();
    }
}
