/*
 * Tells the server how a campaign level ended, how a play or the start's download went, and which
 * scene the player is in. LogLevel and Tell fill a message and send it at once, while
 * CSLogSessionMode is filled by its caller; nothing is kept here between calls.
 */
namespace Quorvel.Game.Net;

/// <summary>
/// LogLevel casts its number to this and sends the name in small letters: 2 goes out as "hell", a
/// number without a name as its digits.
/// </summary>
public enum LevelDifficulty { Normal = 0, Hard = 1, Hell = 2 }

public enum PassLevelStatus { Fail = 0, Pass = 1, FailAfterPassed = 2, Repass = 3 }

public static partial class LogServerManager
{
    /// <summary>
    /// Same order as LevelDifficulty, so a difficulty's number is also its index here.
    /// </summary>
    public static readonly List<string> LIST_LEVEL_DIFFICULTY = [GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL];

    /// <summary>The place is the wave at which a level was lost.</summary>
    public static void LogLevel(int level, int maxPassedLevel, int difficulty, int duration, PassLevelStatus status, string where) => new CSLevelLog
    {
        level = level, maxPassedLevel = maxPassedLevel, duration = duration, where = where,
        difficulty = $"{(LevelDifficulty)difficulty}".ToLowerInvariant(), status = $"{status}".ToLowerInvariant(),
    }.Send(true);
}

public sealed class CSLevelLog : CSMessage
{
    public const string EXIT = "exit", FAIL = "fail", PASS = "pass";

    public int level, maxPassedLevel, duration;
    public string difficulty = "", status = "", where = "";

    public override string GetEvent() => Events.LEVEL_LOG;
}

/// <summary>How long a play, or the start's download, took and how it ended.</summary>
public sealed class CSLogSessionMode : CSMessage
{
    public string mode = "";
    public int maxPassLevel;
    public string status = "";
    public int duration;
    public string where = "";

    public override string GetEvent() => Events.LOG_SESSION_MODE;
}

/// <summary>Where the player is.</summary>
public sealed class CSSceneLoaded : CSMessage
{
    /// <summary>
    /// The bare number goes to the server, so a scene must keep the one it has.
    /// </summary>
    public const int SCENE_HOME = 0, SCENE_LEVEL_SCROLL = 1, SCENE_GAMEPLAY = 2, SCENE_PVP_MAIN = 3, SCENE_PVP_END = 4, SCENE_COOP_PVP_MAIN_2v2 = 5,
        SCENE_PVP_TOURNAMENT_MAIN = 6, SCENE_LEADERBOARD = 7;

    public int sceneIndex;

    /// <summary>
    /// Without a connection the scene is dropped, not kept for later.
    /// </summary>
    public static void Tell(int sceneIndex)
    {
        if (CachePvp.isConnectServer) new CSSceneLoaded { sceneIndex = sceneIndex }.Send(false);
    }

    public override string GetEvent() => Events.SCENE_LOADED;
}
