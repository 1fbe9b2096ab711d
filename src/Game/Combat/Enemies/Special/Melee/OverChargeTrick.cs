using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Can be hit only while it charges its laser or fires it. Enough hits in one charge break its gauge and stun it.</summary>
public class OverChargeTrick : EnemyTrick, IWeapon
{
    public SceneObject shield = null!, gunLaser = null!;

    /// <summary>The head that follows the ship while the laser burns.</summary>
    public SceneObject avatarEnemy = null!;
    public Particles effect = null!;

    /// <summary>The gauge's pieces: left breaks first, then right, then bottom.</summary>
    public SceneObject effect_L = null!, effect_R = null!, effect_B = null!;
    public float timeShowLaser = 2, timeStun = 3;

    /// <summary>Hits that break the whole gauge.</summary>
    public float damageIsStun = 100;

    private const float SecondsOfCharge = 4.25f, SpeedOfHead = 1.2f;

    private Life _now;

    public bool isStun => _now.IsStunned;

    /// <summary>Hits left on the gauge; it stands still while the laser burns.</summary>
    public float DamageLimit
    {
        get => _now.Gauge;
        set
        {
            if (_now.Fires) return;
            _now.Gauge = value;
            var piece = value <= 0 ? effect_B : value <= damageIsStun / 3 ? effect_R : value <= 2 * damageIsStun / 3 ? effect_L : null;
            if (piece is not { Active: true }) return;
            piece.Active = false;
            Aiming.Pop(piece.Position);
            if (piece != effect_B || !effect.Object.Active) return;
            _now.IsBroken = true;
            _ = Run(Stun());
        }
    }

    protected override void OnEnable()
    {
        _now = default;
        effect.Shine(false);
        MendGauge();
        Close();
    }

    protected override void OnUpdate()
    {
        if (_now.Fires) avatarEnemy.TurnToShip(SpeedOfHead);
        else avatarEnemy.Rotation = 0;
    }

    public void StartOverChangeShootLoop(float timeLoop) => _ = Run(Beats(timeLoop));

    public void CeaseFire()
    {
        StopAll();
        effect.Shine(false);
        gunLaser.Active = _now.Fires = false;
    }

    private IEnumerator Beats(float timeLoop)
    {
        while (true)
        {
            MendGauge();
            if (Enemy.MayAttack && !isStun) yield return ChargeAndFire();
            yield return Wait.Seconds(MathF.Max(timeLoop, Time.StepSeconds));
        }
    }

    private IEnumerator ChargeAndFire()
    {
        Enemy.M_SplineMove.Pause();
        Enemy.ChangeColliderStatus(true);
        (shield.Active, _now.IsBroken) = (false, false);
        effect.Shine(true);
        Enemy.Announce(SecondsOfCharge);
        Sound.Play("BossCharge");
        yield return Wait.Seconds(SecondsOfCharge);

        // A stun may be over by now; the charge is lost all the same.
        if (_now.IsBroken) yield break;
        effect.Shine(false);
        (gunLaser.Active, _now.Fires) = (true, true);
        SoundManager.SoundLaser();
        yield return Wait.Seconds(timeShowLaser);
        Enemy.Pose("isAttack3");
        Close();
        Enemy.M_SplineMove.Resume();
    }

    private IEnumerator Stun()
    {
        yield return Wait.Seconds(0.25f);
        effect.Shine(false);
        Aiming.Pop(effect.Object.Position);
        _now.IsStunned = true;
        Enemy.Announce(0, "isStun");
        yield return Wait.Seconds(timeStun);
        Enemy.Pose("isIdle");
        Close();
        Enemy.M_SplineMove.Resume();
    }

    // What was shot off stays off until the next beat.
    private void MendGauge() => effect_L.Active = effect_R.Active = effect_B.Active = true;

    private void Close()
    {
        (_now.Fires, _now.IsStunned, _now.Gauge) = (false, false, damageIsStun);
        gunLaser.Active = false;
        shield.Active = true;
        Enemy.ChangeColliderStatus(false);
    }

    private struct Life
    {
        public float Gauge;
        public bool Fires, IsStunned, IsBroken;
    }
}

public sealed class EnemyOverChangeController : OverChargeTrick;

public sealed class EnemyOverChargeNewTool : NewTool<OverChargeTrick>
{
    [EnemyAction] public void StartOverChangeShootLoop(float timeLoop) => Trick.StartOverChangeShootLoop(timeLoop);
}

/// <summary>Every hit takes one off the gauge, however hard it is.</summary>
public class EnemyOverChangeCollision() : SpecialCollision(connectedDivisor: 1, connectorShares: 0)
{
    private OverChargeTrick Charger => field ??= Object.Need<OverChargeTrick>();

    protected override void ShowHit()
    {
        Charger.DamageLimit--;
        SoundManager.SoundBullet_Enemy();
    }
}

public sealed class EnemyOverChargeCollisionNewTool : EnemyOverChangeCollision;
