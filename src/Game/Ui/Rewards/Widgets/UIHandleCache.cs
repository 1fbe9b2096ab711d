namespace Quorvel.Game.Ui;

/// <summary>Lends widgets by their class.</summary>
public interface IUIHandleManage
{
    T Get<T>() where T : UIHandle;
}

/// <summary>Lends widgets from pools. A widget's template is called like its class, unless a screen wants another look.</summary>
public sealed class UIHandleCache : IUIHandleManage
{
    public static UIHandleCache Shared { get; } = new();

    /// <summary>Templates by widget class, where their names differ.</summary>
    public Dictionary<Type, string> dic { get; } = [];

    /// <summary>It comes into play when it is hung under its place: outside a canvas it would be drawn as a thing of the battle.</summary>
    public T Get<T>() where T : UIHandle
    {
        var pool = Pools.Named(typeof(T).FullName!);
        pool.Holder.Active = false;
        return pool.Spawn(Templates.Get(dic.GetValueOrDefault(typeof(T)) ?? typeof(T).Name)).Need<T>();
    }
}
