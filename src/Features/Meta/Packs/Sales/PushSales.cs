/*
 * Sells a doubled amount of gold or gems straight through StoreOrder, without the clock and the
 * sold-out state of the timed packs. ShowDataStart has to run first: it finds the size by type and
 * number, and Show keeps the doubled reward and its product. Btn_Buy_InApp orders that product,
 * and OnPurchaseSuccessed grants the kept reward. The settings classes below hold the sizes, and a
 * size's place in its list decides its product.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Twice the gold or twice the gems of one of the shop's six sizes.</summary>
public sealed class PopupPushSaleGoldGem : BasePopup<PopupPushSaleGoldGem>
{
    /// <summary>
    /// ShowDataStart compares with these exactly, so "Gold" with a capital ends in the error
    /// branch.
    /// </summary>
    public const string TYPE_SHOW_GOLD = "gold", TYPE_SHOW_GEM = "gem";
    public const int Times = 2;

    private const string NAME_SPRITE_GOLD = "icon_coin_home", NAME_SPRITE_GEM = "icon_gem_home";

    /// <summary>
    /// Read with the same index as listItemGoldSale, so both must keep the same order, and the list
    /// must not be longer than this array. Pack 2 is index 1, "inapp_gold_5usd".
    /// </summary>
    private static readonly string[] PriceIapGoldDictionary = ["inapp_2usd", "inapp_gold_5usd", "inapp_10usd", "inapp_20usd", "inapp_gold_50usd",
        "inapp_100usd"];
    private static readonly string[] PriceIapGemDictionary = ["inapp_gem_2usd", "inapp_gem_5usd", "inapp_gem_10usd", "inapp_gem_20usd", "inapp_gem_50usd",
        "inapp_gem_100usd"];

    public PackView View = null!;
    public Label valueBeforeSale = null!, valueSaleGet = null!;
    public Picture sGemGold = null!;
    public List<ItemGoldSale> listItemGoldSale = [];
    public List<ItemGemSale> listItemGemSale = [];

    /// <summary>
    /// Null until a size has been shown, which keeps the buy button idle. It is set together with
    /// _productIapUse, so that the product ordered and the reward granted belong to the same size.
    /// </summary>
    private RewardInfo? _reward;
    private string _productIapUse = "";

    public override IEnumerator OnShowPopup() => ComeInBright();

    /// <param name="indexPackShow">From 1 to 6.</param>
    public void ShowDataStart(string typeShow, int indexPackShow)
    {
        Log.Info($"typeShow:{typeShow}---TYPE_SHOW_GEM:{TYPE_SHOW_GEM}");
        // Pack 0 gives -1, for which ElementAtOrDefault returns null, as it does beyond the end of
        // the list. A wrong number thus ends in the error branch like a wrong type, and the popup
        // keeps what it showed before.
        var tier = indexPackShow - 1;
        if (typeShow == TYPE_SHOW_GOLD && listItemGoldSale.ElementAtOrDefault(tier) is { } gold)
            Show(gold, new(ItemTypeEnum.Gold, gold.numGoldBeforeSale), PriceIapGoldDictionary[tier], ScriptLocalization.x2_gold_today, NAME_SPRITE_GOLD);
        else if (typeShow == TYPE_SHOW_GEM && listItemGemSale.ElementAtOrDefault(tier) is { } gems)
            Show(gems, new(ItemTypeEnum.Gem, gems.numGemBeforeSale), PriceIapGemDictionary[tier], ScriptLocalization.x2_gem_today, NAME_SPRITE_GEM);
        else Log.Error("PopupSaleGoldGem: sai type sale");
    }

    public void Btn_Buy_InApp()
    {
        if (!PopupStageManager.isWaiting && _reward != null)
            StoreOrder.Place(this, OnPurchaseSuccessed, _productIapUse, nameof(IAPCallbackManager.WherePurchase.shop_sale), "", "");
    }

    /// <summary>
    /// Doubles the usual amount once, for the label and the grant alike: a usual 500 is kept as a
    /// reward of 1000.
    /// </summary>
    private void Show(ItemSale item, RewardInfo usual, string product, string title, string currency)
    {
        (_reward, _productIapUse) = (new RewardInfo(usual.rewardString, Times * usual.rewardAmount), product);
        (View.lTitle.Text, View.Art.Sprite, sGemGold.Sprite) = (title, item.nameSpriteItemShow, currency);
        (valueBeforeSale.Text, valueSaleGet.Text) = ("+ " + GameContext.FormatNumber(usual.rewardAmount),
            "+ " + GameContext.FormatNumber(_reward.rewardAmount));
        View.Price.Show(product);
        // Has to follow Price.Show, which writes the product's credited points into the same label
        // and would overwrite this number.
        View.Price.lVipPoint?.Text = $"+ {item.numVipPoint}";
        View.ShowState(canBuy: true, isSold: false);
    }

    private void OnPurchaseSuccessed(string productName, string transitionID)
    {
        PackSeller.Grant(this, (RewardInfo[])[_reward!], Why_SourceSink.PurchaseIAP, Where_SourceSink.BuyIAP,
            $"IAP_Push Sale Gold Gem : {productName}_transitionID : {transitionID}");
        // The message has a single reward, so the line break in front of it is cut off.
        PackSeller.TellReceived(RewardHandler.Gains([_reward!]).TrimStart('\n'));
    }
}

/// <summary>One size of the doubled gold or gems.</summary>
public abstract class ItemSale
{
    [PictureName] public string nameSpriteItemShow = "";
    public int numVipPoint;
}

[SettingsGroup]
public sealed class ItemGoldSale : ItemSale
{
    /// <summary>
    /// The amount before doubling; Show applies Times, so a number doubled here would be doubled
    /// twice.
    /// </summary>
    public int numGoldBeforeSale;
}

/// <summary>
/// An entry's place in listItemGemSale picks its product from PriceIapGemDictionary: one inserted
/// in the middle moves those behind it to the next product.
/// </summary>
[SettingsGroup]
public sealed class ItemGemSale : ItemSale
{
    public int numGemBeforeSale;
}

/// <summary>Tells of the infinity pack; it sells nothing.</summary>
public sealed class PopupPushInfinityPack : BasePopup<PopupPushInfinityPack>
{
    public override IEnumerator OnShowPopup() => ComeInBright();
}

/// <summary>Marks a button with the resource that it stands for. Its tap buys nothing.</summary>
public sealed class BuyItemByResources : Behaviour
{
    public ResourceType resourceType;

    public void OnClickBtnBuy() { }
}
