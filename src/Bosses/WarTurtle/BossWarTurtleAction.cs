/*
 * Drives the War Turtle's skills as timed coroutines: a skill method starts one or more routines
 * that pose the head or the guns, wait, and then act. Two paths use the same beam: SuperIceBeam in
 * a normal phase, and the storm, whose steps are counted by dem. AimBeam and PutBeamAway share
 * _beam and isFollowPlayer, which FollowPlayer and MarkDanger read in order to turn the gun and to
 * report the danger. Spirits and both mirror sets come from icyController, so each life begins by
 * filling it.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The War Turtle: ice spirits, mirrors that punish blind fire, an aimed beam, and a storm that closes the top of the screen.</summary>
public partial class BossWarTurtleAction : NamedBoss, IDanger
{
    public BossWarTurtleAnimChange animHead = null!, animGun_S_Left = null!, animGun_S_Right = null!, animGun_Hand_Left = null!, animGun_Hand_Right = null!,
        animGun_Back = null!;
    public IceSpiritController icyController = null!;
    public Particles iceStorm = null!;
    public Particles? iceSprit_Atk, effectOverride, effectLaserBeam, effectRage, effectBeforeOverride;
    public SceneObject? effectSign;

    /// <summary>Burns beside the lance; whirls grow where its beams were.</summary>
    public VortexLaser? vortexBeams;

    /// <summary>Template of the line that the ship must stay below during the storm.</summary>
    public SceneObject StormLine = null!;

    private const float HighestSafeY = 1.3f, SecondsOfBeamWarning = 3;
    private const int MirrorsInOverride = 3, LancesPerBeam = 4;

    private static readonly Vector2 StormPlace = new(0, 4.13f);
    private static readonly RunnerRules OwnRules = new()
    {
        TestsFirstPhase = false, IsImmuneInOverride = true, CountMayExceed = true, OverrideEndCutsSkills = false
    };
    /// <summary>
    /// Must stand below OwnRules: static fields are set in the order they are written, and above it
    /// this would copy rules that are not there yet.
    /// </summary>
    private static readonly RunnerRules TwinRules = OwnRules with { CountMayExceed = false };

    private SceneObject _stormLine = null!;
    private SceneObject? _beam;
    private bool isFollowPlayer;
    private int _lances;

    public MirrorController? mirrorController { get; set; }

    public MirrorController? mirrorControllerOverride { get; set; }

    protected override RunnerRules Rules => IsTwin ? TwinRules : OwnRules;

    protected override void OnWake()
    {
        base.OnWake();
        Dangers.Join(this);
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (mirrorController, mirrorControllerOverride, _stormLine) = (null, null, Make(StormLine, new Vector2(0, HighestSafeY)));
        _lances = 0;
        // Only after the storm line is made, since BreakOff switches that line off.
        BreakOff();
        // The plain turtle's mirror sets stay null until this filling reaches them; until then,
        // showing or hiding mirrors does nothing.
        icyController.Fill(this);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // In a frame in which time stands still, or while the boss is not free, the gun does not
        // turn and the storm does not hurt the ship.
        if (IsFree && Time.Delta > 0) FollowPlayer();
    }

    public void IcySpirit(int number) => Run(StartIcySpririt(number));

    public void ReflectMirror(int number)
    {
        animGun_S_Left.ChangAnimStep1();
        animGun_S_Right.ChangAnimStep1();
        // mirrorController is read when the half second is over, not now, so a set made meanwhile
        // still shows. With none yet, only the guns move.
        _ = DelayWith(0.5f, number, mirrors => mirrorController?.ShowMirror(mirrors));
        animGun_S_Left.ChangeAnimStep3();
        animGun_S_Right.ChangeAnimStep3();
    }

    public void VortexLaser(int number)
    {
        animGun_Hand_Left.ChangAnimStep1();
        animGun_Hand_Right.ChangAnimStep1();
        ShootGunInAction("VortexLaser");
        // Tested before it is raised: with 4 lances to a beam, lances 1, 5 and 9 of a life bring
        // the vortex beams and those between do not.
        if (_lances++ % LancesPerBeam == 0) vortexBeams?.ShootLaserStep1();
        this.After(0.5f, boss => boss.animGun_Hand_Left.ChangeAnimStep3());
        this.After(0.5f, boss => boss.animGun_Hand_Right.ChangeAnimStep3());
    }

    public void SuperIceBeam()
    {
        // Takes only the first shot of the entry. No entry, an empty list or a shot without a gun
        // ends the skill before any warning.
        if (GetActionInPhase("SuperIceBeam")?.bulletData is [{ bulletInfo: { } gun } shot, ..]) _ = Run(Fire(gun.Object, shot.timeNextShoot));

        // One after the other, unlike in the storm, so the beam burns for its full time after the
        // warning: with 5 seconds set, it goes out about 8 seconds after the start.
        IEnumerator Fire(SceneObject beam, float seconds)
        {
            yield return AimBeam(beam);
            yield return EndIceBeam(beam, seconds);
        }
    }

    /// <summary>One step of the storm: the first is its intro, each later one a beam.</summary>
    public void Override(int numer)
    {
        // dem picks the entry of this step. Where there is none, nothing starts and dem stays as
        // it is.
        if (GetActionInOverride(KeptText.Of("Override", dem)) is not { } entry) return;
        Pause();
        _stormLine.Active = true;
        _ = Run(dem == 0 ? Intro(entry) : StormBeam(entry, numer));
        // The twin counts a step as soon as it starts, the plain turtle only after the waits in
        // Intro or StormBeam. Either way a beam's step is already counted when
        // StartShootLaserInOverride hands dem to CheckEndOverride.
        if (IsTwin) dem++;
    }

    public void ShootLaserInOverride(ActionInOverride entry, int number) => Run(StartShootLaserInOverride(entry, number));

    public void MarkDanger(List<DangerZone> zones)
    {
        if (isFollowPlayer)
            zones.Add(DangerZone.Beam(animGun_Back.Object.Position, Angles.Direction(animGun_Back.Object.Rotation - 90), BossParts.WidthOfCreepingBeam));
        // The middle line lies 4 above the limit, at 5.3, so a reach of 4 brings the zone down to
        // 1.3, the height above which FollowPlayer hurts the ship. IsFree is asked here because
        // OnLateUpdate asks it too.
        if (isOverride && IsFree) zones.Add(new DangerZone(new Vector2(-5, HighestSafeY + 4), new Vector2(5, HighestSafeY + 4), 4));
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        PutBeamAway(_beam);
        foreach (var effect in (ReadOnlySpan<Particles?>)[iceSprit_Atk, effectBeforeOverride, effectOverride, effectRage, iceStorm]) effect.StopAndHide();
        _stormLine.Active = false;
    }

    protected override void OnNormalStart()
    {
        HideMirrors();
        effectRage.StopAndHide();
        effectOverride.StopAndHide();
        _stormLine.Active = false;
        // The twin's aim and sign are left alone, so a beam that is being aimed goes on.
        if (IsTwin) return;
        isFollowPlayer = false;
        effectSign.Show(false);
    }

    protected override void OnOverrideStart()
    {
        HideMirrors();
        animHead.ChangeAnimStep3();
    }

    /// <summary>
    /// The storm is played once more with its loops off and has 2 seconds to blow itself out before
    /// its object is hidden. Hiding it also lets RaiseStorm start it afresh next time.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        LoopStorm(false);
        _ = Glide(StormPlace, 1);
        yield return Wait.Seconds(2);
        SetNextPath();
        iceStorm.Object.Active = false;
    }

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        BreakOff();
    }

    private static Vector2 PlaceOfSpirit() => BossArena.AnyInnerPoint(1 / 15f, 1 / 3f);

    private void FollowPlayer()
    {
        if (player is not { } ship) return;
        var gun = animGun_Back.Object;
        if (isFollowPlayer) HelperWexo.LookAtToDirectionClamp(ship.Position - gun.Position, gun, 40, 0.4f);
        else gun.Rotation = 0;
        if (isOverride && ship.Position.Y > HighestSafeY) BossParts.HurtShip(ship, null, 1000);
    }

    private IEnumerator StartIcySpririt(int number)
    {
        GetNumberPhase();
        animHead.ChangAnimStep1();
        iceSprit_Atk.ShowAndPlay();
        // Runs beside the head's pose, which ends after 1.5 seconds whatever the number is: with
        // 5, the spirits' turns come at 0.5, 1, 1.5, 2 and 2.5 seconds.
        _ = Run(ShowIceSpririt(number));
        yield return Wait.Seconds(1.5f);
        animHead.ChangeAnimStep3();
        iceSprit_Atk.StopAndHide();
    }

    private IEnumerator ShowIceSpririt(int number)
    {
        for (var i = 0; i < number; i++)
        {
            yield return Wait.Seconds(0.5f);
            // phase is read for each spirit, so the row changes if the phase does during the cast.
            // Numbers beyond the controller's columns are dropped there.
            icyController.ActiveBullet(phase, i, PlaceOfSpirit());
        }
    }

    private IEnumerator AimBeam(SceneObject beam)
    {
        animGun_Back.ChangAnimStep1();
        effectLaserBeam?.Play();
        SoundManager.Play("LaserCharge");
        (isFollowPlayer, _beam) = (true, beam);
        effectSign.Show(true);
        yield return BossParts.UnslowedSeconds(SecondsOfBeamWarning);
        effectSign.Show(false);
        // A storm beam whose time was shorter than its warning is over already.
        _beam.Show(true);
    }

    private IEnumerator EndIceBeam(SceneObject obj, float time)
    {
        yield return Wait.Seconds(time);
        animGun_Back.ChangeAnimStep3();
        PutBeamAway(obj);
    }

    /// <summary>
    /// Clears what AimBeam has set, whether the beam burns, is still being announced or is null.
    /// With _beam null, a warning that still runs has nothing to light at its end.
    /// </summary>
    private void PutBeamAway(SceneObject? beam)
    {
        effectLaserBeam?.Stop();
        effectSign.Show(false);
        beam.Show(false);
        (isFollowPlayer, _beam) = (false, null);
    }

    private IEnumerator Intro(ActionInOverride entry)
    {
        SoundManager.SoundDangerous();
        _ = Glide(StormPlace, entry.moveDuration).Ease(entry.ease);
        // The twin waits for its whole glide, the plain turtle for 2 seconds whatever moveDuration
        // is. The plain one's hit area thus closes after 6 seconds, and its storm rises after 6.9
        // (2 + 4 + 0.4 + 0.5).
        yield return Wait.Seconds(IsTwin ? entry.moveDuration : 2);
        effectBeforeOverride.ShowAndPlay();
        yield return Wait.Seconds(4);
        SetCollider(false);
        effectBeforeOverride.StopAndHide();
        yield return Wait.Seconds(0.4f);
        effectOverride.ShowAndPlay();
        effectRage.ShowAndPlay();
        Staging.Roar();
        animHead.ChangAnimStep1();
        yield return Wait.Seconds(0.5f);
        animHead.ChangeAnimStep3();
        RaiseStorm();
        if (!IsTwin) dem++;
    }

    private void RaiseStorm()
    {
        // Reached at the end of the intro and again before each beam. A storm that already blows
        // is not started again, but the mirrors are called each time.
        if (!iceStorm.Object.Active)
        {
            iceStorm.Object.Active = true;
            LoopStorm(true);
        }
        _ = Run(ShowMirrorInOverride(MirrorsInOverride));
    }

    private IEnumerator StormBeam(ActionInOverride entry, int number)
    {
        RaiseStorm();
        yield return BossParts.UnslowedSeconds(1);
        ShootLaserInOverride(entry, number);
        if (!IsTwin) dem++;
    }

    private void LoopStorm(bool loops)
    {
        foreach (var layer in iceStorm.Object.Each<Particles>(alsoInactive: true)) layer.Loops = loops;
        iceStorm.Play();
    }

    private IEnumerator ShowMirrorInOverride(int number)
    {
        yield return null;
        mirrorControllerOverride?.ShowMirror(number);
    }

    private IEnumerator StartShootLaserInOverride(ActionInOverride entry, int number)
    {
        if (entry.bulletData is not [{ bulletInfo: { } gun } shot, ..]) yield break;
        // Both routines start together, so the set time includes the 3 seconds of warning: with 5
        // the beam burns for about 2, and with 2 it is put away before it is lit.
        _ = Run(AimBeam(gun.Object));
        _ = Run(EndIceBeam(gun.Object, shot.timeNextShoot));
        yield return Wait.Seconds(0.3f);
        _ = Run(ShootBulletInOverride(number));
        // With 6 seconds set, the plain turtle checks for the end 6.3 seconds after the start, the
        // twin after 3.3, while its beam still burns.
        yield return Wait.Seconds(shot.timeNextShoot * (IsTwin ? 0.5f : 1));
        CheckEndOverride(dem);
    }

    /// <summary>
    /// Its two spirits come about 2.3 and 4.3 seconds after the beam's warning began.
    /// </summary>
    private IEnumerator ShootBulletInOverride(int number)
    {
        for (var spirit = 0; spirit < 2; spirit++)
        {
            yield return Wait.Seconds(2);
            icyController.ActiveBulletInOverride(spirit, PlaceOfSpirit());
        }
    }

    private void HideMirrors()
    {
        mirrorController?.HideAllMirror();
        mirrorControllerOverride?.HideAllMirror();
    }
}
