using Mono.Cecil;
using Quorvel.Weaver;

// Rewrites a freshly compiled assembly, so that routines and the lambdas of behaviours allocate nothing in play. It changes what they cost, never what they
// do.
if (args is not [var assemblyFile, var referencesFile])
{
    Console.Error.WriteLine("Quorvel.Weaver ASSEMBLY FILE-WITH-ITS-REFERENCES");
    return 2;
}

using var resolver = new DefaultAssemblyResolver();
foreach (var folder in File.ReadLines(referencesFile).Select(Path.GetDirectoryName).Distinct()) resolver.AddSearchDirectory(folder);
try
{
    using var module = ModuleDefinition.ReadModule(assemblyFile, new ReaderParameters { AssemblyResolver = resolver, InMemory = true, ReadSymbols = true });
    var engine = module.AssemblyReferences.SingleOrDefault(reference => reference.Name == "Quorvel.Engine") is { } named
        ? resolver.Resolve(named).MainModule : module;
    var (routines, lambdas) = (new ReusedRoutines(module, engine), new KeptLambdas());
    foreach (var method in module.GetTypes().SelectMany(type => type.Methods).Where(method => method.HasBody).ToList())
    {
        routines.Rewrite(method);
        lambdas.Rewrite(method);
    }
    lambdas.MakeInConstructors();
    module.Write(assemblyFile, new WriterParameters { WriteSymbols = true, DeterministicMvid = true });
}
catch
{
    // Left there, it would pass for done in the next build.
    File.Delete(assemblyFile);
    throw;
}
return 0;
