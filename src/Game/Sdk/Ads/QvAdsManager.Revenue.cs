/*
 * Reports what one impression earned to analytics, attribution and ad quality, each in its own
 * Outside.Try call, and then withdraws the high-value mark. OnAdEvent calls it only when the
 * impression carries a revenue.
 */
namespace Quorvel.Game.Sdk;

// For services that say what a showing has earned.
public sealed partial class QvAdsManager
{
    /// <summary>
    /// Clearing the mark at the end leaves indexReward at -1 until CheckHighValue finds another
    /// valuable video.
    /// </summary>
    private void CountRevenue(AdInfo ad, double revenue)
    {
        var services = Outside.Services;
        Outside.Try(() => services.Analytics.LogEvent("ad_impression", new Dictionary<string, object>
        {
            ["ad_platform"] = "ironSource",
            ["ad_source"] = ad.Network,
            ["ad_unit_name"] = ad.Unit,
            ["ad_format"] = ad.Instance,
            ["currency"] = "USD",
            ["value"] = revenue,
        }));
        Outside.Try(() => services.Attribution.LogAdRevenue(ad.Network, "ironSource", revenue, "USD"));
        Outside.Try(() => services.AdQuality.SendRevenue("SelfMediated", nameof(AdsType.RewardedVideo), revenue));
        (haveHighAdsValue, indexReward) = (false, -1);
    }
}
