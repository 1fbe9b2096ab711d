using Quorvel.Game.Meta;

namespace Quorvel.Game.Flow;

// What a player does with the store's credit who never saves it up.
public sealed partial class Career
{
    /// <summary>What he has bought, in its order.</summary>
    public List<string> Bought { get; } = [];

    private static ItemShop? StarterPack => CacheGame.GetPurchasedStarterPack() == 1
        ? null : IAPPackManager.Instance.quorvelPack.Find(offer => ShopDataKey.isStarterPack(offer.key) && offer.IsActive());

    private static ItemShop? PackOfWorld => IAPPackManager.Instance.listShopUnlockWord.Take(
        GameContext.WorldOf(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL))).FirstOrDefault(pack => pack.buyNum == 1);

    private static int GemsOfGold => GoldShopSheetSource.Get(2).gem_exchange;

    /// <summary>The furthest level that asks for no more power than his squad has.</summary>
    public static int LevelOfPower
    {
        get
        {
            var power = DataPower.Of(CacheGame.GetSquadData(CacheGame.GetStartSquad())).Shown;
            return PowerRequireSheetSource.GetDictionary().Values.TakeWhile(row => row.powerRequire[0] <= power).Count();
        }
    }

    /// <summary>
    /// Buys what brings most for its price: first the starter pack, then those of the worlds, then gems. Gems that no rank waits for become gold for his ship.
    /// </summary>
    public void SpendCredit()
    {
        while (CanPay(StarterPack?.productID))
            Buy(() => HomeWays.Show(OfferPopups.Starter, StarterPack), () => Scenes.Find<PopupStarterPack>()?.OnClickBtnBuyIAP());
        while (CanPay(PackOfWorld?.productID)) Buy(() => ShowInShop(ResourceType.None), () => Scenes.Find<UIItemUnlockWorld>()?.OnClick());
        while (CanPay(TabGemShopSheetSource.Get(1).product_id)) Buy(() => ShowInShop(ResourceType.Gem), () => LargestGems?.OnClickBtnBuy());
        while (SpareGems >= GemsOfGold && HangarShelf.Ships.LevelOf(FlownShip) < HangarShelf.Ships.HighestLevelOf(FlownShip)) BuyGold();
    }

    private static ElementShopGem? LargestGems => Scenes.Find<TabGemShop>()?.element.LastOrDefault(pack => CanPay(pack.productID));

    private static bool CanPay(string? product) => product != null && Products.PriceOf(product) * 100 <= HouseCredit.Balance;

    /// <summary>The shop fills its pages one offer after another, and may put one of them on top.</summary>
    private void ShowInShop(ResourceType page)
    {
        HomeWays.Show(nameof(PopupGemShop), page);
        while (_hand.WaitForStage() && _hand.WaitUntil(() => PopupStageManager.isTop(typeof(PopupGeoPack)), SecondsToSettle)) _hand.PressBack();
    }

    private void BuyGold()
    {
        PressUntil(() => RestsAtHome && !PlayerHand.IsKeptWaiting, "Home never came free");
        ShowInShop(ResourceType.Gem);
        for (var gems = CacheGame.GetTotalGem(); SpareGems >= GemsOfGold; gems = CacheGame.GetTotalGem())
        {
            Scenes.Find<TabGemShop>()?.OnClickBtnExGold2();
            if (!_hand.WaitUntil(() => CacheGame.GetTotalGem() < gems, SecondsToSettle)) throw new TimeoutException("No gold came for the gems");
            PressUntil(() => PopupStageManager.isTop(typeof(PopupGemShop)), "The gold never closed");
        }
        PressUntil(() => RestsAtHome, "The shop never closed");
        Spend();
    }

    private void Buy(Action open, Action choose)
    {
        var before = HouseCredit.Balance;
        PressUntil(() => RestsAtHome && !PlayerHand.IsKeptWaiting, "Home never came free");
        open();
        _hand.WaitForStage();
        choose();
        _hand.WaitForStage();
        PressUntil(() => HouseCredit.Balance < before, "A pack was never handed over", nameof(PopupPurchase.Take));
        Bought.Add(IAPCallbackManager.Instance.wherePurchaseLog);
        PressUntil(() => RestsAtHome, "The shop never closed");
    }
}
