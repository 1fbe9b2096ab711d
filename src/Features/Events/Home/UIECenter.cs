using Simple;

namespace Quorvel.Game.Events;

/// <summary>Keeps an icon in the column for every event that runs.</summary>
public sealed partial class UIECenter : Behaviour
{
    private const float SecondsToSettle = 0.1f;

    public IRoot root = null!;

    /// <summary>Shown while no event runs.</summary>
    public SceneObject? Empty;

    private readonly EventSubscriber subscriber = new();
    private List<IEWrapper> _ls = [];

    protected override void OnEnable()
    {
        root.CleanRoot();
        _ls = [.. Center.Instance.All<IEWrapper>().Where(wrapper => wrapper.Available)];
        foreach (var wrapper in _ls) wrapper.Subscribe(root, subscriber);

        Empty?.Active = root.IsEmpty;
        Delay(SecondsToSettle, root.ResetRoot, Clock.Real);
        Listen(LiveEventNews.Opened, OnNewEvent);
        Listen(LiveEventNews.Closed, OnEventClosed);
    }

    private void OnNewEvent(Message<IEWrapper> message)
    {
        var wrapper = message.Data;
        if (!_ls.Contains(wrapper)) _ls.Add(wrapper);
        // Also when it has its icon: what was only announced may have begun.
        wrapper.Subscribe(root, subscriber);
        Empty?.Active = root.IsEmpty;
        root.UpdateRoot();
    }

    private void OnEventClosed(Message<IEWrapper> message)
    {
        var wrapper = message.Data;
        if (_ls.Remove(wrapper)) wrapper.UnSubscribe(root);
        root.UpdateRoot();
    }
}

/// <summary>Marks what can stand in the column of events.</summary>
public interface IElement;

/// <summary>The icons of the events: each is the template that has its class's name.</summary>
public sealed class EventSubscriber
{
    public Dictionary<Type, IElement> elements { get; } = [];

    public T? Get<T>() where T : class
    {
        if (!elements.ContainsKey(typeof(T)) && Templates.Has(typeof(T).Name) && Templates.Get(typeof(T).Name).Get<T>() is IElement icon)
            elements[typeof(T)] = icon;
        return elements.GetValueOrDefault(typeof(T)) as T;
    }
}
