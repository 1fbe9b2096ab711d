namespace Quorvel.Game.Net;

// The game itself never makes one.

/// <summary>Where something happened, for the log.</summary>
public sealed class LogContext(Type contextType, string funcName, string message)
{
    public readonly Type contextType = contextType;
    public readonly string funcName = funcName, message = message;

    public string Message { get; private set; } = $"{contextType.FullName}-{funcName}-{message}";

    public LogContext AddWarning(string warning)
    {
        Message += "-" + warning;
        return this;
    }
}
