using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>An enemy that can circle on a path, and enter it over another one.</summary>
public interface IFliesPathLoops
{
    void SetPathLoop(WaypointPath pathManager, float speed, Ease ease, bool isFirst);

    void SetPathInPathLoop(
        WaypointPath pathEnemy, float speed, WaypointPath pathLoop, float speedPathLoop, Ease ease, Ease easeLoop,
        bool isClosePathLoop, int pointChangePath, Vector2 positionPathLoop);
}

/// <summary>Brings several kinds of enemies that circle on a path and are sent out from there.</summary>
public sealed class TurnPathLoop : SpawnByNumberExtend
{
    public int numberOfEnemySelected;
    public float timeToNextAction;

    /// <summary>Counted from the end of the spawning; no picks when not above 0.</summary>
    public float timeToBeginAction = -1;
    public StylePath _stylePath;
    public WaypointPath pathEnemy = null!;
    public float speed = 2;
    public Ease ease = Ease.Linear;

    /// <summary>The waypoint of the entry at which they change over.</summary>
    public int pointChangePath;
    public WaypointPath pathLoop = null!;
    public Vector2 positionPathLoop;
    public float speedPathLoop = 2;
    public Ease easeLoop = Ease.Linear;
    public bool isClosepathLoop;

    public int NumberOfEnemySelected { get => numberOfEnemySelected; set => numberOfEnemySelected = value; }

    public float TimeToNextAction { get => timeToNextAction; set => timeToNextAction = value; }

    protected override IEnumerator SpawnListEnemy()
    {
        yield return base.SpawnListEnemy();
        if (timeToBeginAction > 0) Run(ChooseEndlessly(timeToBeginAction, timeToNextAction, numberOfEnemySelected));
    }

    protected override void Prepare(BaseEnemy one) => SetPathEnemy(one);

    private void SetPathEnemy(BaseEnemy one)
    {
        if (one is not IFliesPathLoops flyer) return;
        if (_stylePath == StylePath.PathLoop) flyer.SetPathLoop(pathEnemy, speed, ease, isFirst: true);
        else flyer.SetPathInPathLoop(pathEnemy, speed, pathLoop, speedPathLoop, ease, easeLoop, isClosepathLoop, pointChangePath, positionPathLoop);
    }
}
