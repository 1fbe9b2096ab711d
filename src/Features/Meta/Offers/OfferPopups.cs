namespace Quorvel.Game.Meta;

/// <summary>Opens the popup of an offer by its name, at home or in a level. The offer reaches it through <see cref="ITakesData"/>.</summary>
public static class OfferPopups
{
    public const string Starter = "PopupStarterPack", Vip = "PopupVipPack", Premium = "PopupPremiumPack";
    public const string Upgrade = "PopupUpgradePack", Evolve = "PopupEvolvePack", Royalty = "PopupRoyaltyVer2";
    public const string Cards = "PopupCardPack", Engines = "PopupEngine3Pack", Tier2 = "PopupShopTier2", Drone = "PopupSaleDrone", Daily = "PopupDailyPack";

    /// <summary>Filled but not shown; none when the game lacks it or it declines.</summary>
    public static PopupBase? Prepare(string name, object? offer) =>
        TypeOf(name) is { } type && PopupRegistry.Current?.GetPopup(type) is PopupBase popup && (popup is not ITakesData taker || taker.Take(offer))
            ? popup : null;

    public static bool Show(string name, object? offer)
    {
        var popup = Prepare(name, offer);
        popup?.ShowPopup();
        return popup != null;
    }

    public static Type? TypeOf(string name) => HomeWays.Has(name) ? ClassNames.Find(name) : null;
}
