namespace Quorvel.Game.Net;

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

/// <summary>Where the player is: 0 at home, 2 in a level.</summary>
public sealed class CSSceneLoaded : CSMessage
{
    public int sceneIndex;

    public override string GetEvent() => Events.SCENE_LOADED;
}
