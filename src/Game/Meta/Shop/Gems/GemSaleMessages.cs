namespace Quorvel.Game.Meta;

/// <summary>A pack of gems was bought.</summary>
public sealed class CSShopGoldGem : CSMessage
{
    public string productId = "";

    /// <summary>The percent that its tile showed.</summary>
    public int sale;

    public override string GetEvent() => Net.Events.IAP_SHOP_GOLD_GEM_SALE;
}

/// <summary>What each pack of gold and gems is worth for its price, in percent.</summary>
public sealed class SCShopGoldGem : SCMessage
{
    public const int NoSale = 100, Double = 200;

    public int[]? packSaleGold, packSaleGem;
    public int saleGoldStatus, saleGemStatus;

    public override string GetEvent() => Net.Events.IAP_SHOP_GOLD_GEM_SALE;

    public override void OnData()
    {
        if (status == ERROR || packSaleGold == null) return;
        (RoyaltyCache.PackSaleGold, RoyaltyCache.SaleGoldStatus) = ([.. packSaleGold], saleGoldStatus);
        if (packSaleGem == null) return;
        (RoyaltyCache.PackSaleGem, RoyaltyCache.SaleGemStatus) = (GemPacksBought.TakeOff(packSaleGem), saleGemStatus);
        Messages.Send(MessageID.ON_SHOW_EFFECT_GEM_SALE);
    }
}

/// <summary>The packs of gems that were bought this month. They lie in the save until the month is over: a report that a dying line has swallowed is told again.</summary>
public static class GemPacksBought
{
    private const string Key = "gem_packs_bought";

    private static string Month => DateTime.UnixEpoch.AddSeconds(TimeServer.totalSeconds).ToString("yyyy-MM", System.Globalization.CultureInfo.InvariantCulture);

    private static string[] All => AntiCheat.GetString(Key).Split(' ') is [var month, .. var packs] && month == Month ? packs : [];

    public static void Tell(int index, CSShopGoldGem report)
    {
        AntiCheat.SetString(Key, string.Join(' ', [Month, .. All.Append($"{index}").Distinct()]));
        report.Send(true);
    }

    /// <summary>What the server has on sale, without the packs of whose purchase it has not heard.</summary>
    internal static int[] TakeOff(int[] sale)
    {
        var told = sale.ToArray();
        foreach (var index in All.Select(int.Parse).Where(index => index <= told.Length && told[index - 1] != SCShopGoldGem.NoSale))
        {
            told[index - 1] = SCShopGoldGem.NoSale;
            new CSShopGoldGem { productId = TabGemShopSheetSource.Get(index).product_id, sale = sale[index - 1] }.Send(true);
        }

        return told;
    }
}
