using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>An enemy that is scripted by data: points to fly to, a path to change to, and what happens at that path's waypoints.</summary>
public class BaseEnemyAI : BaseEnemy
{
    public List<DataTweenGoToPoint> tweenGoPoint = [];
    public EFirstProperty eFirstProperty = new();
    public AttrSetPath attrSetPath = new();
    public ExtrasAction extraA = new();
    public Sprite? spriteEnemy;
    public Colour spriteColorChange = new(1, 0.4f, 0.4f);
    public float timeChangeColor = 0.08f;
    public BrxShotCtrl? brxShotCtrl;

    private const string Gem = "Item_Gems1";

    private Routine? _series;
    private Tween? _move;
    private float tempSpeedEnemy;

    /// <summary>As its template has them: a turn's script holds for one life.</summary>
    private (List<DataTweenGoToPoint> Points, AttrSetPath Change, float Speed, Ease Ease, int StartPoint, bool FliesToPath) _own;

    /// <summary>Points still to fly to.</summary>
    public int countTween { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        var mover = M_SplineMove;
        tempSpeedEnemy = mover.Speed;
        _own = (tweenGoPoint, attrSetPath, mover.Speed, mover.Ease, mover.StartPoint, mover.FliesToPath);
    }

    public override void ClearData()
    {
        base.ClearData();
        var mover = M_SplineMove;
        (tweenGoPoint, attrSetPath, mover.Speed, mover.Ease, mover.StartPoint, mover.FliesToPath) = _own;
        tempSpeedEnemy = mover.Speed;
        mover.ForgetWaypointCalls();
    }

    public override void OnTakeDamage(int damage)
    {
        if (spriteEnemy is { } look) _ = look.TintTo(spriteColorChange, timeChangeColor).WhenEnded(() => look.Tint = Colour.White);
        base.OnTakeDamage(damage);
    }

    public override void Die(EnemyKilledBy killedBy)
    {
        if (State == EnemyState.InPool) return;
        EndSeries();
        M_SplineMove.Speed = tempSpeedEnemy;
        if (killedBy == EnemyKilledBy.Player)
        {
            Pool_EffectDie();
            if (Templates.Has(Gem)) BattlePools.ItemPool.Spawn(Templates.Get(Gem), Object.Position);
        }
        base.Die(killedBy);
    }

    /// <summary>Takes over what its turn has written into <see cref="eFirstProperty"/>.</summary>
    public void SetupFirstProperty()
    {
        if (eFirstProperty.score >= 0) score = eFirstProperty.score;
        if (eFirstProperty.HP >= 0) currentHP = maxHP = eFirstProperty.HP;
        var mover = M_SplineMove;
        (mover.Speed, mover.Ease, mover.StartPoint, mover.FliesToPath) = (eFirstProperty.speed, eFirstProperty.easeType, eFirstProperty.startPoint,
            eFirstProperty.moveToPath);
        mover.ChangeSpeed(tempSpeedEnemy = eFirstProperty.speed);
    }

    /// <summary>Leaves its path and flies to its points, one after the other.</summary>
    [EnemyAction]
    public void SetGoToPoint()
    {
        EndSeries();
        M_SplineMove.StopMove();
        countTween = tweenGoPoint.Count;
        _series = Run(FlySeries());
    }

    [EnemyAction]
    public void SetNewPath()
    {
        M_SplineMove.StopMove();
        if (attrSetPath.setPathType != TypeSetPath.PathTurnES) M_SplineMove.Ease = attrSetPath.easyNew;
        if (attrSetPath.newPath is not { } path) return;
        SetPath(path);
        _ = Delay(attrSetPath.delaySetPath, BindWaypoints);
    }

    [EnemyAction] public void StartShotingGun() => brxShotCtrl?.StartShotRoutine();

    [EnemyAction] public void StartShottingGunWithDelay() => ShootAfter(extraA.delayShooting);

    [EnemyAction] public void StopShotingGun() => brxShotCtrl?.StopShotRoutine();

    [EnemyAction] public void StopPathAfterDelay() => M_SplineMove.Pause(extraA.delayResume);

    [EnemyAction] public bool CheckStoreItem() => extraA.itemObj != null;

    [EnemyAction]
    public void SpawnItem()
    {
        if (CheckStoreItem()) BattlePools.ItemPool.Spawn(extraA.itemObj!, Object.Position);
    }

    [EnemyAction]
    public void ForceDie()
    {
        Fu.SpawnExplosion(dieExplosion, Object.Position);
        Die(EnemyKilledBy.DeadZone);
    }

    [EnemyAction] public void DebugTest(string text) => Log.Error(text);

    private IEnumerator FlySeries()
    {
        for (; countTween > 0; countTween--)
        {
            var point = tweenGoPoint[^countTween];
            if (point.durationNDelay.Y > 0) yield return Wait.Seconds(point.durationNDelay.Y);
            if (point.typeTimeShot.HasFlag(TypeShot.ShotOPlay)) ShootAfter(point.delayShot.X);
            yield return FlyTo(point);
            if (point.lookBottomComplete > 0) _ = Object.TurnShortest(point.lookBottomComplete, point.speedLook);
            if (point.typeTimeShot.HasFlag(TypeShot.ShotODone)) ShootAfter(point.delayShot.Y);
            if (!point.typeTimeShot.HasFlag(TypeShot.SwitchSNP)) continue;
            countTween = 0;
            SetNewPath();
            yield break;
        }
    }

    private IEnumerator FlyTo(DataTweenGoToPoint point)
    {
        var goal = point.isRelative ? Object.Position + point.position : point.position;
        var move = _move = Object.MoveTo(goal, point.durationNDelay.X).Ease(point.easeType).Loop(point.numberLoop == 0 ? 1 : point.numberLoop, point.loopType);
        while (move is { Finished: false })
        {
            if (point.lookAhead && Vector2.Distance(Object.Position, goal) > 2 * point.durationNDelay.X)
                Object.Rotation += Angles.Difference(Object.Rotation, Angles.Of(goal - Object.Position))
                    * Time.Delta / MathF.Max(point.speedLook, Time.StepSeconds);
            yield return null;
        }
    }

    private void BindWaypoints()
    {
        foreach (var action in attrSetPath.dataAction) M_SplineMove.AtWaypoint(action.point, () => Act(action));
    }

    private void Act(DataActionSetPath action)
    {
        if (action.actionSetPath.HasFlag(ActionSetPath.SpeedChange))
            _ = Delay(MathF.Max(0, action.dataSpeed.Y), () => M_SplineMove.ChangeSpeed(M_SplineMove.Speed = action.dataSpeed.X));
        if (action.actionSetPath.HasFlag(ActionSetPath.PauseMove)) M_SplineMove.Pause(action.delayPauseMove.X);
        if (action.actionSetPath.HasFlag(ActionSetPath.Shotting)) ShootAfter(action.delayPauseMove.Y);
    }

    private void ShootAfter(float seconds) => _ = Delay(MathF.Max(0, seconds), StartShotingGun);

    private void EndSeries()
    {
        countTween = 0;
        _series?.Stop();
        _move?.Kill();
    }
}
