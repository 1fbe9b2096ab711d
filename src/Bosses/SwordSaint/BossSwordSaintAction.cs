/*
 * Drives a boss whose attacks are separate weapon objects, made at first use, kept in _arms and
 * used again for the rest of the life. An attack method fetches its weapon, starts the matching
 * animation on animBossController, and after a fixed delay shows and starts the weapon, so that
 * the blow follows its sign. In the set piece Vanish hides the boss and brings the eye, the two
 * Override_Step methods hand that eye to their weapons, and LeaveOverride takes it away and lets
 * the boss grow back. OnLifeBegins empties _arms, and OnBossActionStart restores the boss's size
 * and hands.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The Sword Saint: a duel of told blows. In its set piece it vanishes behind an eye and cuts the screen; there is nothing to do but dodge.</summary>
public partial class BossSwordSaintAction : CountingBoss
{
    /// <summary>What its weapons find it by.</summary>
    public const string Tag = "Boss11";

    public BossSwordSaintAnimController animBossController = null!;
    public BossSwordSaintComboSwordController bossSwordSaintCombo = null!;
    public SceneObject lockSwordPrefab = null!, windThrushPrefab = null!, slashingSwordPrefab = null!;
    public SceneObject gunSwordControllerPrefab = null!, swordSpinControllerPrefab = null!, bigEyePrefab = null!;
    public Particles? effectOverChange, effectOverride;
    public SceneObject effectTeleportGate = null!;
    public TweenScale tweenScale = null!;

    /// <summary>Its loose shots between great blows.</summary>
    public SceneObject? Drizzle;

    /// <summary>One for each of its three phases.</summary>
    public List<ComboSwordData> comboSwordData = [];

    private const int MostPhases = 3;

    private static readonly Vector2 Stand = new(0, 4.13f);
    /// <summary>
    /// SecondsBeforeOverride is tied to Vanish, whose waits add up to the same 6.75 seconds; change
    /// them together.
    /// </summary>
    private static readonly RunnerRules OwnRules = new() { TestsFirstPhase = false, SecondsBeforeOverride = 6.75f, OverrideEndCutsSkills = false };

    private readonly SwordCombo _combo;
    private Arms _arms;

    /// <summary>
    /// The combo gets the four blows as delegates. This has to happen in the constructor, since a
    /// field initializer cannot refer to instance methods.
    /// </summary>
    public BossSwordSaintAction() => _combo = new(SwordLeftHand, SwordRightHand, SwordTwoHand, StabbSword);

    protected override RunnerRules Rules => OwnRules;

    /// <summary>
    /// Reading this makes the eye if there is none yet. Code that only wants to hide an existing
    /// eye asks _arms.bigEye instead.
    /// </summary>
    private AnimBigEyeController BigEye => _arms.bigEye ??= Bring<AnimBigEyeController>(bigEyePrefab, new Vector2(0, 13), isShown: false);

    /// <summary>Whoever carries that tag: the weapons serve other bosses too.</summary>
    public static BossAction? Find() => Scenes.FindTag(Tag)?.Get<BossAction>();

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        // Comes before _arms is cleared, which would lose the only reference held here to the old
        // sword.
        _arms.swordSpin.OrNull()?.Object.Destroy();
        (_arms, _combo.tempOld) = (default, 0);
        // A boss that makes an entrance starts without hands and at scale 0, and ActiveBoss lets
        // it grow; otherwise it stands there complete.
        animBossController.ShowHands(!Enters);
        Scale(Enters ? 0 : 1, Enters ? 0 : 1, 0);
    }

    /// <summary>It grows out of a gate.</summary>
    [EnemyAction]
    public void ActiveBoss() => _ = animBossController.Run(animBossController.Appear(this, tweenScale, effectTeleportGate));

    /// <summary>
    /// The ring stays hidden for 0.75 seconds while the animation gives the sign, and attacks as
    /// soon as it shows.
    /// </summary>
    public void LockSword()
    {
        var ring = _arms.lockSword ??= Bring<BossSwordSaintLockSwordController>(lockSwordPrefab, new Vector2(0, 12), isShown: false);
        ring.bossSwordSaintAction = this;
        animBossController.LockSword_Attack();
        _ = DelayWith(0.75f, ring, swords =>
        {
            swords.Object.Active = true;
            swords.AttackPlayer();
        });
    }

    public void WindThrush() => _ = Run(Thrust());

    public void SpinningSword()
    {
        // Given up, not postponed, when the first hand is away; Thrust waits in the same case.
        if (animBossController.IsDeAvtiveHand1()) return;
        var spin = _arms.swordSpin ??= Bring<BossSwordSaintSpinSwordController>(swordSpinControllerPrefab, Object.Position, isShown: false);
        // Attached again at each use, so that the local position of zero, set 2 seconds later,
        // puts the sword on the boss wherever it has moved.
        spin.Object.SetParent(Object);
        ReflectWalls.Raise();
        animBossController.SpinWord_Attack();
        _ = DelayWith(2, spin, sword =>
        {
            (sword.Object.LocalPosition, sword.Object.Active) = (Vector2.Zero, true);
            sword.ShootBullet();
        });
    }

    /// <summary>
    /// Does nothing in a phase without data: with two entries, phases 0 and 1 play and phase 2 is
    /// skipped.
    /// </summary>
    public void ComboSword()
    {
        if (phase < Math.Min(MostPhases, comboSwordData.Count)) _ = Run(_combo.Play(comboSwordData[phase], phase == 0 ? 2.8f : 2.5f));
    }

    public void SwordLeftHand() => animBossController.ComboSwordLeft_Attack1_Long();

    public void SwordRightHand() => animBossController.ComboSwordRight_Attack1_Long();

    public void SwordTwoHand()
    {
        animBossController.ComboSwordLeft_Attack1();
        animBossController.ComboSwordRight_Attack1();
    }

    public void StabbSword() => bossSwordSaintCombo.ComboSword();

    /// <summary>Volleys of slashes, as many as its entry's moveDuration says. As the first step its entry has no digit.</summary>
    [ReadsEntry("Slash", IsStep = true)]
    public void Override_Step1()
    {
        var slash = _arms.slashingSword ??= Bring<BossSwordSlashingUltimate>(slashingSwordPrefab, Vector2.Zero);
        // The cast cuts off fractions, so a moveDuration of 3.9 gives 3 volleys.
        slash.numberAction = (int)Step("Slash").moveDuration;
        // The eye must be in play before the weapon starts, because the weapon is given it.
        BigEyeAction();
        slash.StartAction(BigEye);
        CheckEndOverride(++dem);
    }

    /// <summary>Salvos of as many gun swords as its entry's moveDuration says.</summary>
    [ReadsEntry("Guns", IsStep = true)]
    public void Override_Step2()
    {
        var swords = _arms.gunSwordController ??= Bring<BossSwordSaintGunSwordController>(gunSwordControllerPrefab, Vector2.Zero);
        swords.numberSword = (int)Step("Guns").moveDuration;
        BigEyeAction();
        swords.StartShootBullet(BigEye);
        Log.Info("Override_Step2");
        // Counts this step and passes the new number on, so the check sees the step that has just
        // begun as included.
        CheckEndOverride(++dem);
    }

    /// <summary>Each step makes sure of it: a hidden eye would miss its first glare.</summary>
    public void BigEyeAction()
    {
        // An eye already in play keeps its place; a hidden one appears where the boss is.
        if (!BigEye.InPlay) (BigEye.Object.Position, BigEye.Object.Active) = (Object.Position, true);
    }

    /// <summary>
    /// Both kinds of step share the stem Override_Step, so the entry follows from the step's
    /// position, not its kind. Only a Slash with count 0 gets the bare name.
    /// </summary>
    protected override string NameOfStep(string kind, int count) => kind == "Slash" && count == 0 ? "Override_Step" : base.NameOfStep("Override_Step", count);

    /// <summary>
    /// Hits do no damage until the growth is over. ActiveBoss only starts it and returns, hence the
    /// wait for SecondsToAppear.
    /// </summary>
    protected override IEnumerator Enter()
    {
        isTakeDamage = false;
        WarningBoss();
        ActiveBoss();
        yield return Wait.Seconds(BossSwordSaintAnimController.SecondsToAppear);
        Get<BossStaging>()?.Roar();
        isTakeDamage = true;
    }

    protected override void OnBossActionStart()
    {
        // Asks the field, not the property, so that no eye is made just to be hidden.
        _arms.bigEye?.Object.Active = false;
        // A sword that hangs under it is still thrown, and brings its hands back.
        if (_arms.swordSpin is not { InPlay: true }) animBossController.RestHands();
        // The set piece may have left the boss at scale 0, so its full size is set again here.
        Scale(1, 1, 0);
        SetNextPath();
    }

    protected override void OnOverrideStart() => _ = Run(Vanish());

    /// <summary>
    /// Holds the eye for another 6.75 seconds after the glide, and hides it just before the boss
    /// grows back in 0.3 seconds.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        yield return Glide(Stand, 1);
        yield return Wait.Seconds(6.75f);
        BigEye.Object.Active = false;
        Scale(0, 1, 0.3f);
        SetNextPath();
    }

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        _arms.swordSpin?.DeActiveObj();
    }

    private void Scale(float from, float to, float seconds) => BossSwordSaintAnimController.Grow(tweenScale, from, to, seconds);

    private IEnumerator Thrust()
    {
        // Waits 4 seconds for the hand to return, since the animations below use both hands.
        if (animBossController.IsDeAvtiveHand1()) yield return Wait.Seconds(4);
        var blades = _arms.windThrush ??= Bring<BossSwordSaintWindThrushController>(windThrushPrefab, ScreenAnchors.Top + new Vector2(0, 1.2f),
            isShown: false);
        blades.bossSwordSaintAction = this;
        animBossController.WindThrushLeft_Attack();
        animBossController.WindThrushRight_Attack();
        yield return Wait.Seconds(2);
        blades.Object.Active = true;
        blades.WindThrushAction();
    }

    /// <summary>
    /// The shrinking starts after 0.75 + 3.5 + 2 = 6.25 seconds and the eye appears half a second
    /// later, at 6.75, when the steps are due.
    /// </summary>
    private IEnumerator Vanish()
    {
        // Not waited for here, so the collider goes off as the glide begins; the wait below lasts
        // just as long.
        Glide(Stand, 0.75f);
        SetCollider(false);
        yield return Wait.Seconds(0.75f);
        effectOverChange.ShowAndPlay();
        SoundManager.SoundDangerous();
        yield return Wait.Seconds(3.5f);
        effectOverride.ShowAndPlay();
        SoundManager.SoundBossPowerUp();
        yield return Wait.Seconds(2);
        Scale(1, 0, 0.3f);
        // Until the eye is there they would come out of thin air.
        Drizzle.Show(false);
        yield return Wait.Seconds(0.5f);
        BigEyeAction();
        Drizzle.Show(true);
    }

    /// <summary>Each is made at its first use.</summary>
    private struct Arms
    {
        public BossSwordSaintLockSwordController? lockSword;
        public BossSwordSaintWindThrushController? windThrush;
        public BossSwordSlashingUltimate? slashingSword;
        public BossSwordSaintGunSwordController? gunSwordController;
        public BossSwordSaintSpinSwordController? swordSpin;
        public AnimBigEyeController? bigEye;
    }
}

/// <summary>
/// Adds nothing of its own: unlike the Stone Guardian's, its hits build up no heat.
/// </summary>
public sealed class BossSwordSaintCollision : GuardedCollision;
