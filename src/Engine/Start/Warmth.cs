using System.Reflection;
using System.Runtime;
using System.Runtime.CompilerServices;

namespace Quorvel.Engine;

/// <summary>Has the game's code made ready aside while menus and doors are shown, so that no first shot and no first popup stutters.</summary>
public static class Warmth
{
    private const BindingFlags All = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>In this order; the rest of the game follows where it was not compiled by the build. Answers the thread that does it.</summary>
    /// <param name="unneeded">Is left alone, whatever its namespaces.</param>
    public static Thread Start(Assembly unneeded, params string[] firstNamespaces)
    {
        var assemblies = Catalogue.Assemblies.Where(assembly => assembly != unneeded).ToArray();
        var thread = new Thread(() =>
        {
            var made = 0;
            foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()).OrderBy(type => Rank(type, firstNamespaces)))
            {
                // What the build has compiled starts as fast without this, and each class that is never used would stay in memory.
                if (Rank(type, firstNamespaces) == firstNamespaces.Length && JitInfo.GetCompiledMethodCount(currentThread: true) < made / 2) break;
                made += MakeReady(type);
            }
        })
        { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Warmth" };
        thread.Start();
        return thread;
    }

    private static int Rank(Type type, string[] first)
    {
        var place = Array.IndexOf(first, type.Namespace);
        return place < 0 ? first.Length : place;
    }

    /// <summary>Answers how many methods it has seen to.</summary>
    private static int MakeReady(Type type)
    {
        var count = 0;
        if (type.ContainsGenericParameters) return count;
        foreach (var method in type.GetMethods(All).Cast<MethodBase>().Concat(type.GetConstructors(All)))
        {
            if (method.IsAbstract || method.ContainsGenericParameters || method.IsConstructor && method.IsStatic) continue;
            count++;
            try { RuntimeHelpers.PrepareMethod(method.MethodHandle); }
            catch (Exception e) when (e is NotSupportedException or ArgumentException or TypeLoadException or InvalidProgramException or IOException)
            {
                // What cannot be compiled ahead is compiled at its first use; what only a host needs may not even be on this machine.
            }
        }
        return count;
    }
}
