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
        (RoyaltyCache.PackSaleGem, RoyaltyCache.SaleGemStatus) = (GemPacksBought.TakeOff(packSaleGem, timeServer / 1000), saleGemStatus);
        Messages.Send(MessageID.ON_SHOW_EFFECT_GEM_SALE);
    }
}

/// <summary>
/// The gem packs that were bought in this month's sale, kept until the server knows: a report that a dying line has swallowed is told again.
/// </summary>
public static class GemPacksBought
{
    private const string Key = "gem_packs_bought";

    /// <summary>A pack at its usual price may still be on sale later in the month.</summary>
    public static void Tell(int index, CSShopGoldGem report, bool isInSale)
    {
        var month = MonthOf(TimeServer.totalSeconds);
        if (isInSale) Note(month, In(month).Append($"{index}").Distinct());
        report.Send(true);
    }

    /// <summary>What the server has on sale, without the packs of whose purchase it has not heard.</summary>
    /// <param name="told">The server's second: it tells the new month's sale at midnight, when the game's clock may still be in the old month.</param>
    internal static int[] TakeOff(int[] sale, long told)
    {
        var (left, month) = (sale.ToArray(), MonthOf(told));
        var unheard = In(month).Where(pack => int.Parse(pack) is var index && index <= left.Length && left[index - 1] != SCShopGoldGem.NoSale).ToArray();
        if (unheard.Length < In(month).Length) Note(month, unheard);
        foreach (var index in unheard.Select(int.Parse))
        {
            left[index - 1] = SCShopGoldGem.NoSale;
            new CSShopGoldGem { productId = TabGemShopSheetSource.Get(index).product_id_sale, sale = sale[index - 1] }.Send(true);
        }

        return left;
    }

    private static string MonthOf(long seconds) =>
        DateTime.UnixEpoch.AddSeconds(seconds).ToString("yyyy-MM", System.Globalization.CultureInfo.InvariantCulture);

    private static void Note(string month, IEnumerable<string> packs) => AntiCheat.SetString(Key, string.Join(' ', packs.Prepend(month)));

    private static string[] In(string month) => AntiCheat.GetString(Key).Split(' ') is [var noted, .. var packs] && noted == month ? packs : [];
}
