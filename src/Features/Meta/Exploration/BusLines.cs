using Simple;

namespace Exploration;

/// <summary>Handlers on the typed bus that leave it together.</summary>
public sealed class BusLines
{
    private Action? _hangUp;

    public BusLines Hear<T>(Action<T> handler)
    {
        Messenger.Subscribe(handler);
        _hangUp += () => Messenger.UnSubscribe(handler);
        return this;
    }

    public BusLines HearMissions(Action<ExplorationMission?, int> handler)
    {
        Messenger.Subscribe(handler);
        _hangUp += () => Messenger.UnSubscribe(handler);
        return this;
    }

    public void HangUp()
    {
        _hangUp?.Invoke();
        _hangUp = null;
    }
}

/// <summary>A piece of the exploration's screens; it hears the bus while it is shown.</summary>
public abstract class ExplorationWidget : SimpleBehaviour
{
    protected static ExplorationCenter? center => ExplorationCenter.Known;

    protected BusLines Bus { get; } = new();

    protected override void OnDisable() => Bus.HangUp();
}
