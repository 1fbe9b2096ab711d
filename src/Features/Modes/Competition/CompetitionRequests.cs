namespace Quorvel.Game.Modes;

/// <summary>Asks when the competition begins or ends.</summary>
public sealed class CSPvpCompetitionInfo : CSMessage
{
    public string? code;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_INFO;
}

/// <summary>Asks for all that the competition's screen shows.</summary>
public sealed class CSPvpCompetitionHome : CSMessage
{
    public string? code;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_HOME;
}

/// <summary>Asks for the maps of a match (type 0), or proposes some (type 1).</summary>
public sealed class CSPvpCompetitionMapInfo(int type, int idMatch, List<string>? dataMaps) : CSMessage
{
    public int type = type, idMatch = idMatch, round = WexoCacheGame.roundPvpCompetition;
    public List<string>? dataMaps = dataMaps;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_MAP_INFO;
}

/// <summary>The next play of the own match.</summary>
public sealed class CSPvpCompetitionStartLevel(string code) : CSMessage
{
    public string code = code;
    public int timeMatch = WexoCacheGame.timeMatchPvpCompetition + 1, round = WexoCacheGame.roundPvpCompetition, idMatch = WexoCacheGame.idMatchPvpCompetition;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_START_LEVEL;
}

/// <summary>The score of the play going on.</summary>
public sealed class CSPvpCompetitionUpdateScore : CSMessage
{
    public string code = CachePvp.Code;
    public long score;
    public int round = WexoCacheGame.roundPvpCompetition, idMatch = WexoCacheGame.idMatchPvpCompetition;
    public int timeMatch = WexoCacheGame.timeMatchPvpCompetition, season = WexoCacheGame.seasonPvpCompetition;

    public CSPvpCompetitionUpdateScore(long score)
    {
        Log.Info($"update Score : {timeMatch}");
        this.score = score;
    }

    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_SCORE;
}

/// <summary>The ships that the player has entered for the match.</summary>
public sealed class CSPvpCompetitionUpdateInfo : CSMessage
{
    public string code = CachePvp.Code;
    public int round = WexoCacheGame.roundPvpCompetition, idMatch = WexoCacheGame.idMatchPvpCompetition;
    public List<AircraftUseData> aircraftUseData = WexoCacheGame.listAircraftUseDataPvpCompetition;
    public int season = WexoCacheGame.seasonPvpCompetition;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_INFO;
}

/// <summary>Asks for the player's bets.</summary>
public sealed class CSPvpCompetitionGuessInfo(PvpCompetitionData data) : CSMessage
{
    public string code = CachePvp.Code;
    public int season = data.season, roundPvpCompetition = data.pvpCompetitionInfo?.round ?? 0;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_GUESS_INFO;
}

/// <summary>Confirms bets, or begins a round without any.</summary>
public sealed class CSPvpCompetitionUpdateGuess(PvpCompetitionGuessData guess) : CSMessage
{
    public string code = CachePvp.Code;
    public List<int>? listGuess = guess.listGuess;
    public int round = guess.round, confirmGuess = guess.confirmGuess, season = PvpCompetitionData.Now?.season ?? guess.season;
    public int newRound, roundCompetition = WexoCacheGame.roundPvpCompetition;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_GUESS;
}

/// <summary>Claims what right bets have won.</summary>
public sealed class CSPvpCompetitionUpdateRewardGuess(int season, int round) : CSMessage
{
    public int season = season, round = round;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_REWARD_GUESS;
}

/// <summary>Claims the reward of a season: the last one's (type 0), or that of the one just decided (type 1).</summary>
public sealed class CSPvpCompetitionUpdateReward(int type) : CSMessage
{
    public int type = type;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_REWARD;
}

/// <summary>Asks what each place wins.</summary>
public sealed class CSPvpCompetitionRewardSeason : CSMessage
{
    public override string GetEvent() => Net.Events.PVP_COMPETITION_REWARD_SEASON;
}
