using Simple;

namespace Quorvel.Game.Modes;

/// <summary>The competition as its home shows it. Each answer brings a new one into the <see cref="Center"/>.</summary>
public sealed class PvpCompetitionData
{
    public const int LastSeat = 64;

    public ShortPlayerInfo? old_Champion;

    /// <summary>1 to 64 have a place on the board; all others only bet.</summary>
    public int rank;

    /// <summary>The final place that <see cref="rewardPreviousSeason"/> is for.</summary>
    public int rankCompetition;

    public long timeRemain, timeStartIn;
    public PvpCompetitionInfo? pvpCompetitionInfo;
    public List<RewardInfo>? rewardPreviousSeason;
    public int season, canPlay;

    public static PvpCompetitionData? Now => Center.Instance.Get<PvpCompetitionData>();

    /// <summary>Finds the player's match of the running round, and asks for its maps.</summary>
    public void GetId_TimeMatch(List<PvpCompetitionMatch>? matches, string? code)
    {
        if (rank > LastSeat) return;
        var own = matches?.Find(match => match.SideOf(code) != null);
        (WexoCacheGame.idMatchPvpCompetition, WexoCacheGame.timeMatchPvpCompetition) = (own?.iDmatch ?? -1, own?.SideOf(code)!.timePlay ?? 0);
        new CSPvpCompetitionMapInfo(0, WexoCacheGame.idMatchPvpCompetition, null).Send(false);
    }
}

/// <summary>The board: six rounds of matches. In round 7 the champion is known.</summary>
public sealed class PvpCompetitionInfo
{
    public const int Rounds = 6, Decided = 7;

    public int round;
    public long timeEndRound, timeNextRound;
    public List<PvpCompetitionMatch>? pvpCompetitionMatchRound1, pvpCompetitionMatchRound2, pvpCompetitionMatchRound3,
        pvpCompetitionMatchRound4, pvpCompetitionMatchRound5, pvpCompetitionMatchRound6;

    /// <summary>Best first, once all is decided.</summary>
    public List<Player>? listPlayerTop;

    public bool IsRoundClosed => timeEndRound < 1;

    /// <summary>Plans and scores are told once a round is closed.</summary>
    public bool IsRevealed(int stage) => stage < round || stage == round && IsRoundClosed;

    /// <summary>The side that has won the final.</summary>
    public PvpCompetitionPlayer? Champion => round == Decided ? MatchesOf(Rounds).FirstOrDefault()?.Winner : null;

    /// <summary>Any number beyond the last round is the final.</summary>
    public List<PvpCompetitionMatch> MatchesOf(int stage) => stage switch
    {
        1 => pvpCompetitionMatchRound1, 2 => pvpCompetitionMatchRound2, 3 => pvpCompetitionMatchRound3,
        4 => pvpCompetitionMatchRound4, 5 => pvpCompetitionMatchRound5, _ => pvpCompetitionMatchRound6,
    } ?? [];

    public static int PlayersIn(int stage) => 128 >> Math.Clamp(stage, 1, Rounds);

    /// <summary>How many winners a spectator may name.</summary>
    public static int BetsIn(int stage) => stage switch { 1 => 10, 2 => 5, 3 => 3, 4 => 2, _ => 1 };

    public static string TitleOf(int stage) => ScriptLocalization.competition_round.WithNumber(PlayersIn(stage));
}

public sealed class PvpCompetitionMatch
{
    /// <summary>Its place in the round's list.</summary>
    public int iDmatch;

    public PvpCompetitionPlayer? player1, player2;
    public List<string>? dataMaps;

    public PvpCompetitionPlayer? Winner => player1?.result == 1 ? player1 : player2?.result == 1 ? player2 : null;

    public PvpCompetitionPlayer? SideOf(string? code) => player1?.player?.code == code ? player1 : player2?.player?.code == code ? player2 : null;
}

/// <summary>One side of a match.</summary>
public sealed class PvpCompetitionPlayer
{
    public const int Plays = 3, Slots = 3;

    public ShortPlayerInfo? player;

    /// <summary>Three ships for each play.</summary>
    public List<AircraftUseData>? aircraftUseData;

    /// <summary>One for each play.</summary>
    public List<long>? score;

    /// <summary>1 has won, -1 has lost.</summary>
    public int result;

    public int rank, team;

    /// <summary>Plays begun.</summary>
    public int timePlay;
}

/// <summary>The player's bets of one round. Each answer brings a new record into the <see cref="Center"/>.</summary>
public sealed class PvpCompetitionGuessData
{
    /// <summary>One for each match: 0 for no bet, else the side.</summary>
    public List<int>? listGuess;

    /// <summary>0 while there are no bets.</summary>
    public int round;

    public List<RewardInfo>? rewardPreviousGuess;
    public int confirmGuess, season, newRound;

    /// <summary>For each right bet, by round.</summary>
    public List<RewardInfo>[]? betRewards;

    public static PvpCompetitionGuessData? Now => Center.Instance.Get<PvpCompetitionGuessData>();

    public int Placed => listGuess?.Count(side => side != 0) ?? 0;

    /// <summary>Bets of an earlier round say nothing about the running one.</summary>
    public bool IsOf(int stage) => round == 0 || round == stage;

    public int SideOn(int match) => listGuess?.ElementAtOrDefault(match) ?? 0;

    /// <summary>Begins the running round anew, here and at the server.</summary>
    public void Reset()
    {
        rewardPreviousGuess = null;
        listGuess = null;
        newRound = 0;
        confirmGuess = 0;
        round = PvpCompetitionData.Now?.pvpCompetitionInfo?.round ?? WexoCacheGame.roundPvpCompetition;
        new CSPvpCompetitionUpdateGuess(this).Send(false);
    }
}
