using System.Globalization;
using System.Reflection;

namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyEventInfo
{
    public EnemyEventInfo() { }

    /// <summary>The actions against the methods that the enemy has now; what is gone disappears.</summary>
    public List<EnemyActionInfo> RefreshMethods(IReadOnlyList<MethodInfo> methods) =>
    [
        .. from old in listAction
           from method in methods
           where method.Name == old.name
           select new EnemyActionInfo { name = method.Name, parameters = old.RefreshParameters(method) },
    ];

    public bool Equals(EnemyEventInfo? other) =>
        other != null && name == other.name && hasParameter == other.hasParameter && listAction.SequenceEqual(other.listAction);

    public override bool Equals(object? obj) => Equals(obj as EnemyEventInfo);

    public override int GetHashCode() => name.GetHashCode();
}

public static partial class ReflectionUtils
{
    public static string? GetEventParamName(FieldInfo eventField) => eventField.GetCustomAttribute<EnemyEventCustomAttribute>()?.paramName;

    public static string GetMethodDisplayName(MethodInfo method) =>
        method.GetCustomAttribute<EnemyActionAttribute>() is { displayName.Length: > 0 } mark ? mark.displayName : method.Name;

    public static string GetEventDisplayName(FieldInfo eventField) =>
        eventField.GetCustomAttribute<EnemyEventCustomAttribute>() is { displayName.Length: > 0 } mark ? mark.displayName : eventField.Name;

    /// <summary>A reference for engine types, else the decoded text; converted when the type asks for it.</summary>
    public static T? Decode<T>(string? stringValue, object? objectValue)
    {
        var value = IsEngineObject(typeof(T)) ? objectValue : Decode(typeof(T), stringValue);
        if (value is null or T) return (T?)value;
        try { return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture); }
        catch (InvalidCastException) { return default; }
    }
}

public sealed partial class EnemyEvent<T>
{
    public void ForEach(Action<EnemyEventUnit<T>> action)
    {
        for (var i = 0; i < events.Count; i++) action(events[i]);
    }
}
