namespace Quorvel.Game.Kit;

public enum TypeSetPath { NewPath = 0, NewPathES = 1, PathTurnES = 2 }

[Flags]
public enum ActionSetPath { SpeedChange = 2, PauseMove = 4, Shotting = 8 }

[Flags]
public enum TypeShot { ShotOPlay = 2, ShotODone = 4, SwitchSNP = 8 }

/// <summary>The path that a scripted enemy changes over to, and what it does on it.</summary>
[SettingsGroup]
public sealed class AttrSetPath
{
    public TypeSetPath setPathType = TypeSetPath.PathTurnES;
    public Ease easyNew = Ease.Linear;
    public WaypointPath? newPath;

    /// <summary>Seconds until the waypoints' actions are bound; below 0 they never are.</summary>
    public float delaySetPath;

    public List<DataActionSetPath> dataAction = [];
    public bool useChangeSpeed = true;
}

/// <summary>What a scripted enemy does at one waypoint.</summary>
[SettingsGroup]
public sealed class DataActionSetPath
{
    public ActionSetPath actionSetPath;
    public int point;

    /// <summary>The new speed, and the seconds until it holds.</summary>
    public Vector2 dataSpeed;

    /// <summary>Seconds of the pause, and until the gun starts.</summary>
    public Vector2 delayPauseMove;
}

/// <summary>Another path, and where it stands.</summary>
[SettingsGroup]
public sealed class DataSetNewPath
{
    public WaypointPath? newPath;
    public Vector2 startPositionPathNew;
}

/// <summary>One point that a scripted enemy flies to.</summary>
[SettingsGroup]
public sealed class DataTweenGoToPoint
{
    public TypeShot typeTimeShot;

    /// <summary>Seconds until the shot at the start, and until that at the end.</summary>
    public Vector2 delayShot;

    public Ease easeType = Ease.Linear;
    public Vector2 position;
    public bool isRelative;

    /// <summary>Seconds of the move, and before it.</summary>
    public Vector2 durationNDelay;

    public LoopKind loopType;
    public int numberLoop;
    public bool lookAhead;
    public float speedLook = 0.5f;

    /// <summary>The heading at the end; none when not above 0.</summary>
    public float lookBottomComplete = -1;
}
