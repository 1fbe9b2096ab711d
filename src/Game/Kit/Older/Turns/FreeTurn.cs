namespace Tarnwell.Demo;

/// <summary>An older turn that somebody calls, as often as it is idle. It may come out of its caller and stay with it.</summary>
public class FreeTurn : ListTurn<MiniTurnEx1>
{
    public SceneObject? target;
    public bool followTarget, followTargetLerp = true;

    /// <summary>The share of the distance that it makes good in a second.</summary>
    public float followSpeed = 2;

    public bool spawnInTarget;
    public float newSpeed = 2;

    protected bool ComesOutOfTarget => spawnInTarget && target.Alive();

    protected override void OnUpdate()
    {
        if (IsRunning && followTarget && target.Alive() && target.ActiveInTree)
            Object.Position = Maths.Lerp(Object.Position, target.Position, followTargetLerp ? Math.Clamp(followSpeed * Time.Delta, 0, 1) : 1);
    }

    public override void Aim(SceneObject? caller) => target = caller ?? target;

    public override int StartCountDelayTurn()
    {
        if (IsRunning)
        {
            Log.Error($"FreeTurn: Turn {Object.Name} đang chạy rồi, gọi ít thôi");
            return 0;
        }
        if (!target.Alive()) Log.Warn("FreeTurn: No targer");
        if (timeToBegin > 0) Log.Warn("Free turn có timeToBegin > 0, cái này không được, gọi là phải chạy luôn");
        timeToBegin = 0;
        return base.StartCountDelayTurn();
    }

    public override void BeginTurn()
    {
        // First, or the jump would carry off whoever has come already.
        if (followTarget && target.Alive()) Object.Position = target.Position;
        entry?.beginsHere = ComesOutOfTarget;
        base.BeginTurn();
    }

    protected override int CountOf(MiniTurnEx1 mini) => Math.Max(1, mini.number);

    protected override Vector2 OffsetOf(MiniTurnEx1 mini, int number) => ComesOutOfTarget ? target!.Position - Object.Position : Vector2.Zero;

    protected override void Prepare(BaseEnemy one, MiniTurnEx1 mini, int number)
    {
        if (ComesOutOfTarget) one.Object.Rotation = target!.Rotation;
    }
}

/// <summary>The free turn of bosses: its first entry's kind, so many times or once at each place of the field.</summary>
public sealed class FreeTurnYarrobd : FreeTurn
{
    public float timePauseAction = 3;
    public WaypointPath? newPath;
    public Vector2 posStartPathNew;
    public bool syncAnimation;
    public bool enemyStartByNumber = true, enemyStartByPosition;
    public int number = 1;
    public List<Vector2> startPosition = [];

    private bool IsByPosition => enemyStartByPosition && !enemyStartByNumber;

    public void SetDataToEnemy(EnemyData one) => Hand(one, newSpeed, timePauseAction, syncAnimation, newPath, posStartPathNew);

    // It waits for exactly those that it brings.
    protected override int CountOf(MiniTurnEx1 mini) => mini != listMiniTurn[0] ? 0 : IsByPosition ? startPosition.Count : Math.Max(0, number);

    protected override Vector2 OffsetOf(MiniTurnEx1 mini, int number) =>
        IsByPosition && !ComesOutOfTarget ? startPosition[number] - Object.Position : base.OffsetOf(mini, number);

    protected override void Prepare(BaseEnemy one, MiniTurnEx1 mini, int number)
    {
        base.Prepare(one, mini, number);
        if (one is EnemyData ordinary) SetDataToEnemy(ordinary);
    }
}
