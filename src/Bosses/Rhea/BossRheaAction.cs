/*
 * Switches the boss between flower and queen as her phases change, with a healing stage that can
 * come in between. FollowHealth notices a new phase and calls ChangeForm, which stops what runs
 * and starts StartChangeForm; that leads to the queen, to StartHealing or to StartChangeToFlower.
 * EndHealing closes a healing stage, called by the countdown or by the last cut flower, and
 * AfterHealing picks what follows. The state of one life is in _now; its Stage and IsShut make up
 * IsHealing, from which BossRheaCollision takes its guard.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Rhea, a flower that opens into a thorn queen. As the queen she heals, unless her four flowers are cut in time.</summary>
public sealed partial class BossRheaAction : GAME_ZIZUR._5Pello.Scripts.BossTemplate
{
    public enum Form { Flower = 1, Human = 2 }

    public const string OwnTag = "Boss9";

    public BossRheaChangeAnim bossRheaChangeAnim = null!;
    public BossRheaAppear seedAppear = null!;
    public BossRheaFlowHealing healingPrefabs = null!;
    public Sprite shieldHealing = null!;

    /// <summary>The queen's upper body.</summary>
    public BoxShape colliderThanHoa = null!;

    /// <summary>Healing stages that she may have; no limit below 0.</summary>
    public int numberHealing = 1;

    public int timeHealing = 15;
    public Particles fx_healing = null!, fx_fade = null!;

    private const double HealOfFlower = 0.025;
    private static readonly Vector2 Throne = new(0, 4);
    private static readonly Vector2[] FlowerPlaces = [new(-3, 1), new(-1, 0), new(1, 0), new(3, 1)];

    private Life _now;

    private enum Stage { None, Running, Ending }

    public List<BossRheaFlowHealing> healingFlower { get; private set; } = [];

    /// <summary>
    /// Change the form only through this setter, which keeps the upper-body collider in step with
    /// it.
    /// </summary>
    public Form FormBoss
    {
        get;
        set => (field, colliderThanHoa.Enabled) = (value, value != Form.Flower);
    }

    /// <summary>Nothing hurts her.</summary>
    public bool IsHealing => _now.IsShut || _now.Stage != Stage.None;

    /// <summary>Those that still stand; the stage ends with the last.</summary>
    public int NumberFlowerHealing
    {
        get => _now.Flowers;
        set
        {
            // A cut flower lowers this by one through its Die, and 0 ends the stage without
            // healing. Code that only sets up the count writes _now.Flowers directly and so passes
            // EndHealing by.
            _now.Flowers = value;
            if (value == 0) EndHealing(false);
        }
    }

    protected override bool MayOverride => false;

    private Rig meshBoss => bossRheaChangeAnim.skeletonAnimation;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (_now, FormBoss, shieldHealing.Tint) = (default, Form.Flower, shieldHealing.Tint.WithAlpha(0));
        (meshBoss.Enabled, gunChainSaw.Active) = (true, false);
        // Must match FlowerPlaces in length, since StartHealing pairs the two by index.
        healingFlower = [.. FlowerPlaces.Select(_ => Make(healingPrefabs))];
        MakeWeapons();
    }

    [EnemyAction]
    public void AppearAction() => _ = Run(StartAppearAction());

    public override bool FollowHealth()
    {
        if (!HasArrived || !CheckChangePhase()) return false;

        ChangeForm();
        return true;
    }

    /// <summary>
    /// Flower and queen take her phases by turns. When she comes wounded, or one blow skips a phase, she first changes into the form that this one is for.
    /// </summary>
    public override IEnumerator StartNormalAction() => FormBoss == (phase % 2 == 0 ? Form.Flower : Form.Human) ? base.StartNormalAction() : StartChangeForm();

    public new void ChangeForm()
    {
        // Comes first, as it would otherwise stop the StartChangeForm routine begun below.
        StopAll();
        ResetData();
        _ = Run(StartChangeForm());
    }

    /// <summary>
    /// Lifts the lock and resets animation and weapons, but leaves Stage, Flowers and Healings
    /// alone: EndHealing needs Stage to stay at Ending and the count to survive.
    /// </summary>
    public void ResetData()
    {
        _now.IsShut = false;
        BreakOff();
        bossRheaChangeAnim.SetTimeScale(1);
        bossRheaChangeAnim.PlayAnimIdle(FormBoss);
        PutWeaponsAway();
    }

    /// <summary>Once a stage, however it ends.</summary>
    public void EndHealing(bool isByTime)
    {
        // The countdown and the last cut flower both come here, and the move to Ending lets only
        // the first through. Ending also keeps IsHealing true once ResetData has cleared IsShut.
        if (_now.Stage != Stage.Running || bossFx) return;

        _now.Stage = Stage.Ending;
        _ = shieldHealing.FadeTo(0, 1);
        StopAll();
        PanelBossHealbar.Instance?.ChangeActiveTimeBossNewOverride(false);
        ResetData();
        _ = Run(AfterHealing(isByTime));
    }

    public void LoopActionWhileHealing() => _ = Run(StartLoopActionWhileHealing());

    /// <summary>
    /// Ends the protection. StartChangeToFlower leaves IsShut set, and after the flowers were cut
    /// Stage is still Ending, until this clears both.
    /// </summary>
    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        (_now.IsShut, _now.Stage) = (false, Stage.None);
        bossRheaChangeAnim.SetTimeScale(1);
        ResumePath();
    }

    protected override void OnDeathBegins() => ResetData();

    private IEnumerator StartAppearAction()
    {
        Detach(seedAppear.Object);
        seedAppear.Object.Active = true;
        seedAppear.Drop();
        while (!seedAppear.isFinish) yield return null;
        PutAt(seedAppear.sprSeed[1].Object.Position);
        seedAppear.Object.Active = false;
        bossRheaChangeAnim.PlayAnimIdle(Form.Flower);
        fx_fade.ShowAndPlay();
        Get<BossStaging>()?.Roar();
    }

    private IEnumerator StartChangeForm()
    {
        PausePath();
        if (FormBoss == Form.Human)
        {
            // With numberHealing 1 the first change out of the queen's form heals and the second
            // goes straight to the flower. With 0 she has no healing stage.
            yield return _now.Healings < numberHealing || numberHealing < 0 ? StartHealing() : StartChangeToFlower(true);
            yield break;
        }

        (_now.IsShut, FormBoss) = (true, Form.Human);
        bossRheaChangeAnim.PlayAnim("idle_Flower_bien doi");
        SoundManager.SoundBossPowerUp();
        yield return Wait.Seconds(2);
        (gunChainSaw.Active, _now.IsShut) = (true, false);
        fx_chainStart.ShowAndPlay();
        yield return Wait.Seconds(2);
        StartAction();
    }

    private IEnumerator StartHealing()
    {
        _now.Healings++;
        MoveTo(Throne, 0.7f);
        yield return Wait.Seconds(0.7f);
        yield return StartAnimSkill(3, 3);
        _ = shieldHealing.FadeTo(1, 1);
        (_now.Stage, _now.Flowers) = (Stage.Running, FlowerPlaces.Length);
        for (var i = 0; i < FlowerPlaces.Length; i++) healingFlower[i].Bloom(FlowerPlaces[i]);
        yield return Wait.Seconds(0.75f);
        foreach (var flower in healingFlower) flower.ConnectToBoss();
        // Health is set, not added to: with maxHP 1000 it becomes 510 here whatever it was, and
        // 490 in AfterHealing if the flowers were cut.
        SetHealth(51);
        LoopActionWhileHealing();
        // A timeHealing of 15 shows 14 down to 0 and holds each for a second, so the countdown
        // lasts the full 15.
        for (var counted = 1; counted <= timeHealing; counted++)
        {
            PanelBossHealbar.Instance?.ChangeTimeBossNewOverride(timeHealing - counted, healsAtEnd: true);
            yield return Wait.Seconds(1);
        }

        EndHealing(true);
    }

    /// <summary>The phase follows, and no change of form comes of it.</summary>
    private void SetHealth(int percent)
    {
        currentHP = maxHP * percent / 100;
        RecountBars();
        _ = CheckChangePhase();
    }

    /// <summary>
    /// Has no end of its own: StopAll in EndHealing or ChangeForm ends it. The wait belongs to the
    /// attack just chosen.
    /// </summary>
    private IEnumerator StartLoopActionWhileHealing()
    {
        while (true)
        {
            var shoots = Rng.Play.Range(0, 2) == 1;
            if (shoots) ShootBullet();
            else AttackWhip();

            yield return Wait.Seconds(GetActionInPhase(shoots ? "ShootAtk" : "WhipAtk").timeNextAction);
        }
    }

    private IEnumerator AfterHealing(bool isByTime)
    {
        // The flowers are still up during this second, and one that is cut now still lowers
        // _now.Flowers and with it the healing.
        yield return Wait.Seconds(1);
        if (isByTime)
        {
            // Die(true) leaves the count alone, so IncreaseHP still finds how many stood.
            foreach (var flower in healingFlower) flower.Die(true);
            yield return IncreaseHP();
            yield break;
        }

        SetHealth(49);
        yield return StartChangeToFlower(false);
    }

    private IEnumerator IncreaseHP()
    {
        fx_healing.ShowAndPlay();
        // Three flowers at maxHP 1000 give 3 * 1000 * 0.025 = 75, in steps of 10. Stage stays at
        // Ending until this is done, so she is guarded meanwhile.
        yield return Heal(Math.Round(_now.Flowers * maxHP * HealOfFlower), step: maxHP / 100);
        fx_healing.StopAndHide();
        (_now.Stage, _now.Flowers) = (Stage.None, FlowerPlaces.Length);
        yield return Wait.Seconds(1);
        TakeNextPath();
        StartAction();
    }

    private IEnumerator StartChangeToFlower(bool isOverNumberHealing)
    {
        if (isOverNumberHealing) yield return StartAnimSkill(3, 3);
        else yield return Wait.Seconds(0.3f);

        meshBoss.Enabled = false;
        gunChainSaw.Active = false;
        FormBoss = Form.Flower;
        _now.IsShut = true;
        fx_fade.ShowAndPlay();
        yield return Wait.Seconds(0.7f);
        meshBoss.Enabled = true;
        bossRheaChangeAnim.PlayAnimIdle(Form.Flower);
        TakeNextPath();
        StartAction();
    }

    private struct Life
    {
        public bool IsShut;
        public Stage Stage;
        public int Healings, Flowers;
    }
}

/// <summary>The animations of the flower and of the queen.</summary>
public sealed class BossRheaChangeAnim : RigFront
{
    protected override string FirstIdle => "idle_flower";

    public void PlayAnimIdle(BossRheaAction.Form form) => Loop(form == BossRheaAction.Form.Flower ? "idle_flower" : "idle_girl");

    protected override void OnComplete(string nameAnim)
    {
        // ShootBullet and StartChangeForm start these two without asking for an idle afterwards,
        // so the return to it depends on these exact names.
        if (nameAnim is "idle_girl_attack2" or "idle_Flower_bien doi") Loop("idle_girl");
    }
}

public sealed class BossRheaCollision : TemplateCollision<BossRheaAction>
{
    protected override bool IsGuarded => bossObj.IsHealing;
    protected override bool BurstsDouble => true;
}
