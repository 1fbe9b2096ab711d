namespace Quorvel.Game.Events;

/// <summary>How a player stands in a run of the surprise login. The server counts it, and the game keeps it to tell the next one.</summary>
public class LoginDays
{
    /// <summary>The days on which the run began and on which he came last.</summary>
    public long start, last;

    public int logins, streak;
}
