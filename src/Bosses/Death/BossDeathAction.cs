/*
 * Runs Death's attacks and its set piece, in which it leaves the screen while a crystal and black
 * holes fight for it. InitForOverride starts SetUp, which clears the bullets, darkens the sky and
 * brings both helpers in; Volley then fires the holes and counts each volley towards the end.
 * LeaveOverride brings Death back through ComeBack or StartBossStun. OnBossActionStart tidies up
 * whatever a set piece that was cut short has left standing. The helpers are created hidden in
 * OnLifeBegins and reused for each set piece.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// Death, the machine reaper behind crystal shields. Its set piece is a dark field ringed by black holes; breaking the crystal there stuns it.
/// </summary>
public partial class BossDeathAction : CountingBoss
{
    public BossDeathAnimController bossDeathAnimController = null!;
    public BossDeathCrystalShieldCollision[] bossDeathCrystalShieldCollisions = [];
    public BossDeathGunLaser[] gunLaserSuperCanon = [];
    public SceneObject bossDeathBGPrefab = null!, bossDeathCrystalPrefab = null!, bossDeathBlackHoldControllerPrefab = null!;
    public float timeStun = 5;
    public Particles? fx_Override;

    /// <summary>
    /// Away is also a marker: OnBossActionStart compares the position with it to learn that Death
    /// was left off the field, so SetUp must park it at exactly this value.
    /// </summary>
    private static readonly Vector2 Away = new(0, 12), Stand = new(0, 4);
    private static readonly RunnerRules OwnRules = new() { TestsFirstPhase = false, SecondsBeforeOverride = 7.5f, OverrideEndCutsSkills = false };

    private BossDeathBG bossDeathBG = null!;
    /// <summary>
    /// The ship whose reloading this boss holds, kept so that the release goes to the same one;
    /// null while nothing is held.
    /// </summary>
    private Aircraft? _spared;

    /// <summary>None before its first set piece.</summary>
    public BossDeathCrystal bossDeathCrystal { get; private set; } = null!;

    public BossDeathBlackHoldController bossDeathBlackHoleController { get; private set; } = null!;

    protected override RunnerRules Rules => OwnRules;

    private BossDeathAnimController Front => bossDeathAnimController;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        bossDeathCrystal = Bring<BossDeathCrystal>(bossDeathCrystalPrefab, Away, isShown: false);
        // ResetData reads the phase and full health through this link, so it must be set before
        // SetUp calls it.
        bossDeathCrystal.bossDeathAction = this;
        bossDeathBlackHoleController = Bring<BossDeathBlackHoldController>(bossDeathBlackHoldControllerPrefab, Vector2.Zero, isShown: false);
        bossDeathBG = Bring<BossDeathBG>(bossDeathBGPrefab, Vector2.Zero);
    }

    protected override void OnDisable()
    {
        // SetUp may not have reached its own release, and the ship must not stay held.
        EndSparing();
        base.OnDisable();
    }

    [ReadsEntry("CrossSphere")]
    public void CrossSphere() => Front.ThrowSpheres(this);

    [ReadsEntry("ChainSaw")]
    public void ChainSaw() => Front.ThrowSaws(this);

    [ReadsEntry("DeathScythe")]
    public void DeathScythe()
    {
        Front.CamChangeAnimToAttack1();
        _ = Delay(1.2f, () => ShootGunInAction("DeathScythe"));
    }

    [ReadsEntry("SuperCanon", 1)]
    public void SuperCanon()
    {
        // Only 1 to 3 salvos are accepted; 0 or 4 fires nothing.
        if (Entry("SuperCanon").dataExtra[0] is >= 1 and <= 3 and var salvos) _ = Run(StartShootSuperCanon(salvos));
    }

    public void UltiBombLaser()
    {
        // Leaves before the pause, since without a shield there is no time after which to resume.
        if (bossDeathCrystalShieldCollisions is not [var first, ..]) return;
        M_SplineMove.Pause();
        foreach (var shield in bossDeathCrystalShieldCollisions) shield.ShootLaser();
        // The first shield sets the time for the whole ring: with 3 seconds, Death moves again
        // after 3.5.
        _ = Delay(first.timeShootLaser + 0.5f, () => M_SplineMove.Resume());
    }

    /// <summary>For its table: while every shield stands it cannot be hit, until one breaks.</summary>
    public void HideBehindShields()
    {
        // The length is tested because Exists is false on an empty array, which would make Death
        // untouchable with no shield to break. A breaking shield turns the collider on again
        // itself.
        if (bossDeathCrystalShieldCollisions.Length > 0 && !Array.Exists(bossDeathCrystalShieldCollisions, shield => shield.isDie)) SetCollider(false);
    }

    [ReadsEntry("BlackHoleShootGunSphere", 1, IsStep = true)]
    public void BlackHoleShootGunSphere() => Volley("BlackHoleShootGunSphere", bossDeathBlackHoleController.BlackHoleControllShootGunSphere);

    [ReadsEntry("BlackHoleShootLaser", 1, IsStep = true)]
    public void BlackHoleShootLaser() => Volley("BlackHoleShootLaser", bossDeathBlackHoleController.BlackHoleControllShootLaser);

    /// <summary>For an entry of its set piece, beside the step: the crystal begins to fire.</summary>
    public void ShootSphereLoop(float timeLoop) => bossDeathCrystal.ShootSphereLoop(timeLoop);

    /// <summary>
    /// The ship's reloading stays held until SetUp ends, 2.5 + 1 + 0.5 + 1 = 5 seconds later,
    /// unless something ends it sooner.
    /// </summary>
    public void InitForOverride()
    {
        (_spared = AllPlayerManager.Ship)?.HoldReloading(this);
        M_SplineMove.Pause();
        fx_Override.ShowAndPlay();
        SoundManager.SoundDangerous();
        _ = Run(SetUp(bossDeathCrystal, bossDeathBlackHoleController));
    }

    /// <summary>From the moment the crystal breaks no volley comes and no time runs out.</summary>
    public void OnCrystalBroken()
    {
        // Drops a volley still waiting out its second, so it neither fires nor counts. It can also
        // cut SetUp, as the crystal stands one second before SetUp ends; hence the release that
        // follows.
        StopAll();
        EndSparing();
    }

    /// <summary>
    /// The wait before this call runs on the crystal's collision, so the StopAll in OnCrystalBroken
    /// does not cut it.
    /// </summary>
    public void BossStun() => WinOverride();

    protected override void OnBossActionStart()
    {
        EndSparing();
        if (bossDeathCrystal is { InPlay: true } || bossDeathBlackHoleController is { InPlay: true }) ClearField();
        if (bossDeathBG.IsDark) bossDeathBG.StartActiveBGNormal();
        if (Object.Position == Away)
        {
            PutAt(Stand);
            SetCollider(true);
        }
        // A new phase may have cut its stun.
        Rig?.Play("idle", loops: true);
        SetNextPath();
    }

    protected override void OnNormalStart() => Front.ResetAnimAttackToIdle();

    protected override void OnOverrideStart() => InitForOverride();

    /// <summary>
    /// Both ways back run to their end before the next path is set, so Death does not set off from
    /// outside the field.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        yield return isByTime ? ComeBack() : StartBossStun();
        SetNextPath();
    }

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        EndSparing();
        BossDeathBullet.ClearAll();
    }

    /// <summary>
    /// May be called repeatedly: once the hold is released the field is null and nothing more
    /// happens.
    /// </summary>
    private void EndSparing()
    {
        _spared?.ReleaseReloading(this);
        _spared = null;
    }

    private void Volley(string kind, Action<int> fire)
    {
        // Read before the delay, so a step that begins within that second cannot change this
        // volley.
        var holes = Step(kind).dataExtra[0];
        bossDeathCrystal.fx_lighting.ShowAndPlay();
        _ = DelayWith(1, (Fire: fire, Holes: holes), volley =>
        {
            volley.Fire(volley.Holes);
            CheckEndOverride(++dem);
        });
    }

    /// <summary>
    /// Each salvo fires both cannons a second apart, in random order. Three salvos give six shots;
    /// from phase 1 on, both fire together half a second after the last wait, 6.5 seconds from the
    /// start. The array needs two cannons.
    /// </summary>
    private IEnumerator StartShootSuperCanon(int salvos)
    {
        for (var i = 0; i < salvos; i++)
        {
            var first = Rng.Play.Range(0, 10) % 2;
            gunLaserSuperCanon[first].StartLaser();
            yield return Wait.Seconds(1);
            gunLaserSuperCanon[1 - first].StartLaser();
            yield return Wait.Seconds(1);
        }
        // Read after the salvos, so a phase that began during them counts.
        if (phase < 1) yield break;
        yield return Wait.Seconds(0.5f);
        gunLaserSuperCanon[0].StartLaser();
        gunLaserSuperCanon[1].StartLaser();
    }

    private IEnumerator SetUp(BossDeathCrystal crystal, BossDeathBlackHoldController holes)
    {
        yield return Wait.Seconds(2.5f);
        BossDeathBullet.ClearAll();
        bossDeathBG.StartActiveBGOverride();
        // The sky changes one second into its fade, so Death vanishes as the dark arrives.
        yield return Wait.Seconds(1);
        // So high up the dead zone would reach it.
        SetCollider(false);
        PutAt(Away);
        Front.ResetAnimAttackToIdle();
        // Also cancels the shields' delayed beams, which would otherwise light up during the set
        // piece.
        foreach (var shield in bossDeathCrystalShieldCollisions) shield.CeaseFire();
        holes.Object.Active = true;
        yield return Wait.Seconds(0.5f);
        (crystal.Object.Position, crystal.Object.Active) = (Vector2.Zero, true);
        // Without this a crystal broken last time would still count as broken and ignore hits.
        crystal.ResetData();
        holes.StartActiveBlackHoleElement();
        yield return Wait.Seconds(1);
        EndSparing();
    }

    /// <summary>
    /// The holes are hidden one by one before their controller goes, so that each stops its beam
    /// and gun.
    /// </summary>
    private void ClearField()
    {
        bossDeathCrystal.Object.Active = false;
        foreach (var shield in bossDeathCrystalShieldCollisions) shield.ResetData();
        bossDeathBlackHoleController.StartHideBlackHoleElement();
        bossDeathBlackHoleController.Object.Active = false;
    }

    /// <summary>
    /// The crystal goes as the fade starts, but the holes stay three seconds longer, and only then
    /// does Death glide in.
    /// </summary>
    private IEnumerator ComeBack()
    {
        yield return Wait.Seconds(2.5f);
        bossDeathBG.StartActiveBGNormal();
        bossDeathCrystal.Object.Active = false;
        yield return Wait.Seconds(3);
        ClearField();
        yield return Glide(Stand, 1);
    }

    private IEnumerator StartBossStun()
    {
        bossDeathBG.StartActiveBGNormal();
        yield return Wait.Seconds(1);
        ClearField();
        yield return Wait.Seconds(0.5f);
        PutAt(Stand);
        SetCollider(true);
        Rig?.Play("stun", loops: true);
        // timeStun includes the 1.5 seconds already waited: 5 leaves 3.5 in the stun pose, and
        // anything under 1.5 leaves none.
        yield return Wait.Seconds(MathF.Max(0, timeStun - 1.5f));
        Rig?.Play("idle", loops: true);
    }
}

public sealed class BossDeathCollision : GuardedCollision;
