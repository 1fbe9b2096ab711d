/*
 * Drives two weapons that strike where the ship was seen: a fist that returns to its mount, and a
 * grenade that burns three lines. For the fist, StartAttackHeavyPunch waits and fixes a direction,
 * OnUpdate flies it and looks for contacts, BackToPosition starts the tween home and Rest restores
 * the mount pose. The flags isMovetarget and isNearBoder tell these steps apart, and CeaseFire
 * resets them from any step. A grenade goes from OnEnable through its flight to the burn and is
 * then put away, with its burn time handed over by LaserGrenadeShot.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A rocket fist: it lights, aims at the ship, flies to the screen's edge through every drone on its way, and comes back.</summary>
public sealed class BossCyberpunkGorillaHeavyPunchController : Behaviour, IWeapon, IDanger
{
    public SceneObject avatarHand = null!;
    public Particles? fx_fire;
    public TweenScale? tweenScale;

    private const float SecondsToAim = 1, EdgeMargin = 0.15f;

    private readonly List<Shape> _met = new(16);
    /// <summary>
    /// The mount pose in local terms, null until OnWake; BackToPosition, WayHome and Rest need it
    /// to be set.
    /// </summary>
    private (Vector2 Position, float Angle)? _start;
    /// <summary>
    /// speedMove is distance per second, but speedBack holds the seconds of the return tween.
    /// </summary>
    private float speedMove, speedBack, timeDelay;
    private Vector2 dir;
    private Tween? tweenerBack;

    public bool isNearBoder { get; private set; }

    public bool isMovetarget { get; private set; }

    private CircleShape Knuckles => field ??= Object.Need<CircleShape>();

    protected override void OnWake()
    {
        _start = (Object.LocalPosition, avatarHand.LocalRotation);
        Dangers.Join(this);
    }

    protected override void OnDisable() => CeaseFire();

    protected override void OnUpdate()
    {
        if (!isMovetarget) return;
        // At the edge the fist stops but stays in attack, so contacts are still tested until a
        // wall or the view check sends it back.
        if (!isNearBoder) Object.Position += dir * speedMove * Time.Delta;
        var at = Object.Position;
        // The flag latches: once the edge is reached it stays true until a new launch or Rest.
        // With a right edge at 3, it is set from X 2.85 on.
        isNearBoder |= at.X >= BossArena.Right - EdgeMargin || at.X <= BossArena.Left + EdgeMargin || at.Y <= BossArena.Bottom + EdgeMargin
            || at.Y >= BossArena.Top - EdgeMargin;
        // Enemies and their weapons never touch, so it looks for the drones itself; and a wall that it began in tells of no contact.
        Contacts.Circle(at, Knuckles.Radius, _met, 1u << BattleLayers.Enemy | 1u << BattleLayers.Wall);
        foreach (var shape in _met)
        {
            // MeetFist needs isMovetarget, so once a wall in the list has sent the fist back,
            // drones later in the list are spared. The same flag keeps a second wall from
            // restarting the return.
            shape.Get<BossCyberpunkGorillaDroneCollision>()?.MeetFist(this);
            if (isMovetarget && isNearBoder && ReflectWalls.IsWall(shape.Object)) BackToPosition();
        }
        if (isMovetarget && !View.Holds(at, Knuckles.Radius)) BackToPosition();
    }

    public void StartTweenScale()
    {
        Object.Active = true;
        tweenScale?.From = Vector2.Zero;
        tweenScale?.Restart();
    }

    /// <summary>
    /// The direction is read when the second of aiming is over, not at the call, so the ship can
    /// still move away from the first aim.
    /// </summary>
    public void StartAttackHeavyPunch(float speedAttack, float secondsBack, float secondsAtEdge)
    {
        if (!InPlay) return;
        fx_fire.ShowAndPlay();
        (speedMove, speedBack, timeDelay) = (speedAttack, secondsBack, secondsAtEdge);
        _ = Delay(SecondsToAim, () =>
        {
            // A return still under way must end first, or its Rest would clear isMovetarget in the
            // middle of the new flight.
            tweenerBack?.Kill();
            (dir, isNearBoder, isMovetarget) = (Object.WayToShip(), false, true);
            HelperWexo.LookAtToDirection(dir, avatarHand, 500);
            SoundManager.Play("BossAction");
        });
    }

    public void BackToPosition()
    {
        if (isMovetarget) ShakeCamera.Small();
        isMovetarget = false;
        tweenerBack?.Kill();
        // The target is local to the parent, so the fist finds its mount even if the boss has
        // moved meanwhile. The wait at the edge comes before the move.
        tweenerBack = Object.MoveLocalTo(_start!.Value.Position, speedBack).Ease(Ease.Linear).After(timeDelay).WhenDone(Rest);
    }

    public void CeaseFire()
    {
        StopAll();
        tweenerBack?.Kill();
        // Before OnWake there is no pose to restore, and Rest would fail on the null.
        if (_start != null) Rest();
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (isMovetarget && !isNearBoder) zones.Add(DangerZone.Beam(Object.Position, dir, Knuckles.Radius * 2));
        else if (tweenerBack is { Finished: false }) zones.Add(WayHome());
    }

    private DangerZone WayHome()
    {
        // The mount is local and the fist's position is world, so the mount is converted before
        // subtracting. From (0, 0) to a mount at (3, 4) the beam is 5 long.
        var way = Object.Parent!.ToWorld(_start!.Value.Position) - Object.Position;
        return DangerZone.Beam(Object.Position, WeaponParts.Unit(way), Knuckles.Radius * 2, way.Length());
    }

    private void Rest()
    {
        fx_fire.StopAndHide();
        (isNearBoder, isMovetarget) = (false, false);
        (Object.LocalPosition, avatarHand.LocalRotation) = _start!.Value;
    }
}

/// <summary>A grenade that flies to where the ship was, showing three lines, and then burns along them.</summary>
public class BossCyberpunkGorillaLaserGrenade : Behaviour, IDanger
{
    public float timeActiveLaser = 5;
    public Beam lineBasedLaser1 = null!, lineBasedLaser2 = null!, lineBasedLaser3 = null!;
    public float speed = 5;
    public SceneObject transformParent = null!;
    public SceneObject? lineSign1, lineSign2, lineSign3;

    private bool isActive;
    /// <summary>
    /// Where the grenade will land; MarkDanger draws its zones from here during the flight too.
    /// </summary>
    private Vector2 positionplayerCache;

    private Beam[] Lasers => field ??= [lineBasedLaser1, lineBasedLaser2, lineBasedLaser3];

    protected override void OnWake()
    {
        foreach (var laser in Lasers) laser.Hit += LaserOnOnLaserHitTriggered;
        Dangers.Join(this);
    }

    protected override void OnEnable()
    {
        (transformParent.LocalRotation, isActive, positionplayerCache) = (Rng.Play.Range(0, 360), false, Object.Position);
        // Resets a reused grenade: beams off and signs shown, whatever its last life left on.
        Burn(false);
        // In the next step: its gun sets it flying after this.
        _ = Delay(Time.StepSeconds / 2, StartAttackPlayer);
    }

    public void SetData(float laserSeconds) => timeActiveLaser = laserSeconds;

    public void StartAttackPlayer()
    {
        // The bullet's own motion has to stop, or it would compete with the tween.
        Get<BrxBullet>()?.StopMoving();
        positionplayerCache = Aim();
        _ = Object.MoveTo(positionplayerCache, 1).BySpeed(speed).WhenDone(StartActiveLaser_Step1);
    }

    public void StartActiveLaser_Step1()
    {
        // Lets the burn start once per life; OnEnable clears the flag.
        if (isActive) return;
        isActive = true;
        StartActiveLaser_Step2();
    }

    public virtual void StartActiveLaser_Step2()
    {
        Burn(true);
        SoundManager.SoundLaser();
        _ = Run(StartActiveLaser_Step3());
    }

    // Its lines hurt where it lands, not where they are in its flight.
    public void MarkDanger(List<DangerZone> zones)
    {
        // Zones are reported before the beams burn as well, but Kills stays false until a beam is
        // on.
        foreach (var laser in Lasers) zones.Add(DangerZone.Beam(positionplayerCache, laser.Object.Right, laser.Width) with { Kills = laser.IsOn });
    }

    /// <summary>At the ship; without one anywhere low on the screen.</summary>
    protected virtual Vector2 Aim() => BattleTargets.Player?.Position ?? new Vector2(Rng.Play.Range(-2.5f, 2.5f), Rng.Play.Range(-4.5f, -3));

    private IEnumerator StartActiveLaser_Step3()
    {
        // The time is read here, so SetData must come before the landing to have an effect.
        yield return Wait.Seconds(timeActiveLaser);
        Burn(false);
        Object.PutAway();
    }

    private void Burn(bool burns)
    {
        foreach (var laser in Lasers)
        {
            if (burns) laser.TurnOn();
            else laser.TurnOff();
        }
        foreach (var sign in (ReadOnlySpan<SceneObject?>)[lineSign1, lineSign2, lineSign3]) sign.Show(!burns);
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) => BossParts.HurtShip(hit.Object, Get<EnemyDamage>(), 1500);
}

/// <summary>Throws laser grenades, and tells each how long to burn: those from the pool still have an earlier phase's time.</summary>
public sealed class LaserGrenadeShot : BrxLinearShot
{
    public float LaserSeconds { get; set; } = 5;

    protected override void Sent(BrxBullet bullet)
    {
        base.Sent(bullet);
        bullet.Get<BossCyberpunkGorillaLaserGrenade>()?.SetData(LaserSeconds);
    }
}
