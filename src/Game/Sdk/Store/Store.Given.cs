namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public static partial class YarroUtils
{
    private const string packagename = AppConfig.PackageName;

    public static void TrackFacebookPurchase(string package_sku) => Outside.Try(() =>
        Outside.Services.Social.LogPurchase(GetLocalizedPrice(package_sku), GetCurrencyCode(package_sku),
            new Dictionary<string, object> { [packagename] = package_sku }));

    /// <summary>The highest of the first seven ships that the player owns.</summary>
    public static int GetMaxPlaneUnlock() => Enumerable.Range(2, 6).LastOrDefault(type => CacheGame.GetZizurShipIsUnlocked(type) == 1, 1);
}
