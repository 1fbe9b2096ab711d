using System.Collections;

namespace Quorvel.Game.Kit;

public partial class BaseEnemy
{
    /// <summary>Enemies are drawn facing down.</summary>
    protected const float LooksDown = 180;

    private const float SecondsForOwnWayOut = 6;

    /// <summary>Ample for any flight out; whoever is still there is held by something of its own.</summary>
    private const float LongestFlightOut = 5;

    private PathMover? _mover;

    /// <summary>What flies it along waypoint paths.</summary>
    public PathMover M_SplineMove
    {
        get => _mover ??= Get<PathMover>() ?? (PathMover)Object.Add(new PathMover { StartsByItself = false, HeadingOffset = LooksDown });
        set => _mover = value;
    }

    /// <summary>Its own copy of the path it flies.</summary>
    public SceneObject? newPathTransform { get; protected set; }

    /// <summary>How fast it flies its next path.</summary>
    public virtual void SetPathSpeed(float speed) => M_SplineMove.Speed = speed;

    /// <summary>Flies a copy of the path that stands where the enemy is, or at a place.</summary>
    public virtual void SetPath(WaypointPath path, bool closed = false, Vector2? at = null)
    {
        BattlePools.PathPool.Despawn(newPathTransform);
        newPathTransform = BattlePools.PathPool.Spawn(path.Object, at ?? Object.Position, path.Object.Rotation);
        var copy = newPathTransform.Need<WaypointPath>();
        copy.Closed = path.Closed || closed;
        M_SplineMove.SetPath(copy);
        M_SplineMove.Arrived -= LeaveAtPathEnd;
        M_SplineMove.Arrived += LeaveAtPathEnd;
    }

    /// <summary>A path that ends out of sight is a way out.</summary>
    private void LeaveAtPathEnd()
    {
        if (View.Holds(Object.Position, 0.3f)) return;

        // It may count for the player, but nobody has heard it break.
        isSoundDie = true;
        Die(enemyCollisionBase?.LostAs ?? EnemyKilledBy.DeadZone);
    }

    public virtual void RestartAnimator() { }

    /// <summary>Holds it back on its path for some frames, so that those of one moment spread out.</summary>
    public virtual IEnumerator PauseAndResumeMoveAfterFrame(float startSpeed, int frame)
    {
        if (frame < 1) yield break;
        M_SplineMove.ChangeSpeed(0.01f);
        for (var i = 0; i < frame; i++) yield return null;
        M_SplineMove.ChangeSpeed(startSpeed);
        RestartAnimator();
    }

    [EnemyAction] public void BaseMoveStraight(float speed, Ease ease, Vector2 direction) =>
        Object.MoveTo(Object.Position + direction, 1).BySpeed(speed).Ease(ease);

    [EnemyAction] public void BaseTeleport(Vector2 point) => Object.Position = point;

    /// <summary>Its own explosion, or the common one.</summary>
    public virtual void Pool_EffectDie() => Fu.SpawnExplosion(dieExplosion.OrNull() ?? EffectList.Instance?.EnemyDie, Object.Position);

    /// <summary>Calls in a group that no wave starts, by its name.</summary>
    [EnemyAction] public void CallFreeTurn(string turnName)
    {
        FreeWave.GetTurn(turnName)?.Aim(Object);
        _ = FreeWave.StartTurn(turnName);
    }

    /// <summary>Starts every turn of that name in its own wave.</summary>
    [EnemyAction] public void CallAllTurn(string turnName)
    {
        if (MotherTurn.OrNull()?.MotherWave is not { } wave) return;
        foreach (var turn in wave.InactiveTurns.Concat(wave.ActiveTurns).Where(turn => turn.Object.Name == turnName).ToArray())
            turn.StartWithDelayAndDisplay();
    }

    protected Tween FlyThrough(IReadOnlyList<Vector2> points, float speedOrDuration, bool isSpeed, PathKind kind, bool facesWay)
    {
        var flight = Object.MoveThrough(points, speedOrDuration, kind, facesWay, LooksDown);
        return isSpeed ? flight.BySpeed(MathF.Max(speedOrDuration, 0.01f)) : flight;
    }

    /// <summary>Ends whatever moves it now.</summary>
    protected virtual void StopMoving()
    {
        _mover?.StopMove();
        Tweens.KillAll(Object);
    }

    /// <summary>A formation's carrier would take it along, and is switched off with its turn.</summary>
    protected void LeaveCarrier()
    {
        if (MotherTurn.Alive() && Object.Parent != MotherTurn.Object && MotherTurn.Object.ActiveInTree) Object.SetParent(MotherTurn.Object);
    }

    /// <summary>Ends what it is at, to fly off.</summary>
    protected virtual void GiveUp() => StopMoving();

    /// <summary>On its way out; it ends when nobody sees it any more.</summary>
    protected virtual bool IsSeenLeaving() => View.Holds(Object.Position, 1);

    /// <summary>Ignored enemies leave upwards and to their side, faster and faster, and count out once nobody sees them.</summary>
    private IEnumerator FlyOff(bool ownWayOut)
    {
        LeaveCarrier();
        if (ownWayOut) yield return Wait.Seconds(SecondsForOwnWayOut);
        // One that was shot down ends in its own way, and counts; so does one that is hit on its way out.
        if (!fxDie) GiveUp();
        var way = Vector2.Normalize(new Vector2(Object.Position.X < 0 ? -0.5f : 0.5f, 1));
        var latest = Time.Now + LongestFlightOut;
        for (var speed = 1f; !fxDie && IsSeenLeaving() && Time.Now < latest; speed += 8 * Time.Delta)
        {
            Object.Position += way * speed * Time.Delta;
            yield return null;
        }
        if (!fxDie) Die(EnemyKilledBy.TimeOut);
    }
}
