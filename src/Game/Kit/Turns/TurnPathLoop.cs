using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>Brings several kinds of enemies that circle on a path and are sent out from there.</summary>
public sealed class TurnPathLoop : SpawnByNumberExtend, ITurnCanIntegrateEndless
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
        if (timeToBeginAction > 0) RunForThisStart(ChooseEndlessly(timeToBeginAction, timeToNextAction, numberOfEnemySelected));
    }

    protected override void Prepare(BaseEnemy one) => SetPathEnemy(one);

    private void SetPathEnemy(BaseEnemy one)
    {
        var entersFirst = _stylePath == StylePath.PathToPathLoop;
        // The entry lies where the loop will be; a plain loop begins at the enemy.
        if (entersFirst) one.Object.Position = positionPathLoop;
        new PathEntry { path = pathEnemy, speed = speed, ease = ease, loop = PathLoop.Loop }.Begin(one);
        if (!entersFirst) return;
        var mover = one.M_SplineMove;
        var changeAt = Math.Clamp(pointChangePath, 1, mover.WaypointCount - 1);
        mover.AtWaypoint(changeAt, () => ChangeOver(one));
    }

    private void ChangeOver(BaseEnemy one) => new PathEntry
    {
        path = pathLoop, speed = speedPathLoop, ease = easeLoop, loop = PathLoop.Loop, closed = isClosepathLoop, beginsHere = true,
    }.Begin(one);
}
