/*
 * Turns the server's word about a product into a popup queued for home. OnData queues it at once
 * if home is there and its startup is not held back, and otherwise keeps it for Source, which
 * home's startup asks later. Both ways end in the same static Enqueue, which drops products that
 * have no popup or cannot be afforded.
 */
namespace Quorvel.Game.Meta;

/// <summary>The server wants an offer shown at home.</summary>
public sealed partial class SCPackShowHome : SCMessage
{
    /// <summary>No pack: the day's highlights tell that gems count twice.</summary>
    public const string DoubleGems = "x2_gem_shop";

    /// <summary>
    /// Holds one product for each account; a later message replaces one still waiting.
    /// </summary>
    private static readonly PerAccount<string?> Waiting = new(() => null);

    public string? productID;

    public override string GetEvent() => Net.Events.PACK_SHOW_HOME;

    public override void OnData()
    {
        if (productID == DoubleGems) HomeOffers.Offer(DoubleGems);
        else if (HomeUIManager.Instance is { } home && !HomeUIManager.IsStartupHeldBack) Source.Enqueue(home, productID);
        else Waiting.Value = productID;
    }

    /// <summary>Mostly it comes with the login, before there is a home, and waits for the next visit.</summary>
    public sealed class Source : IStartupSource
    {
        public void Enqueue(HomeUIManager home)
        {
            // Null when nothing waits, which PopupOf answers with null, so nothing is queued.
            Enqueue(home, Waiting.Value);
            Waiting.Value = null;
        }

        internal static void Enqueue(HomeUIManager home, string? product)
        {
            if (PopupOf(product) is not { } name || !HouseStore.Affords(product!) || OfferPopups.TypeOf(name) is not { } popup) return;
            // These popups are given the row of the pack table instead of the product's name.
            // Without a row that the server has told about, nothing is queued.
            var isRow = name is OfferPopups.Cards or OfferPopups.Engines or OfferPopups.Drone;
            if (!isRow) home.EnqueueLate(StartupQueue.Sale, new BaseStartupPopupData(popup, product));
            else if (IAPPackManager.Instance.GetPackInfoByProductID(product!) is { ServerInfo: not null } row)
                home.EnqueueLate(StartupQueue.Sale, new BaseStartupPopupData(popup, row));
        }

        private static string? PopupOf(string? product) => product switch
        {
            ShopDataKey.starter_pack => OfferPopups.Starter,
            ShopDataKey.premium_pack => OfferPopups.Premium,
            ShopDataKey.vip_pack => OfferPopups.Vip,
            Products.FirstMembership => nameof(PopupRoyalty),
            "card_great_offer_5" or "card_great_offer_10" or "card_great_offer_20" => OfferPopups.Cards,
            "engine_3_pack_10_dollars" or "engine_3_pack_25_dollars" or "engine_3_pack_50_dollars" => OfferPopups.Engines,
            "inapp_event_20_usd_2" => OfferPopups.Drone,
            not null when ShopDataKey.isShopTier2(product) => OfferPopups.Tier2,
            _ => null,
        };
    }
}
