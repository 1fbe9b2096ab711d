namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public sealed partial class LogContext
{
    public LogContext AddWarning(string warning)
    {
        Message += "-" + warning;
        return this;
    }
}
