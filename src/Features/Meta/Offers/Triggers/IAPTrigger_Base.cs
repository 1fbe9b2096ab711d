namespace Quorvel.Game.Meta;

/// <summary>One condition of a trigger, and its last answer.</summary>
public sealed class TriggerInvoke
{
    private Func<object, bool> _action = _ => false;

    public bool result { get; set; }

    public TriggerInvoke Setup(Func<object, bool> action)
    {
        _action = action;
        return this;
    }

    public TriggerInvoke Invoke(object data)
    {
        result = _action(data);
        return this;
    }
}

/// <summary>Watches groups of hangar events, and asks for an offer when a condition of a group holds.</summary>
public abstract class IAPTrigger_Base<T>(int lifeTime) : IDisposable where T : IAPTrigger_Base<T>
{
    private readonly List<Dictionary<IAPTriggerEvent, TriggerInvoke>> _triggers = [];

    /// <summary>Seconds for which the offer is asked.</summary>
    public int lifeTime { get; } = lifeTime;

    protected static IAPTriggerEventSystem Bus => IAPTriggerEventSystem.Instance;

    public T Setup()
    {
        foreach (var trigger in _triggers.SelectMany(group => group.Keys)) Bus.AddListener(trigger, Trigger);
        return (T)this;
    }

    public void Dispose()
    {
        foreach (var trigger in _triggers.SelectMany(group => group.Keys)) Bus.RemoveListener(trigger, Trigger);
        GC.SuppressFinalize(this);
    }

    public virtual void Trigger(IAPTriggerEvent trigger, object data)
    {
        for (var group = 0; group < _triggers.Count; group++)
        {
            if (!_triggers[group].TryGetValue(trigger, out var cell)) continue;
            cell.Invoke(data);
            if (IsTriggersPassed(group, trigger, data)) TriggersPassed(trigger, data);
        }
    }

    /// <summary>Answers are kept until the trigger passes, so an earlier event of the group still counts.</summary>
    protected virtual bool IsTriggersPassed(int group, IAPTriggerEvent trigger, object data) => _triggers[group].Values.Any(cell => cell.result);

    protected virtual void TriggersPassed(IAPTriggerEvent trigger, object data) => ResetTrigger();

    protected virtual void ResetTrigger()
    {
        foreach (var cell in _triggers.SelectMany(group => group.Values)) cell.result = false;
    }

    protected static bool IsOffered(string reward, List<ItemShop> listed, List<ItemShop> cached) =>
        listed.Where(offer => offer.IsActive()).Concat(cached).Any(offer => offer.Gives(reward));

    /// <summary>Within one context each reward is offered once.</summary>
    protected static bool TakeTurn(string reward, List<string> offered)
    {
        if (Bus.why.Length == 0) return true;
        if (offered.Contains(reward)) return false;
        offered.Add(reward);
        return true;
    }

    /// <summary>One group of so many events that follow each other.</summary>
    protected void AddGroup(IAPTriggerEvent first, int count, Func<IAPTriggerEvent, object, bool> condition) =>
        _triggers.Add(Enumerable.Range(0, count).Select(i => first + i)
            .ToDictionary(trigger => trigger, trigger => new TriggerInvoke().Setup(data => condition(trigger, data))));

    /// <summary>
    /// Not without a store, for a price beyond the credit, nor without a line: the request would be lost, and with it the hangar's own answer to the tap.
    /// </summary>
    protected void Ask(string? key, string reward)
    {
        if (key != null && HouseStore.Affords(key) && NetManager.Instance.IsOnline && IAPCallbackManager.Instance.isReadyReadReceipt)
            new CSSendIAPTriggerData(key, reward, lifeTime, Bus.why).Send(false);
    }
}
