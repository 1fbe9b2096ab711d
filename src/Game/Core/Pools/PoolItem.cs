namespace Quorvel.Game.Core;

/// <summary>All list items made from one template, for several lists that are never shown together.</summary>
public sealed class PoolItem : Behaviour
{
    public AQItem prefabs = null!;

    private readonly List<AQItem> _list = [];
    private SceneObject? _container;

    /// <summary>Every item so far, moved under the container.</summary>
    public List<T> Get<T>(SceneObject container) where T : AQItem
    {
        if (container != _container)
            foreach (var item in _list) item.Object.SetParent(container, keepWorldPlace: false);
        _container = container;
        return [.. _list.OfType<T>()];
    }

    /// <summary>One more.</summary>
    public T Out<T>(SceneObject container) where T : AQItem
    {
        var item = container.AddChildKeepState(prefabs.Object).Need<T>();
        _list.Add(item);
        return item;
    }
}
