/*
 * Runs a boss that changes between single skills and a set piece of numbered steps. The skills
 * fire guns or hand over to controllers; the steps count themselves in dem and use that number to
 * look up their data. The set piece ends through EndOverride in two ways: CheckEndOverride calls
 * it at the last step, and BreakShield when the shield controller reports a break. LeaveOverride
 * heals the boss only in the first case. OnLifeBegins must run before any skill, since it makes
 * the objects they use.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The Light Keeper. In its set piece it turns red behind a shield, and heals unless that is broken before its last step.</summary>
public partial class BossLightKeeperAction : NamedBoss, IGlitchingBoss
{
    public BossLightKeeperSurpriseAttackController bossLightKeeperSurpriseAttackController = null!;
    public BossLightKeeperGodEyeLaserController bossLightKeeperGodEyesLaserController = null!;
    public BossLightKeeperDivineLight bossLightKeeperDivineLight = null!;
    public BossLightKeeperAnimController bossLightKeeperAnimController = null!;
    public BossLightKeeperShieldController bossLightKeeperShieldController = null!;
    public BossLightKeeperDivinePunishment bossLightKeeperDivinePunishmentPrefab = null!;
    public BossLightKeeperLaserCanon bossLightKeeperLaserCanonPrefab = null!;
    public BossLightKeeperEffectDivinePunishControll bossLightKeeperEffectDivinePunishControllPrefab = null!;

    private const float SecondsToRaiseHands = 0.9f;

    /// <summary>
    /// The 2.5 seconds outlast the 2.25 after which ChangeAnimToOverride readies the shield.
    /// </summary>
    private static readonly RunnerRules OwnRules = new() { SecondsBeforeOverride = 2.5f, OverrideEndCutsSkills = false };

    private BossLightKeeperEffectDivinePunishControll bossLightKeeperEffectDivinePunishControll = null!;
    private BossLightKeeperDivinePunishment bossLightKeeperDivinePunishment = null!;
    private BossLightKeeperLaserCanon bossLightKeeperLaserCanon = null!;
    private Routine? _endCheck;

    protected override RunnerRules Rules => OwnRules;

    private BossLightKeeperAnimController Front => bossLightKeeperAnimController;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
        (bossLightKeeperDivinePunishment, bossLightKeeperLaserCanon) = (Make(bossLightKeeperDivinePunishmentPrefab), Make(bossLightKeeperLaserCanonPrefab));
        bossLightKeeperEffectDivinePunishControll = Make(bossLightKeeperEffectDivinePunishControllPrefab);
        // Only this effect is switched on at once; DivinePunishment activates the circles and
        // LaserCannon lights the cannon when they are needed.
        bossLightKeeperEffectDivinePunishControll.Object.Active = true;
    }

    public void HolyParticleShoot()
    {
        // Does nothing while the figure glitches; otherwise the gun fires 0.9 seconds later, when
        // the hands are up.
        if (!Front.isGlitch) RaiseHands(() => ShootGunInAction("HolyParticleShoot"));
    }

    /// <summary>
    /// The boss halts at once, fires at 0.9 seconds and flies on at 1.65, so the shot leaves while
    /// it stands still.
    /// </summary>
    public void FeatherOfLight()
    {
        if (Front.isGlitch) return;
        Pause();
        RaiseHands(() => ShootGunInAction("FeatherOfLight"));
        _ = Delay(SecondsToRaiseHands + 0.75f, FlyOn);
    }

    public void DivineLight() => RaiseHands(() => bossLightKeeperDivineLight.DivineLight_Step1());

    /// <summary>
    /// It reaches the centre after 1 second, begins to reappear at 1.15 and starts the lasers at
    /// 2.15, once it can be seen.
    /// </summary>
    public void SurpriseAttack()
    {
        Depart();
        Front.AnimGlitchUp();
        _ = Run(Jump());

        IEnumerator Jump()
        {
            yield return Wait.Seconds(1);
            AppearAt(Vector2.Zero);
            yield return Wait.Seconds(0.15f);
            Front.AnimGlitchDown();
            yield return Wait.Seconds(1);
            bossLightKeeperSurpriseAttackController.StartShootLaserSurpriseAttack();
        }
    }

    /// <summary>
    /// During a set piece it keeps its place; otherwise it takes up its path again only when the
    /// glide is done.
    /// </summary>
    public void ReturnFromSurprise()
    {
        if (!isOverride) _ = GlideBack(2).WhenDone(FlyOn);
    }

    public void HeatShockSummon()
    {
        for (var i = 0; i < 2; i++) FreeWave.StartTurn("SpawnHeatShock");
    }

    public void LaserCannon()
    {
        bossLightKeeperLaserCanon.Object.Light();
        _ = Run(bossLightKeeperLaserCanon.StartLaser_Step1());
    }

    public void ChasingFeatherOfLight() => Step("ChasingFeatherOfLight", Shoot);

    public void HolyParticle() => Step("HolyParticle", Shoot);

    public void GodOfEyes() => Step("GodOfEyes", entry => bossLightKeeperGodEyesLaserController.StartLaser(entry.dataExtra[0]));

    public void DivinePunishment() => Step("DivinePunishment", entry =>
    {
        var circles = bossLightKeeperDivinePunishment;
        var wholeSeconds = entry.dataExtra[0] / 2;
        circles.Object.Active = true;
        circles.SetTime(wholeSeconds, wholeSeconds);
        // Only a list of exactly two entries sets the cycles; any other length gets 2. The first
        // entry is read regardless, so the list must not be empty.
        _ = Run(circles.PhaseCharge_Step1(entry.dataExtra is [_, var cycles] ? cycles : 2));
    });

    /// <summary>
    /// Unlike the other steps it bypasses Step. Without an entry holding at least two bonus values
    /// no laser starts, yet dem still rises.
    /// </summary>
    public void Elimination()
    {
        if (GetActionInOverride(KeptText.Of("Elimination", ++dem))?.dataExtraBonus is [var warning, var beam, ..])
            bossLightKeeperSurpriseAttackController.StartShootLaserElimination(warning, beam);
        // Stopping the earlier check leaves one pending, which reads dem when it fires, 1.5
        // seconds after the latest call.
        _endCheck?.Stop();
        _endCheck = Delay(1.5f, () => CheckEndOverride(dem));
    }

    /// <summary>With its last step the time is up.</summary>
    public override void CheckEndOverride(int count)
    {
        // The match is exact: with 8 listed steps only a count of 8 ends the set piece, so each
        // step has to be counted once.
        if (count == phaseData[phase].listactionOverride.actionInOverride.Count) EndOverride(isByTime: true);
    }

    public void BreakShield()
    {
        // Must come before EndOverride, or it could stop the routines which that call starts.
        StopAll();
        EndOverride();
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        bossLightKeeperShieldController.Lower();
        Front.Rest();
    }

    protected override void OnOverrideStart() => ChangeAnimToOverride();

    /// <summary>
    /// After the last step, the weak effect plays at 1.5 seconds, the shield sinks and healing
    /// starts at 3.5, and a new path follows at 8.5. After a broken shield the figure changes back
    /// at once and the path follows at 3.5.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        if (isByTime)
        {
            bossLightKeeperShieldController.isShieldCoreDie = true;
            yield return Wait.Seconds(1.5f);
            bossLightKeeperEffectDivinePunishControll.PlayTooWeak();
            bossLightKeeperShieldController.fx_BreakShield.StopAndHide();
            if (bossLightKeeperDivinePunishment is { InPlay: true } circles) _ = Run(circles.PhaseCharge_Step1_EndOverride());
            yield return Wait.Seconds(2);
            bossLightKeeperShieldController.Lower();
            _ = Run(IncreaseHP());
        }
        ChangeAnimToNormal();
        yield return Wait.Seconds(isByTime ? 5 : 3.5f);
        SetNextPath();
    }

    /// <summary>
    /// The glide to its place takes 0.75 seconds; the effect starts as it arrives, and the shield
    /// is reset 1.5 seconds after that.
    /// </summary>
    private void ChangeAnimToOverride()
    {
        _ = Run(Front.ChangeAnimToOverride());
        SetCollider(false);
        _ = Glide(new Vector2(0, 4), 0.75f);
        _ = Delay(0.75f, () => bossLightKeeperEffectDivinePunishControll.PlayDivinePunish());
        _ = Delay(2.25f, () => bossLightKeeperShieldController.ResetData());
    }

    private void ChangeAnimToNormal() => Run(Front.ChangeAnimToNormal());

    private IEnumerator IncreaseHP()
    {
        // For a maxHP of 1000 this passes 200 and 20, a fifth and a fiftieth. The phase is read
        // only after the healing is over.
        yield return Heal(maxHP / 50 * 10, maxHP / 50);
        GetNumberPhase();
    }

    private void RaiseHands(Action then)
    {
        Front.HandYChangeAttack1();
        _ = Delay(SecondsToRaiseHands, then);
    }

    /// <summary>The steps of a set piece are numbered from 1, across all kinds.</summary>
    private void Step(string kind, Action<ActionInOverride> work)
    {
        Front.HandRChangeAttack1();
        // dem rises even when no entry is found, so later steps keep their numbers and the end is
        // still reached. The end check does not wait for work that runs on.
        if (GetActionInOverride(KeptText.Of(kind, ++dem)) is { } entry) work(entry);
        CheckEndOverride(dem);
    }
}

/// <summary>The Light Keeper's shield.</summary>
public class BossLightKeeperShieldController : BossShieldOverride
{
    /// <summary>Gone without breaking.</summary>
    public void Lower()
    {
        // Does not go through OnBroken, so lowering the shield never calls BreakShield.
        Sink();
        fx_BreakShield.StopAndHide();
        PanelBossHealbar.Instance?.HideBossShield();
    }

    /// <summary>
    /// For a bossAction of another type the sound still plays, but no BreakShield follows.
    /// </summary>
    protected override void OnBroken()
    {
        base.OnBroken();
        SoundManager.SoundBreakShield();
        (bossAction as BossLightKeeperAction)?.BreakShield();
    }
}

public sealed class BossLightKeeperCollision : LateCollision;

/// <summary>The Light Keeper that rules the eighteenth world.</summary>
public sealed class BossW18ActionNew : BossLightKeeperAction
{
    /// <summary>
    /// This flag is its only difference from the class it inherits its skills from.
    /// </summary>
    protected override bool IsTwin => true;
}

public sealed class BossW18CollisionNew : TwinCollision;

public sealed class BossW18ShieldController : BossLightKeeperShieldController;
