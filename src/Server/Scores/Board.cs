namespace Quorvel.Server;

/// <summary>One ranking: a board in one of its runs. A board that never begins anew has the run 0.</summary>
public sealed record Board(string Name, long Run = 0, Rivals? Rivals = null);

/// <summary>
/// Computer pilots take the seats of a board that people leave empty. They play from the start to the end, when the very best of them
/// may have reached <paramref name="Best"/>. Those who are signed up stand on the board before they have scored.
/// </summary>
/// <param name="IsOneFlight">The score is that of the best flight, not the sum of all.</param>
public sealed record Rivals(int Seats, long Best, DateTime Start, DateTime End, bool AreSignedUp = false, bool IsOneFlight = false);

/// <summary>A row of a board; the first has the rank 1.</summary>
public readonly record struct Standing(int Rank, long Player, long Score);
