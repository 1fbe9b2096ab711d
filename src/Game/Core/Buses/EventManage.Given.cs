using System.Reflection;

namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EventManage
{
    public void ReleaseInstance() => _listeners.Clear();
}

/// <summary>A plain object whose marked methods can be called. The register holds it: whoever makes one disposes it.</summary>
public abstract class EventClass : IDisposable
{
    protected EventClass() => EventManage.Instance.Register(this);

    public void Dispose()
    {
        EventManage.Instance.Unregister(this);
        GC.SuppressFinalize(this);
    }
}
