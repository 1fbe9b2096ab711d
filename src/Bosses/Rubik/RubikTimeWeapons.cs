/*
 * Runs weapons that work by timers: a circle that charges and then burns, a slow shot and a
 * looping beam. TimeBlast holds the cycle: PhaseCharge_Step1 sets IsCharged, Step2 opens the
 * circle, Step3 closes it and calls OnBlastOver. OnUpdate hurts the ship only while the circle is
 * open, and MarkDanger reports it for as long as IsCharged holds. BossRubikBulletTimeBomb reaches
 * Step1 by arriving or by being shot down, whichever comes first. The beam keeps its own loop of
 * coroutines, which StopShootLaserWhenDie ends.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A circle that charges, and then hurts whoever is in it for a moment.</summary>
public abstract class TimeBlast : Behaviour, IDanger
{
    /// <summary>The first is that of the blast.</summary>
    public float[] radiusValues = [1.5f];
    public Particles[] fx_Circle = [];
    public float timeActiveCircle = 0.7f;

    private const int DamageInFirstWorld = 1000;

    public bool isOpenCircle { get; private set; }

    protected bool IsCharged { get; private set; }

    protected override void OnWake() => Dangers.Join(this);

    /// <summary>
    /// Clears both flags for a reused object; a leftover IsCharged would make PhaseCharge_Step1
    /// return at once.
    /// </summary>
    protected override void OnEnable() => (isOpenCircle, IsCharged) = (false, false);

    protected override void OnUpdate()
    {
        // Tested on every update while open, so a ship that enters late is hurt as well. A ship
        // exactly on the radius is not.
        if (isOpenCircle && BossAim.Ship is { } ship && Vector2.Distance(ship, Object.Position) < radiusValues[0]) PlayerDie();
    }

    /// <summary>Once: a charge that runs is not begun again.</summary>
    public void PhaseCharge_Step1()
    {
        if (IsCharged) return;
        IsCharged = true;
        fx_Circle.FirstOrDefault().ShowAndPlay();
        PhaseCharge_Step2();
    }

    /// <summary>
    /// The circle opens 1.5 s after the charge begins; with the default timeActiveCircle of 0.7 the
    /// whole cycle lasts 2.2 s.
    /// </summary>
    public void PhaseCharge_Step2() => _ = Delay(1.5f, () =>
    {
        isOpenCircle = true;
        SoundManager.Play("Explosion");
        PhaseCharge_Step3(timeActiveCircle);
    });

    /// <summary>
    /// The parameter hides the field of the same name. Both flags are cleared before OnBlastOver,
    /// so an override finds the cycle ended.
    /// </summary>
    public void PhaseCharge_Step3(float timeActiveCircle) => _ = Delay(timeActiveCircle, () =>
    {
        (isOpenCircle, IsCharged) = (false, false);
        OnBlastOver();
    });

    public static void PlayerDie() => AllPlayerManager.Ship?.Hurt(EnemyDamage.OfThisWorld(DamageInFirstWorld));

    public void MarkDanger(List<DangerZone> zones)
    {
        // Tests IsCharged and not isOpenCircle, so the zone is reported 1.5 s before it can hurt.
        if (IsCharged) zones.Add(DangerZone.Circle(Object.Position, radiusValues[0]));
    }

    protected virtual void OnBlastOver() { }
}

/// <summary>The blast zone that an enemy carries.</summary>
public sealed class BossRubikTimeBombController : TimeBlast
{
    public void StartHeatShock()
    {
        if (InPlay) PhaseCharge_Step1();
    }
}

/// <summary>Flies to where the ship was and goes off there; shot often enough, it begins to charge on its way.</summary>
public sealed partial class BossRubikBulletTimeBomb : TimeBlast, ICountsHits, IBurntByBeam
{
    public Particles? fx_start;
    public int maxHit = 5, decreaseHit = 1;
    public float speed = 1;

    private const ShotAnswer Hit = ShotAnswer.Counts | ShotAnswer.Sparks;

    private static readonly ShotRouting Shots = new(
        (Hit | ShotAnswer.Ends, ["PlayerBullet", "PlayerBulletHoming", "BulletItem"]),
        (ShotAnswer.Counts | ShotAnswer.Bursts | ShotAnswer.Ends, ["PlayerBulletBurstShot"]),
        (Hit, ["PlayerBulletUndestroy", "PlayerBulletWindSlash", "BulletItemUndestroy", "Wing2SmallBird"]),
        (ShotAnswer.Counts | ShotAnswer.Explodes, ["PlayerBulletStarbomb"]),
        (Hit | ShotAnswer.Fires | ShotAnswer.Ends, ["PlayerBullet_AtomicBlaster"]),
        (ShotAnswer.TakesMissile, ["PlayerMissile"]));

    private int currentHit;

    /// <summary>It can still be shot.</summary>
    public bool isHit => currentHit > 0;

    /// <summary>
    /// The base clears the charge flags and currentHit is filled before the flight starts, because
    /// both decide whether a hit or the arrival may begin the charge.
    /// </summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        currentHit = maxHit;
        fx_start.ShowAndPlay();
        MoveToPointPlayer();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (Shots.Meet(contact.Object)) TakeDamage();
    }

    /// <summary>
    /// The target is read once, so the bomb does not follow the ship. Without a ship it is the
    /// bomb's own place: the flight takes no time and the charge starts after the half second in
    /// Fly.
    /// </summary>
    public void MoveToPointPlayer() => _ = Run(Fly(BossAim.Ship ?? Object.Position));

    public void TakeDamage()
    {
        // With maxHit 5 and decreaseHit 1, four hits only sound and the fifth starts the charge.
        // Later hits return here.
        if (!isHit) return;
        currentHit -= decreaseHit;
        if (isHit) SoundManager.SoundBullet_Enemy();
        else PhaseCharge_Step1();
    }

    public void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase laserPower)
    {
        // The strength in laserPower is not read: a beam hit costs decreaseHit, as a shot does.
        if (!BattleState.GameFinished && !BattleState.GameStopping) TakeDamage();
    }

    public void DeActiveBullet() => Object.PutAway();

    protected override void OnBlastOver() => DeActiveBullet();

    private IEnumerator Fly(Vector2 playerPosition)
    {
        // Taken before the pause, from the distance at launch: 4 units at speed 2 give 2 s.
        var seconds = Vector2.Distance(Object.Position, playerPosition) / speed;
        yield return Wait.Seconds(0.5f);
        // Ends the bullet's own motion, which would otherwise compete with MoveTo.
        Get<BrxBullet>()?.StopMoving();
        yield return Object.MoveTo(playerPosition, seconds);
        PhaseCharge_Step1();
    }
}

/// <summary>A slow shot. About one in three cannot be shot down, and looks it.</summary>
public sealed class BossRubikBulletTimeSlowController : Behaviour
{
    [PictureName] public string[] sprBulletDestroy = [], sprBulletUndestroy = [];
    public BulletHitColision bulletHitColision = null!;
    public Sprite spr = null!;

    protected override void OnEnable()
    {
        // A draw of 250 can be shot down, one of 350 cannot. The flag comes first because it
        // selects the list of pictures.
        bulletHitColision.isHit = Rng.Play.Range(100, 400) <= 300;
        var looks = bulletHitColision.isHit ? sprBulletDestroy : sprBulletUndestroy;
        spr.Name = looks[Rng.Looks.Range(0, looks.Length)];
    }
}

/// <summary>The beam on the hour hand: it warns and burns, again and again.</summary>
public sealed class BossRubikShootLaserOverrideController : Behaviour, IWeapon
{
    public Beam spriteBasedLaser = null!;
    public SceneObject Sign = null!;
    public float timeWarning = 1, timeActiveLaser = 2, timeLoop = 0.5f;

    private bool isShotLaserLoop;

    protected override void OnWake() => spriteBasedLaser.Arm(Get<EnemyDamage>(), otherwise: 1000);

    protected override void OnEnable() => StopShootLaserWhenDie();

    public void SetDataTime(float timeWarning, float timeActiveLaser, float timeLoop)
    {
        // Stops a running shot before the times change, so that no shot mixes old and new ones.
        StopShootLaserWhenDie();
        (this.timeWarning, this.timeActiveLaser, this.timeLoop) = (timeWarning, timeActiveLaser, timeLoop);
    }

    public void ShootLaserLoop(float timeWarning, float timeActiveLaser, float timeLoop)
    {
        SetDataTime(timeWarning, timeActiveLaser, timeLoop);
        // Must follow SetDataTime, which clears this flag by way of StopShootLaserWhenDie. The
        // first shot starts at once, the loop adds the later ones.
        isShotLaserLoop = true;
        ShootLaserStep1();
        _ = Run(StartShootLaser());
    }

    public void ShootLaserStep1() => _ = Run(ShootLaserStep2());

    public IEnumerator ShootLaserStep2()
    {
        Sign.Active = true;
        yield return Wait.Seconds(timeWarning);
        Sign.Active = false;
        SoundManager.SoundLaser();
        spriteBasedLaser.TurnOn();
        yield return Wait.Seconds(timeActiveLaser);
        spriteBasedLaser.TurnOff();
    }

    public IEnumerator StartShootLaser()
    {
        while (isShotLaserLoop)
        {
            // timeLoop counts from the start of one shot to the start of the next, since
            // ShootLaserStep1 does not wait for the shot. Warning 1, beam 2 and loop 4 leave 1 s
            // dark. The lower bound of one step keeps a timeLoop of zero from looping without time
            // passing.
            yield return Wait.Seconds(MathF.Max(timeLoop, Time.StepSeconds));
            ShootLaserStep1();
        }
    }

    public void FinishTweenShootLaser() => _ = Run(StopShootLaser());

    /// <summary>Puts out the beam that burns. Shots that have begun run to their end, and so does the next one.</summary>
    public IEnumerator StopShootLaser()
    {
        yield return Wait.Seconds(0.02f);
        spriteBasedLaser.TurnOff();
        isShotLaserLoop = false;
    }

    public void StopShootLaserWhenDie()
    {
        // A coroutine stopped midway no longer reaches its own clean-up, so the beam and the sign
        // are switched off by hand below.
        StopAll();
        isShotLaserLoop = false;
        spriteBasedLaser.TurnOff();
        Sign.Active = false;
    }

    public void CeaseFire() => StopShootLaserWhenDie();
}
