namespace Quorvel.Game.Modes;

/// <summary>The kinds of match, by the numbers that game and server tell each other.</summary>
public static class MatchKind
{
    public const int Duel = 0, Tournament = 1, Teams = 2;
}

/// <summary>How a search for an opponent stands.</summary>
public enum FindState { SUCCESS, ERROR, WAITING, TIMEOUT, NOT_ENOUGH_MONEY }
