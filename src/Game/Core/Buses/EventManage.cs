using System.Reflection;

namespace Quorvel.Game.Core;

/// <summary>Marks a method that can be called by key on every living object that registered itself.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class EventAttribute(EventAttribute.Key key) : Attribute
{
    public enum Key
    {
        OpenSubPopupTeam = 0,
        SetPermissionNoti = 1,
        HideSubPopupTeam = 2,
        OnSelectConversation = 3,
        OnCacheLeaderboard = 4,
    }

    public Key key { get; } = key;
}

/// <summary>Calls the marked methods of all registered objects by their key.</summary>
public sealed partial class EventManage : SingletonClass<EventManage>
{
    private readonly Dictionary<EventAttribute.Key, List<(object Target, MethodInfo Method)>> _listeners = [];

    public override void Init()
    {
    }

    public void AddListen(EventAttribute.Key key, object target, MethodInfo method)
    {
        if (!_listeners.TryGetValue(key, out var listeners)) _listeners.Add(key, listeners = []);

        // One object's methods stay together, in the place where the object came.
        var last = listeners.FindLastIndex(listener => ReferenceEquals(listener.Target, target));
        listeners.Insert(last < 0 ? listeners.Count : last + 1, (target, method));
    }

    public void RemoveListen(EventAttribute.Key key, object target, MethodInfo method)
    {
        if (!_listeners.TryGetValue(key, out var listeners)) return;
        var index = listeners.FindIndex(listener => ReferenceEquals(listener.Target, target) && listener.Method == method);
        if (index >= 0) listeners.RemoveAt(index);
    }

    /// <summary>A listener that fails, or takes other arguments, is logged and stops no other.</summary>
    public void Execute(EventAttribute.Key key, params object?[] arguments)
    {
        if (!_listeners.TryGetValue(key, out var listeners)) return;
        foreach (var (target, method) in listeners.ToArray())
        {
            try
            {
                method.Invoke(target, arguments);
            }
            catch (TargetInvocationException fault)
            {
                Log.Error(fault.InnerException ?? fault, $"{target.GetType().Name}.{method.Name}, called by {key}");
            }
            catch (Exception fault) when (fault is ArgumentException or TargetParameterCountException)
            {
                Log.Error($"{target.GetType().Name}.{method.Name} does not take what {key} calls it with: {fault.Message}");
            }
        }
    }

    public void Register(object target) => ForEachMark(target, AddListen);

    public void Unregister(object target) => ForEachMark(target, RemoveListen);

    private static void ForEachMark(object target, Action<EventAttribute.Key, object, MethodInfo> act)
    {
        foreach (var method in target.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            foreach (var mark in method.GetCustomAttributes<EventAttribute>(inherit: true))
                act(mark.key, target, method);
    }
}

/// <summary>A behaviour whose marked methods can be called from its waking to its end.</summary>
public abstract class EventBehaviour : Behaviour
{
    protected override void OnWake() => EventManage.Instance.Register(this);

    protected override void OnDestroy() => EventManage.Instance.Unregister(this);
}
