/*
 * Asks the server for the sale of the events' shop and counts down the time it has left. An answer
 * with the expected id goes out as ON_RECEIVE_SC_CALLBACK; CallbackSCEventShopSale, which listens
 * through its base class, keeps it in data and starts the countdown.
 */
namespace Quorvel.Game.Meta;

public sealed class CSEventShopSale : CSMessage
{
    public string? rewardString;
    public int index;

    public override string GetEvent() => Net.Events.EVENT_SHOP_SALE;
}

/// <summary>How long the events' shop has its sale.</summary>
public sealed class SCEventShopSale : SCMessage
{
    public int id, saleNumber = 2;
    public long remainTime;
    public List<int> soldOutGold = [], soldOutGem = [];

    public override string GetEvent() => Net.Events.EVENT_SHOP_SALE;

    public override void OnData()
    {
        // An answer with another id is dropped here and changes nothing.
        if (id == DataChangeSettings.SCShopSaleID) Messages.Send(MessageID.ON_RECEIVE_SC_CALLBACK, this);
    }
}

/// <summary>Asks for that sale, and counts it down.</summary>
public sealed class CallbackSCEventShopSale : BaseCallbackSC
{
    public event Action<CallbackSCEventShopSale>? OnReceiveDataSuccess;

    public SCEventShopSale? data { get; private set; }

    public override void Send()
    {
        Log.Info("Event Shop Sale send");
        new CSEventShopSale().Send(true);
    }

    public override void OnReceiveCallback(Message<SCMessage> answer)
    {
        if ((data = answer.Data as SCEventShopSale) == null) return;
        TimeCountdownManager.Instance.InitCountDown(CountDownType.EventShopSale, data.remainTime);
        // Comes last, so that subscribers find data and the countdown already set.
        OnReceiveDataSuccess?.Invoke(this);
    }
}
