namespace Quorvel.Game.Events;

/// <summary>Where the icons of events stand.</summary>
public interface IRoot
{
    bool IsEmpty { get; }

    void CleanRoot();

    void UpdateRoot();

    void ResetRoot();

    T? Add<T>(T? template) where T : UIEBase;

    /// <summary>A spare icon, which is in use from now on.</summary>
    T? Get<T>() where T : UIEBase;

    void Remove<T>() where T : UIEBase;

    /// <summary>All that a wrapper has to do for its icon. An event without a template shows none.</summary>
    void Place<T>(EventSubscriber subscriber, IEWrapper wrapper, string tag, Action open) where T : UIEBase
    {
        if (subscriber.Get<T>() is not { } template || (Get<T>() ?? Add(template)) is not { } icon) return;

        icon.Object.Active = false;
        (icon.tagCount, icon.onClick, icon.Wrapper) = (tag, open, wrapper);
        icon.Object.Active = true;
    }
}

/// <summary>The scrolling column of icons; it keeps those that are not needed for the next time.</summary>
public sealed class UIECenterRoot : Behaviour, IRoot
{
    public ScrollView scroll = null!;
    public Grid grid = null!;
    public SceneObject root = null!;

    private readonly List<UIEBase> use = [];
    private readonly Dictionary<Type, Queue<UIEBase>> _dictionary = [];

    public bool IsEmpty => use.Count == 0;

    public void CleanRoot()
    {
        use.ForEach(In);
        use.Clear();
    }

    public void In(UIEBase icon)
    {
        icon.Object.Active = false;
        SparesOf(icon.GetType()).Enqueue(icon);
    }

    public void UpdateRoot()
    {
        grid.Arrange();
        scroll.KeepInside();
    }

    public void ResetRoot() => UpdateRoot();

    public T? Add<T>(T? template) where T : UIEBase
    {
        if (template == null) return null;

        var icon = root.AddChildKeepState(template.Object).Need<T>();
        foreach (var handle in icon.Object.GetAll<DragScrollView>(alsoInactive: true)) handle.View = scroll;
        use.Add(icon);
        return icon;
    }

    public new T? Get<T>() where T : UIEBase
    {
        // An event that begins takes over the icon that still says "coming soon", or "ended" of its last season.
        if (use.Find(icon => icon is T) is T shown) return shown;
        if (!SparesOf(typeof(T)).TryDequeue(out var spare)) return null;

        use.Add(spare);
        return (T)spare;
    }

    public void Remove<T>() where T : UIEBase
    {
        if (SparesOf(typeof(T)).TryDequeue(out var spare)) spare.Object.DestroyNow();
    }

    private Queue<UIEBase> SparesOf(Type type) => _dictionary.TryGetValue(type, out var spares) ? spares : _dictionary[type] = new();
}
