/*
 * Brings two guns in from the sides of the screen, lets them fire for a given time and sends them
 * off. The parent leaves the ship and counts the time, while each gun goes through its own steps,
 * one sequence at a time. A gun raises isStartShoot once it is unfolded and lowers it when told to
 * leave; OnUpdate fires and aims by that flag.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A pair of guns that waits beyond the bottom corners of the screen. It serves its time, also when its ship is lost.</summary>
public sealed class Aircraft1AutoSkillGun : Behaviour
{
    public Aircraft1AutoSkillGunElement gunLeft = null!;
    public Aircraft1AutoSkillGunElement gunRight = null!;

    public bool isStartAction { get; private set; }

    public void StartAction(float duration, ShipModel ship)
    {
        // Drops the end that an earlier start may have left pending, which would cut this one
        // short.
        StopAll();
        ship.SetFree(Object, new Vector2(0, -ShipPieces.Top));
        isStartAction = true;
        gunLeft.StartSetPosition(ship);
        gunRight.StartSetPosition(ship);
        // Counted from the start of the slide, so sliding and unfolding take 0.95 seconds of it: a
        // duration of 8 leaves about 7.05 for firing.
        _ = Delay(duration, EndAction);
    }

    public void EndAction()
    {
        // A second call must not make the guns fold and slide out again.
        if (!isStartAction) return;

        isStartAction = false;
        gunLeft.Leave();
        gunRight.Leave();
    }
}

/// <summary>One of them: slides in, unfolds, follows an enemy with its barrels, folds and slides out.</summary>
public sealed class Aircraft1AutoSkillGunElement : Behaviour
{
    public SceneObject tranRotate = null!;
    public BrxShotCtrl[] autoSkillBrxShotCtrl = [];
    public VelkorLinearLockOnShot velkorLinearLockOn = null!;
    public Rig anim = null!;

    /// <summary>Outside the screen.</summary>
    public Vector2 pointStart;

    /// <summary>How far inside its side of the screen it stands.</summary>
    public float deltaEnd = 0.6f;

    private const float SecondsToSlide = 0.5f, SecondsToUnfold = 0.45f, SecondsToFold = 0.55f;

    private ShipModel _ship = null!;

    public bool isStartShoot { get; private set; }

    protected override void OnWake() => velkorLinearLockOn.m_shotFiredCallbackEvents.Add(Recoil);

    protected override void OnUpdate()
    {
        var fires = isStartShoot && _ship.FreePiecesMayFire;
        // Told in every frame, so the guns pause and go on with FreePiecesMayFire while the gun
        // keeps its place.
        foreach (var gun in autoSkillBrxShotCtrl) gun.FireWhile(fires);
        var enemyTarget = fires ? velkorLinearLockOn.m_targetTransform : null;
        // With no target in play, or while it holds its fire, the barrels point straight again.
        tranRotate.LocalRotation = enemyTarget.IsInPlay() ? BrxUtil.GetZangleFromTwoPosition(tranRotate.Position, enemyTarget.Position) : 0;
    }

    public void StartSetPosition(ShipModel ship)
    {
        (_ship, isStartShoot, Object.LocalPosition, Object.Active) = (ship, false, pointStart, true);
        Begin(StartAction());
    }

    public void Leave()
    {
        isStartShoot = false;
        // A gun out of play only has its flag lowered; there is nothing to slide out.
        if (InPlay) Begin(StopShoot());
    }

    private void Recoil() => anim.Play("shoot", mix: 0);

    private void Begin(IEnumerator steps)
    {
        StopAll();
        // A slide still under way would pull the gun against the new steps.
        Tweens.KillAll(Object);
        _ = Run(steps);
    }

    private IEnumerator StartAction()
    {
        _ = anim.Play("folded", loops: true, mix: 0);
        // Keeps the height and the side of pointStart: with an edge at 5 and a start at X -7, the
        // gun stands at -4.4.
        yield return Object.MoveLocalTo(pointStart with { X = MathF.CopySign(ShipPieces.Right - deltaEnd, pointStart.X) }, SecondsToSlide);
        _ = anim.Play("BataGunAutoSkill_Start");
        yield return Wait.Seconds(SecondsToUnfold);
        isStartShoot = true;
    }

    private IEnumerator StopShoot()
    {
        _ = anim.Play("fold");
        yield return Wait.Seconds(SecondsToFold);
        _ = anim.Play("folded", loops: true, mix: 0);
        yield return Object.MoveLocalTo(pointStart, SecondsToSlide);
        Object.Active = false;
    }
}
