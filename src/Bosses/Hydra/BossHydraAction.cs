/*
 * Runs the Hydra's fight from its two side heads to the woken body. StartActionFrom2 starts the
 * change of form once, and at its end restores the heads and calls StartBossAction. The shooting
 * skills go through ShootThrough, which needs a living head, while bombs and thunder keep flags in
 * _form so that thunder waits for the bombs. BreakOff clears those two flags, and OnLifeBegins
 * clears the whole form. The override form uses the same state.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The Hydra. Its two side heads fight first; when both have fallen the body wakes, grows them back and fights through them.</summary>
public partial class BossHydraAction : NamedBoss, IThunderBoss
{
    public BossHydraAnimController animController = null!;
    public BossHydraDiamon bossHydraDiamondPrefab = null!;
    public BossHydraBombLaserController bossHydraBombLaserController = null!;
    public BossHydraUltiThunder bossHydraUltiThunder = null!;
    public BossHydraLeftHeadAction bossHydraLeftHeadAction = null!;
    public BossHydraRightHeadAction bossHydraRightHeadAction = null!;
    public TweenScale tweenScale = null!;
    public BossHydraHeadAround bossHydraHeadAround = null!;
    public Particles? fx_Override;
    public EdgeShape edgeCollider2D = null!;

    private const int DiamondsInStock = 8;

    private static readonly Vector2 TopCentre = new(0, 4);
    private static readonly RunnerRules OwnRules = new() { TestsFirstPhase = false, OverrideEndCutsSkills = false };

    private readonly List<BossHydraDiamon> listBossHydraDiamond = [];
    /// <summary>
    /// A struct, so assigning default in OnLifeBegins drops every flag at once.
    /// </summary>
    private Form _form;

    /// <summary>Both heads have fallen once.</summary>
    public bool isForm2 => _form.IsSecond;

    /// <summary>The body shows its bar and can be hurt.</summary>
    public bool IsAwake => _form.IsAwake;

    /// <summary>Both heads are down: until one is back it has nothing to fire with.</summary>
    public bool IsHeadless => bossHydraLeftHeadAction.IsDown && bossHydraRightHeadAction.IsDown;

    public override bool MustHoldFire => IsHeadless;

    public bool isEndBombCrystal => !_form.LaysBombs;

    public bool isUltiThunder => _form.Thunders;

    public virtual List<BossHydraDiamondCircle> Circles => BossHydraDiamondCircle.listDiamondCircle;

    protected override RunnerRules Rules => OwnRules;

    private HydraHead[] Heads => field ??= [bossHydraLeftHeadAction, bossHydraRightHeadAction];

    /// <summary>
    /// The body starts without colliders and, unless it is a twin, without a bar; Change turns both
    /// on. The stock of diamonds is made one per time step, which spreads the cost of eight.
    /// </summary>
    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        tweenScale.ResetToBeginning();
        _form = default;
        edgeCollider2D.Enabled = false;
        tweenScale.Enabled = false;
        bossHydraHeadAround.Object.Active = false;
        SetCollider(false);
        ReflectWalls.Raise();
        if (!IsTwin) PanelBossHealbar.Instance?.HideBossHealBarNew();
        listBossHydraDiamond.Clear();
        _ = Repeat(Time.StepSeconds, () => listBossHydraDiamond.Add(MakeDiamond(bossHydraDiamondPrefab)), DiamondsInStock);
    }

    /// <summary>
    /// These lists are static and outlive the boss, so they are emptied here, or the next fight
    /// would find old objects in them.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        foreach (var things in (List<SceneObject>[])[BossHydraDiamon.listDiamondObj, BossW16DiamondNew.listDiamondObj,
            BossHydraDiamondCircle.listDiamondCircleObj, BossW16DiamondCircle.listDiamondCircleObj]) things.Clear();
    }

    /// <summary>
    /// The heads take their shares after the base has set the health. The bar is hidden again as
    /// long as the body sleeps.
    /// </summary>
    public override void SetHpBoss()
    {
        base.SetHpBoss();
        foreach (var head in Heads) head.TakeShareOfHealth();
        if (!IsTwin && !IsAwake) PanelBossHealbar.Instance?.HideBossHealBarNew();
    }

    /// <summary>A head has fallen in the first form.</summary>
    public void StartActionFrom2()
    {
        // Waits for a later call while a head is still in its loop. The isForm2 test keeps a
        // second call from starting the change twice.
        if (bossHydraRightHeadAction.isLoop || bossHydraLeftHeadAction.isShootLoop || isForm2) return;
        (_form.IsSecond, _form.IsChanging) = (true, true);
        _ = Run(Change());

        // The body can be hurt from 2 s on, the heads return at 8 s, and then the phase starts.
        // Health thresholds crossed in between are held back by FollowHealth.
        IEnumerator Change()
        {
            yield return Wait.Seconds(2);
            PanelBossHealbar.Instance?.ShowBossHealBarNew(numberHealbar);
            if (currentHP < maxHP) RecountBars();
            animController.ChangeAnimF1toF2();
            Staging.Roar();
            tweenScale.Restart();
            // One chain wakes the body and turns on both colliders, so the collision class stops
            // refusing hits at the moment there is something to hit.
            SetCollider(edgeCollider2D.Enabled = _form.IsAwake = true);
            yield return Wait.Seconds(1);
            WarningBoss();
            yield return Wait.Seconds(1);
            if (IsTwin) SetNextPath();
            else M_SplineMove.Resume();
            yield return Wait.Seconds(4);
            foreach (var head in Heads) head.Restore();
            // Cleared before the phase starts, or FollowHealth would go on refusing.
            _form.IsChanging = false;
            StartBossAction();
        }
    }

    // A threshold that is crossed while it changes its form waits for the change's end.
    public override bool FollowHealth() => !_form.IsChanging && base.FollowHealth();

    public BossHydraDiamon MakeDiamond(BossHydraDiamon template) => Make(template, new Vector2(0, 12));

    public void CrystalShoot(string actionName) =>
        ShootThrough(nameof(CrystalShoot), bossHydraLeftHeadAction, animController.animHeadLeft.HeadChangeAnimAtk2_Atk1, 1, actionName);

    public void SpiralCrystal(string actionName) =>
        ShootThrough(nameof(SpiralCrystal), bossHydraRightHeadAction, animController.animHeadRight.HeadChangeAnimAtk3_Atk1, 0.4f, actionName);

    public void HomingCrystal(string actionName) =>
        ShootThrough(nameof(HomingCrystal), bossHydraLeftHeadAction, animController.animHeadLeft.HeadChangeAnimAtk3_Atk1, 1, actionName);

    /// <summary>
    /// Does nothing if the right head is dead or the entry gives no count. The flag goes up before
    /// the routine runs, so thunder asked for meanwhile waits.
    /// </summary>
    public void BombCrystal(string actionName)
    {
        if (bossHydraRightHeadAction.isDead || GetActionInPhase(actionName)?.dataExtra is not [var count, ..]) return;
        _form.LaysBombs = true;
        Pause();
        _ = Run(bossHydraRightHeadAction.LayBombs(listBossHydraDiamond, bossHydraDiamondPrefab, count, closesHead: true));
    }

    /// <summary>However a bomb crystal of the second form ends, the body flies on, and its head can be hurt again.</summary>
    public void EndBombCrystal()
    {
        // With no bombs of this skill under way, or in override, the body's path is left alone and
        // just the head opens.
        if (!_form.LaysBombs || isOverride)
        {
            bossHydraRightHeadAction.Open(true);
            return;
        }
        SetNextPath();
        // The bombs count as ended 0.2 s after the new path is set, so waiting thunder doesn't
        // start before that.
        _ = Delay(0.2f, () =>
        {
            _form.LaysBombs = false;
            bossHydraRightHeadAction.Open(true);
        });
    }

    /// <summary>
    /// Without circles on the field there is no thunder.
    /// </summary>
    public void UltiThunder()
    {
        if (Circles.Count == 0) return;
        _ = Run(AfterBombs());

        IEnumerator AfterBombs()
        {
            while (!isEndBombCrystal) yield return null;
            // No yield follows, so the rest runs in the same step, and the glide begins after the
            // stop and is not caught by it.
            StopAll();
            M_SplineMove.StopMove();
            _ = Glide(TopCentre, 2).WhenDone(() => Thunder(StartActionAfterUltiThunder));
        }
    }

    /// <summary>
    /// Bombs cut off midway would leave LaysBombs set, and a later thunder would wait for them
    /// without end.
    /// </summary>
    protected override void BreakOff()
    {
        base.BreakOff();
        (_form.LaysBombs, _form.Thunders) = (false, false);
        foreach (var diamond in listBossHydraDiamond) diamond.Crumble();
        bossHydraRightHeadAction.Open(true);
    }

    protected override void OnNormalStart()
    {
        (_form.ShowsRing, bossHydraHeadAround.Object.Active) = (false, false);
        foreach (var head in Heads)
            if (!head.IsDown) head.Anim.Rest();
    }

    /// <summary>
    /// With a dead head the skill passes without a shot. Otherwise the head poses first and fires
    /// after the given seconds, 0.4 for the spiral and 1 for the other two.
    /// </summary>
    private void ShootThrough(string skill, HydraHead head, Action pose, float seconds, string actionName)
    {
        Log.Info(skill);
        if (head.isDead) return;
        pose();
        _ = DelayWith(seconds, actionName, name => ShootGunInAction(name));
    }

    /// <summary>
    /// Shared by the normal and the override thunder; the callback has to clear the flag that is
    /// set here.
    /// </summary>
    private void Thunder(Action afterwards)
    {
        _form.Thunders = true;
        bossHydraUltiThunder.ActiveLightning(afterwards);
    }

    /// <summary>
    /// Sets a path before normal action starts, since the thunder had stopped the body at the top.
    /// </summary>
    private void StartActionAfterUltiThunder()
    {
        _form.Thunders = false;
        SetNextPath();
        _ = Run(StartNormalAction());
    }

    private struct Form
    {
        public bool IsSecond, IsChanging, IsAwake, LaysBombs, Thunders, ShowsRing;
    }
}

public sealed class BossHydraCollision : LateCollision
{
    /// <summary>
    /// Until Change wakes the body, hits on it are refused, whatever the base class decides.
    /// </summary>
    protected override bool RefusesHit() => base.RefusesHit() || bossActionBase is BossHydraAction { IsAwake: false };
}

/// <summary>The hydra that rules the sixteenth world.</summary>
public sealed class BossW16ActionNew : BossHydraAction
{
    /// <summary>
    /// Its circles are kept in a list of their own, so the thunder's test for an empty field looks
    /// at these.
    /// </summary>
    public override List<BossHydraDiamondCircle> Circles => BossW16DiamondCircle.listDiamondCircle;

    protected override bool IsTwin => true;

    public void CrystalShootLoop(int timeLoop) => bossHydraLeftHeadAction.CrystalShootLoop(timeLoop);

    public void BombCrystalLoop(int timeLoop) => bossHydraRightHeadAction.BombCrystalLoop(timeLoop);
}

public sealed class BossW16CollisionNew : TwinCollision
{
    protected override bool RefusesHit() => base.RefusesHit() || bossActionBase is BossHydraAction { IsAwake: false };
}
