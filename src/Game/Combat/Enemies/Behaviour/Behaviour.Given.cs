namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyChangeAnimation
{
    public bool GetBoolAnim(string nameParameter) => _poses?.Flag(nameParameter) == true;

    public void ChangeParameterAnimBoolTrue(string para) => _poses?.SetFlag(para, true);

    public void ChangeParameterAnimBoolFalse(string para) => _poses?.SetFlag(para, false);

    public void KillTween() => myTween?.Kill();

    /// <summary>Marks that clips may carry, and that mean nothing.</summary>
    public void StopAPoint(int id) { }

    public void MoveTweenToTarget() { }

    /// <summary>For trying a kind out: an attack after 2 s, and then every 6 s.</summary>
    public void EnemyShootTest()
    {
        if (_kind is { HasTrial: true }) _trial = Delay(2, () =>
        {
            _trial = Repeat(6, ChangeAnim_Atk_Step1);
            ChangeAnim_Atk_Step1();
        });
    }

    public void EnemyStopShoot()
    {
        if (_kind != AttackKind.Of(AttackKind.SmallFly)) return;
        _trial?.Stop();
        Perform(Act.StopFirst);
    }
}

public partial class EnemyAction2017
{
    /// <summary>Once a life: the speed that its turn has set.</summary>
    [EnemyAction]
    public virtual void ChangeSpeed()
    {
        if (_now.ChangedSpeed) return;
        _now.ChangedSpeed = newSpeed >= 0;
        if (newSpeed < 0) Log.Error("speed can't < 0");
        else ChangeSpeedNew(newSpeed);
    }

    /// <summary>Stops all enemies of its turn on their paths.</summary>
    public void PauseListEnemy(float timePause)
    {
        foreach (var sibling in Object.Parent?.Children ?? []) sibling.Get<BaseEnemy>()?.M_SplineMove.Pause(timePause);
    }

    [EnemyAction]
    public void StartMove(WaypointPath? pathManager, float speed, Ease ease, bool isLoop, bool isFlipPath)
    {
        if (pathManager == null) return;
        if (isLoop) M_SplineMove.Loop = PathLoop.Loop;
        Fly(pathManager, speed > 0 ? speed : 1, ease);
        if (isFlipPath) Retrace(pathManager.Kind, isMirrored: true);
        BindReachingWaypoint();
    }
}
