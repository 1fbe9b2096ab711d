/*
 * Shows and sells one fixed squad with gold and gems. The squad comes from starter_pack_data,
 * while the currencies come from the offer, or from that same table when there is no offer to
 * show. A purchase splits the squad into units the player lacks and units owned, grants the first
 * as units and the second as cards, and then raises the new ones to their rank. BtnTry instead
 * leaves for a trial flight and marks this window to be reopened afterwards.
 */
namespace Quorvel.Game.Meta;

/// <summary>The pack for beginners: a ship, two drones, gold and gems. What the player owns already comes as its cards.</summary>
[ReopensAfter(ReloadPopupEnum.TryStarterPack)]
public sealed class PopupStarterPack : OfferPopup<PopupStarterPack>
{
    private const int StarDepth = 20, FirstWideNumber = 10;

    public static readonly (int Gold, int Gem, (WingmanTypeEnum Type, Rank Rank, int Cards)[] Drones, (AircraftTypeEnum Type, Rank Rank, int Cards) Ship,
        string Product, int Sale) starter_pack_data =
        (100000, 500, [(WingmanTypeEnum.AutoGatlingGun, Rank.B, 40), (WingmanTypeEnum.HomingMissile, Rank.A, 50)], (AircraftTypeEnum.VuvOdar, Rank.A, 160),
            ShopDataKey.starter_pack, 96);

    /// <summary>
    /// Must stay below starter_pack_data, since static fields are initialised in the order they are
    /// written and this one reads it. The ship comes first, then the drones, and Items has to
    /// follow the same order.
    /// </summary>
    private static readonly (HangarUnit Unit, Rank Rank, int Cards)[] Squad =
    [
        (HangarUnit.Of(starter_pack_data.Ship.Type), starter_pack_data.Ship.Rank, starter_pack_data.Ship.Cards),
        .. starter_pack_data.Drones.Select(drone => (HangarUnit.Of(drone.Type), drone.Rank, drone.Cards)),
    ];

    public Label l_Gold = null!, l_Gem = null!;

    /// <summary>The ship, the left and the right drone.</summary>
    public StarterPackItem[] Items = [];

    protected override IEnumerable<ItemShop> Offers => Advertised(ShopDataKey.isStarterPack);

    /// <summary>
    /// The rank counts from 0 and the label from 1, so rank 9 shows 10. From 10 on the label moves
    /// from -1 to 7.5 to make room for two digits. It lies one depth above the star so that it
    /// stays visible.
    /// </summary>
    public static void ChangeSpriteStar(Label sNumStar, Picture sStar, int rank, int depth)
    {
        sStar.Sprite = SpriteNameConst.HANGAR_STAR_YELLOW;
        sStar.Depth = depth;
        sNumStar.Depth = depth + 1;
        sNumStar.Number = rank + 1;
        sNumStar.Object.Parent!.LocalPosition = new Vector2(rank + 1 < FirstWideNumber ? -1 : 7.5f, 1.3f);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Without an offer the window would stay blank, so the built-in price, 100000 gold and 500
        // gems are shown.
        if (Offer != null) return;
        View.Price.Show(starter_pack_data.Product, starter_pack_data.Sale);
        Show([new(ItemTypeEnum.Gold, starter_pack_data.Gold), new(ItemTypeEnum.Gem, starter_pack_data.Gem)]);
    }

    public void OnClickBtnBuyIAP()
    {
        if (!PackSeller.MayBuy()) return;
        SoundManager.SoundClickButton();
        Sell("starter pack");
    }

    public void BtnTry()
    {
        if (PopupStageManager.isWaiting) return;
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent(ScriptLocalization.label_notice, ScriptLocalization.msg_are_you_sure)
            .SetBtnOK(Fly, autoClose: true);
    }

    protected override void Setup(ItemShop offer) => Show(offer.rewards);

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        // Evaluated at once with ToList, because the grant below changes what is owned, and a lazy
        // query would then find nothing fresh.
        var fresh = Squad.Where(member => !member.Unit.IsOwned).ToList();
        // Whoever owns the ship but neither drone gets 160 ship cards and both drones.
        var cards = Squad.Except(fresh).Select(member => new RewardInfo(member.Unit.Card, member.Cards)).ToList();
        IAPTriggerEventSystem.Instance.why = SCSendIAPTriggerData.popup_starter_pack;
        IReward[] things = [.. fresh.Select(member => (IReward)member.Unit), .. cards, .. Offer!.rewards];
        PackSeller.Grant(this, things, Why_SourceSink.PurchaseIAP, Where_SourceSink.StarterPack, "IAP_BuyPack");
        // Raising follows the grant, as the unit must be owned first. Units owned before keep
        // their rank.
        foreach (var member in fresh) PackSeller.Raise(member.Unit, member.Rank);
        CacheGame.SetPurchasedStarterPack(1);
        PackSeller.TellReceived(string.Concat(fresh.Select(member => "\n" + member.Unit.Name)) + PackSeller.Lines([.. cards, .. Offer.rewards]),
            PackSeller.SecondsToToast);
        QuorvelLog.AppsFlyerLogBuyStarterPack();
        QuorvelFirebaseLogger.LogBuyStarterPack();
        IAPTriggerEventSystem.Instance.EndContext();
    }

    private static void Fly()
    {
        // Set before the scene changes, so that the reload knows which window to bring back.
        PopupStackReload.HeadStackReload = ReloadPopupEnum.TryStarterPack;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("LevelTryPlane", Flight.OnTrial(GameContext.TypeOpenPopupFromTry.StarterPack));
    }

    private void Show(List<RewardInfo> rewards)
    {
        l_Gold.ShowAmount(rewards, ItemTypeEnum.Gold);
        l_Gem.ShowAmount(rewards, ItemTypeEnum.Gem);
        // Zip pairs by position and stops at the shorter list, so a surplus item is left
        // untouched.
        foreach (var (item, (unit, rank, cards)) in Items.Zip(Squad))
        {
            item.CreateItem(unit.Number, (int)rank);
            item.ShowOwned(unit, cards);
            ChangeSpriteStar(item.sNumStar, item.sStar, (int)rank, StarDepth);
        }
    }
}
