using System.Collections;

namespace Quorvel.Game.Combat;

// What levels can tell an enemy to do. While a move forbids attacks, those that would break it do nothing.
public partial class EnemyAction2017
{
    private const float SecondsOfWarning = 1.8f;
    private const float SecondsOfHovering = 3;
    private const float SecondsOfWindUp = 0.3f;

    [EnemyAction]
    public void Pause(float timePause)
    {
        if (!isDoActionWhenDoPath) return;
        M_SplineMove.Pause(timePause > 0 ? timePause : timeActionPause);
    }

    [EnemyAction]
    public virtual void Shoot()
    {
        if (isDoActionWhenDoPath) Attack(pausesPath: false);
    }

    /// <summary>Gathers light first: a shot that can be seen coming.</summary>
    [EnemyAction]
    public void ChargeShoot(bool isPause)
    {
        if (!isDoActionWhenDoPath) return;
        if (isPause) M_SplineMove.Pause(1.5f);
        if (EffectList.Instance?.FXChargeShoot is { } charge) BattlePools.ExplosionPool.Spawn(charge, new Vector2(0, -0.38f), parent: Object);
        _ = Delay(0.8f, () => Attack(pausesPath: false));
    }

    [EnemyAction]
    public void PauseAndShoot()
    {
        if (isDoActionWhenDoPath) Attack(pausesPath: true);
    }

    [EnemyAction]
    public void PauseAndShootLoop(float timeDelay)
    {
        if (_now.LoopsPausedShots) return;
        _now.LoopsPausedShots = true;
        _ = Run(AttackEvery(timeDelay, pausesPath: true));
    }

    [EnemyAction]
    public void ShootLoop(float timeDelay)
    {
        if (_now.LoopsShots) return;
        _now.LoopsShots = true;
        _ = Run(AttackEvery(timeDelay, pausesPath: false));
    }

    [EnemyAction]
    public void NewShoot(float timeDelay)
    {
        if (_now.LoopsNewShots) return;
        _now.LoopsNewShots = true;
        _ = Run(AttackEvery(timeDelay, pausesPath: false));
    }

    /// <summary>Dives to a line, sweeps across the ship while it fires, and returns.</summary>
    [EnemyAction]
    public void AttackShoot(float pointY, float speed, Ease ease)
    {
        if (!isDoActionWhenDoPath || BattleTargets.Player is not { } ship) return;
        EndCharge();
        _now.Charge = Run(Sweep(ship.Position.X, pointY, speed, ease));
    }

    /// <summary>Charges at where the ship is now, and flies back.</summary>
    [EnemyAction]
    public void AttackPlayer(float speedAttack, float speedBack, Ease easeAttack, Ease easeBack)
    {
        if (!isDoActionWhenDoPath || BattleTargets.Player is not { } ship) return;
        EndCharge();
        _now.Charge = Run(ChargeAt(ship, speedAttack, speedBack, easeAttack, easeBack));
    }

    [EnemyAction]
    public void WarningHazzard()
    {
        Warn(new Vector2(Object.Position.X, View.Height / 2 - 1.5f));
        M_SplineMove.Pause(SecondsOfWarning);
    }

    [EnemyAction]
    public void WarningNhen()
    {
        const float x = View.Width / 2 - 0.32f;
        Warn(new Vector2(-x, 5.2f));
        Warn(new Vector2(x, 5.2f));
        M_SplineMove.Pause(SecondsOfWarning);
    }

    [EnemyAction]
    public void WarningAtPoint(Vector2 point, bool isByScreen, float distance)
    {
        if (isByScreen && point.Y != 0) point.Y = MathF.Sign(point.Y) * (View.Height / 2 - distance);
        Warn(point);
    }

    /// <summary>One drop a life.</summary>
    [EnemyAction]
    public void DropItem()
    {
        if (_now.Dropped) return;
        _now.Dropped = true;
        Get<EnemyDropItem>()?.Drop();
    }

    [EnemyAction] public void CannotDoActionWhenDoPath() => isDoActionWhenDoPath = false;

    /// <summary>Hovers in a loose figure of eight around its place.</summary>
    [EnemyAction]
    public void MoveEnemyRandom(float timeDelay, float minX, float maxX, float minY, float maxY, bool autoKill)
    {
        _now.Hover?.Stop();
        _now.Hover = Run(Hover());

        IEnumerator Hover()
        {
            if (tweener != null) yield return tweener;
            yield return null;
            tweenMoveRandom?.Kill();
            _now.AutoKillHover = autoKill;
            var home = Object.Position;
            Vector2[] points = [home, home + Away(-1, 1), home + Away(-1, -1), home, home + Away(1, 1), home + Away(1, -1), home];
            tweenMoveRandom = FlyThrough(points, SecondsOfHovering, isSpeed: false, PathKind.Straight, facesWay: false).Ease(Ease.Linear).After(timeDelay)
                .Loop(-1);
        }

        Vector2 Away(float x, float y) => new(x * Rng.Play.Range(minX, maxX), y * Rng.Play.Range(minY, maxY));
    }

    /// <summary>Winds up, fires and rests, with the gun set that is chosen now.</summary>
    public void Attack(bool pausesPath)
    {
        if (pausesPath) M_SplineMove.Pause();
        if (enemyChangeAnimation != null) enemyChangeAnimation.ChangeAnim_Atk_Step1();
        else if (pausesPath) FlyOn();
    }

    protected override void StopMoving()
    {
        EndCharge();
        ForgetPlace();
        base.StopMoving();
    }

    // A beam would sweep across the screen with it, unannounced.
    protected override void GiveUp()
    {
        base.GiveUp();
        Object.Each<IWeapon>(alsoInactive: true).BreakOff();
        _ = Run(FallSilent());
    }

    protected static void Warn(Vector2 place)
    {
        if (Fu.SpawnExplosion(EffectList.Instance?.WarningHazzard, place) != null) SoundManager.SoundDangerous();
    }

    // The first attack comes at once; later ones only while it is seen and free to act.
    private IEnumerator AttackEvery(float seconds, bool pausesPath)
    {
        var pause = Wait.Seconds(MathF.Max(seconds, Time.StepSeconds));
        Attack(pausesPath);
        while (true)
        {
            yield return pause;
            if (!isDoActionWhenDoPath || !enemyInScreen) continue;
            enemyChangeGunIns?.GetTypeGunToShoot();
            Attack(pausesPath);
        }
    }

    // Its guns fire on as it flies off, but not from where nobody sees it.
    private IEnumerator FallSilent()
    {
        while (true)
        {
            if (!View.Holds(Object.Position))
                foreach (var gun in Object.Each<BrxShotCtrl>()) gun.CeaseFire();
            yield return null;
        }
    }

    private IEnumerator ChargeAt(SceneObject ship, float speed, float speedBack, Ease ease, Ease easeBack)
    {
        var home = Leave();
        Body?.WindUp(SecondsOfWindUp);
        yield return Wait.Seconds(SecondsOfWindUp);
        yield return _now.ChargeTween = Object.MoveTo(ship.Position, 1).BySpeed(speed).Ease(ease);
        yield return _now.ChargeTween = Object.MoveLocalTo(home, 1).BySpeed(speedBack).Ease(easeBack);
        Return();
    }

    private IEnumerator Sweep(float shipX, float y, float speed, Ease ease)
    {
        var home = Leave();
        var left = Math.Clamp(shipX - 1, -View.Width / 2, View.Width / 2);
        Body?.WindUp(SecondsOfWindUp);
        yield return Wait.Seconds(SecondsOfWindUp);
        yield return _now.ChargeTween = Object.MoveTo(new Vector2(shipX, y), 1).BySpeed(speed).Ease(ease);
        Attack(pausesPath: false);
        yield return _now.ChargeTween = Object.MoveTo(new Vector2(left, y), 1).BySpeed(speed).Ease(Ease.Linear);
        yield return _now.ChargeTween = Object.MoveTo(new Vector2(shipX + 1, y), 1).BySpeed(speed).Ease(Ease.Linear);
        yield return _now.ChargeTween = Object.MoveLocalTo(home, 1).BySpeed(speed);
        Return();
    }

    // Its place in its group, which may have moved on meanwhile. Sent out again on its way, it still comes back to that one.
    private Vector2 Leave()
    {
        _now.Errand ??= Run(StayAway());
        return _now.LeftFrom ??= Object.LocalPosition;
    }

    private void Return()
    {
        ForgetPlace();
        Hold(false);
    }

    private void ForgetPlace()
    {
        _now.Errand?.Stop();
        (_now.Errand, _now.LeftFrom) = (null, null);
    }

    private void EndCharge()
    {
        // One that was cut off from outside has not forgotten its place.
        if (!IsCharging) ForgetPlace();
        _now.Charge?.Stop();
        _now.ChargeTween?.Kill();
    }

    /// <summary>Along its path again, unless it is away from it.</summary>
    public void FlyOn()
    {
        if (!IsSentOut) M_SplineMove.Resume();
    }

    /// <summary>Its path and its other moves wait, or go on.</summary>
    public void Hold(bool held)
    {
        if (held) M_SplineMove.Pause();
        else M_SplineMove.Resume();
        if (tweener is { } flight) flight.Paused = held;
        if (tweenMoveRandom is { } roaming) roaming.Paused = held;
    }
}
