using Simple;

namespace Quorvel.Game.Events;

/// <summary>
/// One pack on the screen of the event <typeparamref name="W"/>. It follows the event and the purse, and sells what <see cref="Sale"/> describes.
/// </summary>
public abstract class EventPackWidget<W> : SimpleBehaviour, ICastReward where W : class
{
    public int packIndex;

    /// <summary>Taken and limit.</summary>
    public Label? lTime;

    public Picture? sBuy;

    protected virtual W wrapper => Center.Instance.Get<W>()!;

    /// <summary>Made anew at every look, from the event's tables and record.</summary>
    protected abstract EventSale Sale { get; }

    /// <summary>The popup that has to be on top for a purchase; none for any.</summary>
    protected virtual Type? Screen => null;

    private EventSale Offer => Sale with { Event = wrapper as IEWrapper };

    protected override void OnEnable()
    {
        Messenger.Subscribe<W>(OnEventCallback);
        Listen(MessageID.ON_CHANGE_RESOURCE_GEM, OnChangeGem);
        ShowState();
    }

    protected override void OnDisable() => Messenger.UnSubscribe<W>(OnEventCallback);

    public virtual void OnClickBuy() => Buy();

    public virtual void OnEventCallback(W announced) => UpdateUI();

    public void OnChangeGem(Message message) => ShowState();

    public virtual void UpdateUI() => Offer.Show(lTime, sBuy);

    /// <summary>Without its event nobody would keep what it holds.</summary>
    protected virtual void Buy()
    {
        if (wrapper == null) EventSale.Refuse(ScriptLocalization.msg_event_ended);
        else (Offer with { Grant = GrantAndShow }).Buy(Screen);
    }

    /// <summary>An event that is over leaves the page as it was.</summary>
    private void ShowState()
    {
        if (wrapper != null) UpdateUI();
    }

    private void GrantAndShow(SaleReceipt receipt)
    {
        Sale.Grant(receipt);
        if (this.Alive()) UpdateUI();
    }
}
