using System.Runtime.CompilerServices;

internal static class FreeStore
{
    /// <summary>Tests of packs buy without a purse, and those of videos watch without a flight; those of the purse and of clips ask for it themselves.</summary>
    [ModuleInitializer]
    internal static void Open()
    {
        Environment.SetEnvironmentVariable("QUORVEL_STORE", "free");
        Environment.SetEnvironmentVariable("QUORVEL_ADS", "free");
    }
}
