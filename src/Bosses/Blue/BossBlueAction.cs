/*
 * Runs the fight with Blue, whose attacks come from a single list of actions. Enter brings him in,
 * unable to be hit until his entrance is over. The gun skills then run as routines through Begin,
 * which time their shots by the lengths of his animations, and BossBlueChangAnim plays those on
 * the rig. BossBlueCollision takes damage straight from his health and updates the one bar.
 */
using System.Collections;
using GAME_ZIZUR._5Pello.Scripts;

namespace Quorvel.Game.Bosses;

/// <summary>Blue, the brute with two gun hands: no phases, one list of attacks that begins somewhere else each time.</summary>
public partial class BossBlueAction : BossRunner
{
    public DataPhaseNew phaseData = new() { isRandomAction = true };
    public BpGunPrefabsController gunPrefabsController = null!;
    public BossBlueChangAnim animBoss = null!;
    public BoxShape colliderMain = null!;
    public Particles? fx_appear, fx_laser, fx_powerUp;
    public Particles[] fx_trigger = [];
    public int numberPhaseRemain;

    private static readonly RunnerRules OwnRules = new() { HonoursRandom = true, HasAssaultGate = false, KeepsLevelEvents = true };

    /// <summary>
    /// One routine for each gun skill, so that a repeated skill replaces its own earlier run.
    /// </summary>
    private Routine? iESkill1, iESkill2, iESkill3;

    /// <summary>
    /// A property that hides the base's method of the same name and calls it. It switches the main
    /// collider as well, which stays off while bossFx is set, even when true is assigned.
    /// </summary>
    public new bool SetCollider
    {
        set
        {
            base.SetCollider(value);
            colliderMain.Enabled = value && !bossFx;
        }
    }

    protected override RunnerRules Rules => OwnRules;

    /// <summary>
    /// The list is built at the first read and then kept, so a phaseData assigned later would not
    /// be seen.
    /// </summary>
    protected override IReadOnlyList<IBossPhase> Phases => field ??= [phaseData];

    [EnemyAction]
    public new void StartNormalAction() => StartBossAction();

    [EnemyAction]
    public void StartAction()
    {
        StartNormalAction();
        gunPrefabsController.IndexPower = 0;
    }

    [EnemyAction]
    public void Appear()
    {
        Object.Position = new Vector2(0, 3);
        fx_appear.ShowAndPlay();
        SoundManager.SoundTeleport();
    }

    public void Skill1_ShotGunBullet(float timeBetween2Hand, BrxShotCtrl? gunLeft, BrxShotCtrl? gunRight) =>
        Begin(ref iESkill1, BothHands(timeBetween2Hand, gunLeft, gunRight));

    /// <summary>
    /// Passes null for the pause between the hands, so BothHands takes half the length of skill_1
    /// instead.
    /// </summary>
    public void Skill2_CircleGunBullet(BrxShotCtrl? gunLeft, BrxShotCtrl? gunRight) => Begin(ref iESkill2, BothHands(null, gunLeft, gunRight));

    public void Skill3_SprayGunBullet(float timeDuration, BrxShotCtrl? gunLeft, BrxShotCtrl? gunRight) =>
        Begin(ref iESkill3, Spray(timeDuration, gunLeft, gunRight));

    public void Skill4_Hazard()
    {
        animBoss.SetTimeScale(1);
        animBoss.PlayAnim("skill_4", 0, false);
        // The wave starts only if GetTurn finds one to start; otherwise just the animation plays.
        if (FreeWave.GetTurn("BreakMeteorSummon1") is { } idle) FreeWave.StartTurn(idle);
    }

    public void Skill5_Laser(BrxShotCtrl? laser)
    {
        laser?.StartIfIdle();
        fx_laser.ShowAndPlay();
    }

    public void PlaySound(string clip) => SoundManager.SoundBossAction(clip);

    /// <summary>
    /// An index outside the list gives null and shows nothing, so a wrong number does not throw.
    /// </summary>
    public void EffectGun(int indexFx) => fx_trigger.ElementAtOrDefault(indexFx).ShowAndPlay();

    /// <summary>
    /// He waits above the screen through the warning, then Appear puts him at (0, 3). Damage and
    /// colliders are off from the first line to the last, so he can be hit only after the roar.
    /// </summary>
    protected override IEnumerator Enter()
    {
        (isTakeDamage, SetCollider) = (false, false);
        WarningBoss();
        Object.Position = new Vector2(0, View.Height);
        yield return Wait.Seconds(1.6f);
        Appear();
        var staging = Object.Need<BossStaging>();
        yield return staging.Arrive(Object.Position, 0.9f);
        staging.Roar();
        ShakeCamera.Big();
        animBoss.PlayAnim("skill_4", 0, false);
        yield return Wait.Seconds(1.2f);
        (isTakeDamage, SetCollider) = (true, true);
    }

    protected override void OnBossActionStart() => SetNextPath();

    /// <summary>
    /// The guns are stopped and his summons sent away, so that neither outlives him. Without a
    /// Summons component that step is left out.
    /// </summary>
    protected override void OnDeathBegins()
    {
        gunPrefabsController.StopAllGun();
        Get<Summons>()?.Banish();
    }

    private void Begin(ref Routine? running, IEnumerator skill)
    {
        running?.Stop();
        // The skills wait by the animations' lengths, which fit only at normal speed.
        animBoss.SetTimeScale(1);
        running = Run(skill);
    }

    /// <summary>
    /// With both animations 1 second long and no pause given, the left gun fires at 0.5, the second
    /// animation starts at 1, the right gun fires at 1.5 and he idles at 2. A pause of 0.2 brings
    /// the right gun forward to 1.2.
    /// </summary>
    private IEnumerator BothHands(float? secondsBetween, BrxShotCtrl? gunLeft, BrxShotCtrl? gunRight)
    {
        var (half1, half2) = (animBoss.GetTimeDuration("skill_1") / 2, animBoss.GetTimeDuration("skill_2") / 2);
        animBoss.PlayAnim("skill_2", 0, false);
        yield return Wait.Seconds(half1);
        gunLeft?.StartIfIdle();
        yield return Wait.Seconds(secondsBetween ?? half1);
        animBoss.PlayAnim("skill_1", 0, false);
        yield return Wait.Seconds(half2);
        gunRight?.StartIfIdle();
        yield return Wait.Seconds(half2);
        animBoss.PlayAnim("idle", 0, true);
    }

    /// <summary>
    /// The loop has no end of its own: the given seconds decide when both guns are stopped and the
    /// closing animation begins. Either gun may be null, and the other sprays alone.
    /// </summary>
    private IEnumerator Spray(float seconds, BrxShotCtrl? gunLeft, BrxShotCtrl? gunRight)
    {
        animBoss.PlayAnim("skill_5_start", 0, false);
        yield return Wait.Seconds(animBoss.GetTimeDuration("skill_5_start"));
        animBoss.PlayAnim("skill_5_loop", 0, true);
        gunLeft?.StartIfIdle();
        gunRight?.StartIfIdle();
        yield return Wait.Seconds(seconds);
        gunLeft?.StopShotRoutine();
        gunRight?.StopShotRoutine();
        animBoss.PlayAnim("skill_5_end", 0, false);
        yield return Wait.Seconds(animBoss.GetTimeDuration("skill_5_end"));
        animBoss.PlayAnim("idle", 0, true);
    }
}

/// <summary>Plays Blue's figure.</summary>
public sealed class BossBlueChangAnim : Behaviour
{
    private Rig skeletonAnimation = null!;

    /// <summary>
    /// skill_4 is started without a routine that waits for it, so its return to idle hangs on the
    /// rig's Completed event. The other skills start idle themselves.
    /// </summary>
    protected override void OnWake()
    {
        skeletonAnimation = Object.Need<Rig>();
        skeletonAnimation.Completed += done =>
        {
            if (done.Name == "skill_4") PlayAnim("idle", 0, true);
        };
    }

    /// <summary>
    /// Play takes loop before track, the reverse of the order here.
    /// </summary>
    public void PlayAnim(string name, int track, bool loop) => skeletonAnimation.Play(name, loop, track);

    public void SetTimeScale(float timeScale) => skeletonAnimation.Speed = timeScale;

    /// <summary>0 for an animation that it does not have.</summary>
    public float GetTimeDuration(string name) => skeletonAnimation.LengthOf(name);
}

/// <summary>Blue's hit side: one bar for all its health, and death at the hit that takes the last of it.</summary>
public sealed class BossBlueCollision : BossCollisionBase
{
    public BossBlueCollision() => (Bar, SecondsToBurst) = (BossBar.Single, 0.8f);

    /// <summary>
    /// Current and full health go to the panel together, as the single bar shows the whole. Without
    /// a panel the damage still counts.
    /// </summary>
    protected override void Subtract(long damage)
    {
        bossActionBase.currentHP -= damage;
        PanelBossHealbar.Instance?.ChangeBossHealbar(bossActionBase.currentHP, bossActionBase.maxHP);
    }
}
