using System.Collections.Frozen;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quorvel.Server;

/// <summary>Everything that a game may say: the names that stand in <see cref="Events"/>, and those that a message has for itself.</summary>
internal static class KnownEvents
{
    private static readonly FrozenSet<string> Names = typeof(Events).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(field => (string)field.GetValue(null)!)
        .Concat(Classes.That<CSMessage>().Where(type => !type.ContainsGenericParameters).Select(NameOf).OfType<string>())
        .ToFrozenSet(StringComparer.Ordinal);

    public static bool Contains(string name) => Names.Contains(name);

    /// <summary>None for a message that is given its name when it is made.</summary>
    public static string? NameOf(Type message) => (RuntimeHelpers.GetUninitializedObject(message) as IMessage)?.GetEvent();
}
