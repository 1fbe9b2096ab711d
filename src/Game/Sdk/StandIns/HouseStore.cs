using System.Collections;

namespace Quorvel.Game.Sdk;

/// <summary>Stands in for an app store: one dialog for every product. It takes no money but <see cref="HouseCredit"/>, or nothing at all.</summary>
public sealed class HouseStore : IAppStore
{
    private static readonly string? Setting = StandInSetting.Of("QUORVEL_STORE");

    private int _order;
    private bool _isPaid;
    private (string Transaction, int Cents) _owed = ("", 0);
    private int _off;

    public event Action? Initialised;

    public event Action<string, string>? Completed;

    public event Action<string, string>? Failed;

    public bool IsOn { get; set; } = Setting != "none";

    /// <summary>For looking around: everything may be taken.</summary>
    public bool IsFree { get; set; } = Setting == "free";

    /// <summary>Whether the player has a reason to look at his credit.</summary>
    public static bool TakesCredit => Outside.Services.Store is HouseStore { IsOn: true, IsFree: false };

    /// <summary>It asks, or hands over. A dialog that another popup has covered must not keep the store closed.</summary>
    public bool IsBusy => _isPaid || PopupStageManager.isTop(typeof(PopupPurchase));

    /// <summary>Sales that nobody asked for are left to who could pay them.</summary>
    public static bool Affords(string productId) => !TakesCredit || (Products.PriceOf(productId) is { } price && CentsOf(price) <= HouseCredit.Balance);

    /// <summary>The store's price, less so many cents in our own.</summary>
    public static string PriceOf(string productId, int off) => off > 0 && Outside.Services.Store is HouseStore store && store.Describe(productId) is { } product
        ? HouseCredit.Text(CentsOf(product.Price) - off) : YarroUtils.GetIapLocalizedPrice(productId);

    /// <summary>For an order that flying has made cheaper than its product, by so many cents.</summary>
    public static void Lower(int cents, Action order)
    {
        if (Outside.Services.Store is not HouseStore store)
        {
            order();
            return;
        }
        store._off = cents;
        try { order(); }
        finally { store._off = 0; }
    }

    public void Initialise()
    {
        if (IsOn) Initialised?.Invoke();
    }

    public StoreProduct? Describe(string productId) =>
        IsOn && Products.PriceOf(productId) is { } price ? new StoreProduct(HouseCredit.Text(CentsOf(price)), HouseCredit.Currency, price) : null;

    public void Buy(string productId)
    {
        if (IsBusy) Failed?.Invoke(productId, "another purchase is open");
        else if (Describe(productId) is not { } product) Failed?.Invoke(productId, "unknown product");
        else if (PopupRegistry.Current?.GetPopup<PopupPurchase>() is not { } dialog) Failed?.Invoke(productId, "no screen to ask on");
        else
        {
            var price = CentsOf(product.Price) - _off;
            var (order, cents) = (++_order, IsFree ? 0 : price);
            dialog.Fill(HouseCredit.Text(price), cents)
                .WhenClosed(answer => Answer(productId, cents, answer == PopupAnswer.Confirmed && order == _order)).ShowPopup();
        }
    }

    public void Finish(string transactionId)
    {
        if (_owed.Transaction == transactionId) HouseCredit.Pay(_owed.Cents);
    }

    public static int CentsOf(decimal price) => (int)(price * 100);

    private void Answer(string productId, int cents, bool isTaken)
    {
        if (_isPaid = isTaken && cents <= HouseCredit.Balance) Chain.StartLasting().Play(HandOver(productId, cents));
        else Failed?.Invoke(productId, cents <= HouseCredit.Balance ? "cancelled" : "not enough credit");
    }

    // The seller shows its rewards at once, so the dialog has to be quite gone.
    private IEnumerator HandOver(string productId, int cents)
    {
        while (PopupStageManager.isWaiting) yield return null;
        _isPaid = false;
        var transaction = Guid.NewGuid().ToString("N");
        _owed = (transaction, cents);
        Completed?.Invoke(productId, transaction);
        _owed = ("", 0);
    }
}
