using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Quorvel.Game.Save;

/// <summary>
/// Makes a working copy of a record, or a record of its copy: every field that both have under one name passes, unchecked.
/// Arrays and lists of numbers are made anew; other things of one type are shared; where the types differ their conversion is asked.
/// </summary>
public static class Twin
{
    private static readonly ConcurrentDictionary<(Type From, Type To), (FieldInfo From, FieldInfo To)[]> Pairs = [];

    public static T Of<T>(object source) where T : new()
    {
        object twin = new T();
        foreach (var (from, to) in Pairs.GetOrAdd((source.GetType(), typeof(T)), Pair))
            to.SetValue(twin, Pass(from.GetValue(source), from.FieldType, to.FieldType));
        return (T)twin;
    }

    private static (FieldInfo From, FieldInfo To)[] Pair((Type From, Type To) types) =>
    [
        .. from to in types.To.GetFields(BindingFlags.Instance | BindingFlags.Public)
           let source = types.From.GetField(to.Name, BindingFlags.Instance | BindingFlags.Public)
           where source != null
           select (source, to),
    ];

    private static object? Pass(object? value, Type from, Type to)
    {
        if (value == null || from == to && !HoldsNumbers(to)) return value;
        if (value is not IList items)
            return (Conversion(from, from, to) ?? Conversion(to, from, to)
                ?? throw new InvalidCastException($"No {from.Name} becomes a {to.Name}")).Invoke(null, [value]);
        if (value is Array numbers && from == to && ElementOf(to)!.IsPrimitive) return numbers.Clone();

        var copy = (IList)Activator.CreateInstance(to, items.Count)!;
        for (var i = 0; i < items.Count; i++)
        {
            var item = Pass(items[i], ElementOf(from)!, ElementOf(to)!);
            if (to.IsArray) copy[i] = item;
            else copy.Add(item);
        }
        return copy;
    }

    private static bool HoldsNumbers(Type type) => ElementOf(type) is { } element && (element.IsPrimitive || HoldsNumbers(element));

    private static Type? ElementOf(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GenericTypeArguments[0] : type.GetElementType();

    private static MethodInfo? Conversion(Type owner, Type from, Type to) =>
        owner.GetMethods(BindingFlags.Static | BindingFlags.Public)
            .FirstOrDefault(method => method.Name == "op_Implicit" && method.ReturnType == to && method.GetParameters()[0].ParameterType == from);
}
