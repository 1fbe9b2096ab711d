using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyEventInfo
{
    /// <summary>The actions against the methods that the enemy has now; what is gone disappears.</summary>
    public List<EnemyActionInfo> RefreshMethods(IReadOnlyList<MethodInfo> methods) =>
    [
        .. from old in listAction
           from method in methods
           where method.Name == old.name
           select new EnemyActionInfo { name = method.Name, parameters = old.RefreshParameters(method) },
    ];
}

public static partial class ReflectionUtils
{
    public static string? GetEventParamName(FieldInfo eventField) => eventField.GetCustomAttribute<EnemyEventCustomAttribute>()?.paramName;

    public static string GetMethodDisplayName(MethodInfo method) =>
        method.GetCustomAttribute<EnemyActionAttribute>() is { displayName.Length: > 0 } mark ? mark.displayName : method.Name;

    public static string GetEventDisplayName(FieldInfo eventField) =>
        eventField.GetCustomAttribute<EnemyEventCustomAttribute>() is { displayName.Length: > 0 } mark ? mark.displayName : eventField.Name;
}
