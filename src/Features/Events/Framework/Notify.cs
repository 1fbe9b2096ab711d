using System.Reflection;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>A red dot that asks an event how much waits, whenever it appears or the event announces itself.</summary>
public abstract partial class Notify<T> : SimpleSerializedBehaviour where T : class
{
    public SceneObject noticeIcon = null!;

    /// <summary>The tag under which the event is registered.</summary>
    public string by = "";

    /// <summary>Names of the event's public methods or properties that give a number.</summary>
    public string[] eventNotify = [];

    private Func<T, int>[] _counts = [];

    protected override void OnWake() => _counts = Array.ConvertAll(eventNotify, CountOf);

    protected override void OnEnable()
    {
        Look();
        Messenger.Subscribe<T>(Invoker);
        foreach (var news in Clips.News) Listen(news, _ => Look());
    }

    protected override void OnDisable() => Messenger.UnSubscribe<T>(Invoker);

    /// <summary>An event that is over calls for nothing any more, whatever it still counts.</summary>
    public void Invoker(T? target) =>
        noticeIcon.Active = target is not (null or IEWrapper { Available: false }) && _counts.Sum(count => count(target)) > 0;

    private void Look()
    {
        Context.By(by).Get<T>(out var wrapper);
        Invoker(wrapper);
    }

    private static Func<T, int> CountOf(string name) =>
        (typeof(T).GetProperty(name)?.GetMethod ?? typeof(T).GetMethod(name, BindingFlags.Public | BindingFlags.Instance, []))?.CreateDelegate<Func<T, int>>()
        ?? throw new InvalidOperationException($"{typeof(T).Name} has no count named {name}");
}
