namespace Quorvel.Game.Data;

/// <summary>A pack that an event sells, whatever table it stands in. The price is "Free", "Ads", gems or a product of the store; a limit below 0 is none.</summary>
public readonly record struct SalePackSource(int[] codeItem, int[] amount, string?[] data, string keyPrice, int limitBuy, Why_SourceSink why, int sale = 0)
{
    public static SalePackSource Of(BlackFriday_EngagingSheet row) => new(row.codeItem, row.amount, row.data, row.keyPrice, row.limitBuy, Why_SourceSink.BlackFridayEngaging, row.sale);

    public static SalePackSource Of(BlackFriday_InterestingPackSheet row) => new(row.codeItem, row.amount, new string[row.amount.Length], row.keyPrice, -1, Why_SourceSink.BlackFridayInteresting);

    public static SalePackSource Of(BlackFriday_UniquePackSheet row) =>
        new(row.codeItem, row.amount, new string[row.amount.Length], row.keyPrice, row.limitBuy, Why_SourceSink.BlackFridayUnique, row.sale);

    public static SalePackSource Of(Climb_SalePackSheet row) => new(row.codeItem, row.amount, new string[row.codeItem.Length], row.keyPrice, row.limitBuy, Enum.Parse<Why_SourceSink>(row.why));

    public static SalePackSource Of(Halloween_SalePackSheet row) => new(row.codeItem, row.amount, row.data, row.keyPrice, row.limitBuy, Enum.Parse<Why_SourceSink>(row.why));

    public static SalePackSource Of(Thanksgiving_SalePackSheet row) => new(row.codeItem, row.amount, row.data, row.keyPrice, row.limitBuy, Why_SourceSink.ThanksgivingSalePack);

    public static SalePackSource Of(Thanksgiving_TicketPackSheet row) => new(row.codeItem, row.amount, row.data, row.keyPrice, row.limitBuy, Why_SourceSink.ThanksgivingTicketShop);
}

/// <summary>A reward that an event gives for its own currency.</summary>
public readonly record struct ExchangePackSource(string codeString, int amount, string data, int price, int limitBuy)
{
    public static ExchangePackSource Of(Thanksgiving_ExchangeSheet row) => new(row.codeItem, row.amount, row.data, row.keyPrice, row.limitBuy);
}
