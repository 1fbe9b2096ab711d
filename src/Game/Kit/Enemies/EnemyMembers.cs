/*
 * Finds by reflection the settable fields, events and actions of a class of enemies and keeps them
 * in a static dictionary, so a later Of for the same type returns the same arrays.
 */
using System.Reflection;

namespace Quorvel.Game.Kit;

/// <summary>What a level can set, call and bind on a class of enemies; looked up once a class.</summary>
internal sealed class EnemyMembers
{
    private static readonly Dictionary<Type, EnemyMembers> Known = [];

    private EnemyMembers(Type type)
    {
        // GetFields without binding flags returns public fields only.
        var fields = type.GetFields();
        Fields = [.. fields.Where(field => field.IsDefined(typeof(EnemyFieldAttribute), true))];
        // Events are told by the field's type, not by an attribute.
        Events = [.. fields.Where(field => field.FieldType == typeof(EnemyEvent) || ReflectionUtils.GetEventParamType(field) != null)];
        Methods = [.. type.GetMethods().Where(method => method.IsDefined(typeof(EnemyActionAttribute), true))];
    }

    public FieldInfo[] Fields { get; }

    public FieldInfo[] Events { get; }

    public MethodInfo[] Methods { get; }

    public static EnemyMembers Of(Type type)
    {
        if (!Known.TryGetValue(type, out var members)) Known[type] = members = new EnemyMembers(type);
        return members;
    }
}
