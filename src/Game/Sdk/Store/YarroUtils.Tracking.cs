/*
 * Reports purchases and advertisement events to AppsFlyer. Both kinds end in
 * QuorvelLog.AppsFlyerLog and run inside Outside.Try; a purchase first asks GetLocalizedPrice and
 * GetCurrencyCode about the product.
 */
using System.Globalization;

namespace Quorvel.Game.Sdk;

public static partial class YarroUtils
{
    /// <summary>Kinds of advertisements, as they are reported.</summary>
    public const string ad_type_video = "VIDEO", ad_type_inter = "FULLSCREEN";

    public static void TrackAppflyerPurchase(string sku)
    {
        Log.Info("sku: " + sku);
        TrackAppflyerPurchaseOld(sku);
    }

    /// <summary>
    /// Revenue is what is left after the store's share: a price of 9.99 is sent as "6.99". Without
    /// an answer from the store it is "0.00" in "USD". The invariant culture keeps the decimal
    /// point where the device writes a comma.
    /// </summary>
    public static void TrackAppflyerPurchaseOld(string sku) => Outside.Try(() => QuorvelLog.AppsFlyerLog("af_purchase", new()
    {
        ["af_revenue"] = GetLocalizedPrice(sku).ToString("F2", CultureInfo.InvariantCulture),
        ["af_content_id"] = sku,
        ["af_currency"] = GetCurrencyCode(sku),
        ["af_quantity"] = "1",
    }));

    public static void AdsAppsFlyerOpenEventTracking(string ad_type) => TrackAppflyerAds("af_ad_opened_" + ad_type.ToLowerInvariant(), ad_type);

    public static void AdsAppsFlyerCompleteEventTracking(string ad_type) => TrackAppflyerAds("af_ad_complete_" + ad_type.ToLowerInvariant(), ad_type);

    public static void TrackAppflyerAds(string locationClickVideo, string ad_type) =>
        Outside.Try(() => QuorvelLog.AppsFlyerLog(locationClickVideo, new() { ["af_type"] = ad_type }));
}
