using System.Collections;

namespace Tarnwell.Demo;

/// <summary>Tells the log of its life, turns and drops things when its path says so.</summary>
public class Enemy1 : DemoEnemy
{
    public bool syncAnimation = true;

    private Rig? _anim;

    [EnemyAction] public void PrintStart() => Log.Info($"Enemy: {Object.Name} start{Index}");

    [EnemyAction] public void PrintIndex() => Log.Info($"Enemy: {Object.Name} index: {Index}");

    [EnemyAction] public void PrintDie() => Log.Info($"Enemy: {Object.Name} die{Index}");

    [EnemyAction] public void LookDown() => Object.TurnTo(-90, 1).Ease(Ease.InQuad);

    [EnemyAction] public void DropItem(SceneObject item) => BattlePools.ItemPool.Spawn(item, Object.Position);

    public override void RestartAnimator()
    {
        if (syncAnimation && _anim?.Current() is { } playing) _anim.Play(playing.Name, playing.Loops, mix: 0);
    }

    /// <summary>It does not fly off: it counts as the player's kill.</summary>
    public override void ForceRemove()
    {
        base.ForceRemove();
        Die(EnemyKilledBy.Player);
    }

    protected override void OnStart() => _anim = Object.GetInChildren<Rig>();
}

/// <summary>Calls in more of its kind.</summary>
public sealed class BabyEnemy : Enemy1
{
    public float delay = 0.5f;

    [EnemyAction] public void RestartTurn() => Delay(delay, () => FreeWave.Instance.StartTurn("Baby"));
}

/// <summary>Circles, against the clock if its first number is below 0, and leaves at a right angle.</summary>
public sealed class Enemy2 : DemoEnemy
{
    private const float Radius = 2, WayOut = 20, SecondsToLeave = 4;

    private Routine? _circle;

    /// <summary>Its heading and speed.</summary>
    public Vector2 dir { get; private set; }

    [EnemyAction] public void GoAway()
    {
        Stop(_circle);
        dir = Angles.Turn(dir, -90);
        if (dir != Vector2.Zero) Object.MoveTo(Object.Position + Vector2.Normalize(dir) * WayOut, SecondsToLeave);
    }

    [EnemyAction] public void MoveCircle()
    {
        M_SplineMove.Pause();
        Stop(_circle);
        _circle = Run(Circle(properties is [< 0, ..] ? Radius : -Radius));
    }

    protected override void OnEnable() => dir = default;

    private IEnumerator Circle(float rise)
    {
        for (var angle = 0f; !isRemoved && currentHP >= 1; angle += Time.Delta)
        {
            dir = new Vector2(Radius * MathF.Cos(angle), rise * MathF.Sin(angle));
            Object.Position += Angles.Turn(dir, Object.Rotation) * Time.Delta;
            yield return null;
        }
    }
}

/// <summary>Takes one of its paths, then slides to the point that its two numbers name.</summary>
public sealed class Enemy3 : DemoEnemy
{
    private const float SecondsToSlide = 2;

    public WaypointPath[] listPath = [];

    public override void Restart()
    {
        base.Restart();
        if (listPath.GetRandom() is not { } path) return;
        M_SplineMove.ForgetWaypointCalls();
        if (properties is [var x, var y, ..]) M_SplineMove.AtWaypoint(path.Points.Length - 1, () => Object.MoveTo(new Vector2(x, y), SecondsToSlide));
        M_SplineMove.SetPath(path);
    }
}

/// <summary>Flies its path turned clockwise by its first number.</summary>
public sealed class Asteroid : DemoEnemy
{
    [EnemyAction] public void DelayRandom(float time) => M_SplineMove.Pause(MathF.Max(float.Epsilon, Rng.Play.Range(0f, time)));

    public override void SetPath(WaypointPath path, bool closed = false, Vector2? at = null)
    {
        base.SetPath(path, closed, at);
        if (properties is not [var degrees, ..]) return;
        newPathTransform!.Rotation = -degrees;
        M_SplineMove.SetPath(newPathTransform.Need<WaypointPath>());
    }
}
