/*
 * Runs the fight with Artemis: each skill reads its entry and hands the numbers in it to the bots,
 * arrows, beams or holes. Longer skills run as routines on the boss, and three of them are kept in
 * fields so that a repeat replaces the run before it. In the override she withdraws, her shield is
 * reset, and the steps are counted in dem. A broken shield wins the override, while running out of
 * time leads through TooWeak. OnWake and OnLifeBegins come first, because they connect the shield
 * and bring the objects that the skills use.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss that the orbs of broken moon stones fly to.</summary>
public interface IHealedByMoonStone
{
    /// <summary>By a share of its full health.</summary>
    void IncreaseHPByMoonStone(float amount);
}

/// <summary>Artemis, the moon's archer: bots, arrows and a split laser by her table, and a shield that has to fall before her set piece's last step.</summary>
public partial class BossArtemisAction : CountingBoss, IHealedByMoonStone
{
    public BossArtemisChangeAnim bossArtemisChangeAnim = null!;
    public BossArtemisBotController artemisBotController = null!;
    public BossArtemisSplitLaserController bossArtemisSplitLaserController = null!;
    public SceneObject parentSplitLaser = null!;
    public SceneObject bossArtemisBlindingLightArrowControllerPrefab = null!, bossArtemisGunBreakMeteorPrefab = null!, bossArtemisZizurHolePrefab = null!;
    public BossShieldOverride bossShieldOverride = null!;
    public SceneObject bossChangeEffectOverridePrefab = null!;
    [TermName] public string sprite1 = "", sprite2 = "";
    public Particles? fx_HoldBloodMoon;
    public SceneObject? fx_bossRegenPrefab;

    /// <summary>The waits of the meteors' summoning.</summary>
    public float time = 1, time1 = 0.45f, time2 = 0.75f;

    private static readonly RunnerRules OwnRules = new() { HonoursRandom = true, SecondsBeforeOverride = 4, OverrideEndCutsSkills = false };

    /// <summary>
    /// A pool that grows on demand. A hole counts as free while it is not in play, so nothing has
    /// to be handed back.
    /// </summary>
    private readonly List<BossArtemisZizurHole> listBossArtemisZizurHoles = [];
    private BossArtemisBlindingLightArrowController bossArtemisBlindingLightArrowController = null!;
    private BossArtemisGunBreakMeteorSummon bossArtemisGunBreakMeteor = null!;
    private BossChangeEffectOverride bossChangeEffectOverride = null!;
    private Routine? iESuppriseAttack, iESplitLaser, iEOverrideSkill3;
    /// <summary>
    /// True only while the split laser's warning lasts. OnUpdate turns the beams' parent after the
    /// ship as long as it is set, so whatever interrupts the skill has to clear it too.
    /// </summary>
    private bool isFollowPlayerSplitLaser;

    protected override RunnerRules Rules => OwnRules;

    private BossArtemisChangeAnim Front => bossArtemisChangeAnim;

    protected override void OnWake()
    {
        base.OnWake();
        bossShieldOverride.actionBreakShield.Add(BreakShield);
    }

    /// <summary>
    /// Until this has run, the three fields filled here are null, so no skill with arrows or
    /// meteors and no override may start earlier.
    /// </summary>
    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        InitBossZizurHole();
        bossChangeEffectOverride = Bring<BossChangeEffectOverride>(bossChangeEffectOverridePrefab, Vector2.Zero);
        bossChangeEffectOverride.SetSprite(sprite1, sprite2);
        bossArtemisBlindingLightArrowController = Bring<BossArtemisBlindingLightArrowController>(bossArtemisBlindingLightArrowControllerPrefab, Vector2.Zero);
        bossArtemisGunBreakMeteor = Bring<BossArtemisGunBreakMeteorSummon>(bossArtemisGunBreakMeteorPrefab, ScreenAnchors.Top);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Without a ship the beams' parent keeps its last direction. The same happens once the
        // warning is over, which fixes the line of fire before the beams come on.
        if (isFollowPlayerSplitLaser && BossAim.Ship is { } ship) HelperWexo.LookAtToPosition(ship, parentSplitLaser, 2);
        if (IsFree && DeveloperKeys.IsPressed(GameKey.Confirm)) BreakMeteorSummon();
    }

    /// <summary>
    /// The entry gives the number of bots, the bullets of each shot and the seconds between
    /// bullets. The bots are switched on first, because ShootBulletElement skips those that are not
    /// in play. The attribute's 2 and 1 match the two extras and the one bonus read here.
    /// </summary>
    [ReadsEntry("ArtemisBot", 2, 1)]
    public void ArtemisBot()
    {
        Tell("Artemis Bot");
        var entry = Entry("ArtemisBot");
        artemisBotController.ActiveArtemisBot(entry.dataExtra[0]);
        artemisBotController.ShootBulletElement(entry.dataExtra[1], entry.dataExtraBonus[0]);
    }

    [ReadsEntry("LunarParticle")]
    public void LunarParticle()
    {
        Tell("Lunar Particle");
        ShootGunInAction("LunarParticle");
    }

    [ReadsEntry("SurpriseAttack")]
    public void SurpriseAttack()
    {
        Tell("Surprise Attack");
        Begin(ref iESuppriseAttack, StartSurpriseAttack(Entry("SurpriseAttack")));
    }

    /// <summary>She stays where she has dived to until <see cref="EndStayAway"/>.</summary>
    [ReadsEntry("StayAway")]
    public void StayAway()
    {
        Tell("StayAway");
        _ = Run(StartStayAway());
    }

    /// <summary>
    /// During an override the path is left alone, so a late call cannot send her back along it.
    /// </summary>
    public void EndStayAway()
    {
        if (!isOverride) M_SplineMove.Resume();
    }

    [ReadsEntry("BlindingLight", 2, 2)]
    public void BlindingLight()
    {
        Tell("Blinding Light ");
        var entry = Entry("BlindingLight");
        _ = Run(bossArtemisBlindingLightArrowController.StartAction(entry.dataExtra[0], entry.dataExtra[1], entry.dataExtraBonus[0], entry.dataExtraBonus[1]));
    }

    [ReadsEntry("SplitLaser", bonuses: 1)]
    public void SplitLaser()
    {
        Tell("Split Laser ");
        Begin(ref iESplitLaser, StartSplitLaser(Entry("SplitLaser").dataExtraBonus[0]));
    }

    public void BreakMeteorSummon() => _ = Run(StartGunBreakMeteor());

    /// <summary>
    /// Uses the bots that are already out and switches on none itself, so with no bot in play the
    /// step is counted but nothing is fired.
    /// </summary>
    [ReadsEntry("Skill1_Override", 1, 1, IsStep = true)]
    public void Skill1_Override() => Count("Skill1_Override", entry => artemisBotController.ShootBulletElement(entry.dataExtra[0], entry.dataExtraBonus[0]));

    [ReadsEntry("Skill2_Override", IsStep = true)]
    public void Skill2_Override() => Count("Skill2_Override", entry => Run(BloodMoon(entry)));

    [ReadsEntry("Skill3_Override", 1, 1, IsStep = true)]
    public void Skill3_Override() =>
        Count("Skill3_Override", entry => Begin(ref iEOverrideSkill3, StartOverride_Skill3(entry.dataExtra[0], entry.dataExtraBonus[0])));

    /// <summary>
    /// The retreat takes 0.75 seconds and the change effect another 1.5, so the shield's data is
    /// reset about 2.25 seconds after the call. The method itself returns at once.
    /// </summary>
    public void ChangeAnimToOverride()
    {
        Front.ChangeAnimOverride();
        SetCollider(false);
        _ = Run(Withdraw());

        IEnumerator Withdraw()
        {
            yield return Glide(new Vector2(0, 4), 0.75f);
            SoundManager.SoundDangerous();
            bossChangeEffectOverride.PlayFxOverride_Step1();
            artemisBotController.ChangeToOverride();
            yield return Wait.Seconds(1.5f);
            bossShieldOverride.ResetData();
        }
    }

    /// <summary>
    /// Also reached after TooWeak has already ended the shield's override, so EndOverride has to
    /// bear a second call.
    /// </summary>
    public void ChangeAnimToNormal()
    {
        bossShieldOverride.EndOverride();
        CalmDown();
    }

    public void BreakShield() => WinOverride();

    /// <summary>
    /// Returns the first hole that is not in play, or a new hidden one when all are busy. The
    /// caller has to activate it before asking again, or it gets the same hole twice.
    /// </summary>
    public BossArtemisZizurHole GetBossArtemisZizurHole() => listBossArtemisZizurHoles.Find(hole => !hole.InPlay) ?? AddHole();

    public IEnumerator IncreaseHP()
    {
        SoundManager.SoundHealer();
        yield return HealFiftieths(5);
        GetNumberPhase();
    }

    /// <summary>Never beyond one percent below the start of her phase.</summary>
    public virtual void IncreaseHPByMoonStone(float amount)
    {
        // No healing once bossFx is set or her health has dropped below 1, so a stone that arrives
        // late cannot bring her back.
        if (bossFx || currentHP < 1) return;
        Log.Info("=================== IncreaseHPByMoonStone");
        if (fx_bossRegenPrefab != null) BattlePools.ExplosionPool.Spawn(fx_bossRegenPrefab, parent: Object);
        SoundManager.SoundHealer();
        PanelBossHealbar.Instance?.ShowEffectHealthBossNew();
        // With hpPercent 60 and maxHP 10000 the cap is 5900. An amount of 0.25 gives 2500, so 3000
        // becomes 5500, while 4000 would become 6500 and stops at 5900.
        var (cap, gain) = ((long)((phaseData[phase].hpPercent - 1) * maxHP / 100), (long)(amount * maxHP));
        // Above the cap nothing changes. Without this test Math.Min would pull a health of 5950
        // down to 5900, and the healing would hurt her. The effects have played by then in either
        // case.
        if (currentHP <= cap) currentHP = Math.Min(currentHP + gain, cap);
        RecountBars();
    }

    /// <summary>
    /// Clears what an interrupted skill may have left behind: the following, the beams and their
    /// sign, the blood moon effect and the override poses. The shield's override is ended here only
    /// if its core is not dead. The new path comes last, when she is back in her normal state.
    /// </summary>
    protected override void OnBossActionStart()
    {
        isFollowPlayerSplitLaser = false;
        bossArtemisSplitLaserController.StopLaserWhenOverride();
        if (!bossShieldOverride.isShieldCoreDie) bossShieldOverride.EndOverride();
        CalmDown();
        SetNextPath();
    }

    protected override void OnOverrideStart() => ChangeAnimToOverride();

    /// <summary>
    /// When time ran out, TooWeak adds 2.5 seconds before the normal pose and 2 follow it; after a
    /// win it is 3.5 in all. The path is taken up only after these waits.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        if (isByTime) yield return TooWeak();
        ChangeAnimToNormal();
        yield return Wait.Seconds(isByTime ? 2 : 3.5f);
        SetNextPath();
    }

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        isFollowPlayerSplitLaser = false;
    }

    private void Tell(string skill) => Log.Info(KeptText.Of(skill, phase));

    private void CalmDown()
    {
        fx_HoldBloodMoon.StopAndHide();
        Front.ChangeAnimToNormal();
        artemisBotController.ChangeToNormal();
    }

    /// <summary>
    /// The field is passed by reference, so the new routine takes the place of the stopped one. On
    /// first use it is null and there is nothing to stop.
    /// </summary>
    private void Begin(ref Routine? running, IEnumerator skill)
    {
        running?.Stop();
        running = Run(skill);
    }

    /// <summary>
    /// The step is counted when it starts, not when its routine ends: step returns at once for
    /// skills that run on, and CheckEndOverride follows directly with the raised count.
    /// </summary>
    private void Count(string kind, Action<ActionInOverride> step)
    {
        dem++;
        var entry = Step(kind);
        Log.Info(KeptText.Of("============= ", entry.Name));
        step(entry);
        CheckEndOverride(dem);
    }

    private void InitBossZizurHole()
    {
        listBossArtemisZizurHoles.Clear();
        for (var i = 0; i < 3; i++) AddHole();
    }

    private BossArtemisZizurHole AddHole()
    {
        listBossArtemisZizurHoles.Add(Bring<BossArtemisZizurHole>(bossArtemisZizurHolePrefab, Vector2.Zero, isShown: false));
        return listBossArtemisZizurHoles[^1];
    }

    /// <summary>
    /// Her place is remembered before she is moved to (0, 3), since the later glide has to lead
    /// back there.
    /// </summary>
    private IEnumerator StartSurpriseAttack(ActionInPhase entry)
    {
        var bossPositionSuppriseAttack = Object.Position;
        PutAt(new Vector2(0, 3));
        SoundManager.SoundTeleport();
        Front.HandSkill3_ChangeAnim_Attack1();
        yield return Wait.Seconds(0.5f);
        artemisBotController.ShootLaserElement(2);
        // Covers the bots' whole laser: 0.5 seconds of sign and 2 of beam end at 2.5, before the
        // bots change formation.
        yield return Wait.Seconds(2.75f);
        artemisBotController.ChangeToSuppriseAttack();
        yield return Wait.Seconds(0.5f);
        // Distance divided by 2 gives a steady 2 units a second. Back to (4, 0) from (0, 3) the
        // distance is 5, so the glide takes 2.5 seconds.
        yield return Glide(bossPositionSuppriseAttack, Vector2.Distance(Object.Position, bossPositionSuppriseAttack) / 2).Ease(Ease.Linear);
        yield return Wait.Seconds(0.5f);
        Shoot(entry);
        yield return Wait.Seconds(1.5f);
        artemisBotController.ChangeToNormal();
        Front.HandSkill3_ChangeAnim_Attack3();
        M_SplineMove.Resume();
    }

    /// <summary>
    /// She rises by 1.5, hangs for half a second and dives back to where she began. The shot
    /// follows 0.02 seconds after the dive, roughly 1.77 seconds after the start.
    /// </summary>
    private IEnumerator StartStayAway()
    {
        var start = Object.Position;
        yield return Glide(start + new Vector2(0, 1.5f), 1);
        yield return Wait.Seconds(0.5f);
        Front.HandSkill3_ChangeAnim_Attack1();
        yield return Glide(start, 0.25f).Ease(Ease.InOutSine);
        yield return Wait.Seconds(0.02f);
        ShootGunInAction("StayAway");
        yield return Wait.Seconds(0.25f);
        Front.HandSkill4_ChangeAnim_Idle();
    }

    private IEnumerator StartSplitLaser(float secondsOfWarning)
    {
        M_SplineMove.Pause();
        // One assignment sets both the sign and the following, so the warning is visible for
        // exactly as long as the aim moves.
        bossArtemisSplitLaserController.SetStatusSign(isFollowPlayerSplitLaser = true);
        yield return Wait.Seconds(secondsOfWarning);
        bossArtemisSplitLaserController.SetStatusSign(isFollowPlayerSplitLaser = false);
        // By itself: the next warning must not cut it off, or its beams would stay on.
        _ = Run(bossArtemisSplitLaserController.StartAction());
    }

    /// <summary>
    /// With the default waits she dips at 1.45 seconds, rises at 2.2, fires at 2.35 and takes up
    /// her path at 2.85. The two glides are not waited for, so the shot falls within the rise, and
    /// the rise ends at 2.7, before the path moves her again.
    /// </summary>
    private IEnumerator StartGunBreakMeteor()
    {
        M_SplineMove.Pause();
        var bossPositionBreakMeteor = Object.Position;
        Front.HandSkill7_ChangeAnim_Attack1();
        yield return Wait.Seconds(time);
        Front.HandSkill7_ChangeAnim_Attack3();
        yield return Wait.Seconds(time1);
        Glide(bossPositionBreakMeteor - new Vector2(0, 0.5f), 0.25f).Ease(Ease.InOutSine);
        yield return Wait.Seconds(time2);
        Glide(bossPositionBreakMeteor, 0.5f);
        yield return Wait.Seconds(0.15f);
        bossArtemisGunBreakMeteor.ShootGun();
        yield return Wait.Seconds(0.5f);
        M_SplineMove.Resume();
    }

    private IEnumerator BloodMoon(ActionInOverride entry)
    {
        Front.HandSkill4_ChangeAnim_Attack1_Override();
        fx_HoldBloodMoon.ShowAndPlay();
        yield return Wait.Seconds(1.5f);
        ShootGunInOverrideAction(entry.bulletData);
        fx_HoldBloodMoon.StopAndHide();
        yield return Wait.Seconds(0.25f);
        Front.HandSkill4_ChangeAnim_Attack3_Override();
    }

    /// <summary>
    /// The hole is placed before it is activated, so it does not show up at its old place first.
    /// With a count of 3 and 0.5 seconds between, holes open at 0, 0.5 and 1; a count of 0 opens
    /// none.
    /// </summary>
    private IEnumerator StartOverride_Skill3(int count, float secondsBetween)
    {
        for (var i = 0; i < count; i++)
        {
            var hole = GetBossArtemisZizurHole().Object;
            hole.Position = BossArena.AnyInnerPoint(1 / 15f, 2 / 3f);
            hole.Active = true;
            yield return Wait.Seconds(secondsBetween);
        }
    }

    private IEnumerator TooWeak()
    {
        SoundManager.SoundTooWeak();
        bossChangeEffectOverride.PlayFxOverride_Step2();
        yield return Wait.Seconds(1.5f);
        bossShieldOverride.EndOverride();
        yield return Wait.Seconds(1);
        // Runs by itself, so LeaveOverride can return her to normal without waiting for the
        // healing to end.
        _ = Run(IncreaseHP());
    }
}

public sealed class BossArtemisCollision : GuardedCollision;
