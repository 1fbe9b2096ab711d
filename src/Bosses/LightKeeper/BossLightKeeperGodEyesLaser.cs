/*
 * Runs the Light Keeper's aimed lasers: eyes that fire in turn, and pillars that burn down the
 * whole screen. The eye controller walks through its eyes and waits out each shot before it starts
 * the next, while each eye times its own aim, fire and close. A pillar charges, may slide after
 * the ship, then fires and switches its own object off; its enabling clears whatever the last run
 * left. Hits from the eyes go to the shared damage helper, whereas the pillar switches on an edge
 * collider.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Fires the eyes one after the other.</summary>
public sealed class BossLightKeeperGodEyeLaserController : Behaviour, IWeapon
{
    public BossLightKeeperGodEyesLaser[] bossLightKeeperGodEyesLasers = [];

    private const int LongPattern = 3;

    /// <summary>Pattern 3 is three rounds, any other one.</summary>
    public void StartLaser(int pattern) => Run(ShootLaser(pattern));

    public IEnumerator ShootLaser(int pattern)
    {
        for (var round = 0; round < (pattern == LongPattern ? 3 : 1); round++)
        {
            foreach (var eye in bossLightKeeperGodEyesLasers)
            {
                eye.StartShootLaser_Step1();
                // The first eye's time sets the pace for all. An eye aims for 0.75 seconds and
                // burns for timeShootLaser, so with 1 second it is done after 1.75 and the next
                // starts at 2.
                yield return Wait.Seconds(bossLightKeeperGodEyesLasers[0].timeShootLaser + 1);
            }
            if (pattern == LongPattern) yield return Wait.Seconds(0.5f);
        }
    }

    /// <summary>
    /// Ends the sequence, so no further eye is started. An eye that has begun runs its own
    /// coroutine and is ended by its own CeaseFire.
    /// </summary>
    public void CeaseFire() => StopAll();
}

/// <summary>An eye that follows the ship with a line, and then burns where it looked last.</summary>
public sealed class BossLightKeeperGodEyesLaser : Behaviour, IWeapon
{
    public Beam lineBasedLaser = null!;
    public float timeShootLaser = 1;
    public float speedFollowPlayer = 4;
    public SceneObject? sign;

    private bool isFollowPlayer;

    protected override void OnWake() => lineBasedLaser.Hit += LaserOnOnLaserHitTriggered;

    protected override void OnUpdate()
    {
        if (isFollowPlayer) HelperWexo.LookAtToDirection(Object.WayToShip(), Object, speedFollowPlayer);
    }

    public void StartShootLaser_Step1()
    {
        // The huge speed turns the eye onto the ship at once; from then on OnUpdate follows at the
        // slower speedFollowPlayer.
        HelperWexo.LookAtToDirection(Object.WayToShip(), Object, 5000);
        // The assignment inside the call keeps the sign and the following in step: the line shows
        // exactly while the eye still turns.
        sign.Show(isFollowPlayer = true);
        _ = Run(StartShootLaser_Step2());
    }

    public void CeaseFire()
    {
        StopAll();
        sign.Show(isFollowPlayer = false);
        Close();
    }

    private IEnumerator StartShootLaser_Step2()
    {
        yield return Wait.Seconds(0.75f);
        // Following ends before the beam lights, which fixes the direction and lets the ship step
        // out of it.
        sign.Show(isFollowPlayer = false);
        lineBasedLaser.TurnOn();
        SoundManager.SoundLaser();
        yield return StartShootLaser_Step3();
    }

    private IEnumerator StartShootLaser_Step3()
    {
        yield return Wait.Seconds(timeShootLaser);
        Close();
    }

    /// <summary>
    /// Shared by the normal end and by CeaseFire, so either way the eye is left dark and unturned.
    /// </summary>
    private void Close()
    {
        lineBasedLaser.TurnOff();
        Object.Rotation = 0;
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) => BossParts.HurtShip(hit.Object, Get<EnemyDamage>(), 100);
}

/// <summary>A pillar of light down the whole screen. The second type slides after the ship before it fires.</summary>
public sealed class BossLightKeeperLaserCanon : Behaviour, IWeapon, IDanger
{
    public TypeLaser typeLaser;
    public bool isLookPosition = true;

    /// <summary>Units in a sixtieth of a second.</summary>
    public float speed = 0.04f;
    public float timeShootLaser = 5.8f;
    public Particles fx_Charge = null!, fx_Laser = null!;
    public LineDrawer[] lineRenderers = [];
    public float speedPointLine = 2;

    private const float TopOfBeam = 10;

    private readonly Vector2[] _ends = new Vector2[2];
    private bool isMove;

    public enum TypeLaser { TypeA, TypeB }

    private EdgeShape edgeCollider2D => field ??= Object.Need<EdgeShape>();

    /// <summary>
    /// The local offset that brings a child to height zero, as long as the pillar is neither turned
    /// nor scaled: at a Y of 3 it is (0, -3).
    /// </summary>
    private Vector2 LevelWithMiddle => new(0, -Object.Position.Y);

    protected override void OnWake() => Dangers.Join(this);

    /// <summary>
    /// CeaseFire only switches the object off, so the leftovers of a broken run, such as the
    /// collider and the drawn lines, are cleared here on the next use.
    /// </summary>
    protected override void OnEnable()
    {
        isMove = false;
        PutOut();
    }

    protected override void OnUpdate()
    {
        // Sign gives -1, 0 or 1, so the pillar slides at a steady pace whatever the distance. At
        // 0.04 that is 2.4 units a second at any frame rate.
        if (isMove && BattleTargets.Player is { } player)
            Object.Position += new Vector2(MathF.Sign(player.Position.X - Object.Position.X) * speed * Time.Delta * 60, 0);
        if (isLookPosition) fx_Laser.Object.LocalPosition = LevelWithMiddle;
    }

    /// <summary>
    /// Ends once the second step has been started, so whoever waits on it waits for the slide at
    /// most and not for the shot.
    /// </summary>
    public IEnumerator StartLaser_Step1()
    {
        fx_Charge.Object.LocalPosition = LevelWithMiddle;
        fx_Charge.ShowAndPlay();
        SoundManager.Play("LaserCharge");
        isMove = typeLaser == TypeLaser.TypeB;
        if (isMove) yield return Wait.Seconds(Rng.Play.Range(1, 1.5f));
        // The pillar may have been switched off by CeaseFire during the slide, and must not fire
        // then.
        if (InPlay) _ = Run(StartLaser_Step2());
    }

    public void CeaseFire() => Object.Active = false;

    /// <summary>
    /// Built from the present X, so the zone moves along with a sliding pillar.
    /// </summary>
    public void MarkDanger(List<DangerZone> zones) =>
        zones.Add(DangerZone.Beam(Object.Position with { Y = TopOfBeam }, -Vector2.UnitY, BossParts.WidthOfCreepingBeam));

    private IEnumerator StartLaser_Step2()
    {
        isMove = false;
        // The second type has already spent 1 to 1.5 seconds sliding, so it fires 1.25 to 1.75
        // seconds after the charge began, against 1.75 for the first.
        yield return Wait.Seconds(typeLaser == TypeLaser.TypeA ? 1.75f : 0.25f);
        fx_Charge.StopAndHide();
        fx_Laser.ShowAndPlay();
        _ = Run(IncreasePoint(-10.2f));
        SoundManager.SoundLaser();
        ShakeCamera.Shake(0.2f, 1.5f);
        (_ends[0], _ends[1]) = (LevelWithMiddle + new Vector2(0, BossArena.Bottom), LevelWithMiddle + new Vector2(0, BossArena.Top));
        (edgeCollider2D.Points, edgeCollider2D.Enabled) = (_ends, true);
        yield return Wait.Seconds(timeShootLaser);
        yield return StartLaser_Step3();
    }

    private IEnumerator StartLaser_Step3()
    {
        PutOut();
        yield return Wait.Seconds(0.5f);
        Object.Active = false;
    }

    /// <summary>
    /// Draws the line downwards from 10 in steps of speedPointLine, which must be above zero or the
    /// loop would not end. With 2 and a target of -10.2 it takes eleven steps and stops at -12. The
    /// collider is at full length from the start.
    /// </summary>
    private IEnumerator IncreasePoint(float point)
    {
        for (var y = TopOfBeam; y > point;)
        {
            y -= speedPointLine;
            foreach (var line in lineRenderers)
            {
                line.Clear();
                line.Points.AddRange(Object.Position with { Y = TopOfBeam }, Object.Position with { Y = y });
            }
            yield return Wait.Seconds(0.01f);
        }
    }

    private void PutOut()
    {
        fx_Laser.StopAndHide();
        edgeCollider2D.Enabled = false;
        foreach (var line in lineRenderers) line.Clear();
    }
}
