/*
 * Sells the carnival's packs and shows the time left. OnEnable fills the labels through Set, which
 * also remembers each pack by its index; a button's OnClick looks the pack up there and places the
 * order. The reward is handed over in OnPurchaseSucceed, once the store reports success.
 * CarnivalClock writes the countdown from OnEnable until OnDisable drops it.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The carnival's three packs.</summary>
public sealed class UIRioShop : SimpleBehaviour
{
    /// <summary>For each pack: its price, its amount and its VIP points.</summary>
    public List<Label> lOffer = [], lReward = [], lVip = [];
    public Label lEndIn = null!;

    /// <summary>
    /// What each button sells, by index; a button whose index has no entry does nothing when
    /// pressed.
    /// </summary>
    private readonly Dictionary<int, (RewardInfo Reward, string Key)> _dict = [];
    private readonly CarnivalClock _clock = new();

    protected override void OnEnable()
    {
        if (Center.Instance.Get<Carnival>() is not { } carnival) return;
        _clock.Follow(text => lEndIn.Text = text);
        // Zip ends at the shorter of keys and rewards, and Take at the price labels; lReward and
        // lVip must be at least as long as lOffer.
        foreach (var (pack, (key, reward)) in carnival.server.iapKeys.Zip(carnival.server.iapRewards).Take(lOffer.Count).Index()) Set(key, reward, pack);
    }

    protected override void OnDisable() => _clock.Drop();

    public void Set(string key, RewardInfo reward, int index)
    {
        _dict[index] = (reward, key);
        (lReward[index].Text, lOffer[index].Text) = (GameContext.FormatNumber(reward.rewardAmount), YarroUtils.GetIapLocalizedPrice(key));
        lVip[index].Text = $"{IAPCallbackManager.Instance.GetPointByProductName.GetValueOrDefault(key)}";
    }

    public void OnClick0() => OnClick(0);

    public void OnClick1() => OnClick(1);

    public void OnClick2() => OnClick(2);

    public void OnClick(int index)
    {
        // The order matters: TellsEnd is asked last, after the press has been accepted and a pack
        // found for it.
        if (!Presses.MayAct() || !_dict.TryGetValue(index, out var pack) || EventScreens.TellsEnd(Center.Instance.Get<Carnival>())) return;
        var why = index switch { 0 => Why_SourceSink.Rio_Pack_1, 1 => Why_SourceSink.Rio_Pack_2, _ => Why_SourceSink.Rio_Pack_3 };
        // The callback holds the pack and reason of this press, so a later Set that replaces the
        // entry does not change what is delivered.
        StoreOrder.Place(this, (product, transaction) => OnPurchaseSucceed(pack.Reward, why, product, transaction),
            pack.Key, nameof(IAPCallbackManager.WherePurchase.event_pack), pack.Key, "Rio_" + pack.Key);
    }

    // The pack that was pressed, also when another has the same product.
    private static void OnPurchaseSucceed(RewardInfo reward, Why_SourceSink why, string productId, string transactionId)
    {
        _ = new BaseCollector().Claim(new[] { reward }, typeof(UIRioShop), Where_SourceSink.EventRio, why,
            $"IAP_Event Rio Pack {productId}_transitionID : {transactionId}");
        var got = " " + AmountText.Of(reward.rewardAmount, RewardHandler.GetRewardName(reward));
        Notifier.Tell(ScriptLocalization.Notifi_HaveReceived_ChangeKey.Replace("%{reward}", got), clickSuccess: true);
    }
}

/// <summary>Tells the time left: of the carnival, and after it that of its rewards.</summary>
internal sealed class CarnivalClock
{
    private readonly ScheduleWatch _event = new(), _reward = new();
    /// <summary>
    /// Does nothing until Follow sets it, so it needs no null check.
    /// </summary>
    private Action<string> _show = _ => { };

    public void Follow(Action<string> show)
    {
        // Set before the watches start, so that their first tick already reaches the new label.
        _show = show;
        _event.Follow(Carnival.GetTag("end_in"), OnCountDown);
        _reward.Follow(Carnival.GetTag("end_in_reward"), OnCountDownReward);
    }

    public void Drop()
    {
        _event.Drop();
        _reward.Drop();
    }

    private void OnCountDown(long seconds) => _show(ScriptLocalization.end_in.WithTime(seconds));

    private void OnCountDownReward(long seconds)
    {
        // Both watches write to the same label, so this one keeps quiet while the event's own
        // countdown has a tick of 1 or more. At 0, or with no such schedule, it takes over: 60
        // seconds show the reward's time left, 0 shows that the event has ended.
        if (Center.Instance.Get<ScheduleManager>()?.Get(Carnival.GetTag("end_in")) is { tick: >= 1 }) return;

        _show(seconds > 0 ? ScriptLocalization.msg_reward_end_in.WithTime(seconds) : ScriptLocalization.msg_event_ended);
    }
}
