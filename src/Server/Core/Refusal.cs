namespace Quorvel.Server;

/// <summary>Thrown by a handler at bad input: nothing of the message is stored. Without an answer that says so, the line is closed.</summary>
public sealed class Refusal(string why, Answer? answer = null) : Exception(why)
{
    public Answer? Answer => answer;
}
