using System.Globalization;

namespace Quorvel.Game.Sdk;

/// <summary>Prices as the store writes them; the last known one while the store does not answer.</summary>
public static partial class YarroUtils
{
    private const string priceDefault = "Buy";
    private const string KEY_CACHE_PRICE_IAP = "cache_price_iap";
    private const string KEY_CACHE_ORIGIN_PRICE_IAP = "cache_origin_price_iap_";
    private const float ShareAfterStore = 0.7f;

    private static readonly Lazy<Dictionary<string, string>> Cultures = new(GetCurrencySymbols);

    /// <summary>Asks the store for a product; there is no store on this machine unless one is set.</summary>
    public static Func<string, StoreProduct?> Store { get; set; } = _ => null;

    public static string GetIapLocalizedPrice(string sku)
    {
        if (Ask(sku) is not { } product) return Prefs.GetText(KEY_CACHE_PRICE_IAP + sku, priceDefault);
        Prefs.SetText(KEY_CACHE_PRICE_IAP + sku, product.LocalizedPrice);
        return product.LocalizedPrice;
    }

    /// <summary>What it cost before so many percent were taken off, in the look of a price tag.</summary>
    public static string GetIapOriginPrice(string productId, int savePercent)
    {
        var key = $"{KEY_CACHE_ORIGIN_PRICE_IAP}{productId}{savePercent}";
        if (Ask(productId) is not { } product) return Prefs.GetText(key, priceDefault);
        if (savePercent == 100 || PriceTag(product.Price / (100 - savePercent) * 100, product.CurrencyCode) is not { } text) return priceDefault;
        Prefs.SetText(key, text);
        return text;
    }

    /// <summary>What is left after the store's share; for reports.</summary>
    public static float GetLocalizedPrice(string sku) => (float)(Ask(sku)?.Price ?? 0) * ShareAfterStore;

    public static float GetLocalizedPrice_Origin(string sku) => (float)(Ask(sku)?.Price ?? 0);

    public static string GetCurrencyCode(string sku) => Ask(sku)?.CurrencyCode ?? "USD";

    /// <summary>0, 1 and 2 for the campaign's difficulties; 0 in other modes.</summary>
    public static int ChangeDifficultCampaignToInt() => !BattleContext.IsCampaign ? 0 : CacheGame.GetDifficultCampaign() switch
    {
        GameContext.DIFFICULT_HARD => 1,
        GameContext.DIFFICULT_HELL => 2,
        _ => 0,
    };

    /// <summary>9.98 becomes 9.99, 35,714 becomes 35,700.</summary>
    public static decimal TagPrice(decimal price, int decimals) => decimals switch
    {
        2 => Math.Round(price) - 0.01m,
        0 => Math.Round(price / 100) * 100,
        _ => Math.Round(price, 1) - 0.001m,
    };

    private static StoreProduct? Ask(string sku)
    {
        try { return Store(sku); }
        catch (Exception e)
        {
            Log.Error(e, "Asking the store for a price");
            return null;
        }
    }

    private static string? PriceTag(decimal price, string currency)
    {
        if (currency == HouseCredit.Currency) return HouseCredit.Text(HouseStore.CentsOf(TagPrice(price, decimals: 2)));
        if (CultureOf(currency) is not { } name) return null;
        var format = CultureInfo.GetCultureInfo(name).NumberFormat;
        return TagPrice(price, format.CurrencyDecimalDigits).ToString("C", format);
    }

    // Many countries pay in dollars, and the last of them would write "US$" beside the store's "$". All others are only looked through for a store that needs
    // it.
    private static string? CultureOf(string currency) => currency == "USD" ? "en-US" : Cultures.Value.GetValueOrDefault(currency);

    private static Dictionary<string, string> GetCurrencySymbols()
    {
        var found = new Dictionary<string, string>();
        foreach (var culture in CultureInfo.GetCultures(CultureTypes.SpecificCultures))
            try { found[new RegionInfo(culture.Name).ISOCurrencySymbol] = culture.Name; }
            catch (ArgumentException) { /* Some cultures belong to no region. */ }
        return found;
    }
}
