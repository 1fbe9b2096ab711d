using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

/// <summary>A folder among the temporary files for as long as a command runs. When somebody breaks that off, the games that play there end first.</summary>
internal sealed class WorkFolder : IDisposable
{
    private readonly PosixSignalRegistration[] _ends;

    public WorkFolder(string purpose)
    {
        FullName = Directory.CreateTempSubdirectory($"quorvel-{purpose}-").FullName;
        _ends = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(end => PosixSignalRegistration.Create(end, _ => BreakOff()))];
    }

    public string FullName { get; }

    public void Dispose()
    {
        foreach (var end in _ends) end.Dispose();
        Delete();
    }

    private void BreakOff()
    {
        OwnProcess.EndAll();
        Delete();
    }

    private void Delete()
    {
        try { Directory.Delete(FullName, recursive: true); }
        // This program's own game has just written there.
        catch (IOException) { Directory.Delete(FullName, recursive: true); }
    }
}
