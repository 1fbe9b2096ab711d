using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Spins up, and flings its shots just before the spin ends.</summary>
public sealed class Wingman13MagicWheel : WingmanNew, IPowersFrom<WingM13MagicWheelSheetSource>
{
    public DroneChangeAnim droneChangeAnim = null!;

    private const float ShareBeforeShot = 0.8f;

    /// <summary>Seconds from one shot to the next.</summary>
    public float fireRate => mainWeaponBrxShotCtrl!.m_shotList[0].m_afterDelay / mainWeaponBrxShotCtrl.FireRate;
    protected override IEnumerator AttackLoop()
    {
        while (true)
        {
            var seconds = fireRate;
            droneChangeAnim.SetTimeScale(1);
            droneChangeAnim.SetTimeScale(droneChangeAnim.GetDurationAnim(magic_wheel_SkeletonData_AnimName.attack) / seconds);
            droneChangeAnim.PlayAnim(magic_wheel_SkeletonData_AnimName.attack, 0, loop: false);
            yield return Pause(seconds * ShareBeforeShot);
            // The last run may still be in its closing rest.
            mainWeaponBrxShotCtrl!.StopShotRoutine();
            mainWeaponBrxShotCtrl.StartShotRoutine();
            yield return Pause(seconds * (1 - ShareBeforeShot));
        }
    }

    protected override void Sheathe()
    {
        droneChangeAnim.SetTimeScale(1);
        droneChangeAnim.PlayAnim(magic_wheel_SkeletonData_AnimName.idle, 0, loop: true);
    }
}

/// <summary>An arrow that goes through every enemy; one that it touches again takes less each time.</summary>
public sealed class MagicArcheroCollision : Behaviour
{
    public BulletPlayerValue nBulletPlayerValue = null!;

    private const double Falloff = 0.7;

    private readonly Dictionary<SceneObject, int> _listEnemies = new(16);
    private readonly BulletDataBase _hit = new();

    protected override void OnDisable() => _listEnemies.Clear();

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Object.Get<EnemyCollisionBase>() is not { baseEnemy: not null } enemy) return;
        var repeats = _listEnemies[contact.Object] = _listEnemies.GetValueOrDefault(contact.Object, -1) + 1;
        enemy.Pool_EffectTriggerBullet(contact.Other.ClosestPoint(Object.Position));
        _hit.CopyFrom(nBulletPlayerValue.bulletDataBase);
        if (_hit.powerTotal > 0) enemy.TakeDamage(_hit.SetPowerTotal((long)(_hit.powerTotal * Math.Pow(Falloff, repeats))));
    }
}

/// <summary>A ring of arrows that spins ever faster, widens, and is gone after a few seconds.</summary>
public sealed class Bullet7T2Controller : Behaviour
{
    /// <summary>The ring, with the tween that turns it and what widens it.</summary>
    public SceneObject tween = null!;

    /// <summary>How the spin gathers speed.</summary>
    public Curve? curve;

    private const float SlowTurn = 1, QuickTurn = 0.6f, SecondsToSpinUp = 2;
    private const float WidensAt = 0.1f, EndsAt = 3.1f;

    private TweenRotation _spin = null!;
    private ControlRadius _ring = null!;
    private float _age;

    protected override void OnWake() => (_spin, _ring) = (tween.Need<TweenRotation>(), tween.Need<ControlRadius>());

    protected override void OnEnable() => (_age, _spin.Duration) = (0, SlowTurn);

    protected override void OnDisable() => _ring.ResetPositionToStart();

    protected override void OnUpdate()
    {
        if (_age < WidensAt && _age + BattleClock.Player.Delta >= WidensAt) _ring.BulletMove();
        _age += BattleClock.Player.Delta;
        var share = MathF.Min(1, _age / SecondsToSpinUp);
        _spin.Duration = Maths.Lerp(SlowTurn, QuickTurn, curve?.At(share) ?? share);
        if (_age >= EndsAt) this.ReleaseOwnBullet();
    }
}
