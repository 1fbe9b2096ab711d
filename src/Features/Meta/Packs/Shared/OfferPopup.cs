namespace Quorvel.Game.Meta;

/// <summary>Sells one offer of the server. It gives what it has shown, whatever the server tells meanwhile.</summary>
public abstract class OfferPopup<T> : PackPopup<T>, ITakesData where T : OfferPopup<T>
{
    // Each list of the server brings new records; only the newest is counted down.
    private ItemShop? _newest;

    public ItemShop? Offer { get; private set; }

    /// <summary>The offers of its kind, running or not.</summary>
    protected abstract IEnumerable<ItemShop> Offers { get; }

    protected override long SecondsLeft => _newest is { active: 1 } ? _newest.remainTime : 0;

    protected override long Duration => Offer?.duration ?? 0;

    protected override bool IsOnSale => !IsSold && _newest?.IsActive() == true;

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, _ => FindNewest());
        FindNewest();
    }

    /// <summary>Takes an offer, or the product id by which the server has pushed one; declines what is not on sale.</summary>
    public virtual bool Take(object? data)
    {
        var offer = data as ItemShop ?? Offers.FirstOrDefault(one => one.IsActive() && (data is not string product || one.productID == product));
        if (offer?.IsActive() != true || !PackSeller.HasStore || !CanShow(offer)) return false;
        IAPCallbackManager.Instance.isServerPush = data is string;
        SetData(offer);
        return true;
    }

    public T SetData(ItemShop offer)
    {
        Offer = _newest = offer;
        View.Price.Show(offer);
        Setup(offer);
        return Bound();
    }

    protected static IEnumerable<ItemShop> Advertised(Func<string, bool> isKey) => IAPPackManager.Instance.Advertised.Where(offer => isKey(offer.key));

    protected virtual bool CanShow(ItemShop offer) => true;

    /// <summary>Lays out all that differs from offer to offer.</summary>
    protected abstract void Setup(ItemShop offer);

    /// <summary>The usual order: with a connection, and under the offer's key.</summary>
    protected void Sell(string item)
    {
        if (PackSeller.MayBuy() && Offer is { rewards.Count: > 0 } offer) Sell(offer.productID, PackSeller.Origin, item, offer.key);
    }

    protected override void Retire()
    {
        var left = Math.Max(0, _newest!.buyNum - 1);
        IsSold = left == 0;
        foreach (var record in Offers.Where(IsSame).Append(Offer!).ToList())
        {
            record.buyNum = left;
            if (IsSold) record.Close();
        }
    }

    private bool IsSame(ItemShop other) => (other.key, other.data) == (Offer?.key, Offer?.data);

    private void FindNewest() => _newest = Offers.LastOrDefault(IsSame) ?? _newest;
}
