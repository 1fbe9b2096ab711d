using System.Collections;
using System.Globalization;

namespace Quorvel.Game.Sdk;

/// <summary>Stands in for an app store: one dialog for every product, and no money is taken.</summary>
public sealed class HouseStore : IAppStore
{
    private int _order;
    private bool _isPaid;

    public event Action? Initialised;

    public event Action<string, string>? Completed;

    public event Action<string, string>? Failed;

    public bool IsOn { get; set; } = Environment.GetEnvironmentVariable("QUORVEL_STORE") != "none";

    /// <summary>It asks, or hands over. A dialog that another popup has covered must not keep the store closed.</summary>
    public bool IsBusy => _isPaid || PopupStageManager.isTop(typeof(PopupPurchase));

    public void Initialise()
    {
        if (IsOn) Initialised?.Invoke();
    }

    public StoreProduct? Describe(string productId) =>
        IsOn && Products.PriceOf(productId) is { } price ? new StoreProduct("$" + price.ToString("0.00", CultureInfo.InvariantCulture), "USD", price) : null;

    public void Buy(string productId)
    {
        if (IsBusy) Failed?.Invoke(productId, "another purchase is open");
        else if (Describe(productId) is not { } product) Failed?.Invoke(productId, "unknown product");
        else if (PopupRegistry.Current?.GetPopup<PopupPurchase>() is not { } dialog) Failed?.Invoke(productId, "no screen to ask on");
        else
        {
            var order = ++_order;
            dialog.Fill(product).WhenClosed(answer => Answer(productId, answer == PopupAnswer.Confirmed && order == _order)).ShowPopup();
        }
    }

    private void Answer(string productId, bool isPaid)
    {
        if (_isPaid = isPaid) Chain.StartLasting().Play(HandOver(productId));
        else Failed?.Invoke(productId, "cancelled");
    }

    // The seller shows its rewards at once, so the dialog has to be quite gone.
    private IEnumerator HandOver(string productId)
    {
        while (PopupStageManager.isWaiting) yield return null;
        _isPaid = false;
        Completed?.Invoke(productId, Guid.NewGuid().ToString("N"));
    }
}
