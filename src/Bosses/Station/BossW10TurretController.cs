/*
 * Carries out the turret attack as one routine: the boss glides to the middle, the turrets leave
 * her and fly outwards, then line up above the screen and fall in list order. OnUpdate moves them
 * during the flight, tweens during the fall, and isTurretAttacking keeps the two apart. BringHome
 * undoes what an attack changes in the turrets' place, angle, size and shape, so both a normal end
 * and a restart go through it. Death only stops and hides them.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The turret attack: from the middle of the field the turrets fly outwards, line up above the screen, and fall one by one.</summary>
public sealed class BossW10TurretController : Behaviour, IBossPart, IDanger
{
    public SceneObject[] listTurret = [];
    public BossW10Action bossObj = null!;

    /// <summary>Where the turrets are at home.</summary>
    public SceneObject laserGun = null!;

    private const float SecondsToMiddle = 0.5f, SecondsOfFlight = 2, FlightSpeed = 5;
    private const float LineHeight = 10, LineGap = 1.5f, Bottom = -8, LaneWidth = 0.8f;
    private const float SecondsOfWarning = 0.8f, SecondsOfFall = 2, SecondsToReturn = 3, SecondsToGrow = 0.4f;

    /// <summary>
    /// Angles at home, taken once on waking, because the fall turns the turrets to zero.
    /// </summary>
    private float[] oldRotation = [];
    private Routine? _attack;
    /// <summary>
    /// How many turrets, from the front of the list, have had their warning; only their lanes are
    /// marked as danger.
    /// </summary>
    private int _announced;

    /// <summary>The turrets fly outwards.</summary>
    public bool isTurretAttacking { get; private set; }

    protected override void OnWake()
    {
        oldRotation = [.. listTurret.Select(turret => turret.LocalRotation)];
        Dangers.Join(this);
    }

    protected override void OnUpdate()
    {
        if (!isTurretAttacking) return;
        // Each flies against its own up direction, 10 units in the two seconds of flight.
        foreach (var turret in listTurret) turret.Position -= turret.Up * (FlightSpeed * Time.Delta);
    }

    // Turrets that are out hang under nobody, and would stay behind.
    protected override void OnDisable() => StopTurretAttackWhenDie();

    public void OnBossRestart()
    {
        BringHome();
        foreach (var turret in listTurret) turret.Active = true;
    }

    /// <summary>Begins an attack, unless one runs.</summary>
    public void TurretAttackStep1()
    {
        // True for no attack yet as well as for a finished one.
        if (_attack is not { Finished: false }) _attack = Run(Release());
    }

    public void StopTurretAttack()
    {
        // The routine must stop before the turrets go home, or it would go on placing them.
        _attack?.Stop();
        bossObj.bossW10LaserGun.OpenEmitters(false);
        BringHome();
        foreach (var turret in listTurret)
        {
            // BringHome has just restored full size and ended their tweens, so shrinking and
            // growing must come after it.
            turret.LocalScale = Vector2.Zero;
            _ = turret.ScaleTo(Vector2.One, SecondsToGrow).Ease(Ease.OutBack);
        }
    }

    public void StopTurretAttackWhenDie()
    {
        // The turrets are hidden where they are; the next restart brings them home and shows them
        // again.
        StopAll();
        (isTurretAttacking, _announced) = (false, 0);
        foreach (var turret in listTurret) turret.Active = false;
    }

    /// <summary>By screen: at the upper or lower edge, so far inside.</summary>
    public static void WarningAtPoint(Vector2 point, bool byScreen, float distance)
    {
        var (top, bottom) = MainScene.Instance is { } session
            ? (session.posAnchorTop.Position.Y, session.posAnchorBottom.Position.Y) : (View.Height / 2, -View.Height / 2);
        // A height of exactly zero belongs to neither edge and is kept. Otherwise only the sign
        // counts: a turret at 10 with distance 1 is warned of at one below the upper edge.
        if (byScreen && point.Y != 0) point.Y = point.Y > 0 ? top - distance : bottom + distance;
        Fu.SpawnExplosion(EffectList.Instance?.WarningHazzard, point);
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        // The fall ends exactly at Bottom, so a landed turret no longer marks its lane.
        for (var i = 0; i < _announced; i++)
            if (listTurret[i].Position.Y > Bottom) zones.Add(DangerZone.Beam(listTurret[i].Position, -Vector2.UnitY, LaneWidth));
    }

    private IEnumerator Release()
    {
        bossObj.bossW10LaserGun.OpenEmitters(true);
        // Stopping half a step early keeps rounding from adding a pass: with steps of 0.1 there
        // are five, and the last puts her at zero.
        for (var (from, passed) = (bossObj.Object.Position, 0f); passed < SecondsToMiddle - Time.StepSeconds / 2; passed += Time.Delta)
        {
            bossObj.M_SplineMove.Pause();
            yield return null;
            bossObj.Object.Position = from * MathF.Max(0, 1 - (passed + Time.Delta) / SecondsToMiddle);
        }
        foreach (var turret in listTurret)
        {
            turret.SetParent(null);
            turret.Need<Shape>().Enabled = true;
        }
        SoundManager.Play("BossHadesDagger");
        isTurretAttacking = true;
        yield return TurretAttackStep2();
    }

    private IEnumerator TurretAttackStep2()
    {
        yield return Wait.Seconds(SecondsOfFlight);
        bossObj.SetNextPath();
        // Must be off before the line-up, or OnUpdate would push the turrets out of their places.
        isTurretAttacking = false;
        // Centred on zero: five turrets stand at -3, -1.5, 0, 1.5 and 3.
        for (var i = 0; i < listTurret.Length; i++) listTurret[i].Position = new Vector2((i - (listTurret.Length - 1) / 2f) * LineGap, LineHeight);
        foreach (var turret in listTurret)
        {
            turret.Rotation = 0;
            WarningAtPoint(turret.Position, byScreen: true, distance: 1);
            _announced++;
            yield return Wait.Seconds(SecondsOfWarning);
            // Not waited for, so the next warning comes while this one still falls; up to three
            // fall at once.
            _ = turret.MoveTo(turret.Position with { Y = Bottom }, SecondsOfFall).Ease(Ease.Linear);
        }
        // Longer than the fall, so the last turret has landed a second before all go home.
        yield return Wait.Seconds(SecondsToReturn);
        StopTurretAttack();
    }

    private void BringHome()
    {
        (isTurretAttacking, _announced) = (false, 0);
        for (var i = 0; i < listTurret.Length; i++)
        {
            var turret = listTurret[i];
            // A fall still running would drag the turret away from home again.
            Tweens.KillAll(turret);
            turret.SetParent(laserGun, keepWorldPlace: false);
            (turret.LocalPosition, turret.LocalRotation, turret.LocalScale) = (Vector2.Zero, oldRotation[i], Vector2.One);
            turret.Need<Shape>().Enabled = false;
        }
    }
}
