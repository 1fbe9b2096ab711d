using System.Reflection;

namespace Quorvel.Game.Core;

public static partial class UIEventDelegate
{
    public static string GetMethodName(Delegate callback) => callback.Method.Name;

    /// <summary>"Boss1Action/Shoot", for lists and the log.</summary>
    public static string GetFuncName(object? obj, string? name) =>
        obj == null ? "<null>" : obj.GetType().Name + (string.IsNullOrEmpty(name) ? "" : "/" + name);

    public static void Set(List<EventDelegateCustom>? list, EventDelegateCustom call)
    {
        list?.Clear();
        list?.Add(call);
    }

    /// <summary>Named calls in the order in which a template lists them.</summary>
    public sealed class ReorderableEventList : ReorderableList<EventDelegateCustom>;
}
