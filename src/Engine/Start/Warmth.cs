using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quorvel.Engine;

/// <summary>Has the game's code compiled aside while menus and doors are shown, so that no first shot and no first popup stutters.</summary>
public static class Warmth
{
    private const BindingFlags All = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>In this order; the rest of the assembly follows. Answers the thread that does it.</summary>
    public static Thread Start(params string[] firstNamespaces)
    {
        var assemblies = Catalogue.Assemblies;
        var thread = new Thread(() =>
        {
            foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()).OrderBy(type => Rank(type, firstNamespaces))) Compile(type);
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

    private static void Compile(Type type)
    {
        if (type.ContainsGenericParameters) return;
        foreach (var method in type.GetMethods(All).Cast<MethodBase>().Concat(type.GetConstructors(All)))
        {
            if (method.IsAbstract || method.ContainsGenericParameters || method.IsConstructor && method.IsStatic) continue;
            try { RuntimeHelpers.PrepareMethod(method.MethodHandle); }
            catch (Exception e) when (e is NotSupportedException or ArgumentException or TypeLoadException or InvalidProgramException)
            {
                // What cannot be compiled ahead is compiled at its first use.
            }
        }
    }
}
