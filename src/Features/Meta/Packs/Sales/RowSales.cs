/*
 * Sells three packs: a wing, energy and a drone. Setup lays out the rewards of the bound pack, the
 * buy button hands its product to Sell, and OnPurchaseSucceed grants the rewards and tells the
 * player. The wing and the drone are not taken from the rewards, so their popups add them to both
 * the grant and the message, and CanShow is false for a player who owns them. After the message
 * the wing's and the energy's handlers start ieClose; the drone's does not.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The wing of Artemis, with gold and gems.</summary>
public sealed partial class PopupSaleWingPack : RowPopup<PopupSaleWingPack>
{
    private static readonly HangarUnit Wing = HangarUnit.Of(WingTypeEnum.WingOfArtemis);

    public Label lGold = null!, lGem = null!;

    /// <summary>
    /// Names the shop as the place of purchase whoever opened the popup, whereas the offers of the
    /// server use PackSeller.Origin to tell a push apart.
    /// </summary>
    public void OnClickBuyInapp() => Sell(productIapUse, PackSeller.Shop, "wing", packIndex);

    protected override bool CanShow() => !Wing.IsOwned;

    protected override bool Gives(ItemTypeEnum type) => type is ItemTypeEnum.Gold or ItemTypeEnum.Gem;

    protected override void Setup()
    {
        // Shows the last reward of the kind, or 0 if there is none; several entries of gold are
        // not added up.
        lGold.ShowAmount(rewards, ItemTypeEnum.Gold);
        lGem.ShowAmount(rewards, ItemTypeEnum.Gem);
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        PackSeller.Grant(this, (IReward[])[Wing, .. rewards], Why_SourceSink.PurchaseIAP, Where_SourceSink.BuyIAP,
            $"IAP_Sale wing pack : {productName}_TransitionID : {transitionID}");
        PackSeller.TellReceived(PackSeller.Unlocked(Wing) + RewardHandler.Gains(rewards));
        // Runs as a coroutine because the popup may only close once nothing moves; it stays open
        // if something lies on top of it by then.
        Run(ieClose());
    }
}

/// <summary>Energy, in four sizes.</summary>
public sealed partial class PopupSaleEnergyPack : RowPopup<PopupSaleEnergyPack>
{
    /// <summary>
    /// From product id to picture, so "inapp_event_10_usd" shows "Enegy_p3". A new size needs an
    /// entry here to get a picture of its own.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, string> Pictures = new Dictionary<string, string>
    {
        ["inapp_event_5_usd"] = "Enegy_p2", ["inapp_event_10_usd"] = "Enegy_p3", ["inapp_event_20_usd_2"] = "Enegy_p4", ["inapp_event_50_usd_2"] = "Enegy_p5",
    };

    public Label lEnergyCount = null!;

    public void OnClickBuyInapp() => Sell(productIapUse, PackSeller.Shop, "Energy", productIapUse);

    protected override bool Gives(ItemTypeEnum type) => type == ItemTypeEnum.Energy;

    protected override void Setup()
    {
        lEnergyCount.ShowAmount(rewards, ItemTypeEnum.Energy);
        // A product without an entry keeps the picture that is already there, which may be that of
        // the pack bound before.
        View.Art.Sprite = Pictures.GetValueOrDefault(productIapUse, View.Art.Sprite);
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        PackSeller.Grant(this, rewards, Why_SourceSink.PurchaseIAP, Where_SourceSink.BuyIAP,
            $"IAP_Sale energy pack : {productName}_transitionID : {transitionID}");
        PackSeller.TellReceived(RewardHandler.Gains(rewards));
        Run(ieClose());
    }
}

/// <summary>A drone at a high rank, with gold and gems.</summary>
public sealed partial class PopupSaleDrone : RowPopup<PopupSaleDrone>
{
    public int indexDroneSale = (int)WingmanTypeEnum.Starlight;
    public Rank rank = Rank.S;
    public Picture sIconDrone = null!;
    public Label lRank = null!, lGoldChest = null!, lGemChest = null!, lNumGold = null!, lNumGem = null!;

    /// <summary>
    /// Built anew at each use, so it follows indexDroneSale if that is changed after the popup was
    /// created.
    /// </summary>
    private HangarUnit Drone => new(ItemTypeEnum.Drone, indexDroneSale);

    public override IEnumerator OnShowPopup() => ComeInBright();

    public void Btn_InApp() => Sell(productIapUse, PackSeller.Shop, $"{Drone.Type}", "");

    protected override bool CanShow() => !Drone.IsOwned;

    protected override bool Gives(ItemTypeEnum type) => type is ItemTypeEnum.Gold or ItemTypeEnum.Gem;

    protected override void Setup()
    {
        // Without data from the server the pack gives 2500 gold and 100 gems. They must join the
        // rewards before the labels are filled, and the purchase grants them from the same list.
        if (packInfo!.ServerInfo == null) rewards.AddRange([new(ItemTypeEnum.Gold, 2500), new(ItemTypeEnum.Gem, 100)]);
        (lGoldChest.Text, lGemChest.Text) = (ChestOf(ScriptLocalization.gold), ChestOf(ScriptLocalization.gem));
        lNumGold.ShowAmount(rewards, ItemTypeEnum.Gold);
        lNumGem.ShowAmount(rewards, ItemTypeEnum.Gem);
        View.Art.Sprite = sIconDrone.Sprite = HangarShelf.Drones.PictureOf(indexDroneSale, rank);
        lRank.Text = HangarValue.RankText(rank);
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        PackSeller.Grant(this, (IReward[])[.. rewards, Drone], Why_SourceSink.PurchaseIAP, Where_SourceSink.BuyIAP,
            $"IAP_Sale Drone Pack : {productName}_transitionID : {transitionID}");
        // The granted unit is made of kind and number only, so its rank is written separately.
        // Raise only lifts: a drone below S goes to S, and one already at S or above keeps its
        // rank.
        PackSeller.Raise(Drone, rank);
        PackSeller.TellReceived(PackSeller.Unlocked(Drone) + RewardHandler.Gains(rewards));
    }

    /// <summary>
    /// Puts the word for gold or gems in place of the marker; a translation without the marker is
    /// shown unchanged.
    /// </summary>
    private static string ChestOf(string kind) => ScriptLocalization.lable_type_chest.Replace("%{type_chest}", kind);
}
