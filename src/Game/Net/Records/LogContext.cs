/*
 * Joins type, function and message with dashes into one text for the log, built once on
 * construction.
 */
namespace Quorvel.Game.Net;

/// <summary>Where something happened, for the log.</summary>
public sealed partial class LogContext(Type contextType, string funcName, string message)
{
    public readonly Type contextType = contextType;
    public readonly string funcName = funcName, message = message;

    public string Message { get; private set; } = $"{contextType.FullName}-{funcName}-{message}";
}
