namespace Tarnwell;

/// <summary>One kind of enemy in an older turn, with the numbers and the rules that it is handed.</summary>
[SettingsGroup]
public class MiniTurn
{
    public BaseEnemy enemyPrefab = null!;
    public List<float> properties = [];
    public List<PointAndAction> pointAndAction = [];

    /// <summary>Tells every rule which actions the enemy offers.</summary>
    public void LoadAction()
    {
        foreach (var rule in pointAndAction) rule.listAcitonName = enemyPrefab.GetListActionName();
    }
}

/// <summary>So many of it, one at least.</summary>
[SettingsGroup]
public sealed class MiniTurnEx1 : MiniTurn
{
    public int number;
}

/// <summary>One at each place, counted from the turn; none is the turn's own.</summary>
[SettingsGroup]
public class MiniTurnEx2 : MiniTurn
{
    public List<Vector2> startPosition = [];
}

/// <summary>One for each point that it shall end at.</summary>
[SettingsGroup]
public sealed class MiniTurnEx3 : MiniTurn
{
    public List<Vector2> endPosition = [];
}

/// <summary>Scripted enemies, with their script.</summary>
[SettingsGroup]
public sealed class MiniTurnExLevelInGame : MiniTurnEx2
{
    public bool FirstProperty = true;
    public EFirstProperty propertyFirst = new();
    public bool TweenGoToPointEvent;
    public List<DataTweenGoToPoint> tweenGoTPoint = [];
    public bool SetNewPathEvent;
    public AttrSetPath attrSetPath = new();
}

/// <summary>Ordinary enemies, by number or by place, with what their actions will ask for.</summary>
[SettingsGroup]
public sealed class MiniTurnLevelInGame : MiniTurnEx2
{
    public float newSpeed = 2, timePauseAction = 3;
    public WaypointPath? newPath;
    public Vector2 posStartPathNew;
    public bool syncAnimation;
    public bool enemyStartByNumber = true, enemyStartByPosition;
    public int number = 1;
}
