namespace Quorvel.Game.Tests;

/// <summary>Keeps the errors that are logged until it is disposed.</summary>
public sealed class LoggedErrors : IDisposable
{
    public LoggedErrors() => Log.Written += Keep;

    public List<string> Lines { get; } = [];

    public void Dispose() => Log.Written -= Keep;

    private void Keep(LogKind kind, string line)
    {
        if (kind == LogKind.Error) Lines.Add(line);
    }
}
