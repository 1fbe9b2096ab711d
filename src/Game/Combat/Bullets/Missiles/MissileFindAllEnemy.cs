namespace Quorvel.Game.Combat;

/// <summary>A missile of a salvo: drifts, then heads for the enemy it was given, or for any other.</summary>
public sealed partial class MissileFindAllEnemy : Behaviour
{
    /// <summary>So long after it took aim it lets go, if the level is over by then.</summary>
    public float timeFollow = 1;
    public float initialVelocity = 3;
    public float acceleration = 8;
    public float speedRotation = 5;

    /// <summary>Sets out at once instead of drifting for a second first, and takes no second target.</summary>
    public bool isUnDelay;

    private const float SecondsToAim = 0.25f;
    private const float SecondsToDrift = 0.75f;

    private readonly List<SceneObject> _enemies = new(32);
    private Flight _now;

    protected override void OnEnable() => _now = default;

    protected override void OnUpdate()
    {
        KeepTime();
        if (!_now.Flying) return;
        if (_now.Target != null && !_now.Target.IsInPlay())
        {
            _now.Target = null;
            return;
        }
        var dt = BattleClock.Player.Delta * this.GetTimeSphereOfObj();
        _now.Velocity += acceleration * (_now.Target == null ? dt : BattleClock.Player.Delta);
        if (_now.Target != null) Object.SteerTo(_now.Target.Position, dt * speedRotation);
        else if (!isUnDelay) _now.Target = AnyEnemy();
        Object.Position += Object.Right * (_now.Velocity * dt);
        if (!View.Holds(Object.Position, 2)) this.ReleaseOwnBullet();
    }

    public void FindTarget(SceneObject? enemy)
    {
        if (isUnDelay) FindEnemy(0.4f, enemy);
        else _now = new Flight { Given = enemy, SetsOutIn = 1 };
    }

    /// <summary>Flies, and after the delay takes that enemy.</summary>
    public void FindEnemy(float delay, SceneObject? enemy)
    {
        var pace = this.GetTimeSphereOfObj();
        _now = new Flight
        {
            Flying = true, Velocity = initialVelocity, Given = enemy, AimsIn = (SecondsToAim + delay) / pace, LetsGoIn = (SecondsToAim + timeFollow) / pace
        };
    }

    public IReadOnlyList<SceneObject> FindAllEnemy()
    {
        BattleTargets.ListEnemies(_enemies);
        return _enemies;
    }

    /// <summary>Lets the missile that a launcher's bullet is drift aside, and gives it its enemy of the salvo's list.</summary>
    internal static void Launch(BrxBullet bullet, float rotation, Vector2 drift, List<SceneObject> enemies, int number)
    {
        bullet.Object.Rotation = rotation;
        _ = bullet.Object.MoveTo(bullet.Object.Position + drift, SecondsToDrift).On(BattleClock.Player);
        bullet.Object.Need<MissileFindAllEnemy>().FindTarget(enemies.Count == 0 ? null : enemies[number % enemies.Count]);
    }

    private SceneObject? AnyEnemy() => FindAllEnemy().Count == 0 ? null : _enemies[Rng.Play.Range(0, _enemies.Count)];

    // Counted down here, for a wing fires too many of them to give each its own waits.
    private void KeepTime()
    {
        if (RunsOut(ref _now.SetsOutIn)) FindEnemy(0, _now.Given);
        if (RunsOut(ref _now.AimsIn)) TakeTarget();
        if (RunsOut(ref _now.LetsGoIn)) LetGoAfterLevel();
    }

    private static bool RunsOut(ref float seconds) => seconds > 0 && (seconds -= BattleClock.Player.Delta) <= 0;

    private void TakeTarget() => _now.Target = _now.Given.IsInPlay() ? _now.Given : AnyEnemy();

    private void LetGoAfterLevel()
    {
        if (BattleState.GameFinished) _now.Target = null;
    }

    private struct Flight
    {
        public bool Flying;
        public float Velocity, SetsOutIn, AimsIn, LetsGoIn;
        public SceneObject? Given, Target;
    }
}
