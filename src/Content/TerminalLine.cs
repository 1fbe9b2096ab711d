using System.Text;

namespace Quorvel.Content;

/// <summary>Tells on the terminal itself how far a long build is, since "dotnet run" hides all that a build writes.</summary>
internal sealed class TerminalLine : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2), Pause = TimeSpan.FromSeconds(0.5);

    private readonly Lock _turn = new();
    private readonly Timer _timer;
    private FileStream? _terminal = Open();
    private string _shown = "";

    public TerminalLine(Func<string> text) => _timer = new Timer(_ => Show(text()), null, Patience, Pause);

    public void Dispose()
    {
        _timer.Dispose();
        lock (_turn)
        {
            Show("");
            _terminal?.Dispose();
            _terminal = null; // A last call of the timer may still be on its way.
        }
    }

    private void Show(string text)
    {
        lock (_turn)
        {
            if (_terminal == null || text == _shown) return;
            try { _terminal.Write(Encoding.UTF8.GetBytes($"\r{text.PadRight(_shown.Length)}{(text.Length == 0 ? "\r" : "")}")); }
            catch (IOException) { _terminal = null; }
            _shown = text;
        }
    }

    /// <summary>None where nobody looks, as in a build server.</summary>
    private static FileStream? Open()
    {
        try { return new FileStream(OperatingSystem.IsWindows() ? "CONOUT$" : "/dev/tty", FileMode.Open, FileAccess.Write, FileShare.ReadWrite,
            bufferSize: 0); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or NotSupportedException or ArgumentException) { return null; }
    }
}
