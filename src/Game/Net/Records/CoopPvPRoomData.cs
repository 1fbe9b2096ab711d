namespace Quorvel.Game.Net;

/// <summary>A match of two against two as the server holds it.</summary>
public sealed class CoopPvPRoomData
{
    public const int MAX_MEMBER = 4;
    public const int WAIT_FOR_MATCHING = 0, WAIT_FOR_READY = 1, START = 2, END = 3, DESTROY = 4;

    public string? id;
    public int state, playTime;
    public long remainTime;
    public List<CoopPvPPlayerData> players = [];
    public List<CoopPvPTeamData> teams = [];
    public int waveCacheIndex = -1;
    public string? waveCacheData;
    public int minTier, minPower, map;
    public List<float> pLevel = [];

    /// <summary>None for somebody who is not in it.</summary>
    public CoopPvPTeamData? TeamOf(string? code) => teams.Find(team => team.members.Exists(member => member.player?.code == code));

    public CoopPvPPlayerData? MemberOf(string? code) => TeamOf(code)?.members.Find(member => member.player?.code == code);
}

/// <summary>One side of such a match.</summary>
public sealed class CoopPvPTeamData
{
    public const int WIN = 1, LOSE = -1, DRAWN = 0;

    public int index, score, result;
    public List<CoopPvPPlayerData> members = [];
}

/// <summary>One player of a side.</summary>
public sealed class CoopPvPPlayerData
{
    public const int STATE_WAITING = 1, STATE_LOADING = 2, STATE_READY = 3, STATE_OUT = 4, STATE_END = 5;

    public int state, score, scoreBonus, seasonScoreRewards, goldBet, spaceship;
    public int waveCacheIndex = 1;
    public string waveCacheData = "";
    public Player? player;
}

/// <summary>The season of two against two: whether it is open, the player's chest, and all chests.</summary>
public sealed class PvP2vs2TournamentInfo
{
    public const int END = 0, START = 1;

    public long id, startTimeRemain, endTimeRemain;
    public int state, gold, gem, wingGeneral;
    public string? chestName;
    public List<PvP2vs2SeasonRewardData> rewards = [];
}

/// <summary>One chest of that season: the score it needs, what a match is worth there, and what it holds.</summary>
public sealed class PvP2vs2SeasonRewardData
{
    public string name = "";
    public int scoreWin, scoreLose, scoreReward, gold, gem, wing;
}
