using System.Collections.Frozen;
using System.Reflection;

namespace Quorvel.Server;

/// <summary>Everything that a game may say.</summary>
internal static class KnownEvents
{
    private static readonly FrozenSet<string> Names = typeof(Events).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(field => (string)field.GetValue(null)!).ToFrozenSet(StringComparer.Ordinal);

    public static bool Contains(string name) => Names.Contains(name);
}
