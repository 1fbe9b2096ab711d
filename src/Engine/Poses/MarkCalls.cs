/*
 * Climbs from the object through its parents and invokes the call on the first behaviour whose
 * type has a fitting method, keeping each lookup by type and call text.
 */
using System.Reflection;

namespace Quorvel.Engine;

/// <summary>Calls the method that a mark of an animation names, on the object or the nearest parent that has it.</summary>
internal static class MarkCalls
{
    /// <summary>
    /// The whole text is in the key, so "Shoot(1)" and "Shoot(2)" each keep their own arguments.
    /// </summary>
    private static readonly Dictionary<(Type, string), (MethodInvoker? Invoker, object?[] Arguments)> Known = [];

    /// <summary>False when nobody has such a method.</summary>
    public static bool Call(SceneObject from, string call)
    {
        if (call.Length == 0) return false;
        for (var o = from; o != null; o = o.Parent)
            for (var i = 0; i < o.Behaviours.Count; i++)
            {
                var behaviour = o.Behaviours[i];
                if (MethodOf(behaviour.GetType(), call) is not { Invoker: { } invoker } method) continue;
                // A method that throws still counts as found: the error is reported and no parent
                // is tried.
                try { invoker.Invoke(behaviour, method.Arguments.AsSpan()); }
                catch (Exception e) { World.Report(behaviour, e.InnerException ?? e); }
                return true;
            }
        return false;
    }

    private static (MethodInvoker? Invoker, object?[] Arguments) MethodOf(Type type, string call)
    {
        if (Known.TryGetValue((type, call), out var known)) return known;
        try
        {
            var (name, arguments) = CallReader.Parts(call);
            if (CallReader.Find(type, name, arguments.Length) is { } method) known = (MethodInvoker.Create(method), CallReader.Arguments(method, arguments));
        }
        catch (FormatException e) { Log.Error($"The mark {call}: {e.Message}"); }
        // Misses are kept too, with a null invoker, so a malformed call is logged once per type.
        return Known[(type, call)] = known;
    }
}
