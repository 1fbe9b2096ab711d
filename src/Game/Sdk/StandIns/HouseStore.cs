using System.Collections;
using System.Globalization;

namespace Quorvel.Game.Sdk;

/// <summary>Stands in for an app store: one dialog for every product, and no money is taken.</summary>
public sealed class HouseStore : IAppStore
{
    public event Action? Initialised;

    public event Action<string, string>? Completed;

    public event Action<string, string>? Failed;

    public bool IsOn { get; set; } = Environment.GetEnvironmentVariable("QUORVEL_STORE") != "none";

    public bool IsBusy { get; private set; }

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
            IsBusy = true;
            dialog.Fill(product).WhenClosed(answer => Chain.StartLasting().Play(End(productId, answer))).ShowPopup();
        }
    }

    // The seller shows its rewards at once, so the dialog has to be quite gone.
    private IEnumerator End(string productId, PopupAnswer answer)
    {
        while (answer == PopupAnswer.Confirmed && PopupStageManager.isWaiting) yield return null;
        IsBusy = false;
        if (answer == PopupAnswer.Confirmed) Completed?.Invoke(productId, Guid.NewGuid().ToString("N"));
        else Failed?.Invoke(productId, "cancelled");
    }
}
