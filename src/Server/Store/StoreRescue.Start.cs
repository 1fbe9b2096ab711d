namespace Quorvel.Server;

internal sealed partial class StoreRescue
{
    /// <summary>There was a store, whatever has become of it.</summary>
    public static bool KnowsOf(string path) => File.Exists(StoreCopies.CopyOf(path)) || File.Exists(GivenCodes.FileOf(path));

    /// <summary>Between the two renames only the finished new store is there.</summary>
    public static void FinishLast(string path)
    {
        if (!File.Exists(path) && File.Exists(path + Made)) Move(path + Made, path);
    }
}
