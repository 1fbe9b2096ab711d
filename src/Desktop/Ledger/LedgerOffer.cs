using System.Collections;
using Simple;

namespace Quorvel.Desktop;

/// <summary>Something that is on sale: all lists of offers that the game has been told are looked through.</summary>
internal sealed record LedgerOffer(string Key, string Product)
{
    private const int Depth = 3;

    public string Name => $"bought {Key}";

    public bool IsOnSale => Told.Any(offer => offer.key == Key && offer.buyNum > 0);

    public bool IsBought => LedgerBook.Paid.ContainsKey(Name);

    public static LedgerOffer[] OnSale => [.. Told.Where(offer => offer.buyNum > 0).Select(offer => new LedgerOffer(offer.key, offer.productID)).Distinct()];

    private static IEnumerable<ItemShop> Told => Center.Instance.All<object>().Append(IAPPackManager.Instance)
        .SelectMany(holder => holder.GetType().GetProperties().Where(property => property.GetIndexParameters().Length == 0 && Holds(property.PropertyType))
            .Select(property => property.GetValue(holder)))
        .SelectMany(value => In(value, Depth)).Where(offer => offer is { key.Length: > 0, productID.Length: > 0 });

    /// <summary>As the store's pages do it, paid with credit.</summary>
    public void Buy()
    {
        if (!IsOnSale || Products.PriceOf(Product) is not { } price || HouseStore.CentsOf(price) is var cents && cents > HouseCredit.Balance) return;
        Prefs.Together(() =>
        {
            HouseCredit.Pay(cents);
            foreach (var offer in Told.Where(offer => offer.key == Key)) offer.BuyForGood();
            LedgerBook.Note(Name, cents);
            CachePvp.LogIAPToServer(new CSInApp { transactionID = $"{Guid.NewGuid():N}", key = Key, inapp_item = Key });
        });
        PvpUtil.SendUpdatePlayer(nameof(Why_SourceSink.PurchaseIAP), Key);
    }

    private static bool Holds(Type type) => type == typeof(ItemShop) || (type.IsArray && Holds(type.GetElementType()!))
        || (type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable)) && type.GetGenericArguments().Any(Holds));

    private static IEnumerable<ItemShop> In(object? value, int depth) => value switch
    {
        ItemShop offer => [offer],
        IDictionary lists when depth > 0 => lists.Values.Cast<object?>().SelectMany(list => In(list, depth - 1)),
        IEnumerable list when depth > 0 => list.Cast<object?>().SelectMany(item => In(item, depth - 1)),
        _ => [],
    };
}
