/*
 * Directs the Valkyrie's fight: her entrance, her skills, the change between normal and overdrive
 * stages, and the animation for each phase. The skills are coroutines that move her, time her
 * poses and call on her sword, falling blades, slash laser and wings, which do their own work.
 * Skills that move her across the field pause her template path and must take the next one when
 * they end. ResetData brings all her parts back to rest between stages and at death. The flags in
 * _now decide when hits count, and BossValkyrieCollision reads them through IsTakeNoDamage.
 */
using System.Collections;
using GAME_ZIZUR._5Pello.Scripts;

namespace Quorvel.Game.Bosses;

/// <summary>A pale swordswoman who grows wings with every phase. In overdrive two wings shield her; if one stands to the end, she heals.</summary>
public sealed class BossSpiritValkyrie : BossBaseNew
{
    /// <summary>Her skirts, below the round hit area.</summary>
    public BoxShape colliderBoss = null!;

    public Particles fx_appearPrefab = null!, fx_disappearPrefab = null!, fx_trail = null!, fx_heal = null!;
    public BossValkyrieBladeDown bladeDownPrefabs = null!;
    public BossValkyrieChangeAnim bossValkyrieChangeAnim = null!;
    public BossValkyrieBladeController bladeController = null!;
    public BossValkyrieSlashLaser slashLaser = null!;
    public BossValkyrieWingController wingController = null!;
    public FigureMaterial materialBoss = null!;

    /// <summary>After her entrance, whose length depends on where the ship is.</summary>
    public EventCalls Entered = new();

    private const float Floor = -7.5f, SecondsToBeSeen = 0.5f;

    /// <summary>By the number of blades: the middle of each one's place, and how far it may stray.</summary>
    private static readonly (float X, float Play)[][] BladePlaces =
        [[], [], [(-2, 0.5f), (2, 0.5f)], [(-2.5f, 0.5f), (0, 0.5f), (2.5f, 0.5f)], [(-2.75f, 0.25f), (-1.25f, 0.25f), (1.25f, 0.25f), (2.75f, 0.25f)]];

    /// <summary>
    /// One for each place in listPositionBlade, so four. The list is empty until her life begins,
    /// which lets ResetData walk it before then.
    /// </summary>
    private List<BossValkyrieBladeDown> _blades = [];
    private Particles _appear = null!, _disappear = null!;
    private Action? _slashPose;
    /// <summary>
    /// The routine of each skill, handed by reference to RunAnew. _sight is different: it is the
    /// pending return of her hit areas after BossAppear.
    /// </summary>
    private Routine? _skill1, _skill2, _skill3, _skill4, _attack, _sight;
    private Life _now;

    public float[] listPositionBlade { get; } = new float[4];

    public bool IsTakeNoDamage => _now.IsGuarded || _now.IsHealing;

    private BossValkyrieChangeAnim Anim => bossValkyrieChangeAnim;

    /// <summary>
    /// Within one unit to either side. Skill 3 then dives straight, and skill 4 strikes without
    /// moving first.
    /// </summary>
    private bool IsAboveShip => MathF.Abs(Object.Position.X - Ship.X) <= 1;

    /// <summary>
    /// Follows the round hit area, so she also counts as out of sight in the half second after
    /// BossAppear. Without that area the answer is false.
    /// </summary>
    public override bool IsOutOfSight => circleCollider is { Enabled: false };

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        _now = default;
        _blades = [.. listPositionBlade.Select(_ => Make(bladeDownPrefabs))];
        (_appear, _disappear) = (Make(fx_appearPrefab), Make(fx_disappearPrefab));
        Detach(slashLaser.Object);
        // The cuts use field coordinates as they stand, so their parent sits at the origin.
        slashLaser.Object.Position = Vector2.Zero;
        fx_heal.StopAndHide();
    }

    [EnemyAction]
    public void ActionAppear() => _ = Run(StartAppearAction());

    /// <summary>
    /// The number is capped at the blades she has, as it indexes both _blades and
    /// listPositionBlade: a call for 6 gives 4.
    /// </summary>
    public void Skill1_DoubleBlades(int numberBlade, int speedBladeMove, float timeDelay, float timeCharge) =>
        RunAnew(ref _skill1, Skill1_StartCallBlades(Math.Min(numberBlade, _blades.Count), speedBladeMove, timeDelay, timeCharge));

    public void Skill2_BlessingLaser(int numberSlashing, int numberTimeAttack, float delayBetweenTime) =>
        RunAnew(ref _skill2, Skill2_StartBlessingLaser(numberSlashing, numberTimeAttack, delayBetweenTime));

    public void Skill3_ConstantlyAssault(int numberTimeAttack, float durationAtk, float timeDelay) =>
        RunAnew(ref _skill3, Skill3_StartConstantlyAssault(numberTimeAttack, durationAtk, timeDelay));

    public void Skill4_SupremeJustice(int numberAttack) => RunAnew(ref _skill4, Skill4_StartSupremeJustice(numberAttack));

    public void AttackNormal() => RunAnew(ref _attack, StartAtkNormal());

    public override IEnumerator StartNormalAction()
    {
        // The first normal stage of a life skips the change of phase. Later ones guard her for two
        // seconds while her wings open, and then lift the guard.
        if (_now.HasBegun)
        {
            ResetPosition();
            ResetData(false);
            _now.IsGuarded = true;
            Anim.PlayAnimChangePhase(phaseCurrent);
            SoundManager.SoundBossPowerUp();
            yield return Wait.Seconds(2);
        }

        (_now.HasBegun, _now.IsGuarded) = (true, false);
        TakeNextPath();
        yield return base.StartNormalAction();
    }

    public override IEnumerator StartOverDriveAction()
    {
        // Set here too, so that a normal stage after this one plays the change of phase even if
        // overdrive came first.
        _now.HasBegun = true;
        ResetPosition();
        ResetData(false);
        Anim.PlayAnimAttack1(Math.Max(0, phaseCurrent - 1));
        yield return Wait.Seconds(0.5f);
        // Each wing gets a hundredth of her full health in whole numbers: 50000 gives 500.
        wingController.RaiseWings(maxHP / 100);
        // Stays set after this method ends; StartNormalAction lowers it, so her body takes no
        // damage during overdrive.
        _now.IsGuarded = true;
        yield return Wait.Seconds(1.5f);
        TakeNextPath();
        yield return base.StartOverDriveAction();
    }

    public override IEnumerator IncreaseHp(float percentMaxHp)
    {
        _now.IsHealing = true;
        // Wings hidden this way do not lower CountWings, so their fall does not end the overdrive
        // a second time.
        wingController.HideWings();
        fx_heal.ShowAndPlay();
        yield return base.IncreaseHp(percentMaxHp);
        _now.IsHealing = false;
        fx_heal.StopAndHide();
    }

    /// <summary>
    /// Leaves her path paused: whoever calls this and wants her to go on must call TakeNextPath.
    /// </summary>
    public override void ResetData(bool isTest)
    {
        PausePath();
        foreach (var blade in _blades) blade.Despawn();
        bladeController.StopLaser();
        slashLaser.CeaseFire();
        fx_trail.Stop();
        materialBoss[FigureMaterial.MotionBlurDist] = 0;
        SetPresent(true);
        // The pose of the phase before, so that the opening of the wings can lead from it to the
        // new one. Phase 0 has none before it.
        if (phaseCurrent > 0 && !isTest) Anim.PlayAnimIdle(phaseCurrent - 1);
    }

    /// <summary>For 2, 3 or 4 blades; any other number keeps the last places.</summary>
    public void SetPositionBlade(int numberBlade)
    {
        // Row 0 is empty, so any other number changes nothing. Three blades fall within -3 to -2,
        // -0.5 to 0.5 and 2 to 3; the ranges in a row never overlap.
        var places = BladePlaces[numberBlade is >= 2 and <= 4 ? numberBlade : 0];
        for (var i = 0; i < places.Length; i++) listPositionBlade[i] = places[i].X + Rng.Play.Range(-places[i].Play, places[i].Play);
    }

    public void PlayAnimAttackFast()
    {
        // Stays at five times the speed until the attack completes and PlayAnimIdle sets it back
        // to 1.
        Anim.SetTimeScale(5);
        Anim.PlayAnimAttack1(phaseCurrent);
    }

    /// <summary>Her place is at her feet.</summary>
    public void UpdatePositionFx(Particles fx) => fx.Object.Position = Object.Position + new Vector2(0, 2);

    public void BossDisappear()
    {
        // Without this, vanishing within half a second of appearing would let the old timer switch
        // her hit areas on while she is unseen.
        _sight?.Stop();
        fx_trail.Stop();
        materialBoss[FigureMaterial.MotionBlurDist] = 0;
        Flare(_disappear);
        bladeController.StopLaser();
        SetColliders(false);
        wingController.SetWing(1);
        materialBoss.Blend(FigureMaterial.FadeAmount, 1, 0.2f);
    }

    /// <summary>Above the ship, or upon it: nothing touches her before she is seen.</summary>
    public void BossAppear(float y)
    {
        PutAt(Ship with { Y = y });
        Flare(_appear);
        SoundManager.SoundTeleport();
        SetPresent(true);
        // Must follow SetPresent, which switches the hit areas on.
        SetColliders(false);
        _sight = DelayWith(SecondsToBeSeen, this, static boss => boss.SetColliders(true));
    }

    public void ResetPosition() => MoveTo(new Vector2(0, 1), 0.5f);

    /// <summary>
    /// A heal that is cut off does not reach its last lines, so its flag and effect are cleared
    /// here; otherwise she would stay beyond harm.
    /// </summary>
    protected override void BreakOff()
    {
        base.BreakOff();
        _now.IsHealing = false;
        fx_heal.StopAndHide();
        Anim.SetTimeScale(1);
    }

    protected override void OnDeathBegins() => ResetData(false);

    private void Flare(Particles fx)
    {
        UpdatePositionFx(fx);
        fx.ShowAndPlay();
    }

    private void SetColliders(bool areOn)
    {
        SetCollider(areOn);
        // Her skirts and her sword also stay off while bossFx is set; the wings further ask
        // whether each one stands.
        colliderBoss.Enabled = bladeController.colliderBlade.Enabled = areOn && !bossFx;
        wingController.SetColliders(areOn);
    }

    private void SetPresent(bool isPresent)
    {
        SetColliders(isPresent);
        wingController.SetWing(isPresent ? 0 : 1);
        materialBoss[FigureMaterial.FadeAmount] = isPresent ? 0 : 1;
    }

    private IEnumerator StartAppearAction()
    {
        PutAt(new Vector2(0, 1.5f));
        SetPresent(false);
        Anim.PlayAnimIdle(GetNumberPhase());
        yield return Wait.Seconds(1);
        // The sword fights alone while she is unseen. How long that takes depends on the ship's
        // distance, hence the wait frame by frame for IsAttackDone.
        bladeController.AttackPlayer();
        while (!bladeController.IsAttackDone) yield return null;
        materialBoss.Blend(FigureMaterial.FadeAmount, 0, 4);
        _ = bladeController.stateSpr.FadeTo(0, 2);
        yield return Wait.Seconds(2);
        Flare(_appear);
        Get<BossStaging>()?.Roar();
        Anim.PlayAnimIdle(phase);
        // Two seconds into a fade of four, so she can be hit before she is fully drawn.
        SetColliders(true);
        Entered.Invoke();
    }

    private IEnumerator Skill1_StartCallBlades(int numberBlade, int speedBladeMove, float timeDelay, float timeCharge)
    {
        SetPositionBlade(numberBlade);
        // Sets the speed so that three fifths of the swing take just timeCharge. If the animation
        // lasts 2 seconds and timeCharge is 0.6, the scale is 6 / 3 = 2: the swing lasts 1 second
        // and reaches its three fifths at 0.6. timeCharge must be above zero.
        Anim.SetTimeScale(Anim.GetTimeDuration("Atk_wing0") * 3 / (timeCharge * 5));
        Anim.PlayAnimAttack1(phaseCurrent);
        for (var i = 0; i < numberBlade; i++) _blades[i].Spawn(listPositionBlade[i], timeCharge);
        yield return Wait.Seconds(timeCharge);
        // All blades take shape together, but they are let go one by one, timeDelay apart.
        for (var i = 0; i < numberBlade; i++)
        {
            _blades[i].Attack(speedBladeMove);
            SoundManager.SoundBossHadesDagger();
            yield return Wait.Seconds(timeDelay);
        }
    }

    private IEnumerator Skill2_StartBlessingLaser(int numberSlashing, int numberTimeAttack, float delayBetweenTime)
    {
        yield return Wait.Seconds(0.1f);
        (slashLaser.numberSlashing, slashLaser.numberTimeCall, slashLaser.timeDelay) = (numberSlashing, numberTimeAttack, delayBetweenTime);
        // The laser runs its rows by itself, so this routine ends long before they do. It reads
        // the three numbers set above, which must therefore come first.
        slashLaser.StartAction(_slashPose ??= PlayAnimAttackFast);
    }

    private IEnumerator Skill3_StartConstantlyAssault(int numberTimeAttack, float durationAtk, float timeDelay)
    {
        PausePath();
        for (var dive = 0; ; dive++)
        {
            BossDisappear();
            yield return Wait.Seconds(1);
            BossAppear(2);
            // Tested after she has come back, so the last round only returns her to height 2. With
            // numberTimeAttack at 3 she vanishes four times and dives three.
            if (dive >= numberTimeAttack) break;

            yield return Wait.Seconds(timeDelay);
            WindUp();
            yield return Wait.Seconds(1);
            // From the second dive on, a ship that has slipped aside during the wind-up is met
            // with a feint: she stops at -3, vanishes, comes back over the ship's new place and
            // dives from there.
            if (dive > 0 && !IsAboveShip)
            {
                yield return Dive(-3, durationAtk);
                BossDisappear();
                yield return Wait.Seconds(0.3f);
                BossAppear(0);
                MoveToHeight(1, 0.5f);
                yield return Wait.Seconds(0.5f);
            }

            yield return Dive(Floor, durationAtk);
        }

        TakeNextPath();
    }

    /// <summary>Rises by one, and lifts her sword.</summary>
    private void WindUp()
    {
        Anim.SetTimeScale(1);
        Anim.PlayAnimAttack1(phaseCurrent);
        MoveToHeight(Object.Position.Y + 1, 1);
    }

    /// <summary>
    /// Gives back the wait for the caller to yield. The blur and the trail stay on until
    /// BossDisappear, which follows every dive.
    /// </summary>
    private Wait Dive(float y, float seconds)
    {
        materialBoss[FigureMaterial.MotionBlurDist] = 1;
        fx_trail.Play();
        MoveToHeight(y, seconds);
        return Wait.Seconds(seconds);
    }

    private IEnumerator Skill4_StartSupremeJustice(int numberAttack)
    {
        PausePath();
        for (var strike = 0; strike < numberAttack; strike++)
        {
            if (!IsAboveShip)
            {
                BossDisappear();
                yield return Wait.Seconds(1);
                BossAppear(1);
            }

            WindUp();
            // The charge, the rise and the wait all take one second, so the beam breaks out as she
            // drops. She falls by the one unit she rose, and so keeps her height from strike to
            // strike.
            bladeController.ShotLaser(1);
            yield return Wait.Seconds(1);
            MoveToHeight(Object.Position.Y - 1, 0.1f);
            yield return Wait.Seconds(0.1f + Rng.Play.Range(0f, 1f));
        }

        TakeNextPath();
    }

    private IEnumerator StartAtkNormal()
    {
        var shot = AnyOf(GetActionInPhase("Atk_Normal").bulletData);
        MoveTo(new Vector2(0, 1), 1);
        Anim.SetTimeScale(1);
        Anim.PlayAnimAttack2(phaseCurrent);
        yield return Wait.Seconds(1);
        Fire(shot);
        yield return Wait.Seconds(2);
        TakeNextPath();
    }

    private struct Life
    {
        public bool HasBegun, IsGuarded, IsHealing;
    }
}

/// <summary>Her animations, by the phase: each has more wings.</summary>
public sealed class BossValkyrieChangeAnim : RigFront
{
    /// <summary>
    /// All four tables are indexed by phase, 0 to 3, and must stay equally long; a higher phase
    /// would throw.
    /// </summary>
    private static readonly string[] IDLE = ["Idle", "Idle_wing1", "Idle_wing2", "Idle_wing3"];
    private static readonly string[] OPEN_WING = ["Idle", "Open_wing_1", "Open_wing_2", "Open_wing3_4"];
    private static readonly string[] ATTACK1 = ["Atk_wing0", "Atk_wing1", "Atk_wing2", "Atk_wing3_4"];
    private static readonly string[] ATTACK2 = ["Atk_wing0", "Skill1_wing1", "Skill1_wing2", "Skill1_wing3_4"];

    protected override string FirstIdle => IDLE[0];

    public void PlayAnimIdle(int phase)
    {
        SetTimeScale(1);
        Loop(IDLE[phase]);
    }

    public void PlayAnimChangePhase(int phaseNext)
    {
        // Ends an earlier opening, whose late idle would otherwise replace the pose of the new
        // phase.
        StopAll();
        _ = Run(OpenWings(phaseNext));
    }

    public void PlayAnimAttack1(int phase) => PlayAnim(ATTACK1[phase]);

    public void PlayAnimAttack2(int phase) => PlayAnim(ATTACK2[phase]);

    protected override void OnComplete(string nameAnim)
    {
        // IndexOf gives -1 for a name it lacks, so the larger result is the phase: "Skill1_wing2"
        // gives -1 and 2, hence 2. Idle and opening animations give -1 twice and are left alone.
        var phase = Math.Max(Array.IndexOf(ATTACK1, nameAnim), Array.IndexOf(ATTACK2, nameAnim));
        if (phase >= 0) PlayAnimIdle(phase);
    }

    private IEnumerator OpenWings(int phase)
    {
        Play(OPEN_WING[phase], 1);
        // Shorter than the two seconds for which StartNormalAction waits, so the idle is in place
        // before her path begins.
        yield return Wait.Seconds(1.8f);
        PlayAnimIdle(phase);
    }
}

public sealed class BossValkyrieCollision : TemplateCollision<BossSpiritValkyrie>
{
    protected override bool IsGuarded => bossObj.IsTakeNoDamage;
}
