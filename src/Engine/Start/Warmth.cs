using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime;
using System.Runtime.CompilerServices;

namespace Quorvel.Engine;

/// <summary>Has the game's code made ready aside while menus and doors are shown, so that no first shot and no first popup stutters.</summary>
public static class Warmth
{
    /// <summary>In this order; the rest of the game follows where it was not compiled by the build. Answers the thread that does it.</summary>
    /// <param name="unneeded">Is left alone, whatever its namespaces.</param>
    public static Thread Start(Assembly unneeded, params string[] firstNamespaces)
    {
        var assemblies = Catalogue.Assemblies.Where(assembly => assembly != unneeded).ToArray();
        var thread = new Thread(() =>
        {
            var made = 0;
            foreach (var known in assemblies.SelectMany(assembly => ClassesOf(assembly, firstNamespaces)).OrderBy(known => known.Rank))
            {
                // What the build has compiled starts as fast without this, and each class that is never used would stay in memory.
                if (known.Rank == firstNamespaces.Length && JitInfo.GetCompiledMethodCount(currentThread: true) < made / 2) break;
                made += MakeReady(known);
            }
        })
        { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Warmth" };
        thread.Start();
        return thread;
    }

    // Asking the classes themselves would load all of them, and list their methods with those of their ancestors: a third of what a start allocates.
    private static unsafe List<Class> ClassesOf(Assembly assembly, string[] firstNamespaces)
    {
        if (!assembly.TryGetRawMetadata(out var start, out var length)) return [];
        var reader = new MetadataReader(start, length);
        var classes = new List<Class>(reader.TypeDefinitions.Count);
        foreach (var handle in reader.TypeDefinitions)
        {
            var type = reader.GetTypeDefinition(handle);
            if (type.GetGenericParameters().Count > 0) continue;
            while (!type.GetDeclaringType().IsNil) type = reader.GetTypeDefinition(type.GetDeclaringType());
            var rank = 0;
            while (rank < firstNamespaces.Length && !reader.StringComparer.Equals(type.Namespace, firstNamespaces[rank])) rank++;
            classes.Add(new Class(rank, assembly, reader, handle));
        }
        return classes;
    }

    /// <summary>Answers how many methods it has seen to.</summary>
    private static int MakeReady(Class known)
    {
        var (count, module) = (0, known.Assembly.ManifestModule.ModuleHandle);
        foreach (var handle in known.Reader.GetTypeDefinition(known.Handle).GetMethods())
        {
            var method = known.Reader.GetMethodDefinition(handle);
            if ((method.Attributes & MethodAttributes.Abstract) != 0 || method.GetGenericParameters().Count > 0) continue;
            count++;
            MakeReady(module, MetadataTokens.GetToken(handle));
        }
        return count;
    }

    private static void MakeReady(ModuleHandle module, int method)
    {
        try { RuntimeHelpers.PrepareMethod(module.ResolveMethodHandle(method)); }
        catch (Exception e) when (e is NotSupportedException or ArgumentException or TypeLoadException or InvalidProgramException or IOException)
        {
            // What cannot be compiled ahead is compiled at its first use; what only a host needs may not even be on this machine.
        }
    }

    /// <param name="Assembly">Holds what the reader reads.</param>
    private sealed record Class(int Rank, Assembly Assembly, MetadataReader Reader, TypeDefinitionHandle Handle);
}
