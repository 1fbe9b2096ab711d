using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A popup that sells one thing for a time. It reads that time itself, so it leaves no listener behind, and sells nothing after it.</summary>
public abstract class PackPopup<T> : BasePopupScale<T>, ICastReward where T : PackPopup<T>
{
    public PackView View = null!;

    private IAPCallbackManager _purchases = null!;
    private long _secondsShown;

    protected abstract long SecondsLeft { get; }

    protected virtual long Duration => 0;

    /// <summary>Nothing is left of what it was bound to.</summary>
    protected bool IsSold { get; set; }

    protected virtual bool IsOnSale => !IsSold && SecondsLeft > 0;

    protected override void OnEnable() => _purchases = IAPCallbackManager.Instance;

    protected override void OnUpdate()
    {
        if (SecondsLeft != _secondsShown) OnCountDownInPack(SecondsLeft);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _purchases.isServerPush = false;
    }

    public void OnCountDownInPack(long seconds)
    {
        _secondsShown = seconds;
        Countdown(seconds);
        LoadUIBtnBuy();
    }

    /// <summary>An offer that was bought ends below zero: its clock stands still.</summary>
    protected virtual void Countdown(long seconds)
    {
        if (seconds >= 0) View.Clock.Show(seconds, Duration);
    }

    protected virtual void LoadUIBtnBuy() => View.ShowState(IsOnSale, IsSold);

    /// <summary>The last step of every binding.</summary>
    protected T Bound()
    {
        IsSold = false;
        OnCountDownInPack(Math.Max(0, SecondsLeft));
        return (T)this;
    }

    /// <summary>Asks the store, unless something moves or the offer is over. Only this popup's own purchase comes back to it, once.</summary>
    protected void Sell(string product, string where, string item, string key, string customProduct = "")
    {
        if (!PopupStageManager.isWaiting && IsOnSale) StoreOrder.Place(this, Deliver, product, where, item, key, customProduct);
    }

    /// <summary>Closes it as soon as nothing moves, unless something lies on top of it.</summary>
    protected IEnumerator ieClose()
    {
        while (PopupStageManager.isWaiting) yield return null;
        if (PopupStack.IsTopType(this)) OnClickBtnBack();
    }

    /// <summary>Grants the pack, inside the purchase's one write.</summary>
    protected abstract void OnPurchaseSucceed(string productName, string transitionID);

    /// <summary>Counts the purchase, and ends the offer if it was the last.</summary>
    protected abstract void Retire();

    private void Deliver(string product, string transaction)
    {
        Retire();
        OnPurchaseSucceed(product, transaction);
        OnCountDownInPack(SecondsLeft);
    }
}
