/*
 * Moves Artemis's bots as a group and lets them shoot. The controller passes orders to its bots:
 * firing goes to those in play, while a change of formation goes to all of them. A formation has
 * two layers, the controller's own glide and each bot's place within the group. A bot's laser runs
 * in three steps linked by delays, from sign to beam to switching off, and StopShootLaser can
 * break that chain at either delay.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The bots around Artemis, and their three formations.</summary>
public sealed class BossArtemisBotController : Behaviour, IBossPart
{
    public BossArtemisBotElement[] bossArtemisBotElements = [];

    /// <summary>
    /// The group's running glide. It is killed before another starts or the place is reset, or two
    /// tweens would pull at the same position.
    /// </summary>
    private Tween? _move;

    protected override void OnUpdate()
    {
        if (DeveloperKeys.IsPressed(GameKey.Confirm)) ShootLaserElement(2);
    }

    public void OnBossRestart()
    {
        _move?.Kill();
        Object.LocalPosition = Vector2.Zero;
        foreach (var bot in bossArtemisBotElements) bot.Object.Active = false;
    }

    /// <summary>
    /// Switches bots on but none off: after a call with 4, a call with 2 leaves all four out until
    /// OnBossRestart.
    /// </summary>
    public void ActiveArtemisBot(int number)
    {
        foreach (var bot in bossArtemisBotElements.UpTo(number)) bot.Object.Active = true;
    }

    /// <summary>
    /// The data is set before the gun starts, so the volley uses the new numbers.
    /// </summary>
    public void ShootBulletElement(int numberBullet, float timeBettweenBullet)
    {
        foreach (var bot in bossArtemisBotElements)
        {
            if (!bot.InPlay) continue;
            bot.SetDataGun(numberBullet, timeBettweenBullet);
            bot.ShootGun();
        }
    }

    public void ShootLaserElement(float timeActiveLaser)
    {
        foreach (var bot in bossArtemisBotElements)
        {
            if (!bot.InPlay) continue;
            bot.SetDataLaser(timeActiveLaser);
            bot.StartShootLaserStep1();
        }
    }

    public void ChangeToOverride() => Form(Vector2.Zero, bot => bot.ChangeToOverride());

    public void ChangeToNormal() => Form(Vector2.Zero, bot => bot.ChangeToNormal());

    public void ChangeToSuppriseAttack() => Form(new Vector2(0, 2), bot => bot.SetPositionSuppriseAttack());

    /// <summary>
    /// Hidden bots get the change as well, so one that is activated later already stands in its
    /// place for the current formation.
    /// </summary>
    private void Form(Vector2 place, Action<BossArtemisBotElement> change)
    {
        _move?.Kill();
        _move = Object.MoveLocalTo(place, 1);
        Array.ForEach(bossArtemisBotElements, change);
    }
}

/// <summary>A bot that nothing hurts: it swallows shots behind its shield, and has a gun and a beam.</summary>
public partial class BossArtemisBotElement : Behaviour, IWeapon
{
    /// <summary>Shown at each shot that it meets; it has to hide itself.</summary>
    public SceneObject shield = null!;
    public BrxShotCtrl? gun;
    public BrxLinearLockOnShot[] brxLinearLockOnShots = [];
    public Beam spriteBasedLaser = null!;
    public SceneObject sign = null!;
    public float timeActiveLaser = 2;
    public Vector2 positionNormal, positionOverride, positionSuppriseAttack;
    public BossArtemisBotChangeAnim anim = null!;

    /// <summary>
    /// Sorts the shots that a bot can meet by what becomes of them; the flags in a row add up. When
    /// Meet answers true, OnTriggerEnter shows the shield.
    /// </summary>
    private static readonly ShotRouting Shots = new(
        (ShotAnswer.Counts | ShotAnswer.Ends, ["PlayerBullet", "PlayerBulletHoming", "PlayerBulletBurstShot", "PlayerBulletWindSlash", "BulletItem"]),
        (ShotAnswer.Counts, ["PlayerBulletUndestroy", "BulletItemUndestroy", "Wing2SmallBird"]),
        (ShotAnswer.Counts | ShotAnswer.Explodes | ShotAnswer.Ends, ["PlayerBulletStarbomb"]),
        (ShotAnswer.Counts | ShotAnswer.Fires, ["PlayerBullet_AtomicBlaster"]));

    private const float SecondsOfGlide = 0.4f;

    private Routine? disposable1, disposable2;
    private Tween? _glide;

    private SceneObject Look => anim.anim.Object;

    protected override void OnWake() => spriteBasedLaser.Arm(Get<EnemyDamage>(), otherwise: 1500);

    /// <summary>
    /// A glide cut short by deactivation would leave the picture beside its bot, so it is killed
    /// and the offset cleared.
    /// </summary>
    protected override void OnEnable()
    {
        sign.Active = shield.Active = false;
        _glide?.Kill();
        Look.LocalPosition = Vector2.Zero;
    }

    protected override void OnDisable()
    {
        // It falls with its boss.
        if (Object.GetInParent<BossAction>() is { bossFx: true }) Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (Shots.Meet(contact.Object)) shield.Active = true;
    }

    public void ChangeToOverride()
    {
        anim.ChangeAnimToOverride();
        SetPositionOverride();
    }

    public void ChangeToNormal()
    {
        anim.CahngeAnimToNormal();
        SetPositionNormal();
    }

    public void SetPositionOverride() => TakePlace(positionOverride);

    public void SetPositionNormal() => TakePlace(positionNormal);

    public void SetPositionSuppriseAttack() => TakePlace(positionSuppriseAttack);

    /// <summary>
    /// Writes to the shots directly and not through the gun, so it reaches only those listed in
    /// brxLinearLockOnShots.
    /// </summary>
    public void SetDataGun(int numberBullet, float timeBetweenBullet)
    {
        foreach (var shot in brxLinearLockOnShots) (shot.m_bulletNum, shot.m_betweenDelay) = (numberBullet, timeBetweenBullet);
    }

    public void ShootGun()
    {
        if (InPlay) gun?.StartIfIdle();
    }

    public void SetDataLaser(float timeActiveLaser) => this.timeActiveLaser = timeActiveLaser;

    /// <summary>
    /// The sign shows for 0.5 seconds, then the beam burns for timeActiveLaser: with 2 it goes off
    /// 2.5 seconds after this call. SetDataLaser has to come before the beam starts, because the
    /// duration is read then.
    /// </summary>
    public void StartShootLaserStep1()
    {
        sign.Active = true;
        disposable1 = Delay(0.5f, StartShootLaserStep2);
    }

    public void StartShootLaserStep2()
    {
        sign.Active = false;
        spriteBasedLaser.TurnOn();
        StartShootLaserStep3();
    }

    public void StartShootLaserStep3() => disposable2 = Delay(timeActiveLaser, () => spriteBasedLaser.TurnOff());

    /// <summary>
    /// Both delays are stopped, not just the beam, since a pending first step would otherwise turn
    /// it on again afterwards.
    /// </summary>
    public void StopShootLaser()
    {
        disposable1?.Stop();
        disposable2?.Stop();
        sign.Active = false;
        spriteBasedLaser.TurnOff();
    }

    public void CeaseFire() => StopShootLaser();

    /// <summary>It is there at once, and its picture glides after it with the shield.</summary>
    private void TakePlace(Vector2 place)
    {
        var way = Object.LocalPosition - place;
        Object.LocalPosition = place;
        // A bot out of play just takes its place, as there is no picture to glide; without a
        // change of place a running glide goes on.
        if (!InPlay || way == Vector2.Zero) return;
        _glide?.Kill();
        // Added to the offset, not set, so a glide that is interrupted goes on from where the
        // picture is. From (0, 0) to (2, 1) the way is (-2, -1): the picture stays where it was
        // and closes in within 0.4 seconds.
        Look.LocalPosition += way;
        _glide = Look.MoveLocalTo(Vector2.Zero, SecondsOfGlide);
    }
}
