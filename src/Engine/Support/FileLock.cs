namespace Quorvel.Engine;

/// <summary>A file that one program holds at a time. The system lets go of it when the program ends, however it ends.</summary>
public static class FileLock
{
    public static FileStream Take(string path) => new(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None, bufferSize: 0);

    // Each system has its own number for it.
    public static bool IsHeldByAnother(IOException e) =>
        e.HResult == (OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsLinux() ? 11 : 35);
}
