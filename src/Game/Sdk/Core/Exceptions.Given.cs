// Apart from the game's namespace: one of these is called like the system's own.
namespace QuorvelSDK.Exceptions;

public sealed class ThreadException(string message) : Exception(message);

public sealed class KeyNotFoundException(string message) : Exception(message);

public sealed class InvalidActionException(string message) : Exception(message);
