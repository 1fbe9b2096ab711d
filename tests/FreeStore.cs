using System.Runtime.CompilerServices;

internal static class FreeStore
{
    /// <summary>Tests of packs buy without a purse; those of the purse ask for credit themselves.</summary>
    [ModuleInitializer]
    internal static void Open() => Environment.SetEnvironmentVariable("QUORVEL_STORE", "free");
}
