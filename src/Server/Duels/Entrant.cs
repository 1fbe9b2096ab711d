using System.Globalization;

namespace Quorvel.Server;

/// <summary>One who wants a match or flies it: a person on a line, or a computer pilot.</summary>
public sealed class Entrant(long id, Player view, Session? line, int kind, int bet, MatchAsked proposal)
{
    public long Id => id;
    public string Code => id.ToString(CultureInfo.InvariantCulture);

    /// <summary>What the others are told of them.</summary>
    public Player View => view;

    public Session? Line => line;
    public bool IsComputer => line == null;
    public int Kind => kind;
    public int Bet => bet;
    public MatchAsked Proposal => proposal;
    public int Rating => view.playerLevel!.elo;

    public bool IsReady { get; set; } = line == null;
    public bool IsDown { get; set; }

    /// <summary>So many seconds after the start.</summary>
    public double FellAt { get; set; }

    public bool IsOut { get; set; }

    /// <summary>Out because the line broke. Who has chosen to leave is not.</summary>
    public bool IsCutOff { get; set; }

    /// <summary>Nobody has told them the end: their line broke, or the game was closed.</summary>
    public bool HasMissedTheEnd { get; set; }

    public int Score { get; set; }
    public int Bonus { get; set; }

    /// <summary>When the score rose last, and how many seconds of the fastest flight it may still make up for.</summary>
    public double ScoredAt { get; set; }
    public double SecondsSpare { get; set; } = Room.SecondsOfHeadStart;

    /// <summary>What a computer pilot will have at the end.</summary>
    public double Goal { get; set; }

    /// <summary>Of the squads in the save; 0 when nothing is known of them.</summary>
    public double Might { get; set; }

    /// <summary>Of the ships in the save, against the first ship at the same level.</summary>
    public double Guns { get; set; } = 1;

    public long Total => (long)Score + Bonus;
    public bool IsFlying => !IsDown && !IsOut;
}

/// <summary>All that the requests for a match may say.</summary>
public sealed class MatchAsked
{
    public int type, goldBet, confirm, spaceship, waveCacheIndex, power, tier;
    public string? code, token, roomId, waveCacheData;
}
