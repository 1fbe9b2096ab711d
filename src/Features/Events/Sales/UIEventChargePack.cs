namespace Quorvel.Game.Events;

/// <summary>One reward for an event's own currency. Whoever derives sets reward, price, limit and reason when it wakes.</summary>
public abstract class UIEventChargePack<T> : EventPackWidget<T> where T : class
{
    public UIItemAdapter? uiItemAdapter;

    protected IReward rewardObj = null!;
    protected int price, maxTime;
    protected Why_SourceSink whySS;

    /// <summary>Exchanges so far.</summary>
    protected abstract int time { get; }

    protected abstract int amountCurrency { get; }

    /// <summary>Takes an amount, and gets the words for the log.</summary>
    protected abstract Action<int, string>? subtractCurrency { get; }

    /// <summary>The button while the exchange can be made.</summary>
    protected virtual string OpenLook => EventSale.OpenButton;

    /// <summary>Counts an exchange of a pack that has a limit.</summary>
    protected abstract Action<int>? updateChargePack { get; }

    protected override EventSale Sale =>
        new(EventSale.Exchange, _ => Trade(rewardObj)) { Price = price, Held = () => amountCurrency, Limit = maxTime, Taken = () => HasLook ? maxTime : time };

    private bool HasLook => this.CastToDisplay(rewardObj) is LookReward { IsOwnedForGood: true };

    protected override void OnEnable()
    {
        ShowReward();
        base.OnEnable();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        if (sBuy?.Sprite == EventSale.OpenButton) sBuy.Sprite = OpenLook;
    }

    /// <summary>Counts, pays and grants.</summary>
    protected void Trade(IReward reward)
    {
        if (maxTime > 0) updateChargePack?.Invoke(packIndex);
        subtractCurrency?.Invoke(price, $"buy_charge_shop_{packIndex}");
        Claim(reward);
        if (this.Alive()) ShowReward();
    }

    protected virtual void Claim(IReward reward) => this.ClaimOneReward(reward, whySS, Where_SourceSink.Event);

    /// <summary>A ship, drone or wing that the player has comes as its cards.</summary>
    private void ShowReward()
    {
        uiItemAdapter?.CustomActionState = UIItemAdapter.ActionState.Use_Root_Action;
        uiItemAdapter?.Create(this.CastToDisplay(rewardObj));
    }
}
