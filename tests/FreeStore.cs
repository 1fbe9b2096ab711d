using System.Runtime.CompilerServices;

internal static class FreeStore
{
    /// <summary>Tests buy without a purse, and watch clips without a flight; those of the purse and of clips ask for it themselves.</summary>
    [ModuleInitializer]
    internal static void Open()
    {
        Environment.SetEnvironmentVariable("QUORVEL_STORE", "free");
        Environment.SetEnvironmentVariable("QUORVEL_ADS", "free");
    }
}
