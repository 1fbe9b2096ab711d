/*
 * Clones an object shallowly, then replaces what its fields or elements point at with copies made
 * the same way. A dictionary from source to copy goes along through the whole walk, so an object
 * met twice is copied once and circles come to an end. No constructor runs for a copy.
 */
using System.Reflection;

namespace Quorvel.Game.Core;

/// <summary>Copies plain data with all that hangs on it, whatever points at whatever.</summary>
public static class DeepCopy
{
    /// <summary>
    /// The method is protected, so only reflection can call it on any object.
    /// </summary>
    private static readonly MethodInfo CopyShallow = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>
    /// Compares by reference: two equal but separate objects stay two in the copy.
    /// </summary>
    public static T Of<T>(T source) => (T)Of(source, new Dictionary<object, object>(ReferenceEqualityComparer.Instance))!;

    private static object? Of(object? source, Dictionary<object, object> done)
    {
        if (source == null || source is string || source.GetType() is { IsPrimitive: true } or { IsEnum: true }) return source;
        if (source is Delegate or SceneObject or Behaviour or Type) throw new ArgumentException("The type must be serializable.", nameof(source));
        if (done.TryGetValue(source, out var known)) return known;

        var copy = CopyShallow.Invoke(source, null)!;
        // Must come before the walk into the copy; otherwise an object that points back at itself
        // would recurse without end.
        done.Add(source, copy);
        if (copy is Array list) CopyElements(list, done);
        else CopyFields(copy, done);
        return copy;
    }

    private static void CopyElements(Array list, Dictionary<object, object> done)
    {
        if (list.Rank != 1) throw new ArgumentException("Only lists of one dimension can be copied.", nameof(list));
        for (var i = 0; i < list.Length; i++) list.SetValue(Of(list.GetValue(i), done), i);
    }

    private static void CopyFields(object copy, Dictionary<object, object> done)
    {
        // Private fields of a base class aren't listed for the derived type, hence the climb with
        // DeclaredOnly.
        for (var type = copy.GetType(); type != null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                // The shallow clone already holds the right value for these.
                if (field.FieldType.IsPrimitive || IsComparer(field.FieldType)) continue;
                field.SetValue(copy, Of(field.GetValue(copy), done));
            }
        }
    }

    /// <summary>Comparers belong to the platform, not to the data.</summary>
    private static bool IsComparer(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() is var kind && (kind == typeof(IEqualityComparer<>) || kind == typeof(IComparer<>));
}
