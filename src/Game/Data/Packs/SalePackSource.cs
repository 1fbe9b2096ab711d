namespace Quorvel.Game.Data;

/// <summary>
/// A pack that an event sells, whatever table it stands in. The price is "Free", "Ads", gems or a product of the store; a limit below 0 is none.
/// </summary>
public readonly record struct SalePackSource(int[] codeItem, int[] amount, string?[] data, string keyPrice, int limitBuy, Why_SourceSink why, int sale = 0)
{
    public SalePackSource(ISalePackRow row, Why_SourceSink why) : this(row.codeItem, row.amount, row.data, row.keyPrice, row.limitBuy, why)
    {
    }
}

/// <summary>A reward that an event gives for its own currency.</summary>
public readonly record struct ExchangePackSource(string codeString, int amount, string data, int price, int limitBuy);
