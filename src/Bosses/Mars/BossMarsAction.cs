/*
 * Runs the fight of a boss that flies along paths and leaves them for some attacks. Its action
 * methods start coroutines, which read their numbers from the current phase by entry name and pace
 * animation, effects and hit shapes with waits. These routines share effects, claws, a big storm
 * and two guns, so one that is cut short can leave them switched on; PrepareForOverDrive puts them
 * all back, both when a life begins and on BreakOff. The animation class leads finished attack
 * motions back to idle, and the collision class reads the boss's overdrive flag.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Mars, a red dragon that its shadow announces: meteors, pillars, storms, claws and breath.</summary>
public sealed partial class BossMarsAction : GAME_ZIZUR._5Pello.Scripts.BossTemplate
{
    public BossMarsChangeAnim bossMarsChangeAnim = null!;
    public List<FireLineCustom> listFireLine = [];
    public PoolPillarFire poolPillarFire = null!;
    public StormFireController bigStormPrefabs = null!;
    public Sprite shadeBoss = null!;

    /// <summary>0 is its roar, 2 its breath, 3 pillars and waves.</summary>
    [SoundName]
    public string[] soundFx = [];

    public Particles fx_rage = null!, fx_charge = null!, fx_shootSkill1 = null!, fx_charge_skill3 = null!, flameField = null!;
    public Particles fx_warningPrefabs = null!, fx_claw_prefabs = null!, fx_claw_warning_left_prefabs = null!, fx_claw_warning_right_prefabs = null!;

    /// <summary>Holds the small storms that feed the big one.</summary>
    public SceneObject groupSmallStorm = null!;

    /// <summary>Shows where the breath will begin.</summary>
    public SceneObject BreathSign = null!;

    private const int Roar = 0, Breath = 2, Blaze = 3;

    private StormFireController _bigStorm = null!;
    private Particles _warning = null!;
    private (Particles Slash, Particles Warning) _leftClaw, _rightClaw;
    /// <summary>
    /// Null until their skill has first run, which is why the clearing at the start of a life has
    /// to check them.
    /// </summary>
    private Shape? _meteorGun, _stormGun;
    /// <summary>
    /// Only these three skills go through RunAnew with a handle; claws, breath and appearance are
    /// started by Run and keep none.
    /// </summary>
    private Routine? _skill1, _skill2, _skill3;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        foreach (var part in (ReadOnlySpan<SceneObject>)[poolPillarFire.Object, shadeBoss.Object, groupSmallStorm])
        {
            Detach(part);
            part.Position = Vector2.Zero;
        }

        (_bigStorm, _warning, _hitWave) = (Make(bigStormPrefabs), Make(fx_warningPrefabs, new Vector2(0, -5.5f)), Make(hitWavePrefabs));
        // Both slashes are copies of one prefab and differ only by the turn of 45 or -45 degrees
        // set below; the warnings have a prefab for each side.
        _leftClaw = (Make(fx_claw_prefabs), Make(fx_claw_warning_left_prefabs));
        _rightClaw = (Make(fx_claw_prefabs), Make(fx_claw_warning_right_prefabs));
        (_leftClaw.Slash.Object.Rotation, _rightClaw.Slash.Object.Rotation, shadeBoss.IsHidden) = (45, -45, true);
        // Has to come last: it stops and hides the copies made above, which do not exist before
        // that in a first life.
        PrepareForOverDrive();
    }

    [EnemyAction]
    public void AppearAction() => _ = Run(StartAppear());

    [ReadsEntry("Skill1_BigMeteor")]
    public void Skill1_TheBigMeteor() => RunAnew(ref _skill1, Skill1_StartAbsorbMeteor());

    [ReadsEntry("Skill2_PillarFire", 1)]
    public void Skill2_PillarFires() => RunAnew(ref _skill2, Skill2_StartMakeFire());

    [ReadsEntry("Skill3_StormFire", 0, 2)]
    public void Skill3_StormFire() => RunAnew(ref _skill3, Skill3_StartCallStorm());

    [ReadsEntry("Atk_DragonClaw", 1, 2)]
    public void Atk_DragonClaw() => _ = Run(StartClaw());

    [ReadsEntry("Atk_DragonFire", 0, 2)]
    public void Atk_DragonFire() => _ = Run(StartPuff());

    /// <summary>Clears the field of all that its skills have put there.</summary>
    public void PrepareForOverDrive()
    {
        // A claw or breath that was cut short leaves its own speed behind.
        bossMarsChangeAnim.SetTimeScale(1);
        foreach (var effect in (ReadOnlySpan<Particles>)[_warning, fx_charge, _leftClaw.Slash, _leftClaw.Warning, _rightClaw.Slash, _rightClaw.Warning])
            effect.StopAndHide();
        SetBreath(false);
        _meteorGun?.Enabled = false;
        _stormGun?.Enabled = false;
        // The storm skill takes its gun off the boss and hands it back only at its end, so a cut
        // in between is made good here.
        if (_stormGun != null) Attach(_stormGun.Object);
        _bigStorm.Disappear();
        RestorePositionLeft();
        RestorePositionRight();
        this.After(0.5f, static mars => mars.ReleaseSmallStorms());
    }

    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        TakeNextPath();
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        PrepareForOverDrive();
        bossMarsChangeAnim.PlayAnimIdle();
    }

    protected override void OnOverrideStart()
    {
        bossMarsChangeAnim.PlayAnim("Skill2");
        PlayFx(Roar);
        base.OnOverrideStart();
    }

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        SetBreath(false);
        fx_charge.StopAndHide();
    }

    private void PlayFx(int number)
    {
        // A number past the end is silent: with two sounds set, the breath, number 2, plays
        // nothing.
        if (number < soundFx.Length) PlaySound(soundFx[number]);
    }

    private void ReleaseSmallStorms()
    {
        // Counts down because putting a storm away may take it out of this list, and counting up
        // would then skip its neighbour.
        for (var i = groupSmallStorm.Children.Count - 1; i >= 0; i--) groupSmallStorm.Children[i].PutAway();
    }

    /// <summary>
    /// Flame, its hit shape and the sign change together. StartPuff shows the sign alone
    /// beforehand, and switching off here clears that too.
    /// </summary>
    private void SetBreath(bool burns)
    {
        flameField.Object.Need<Shape>().Enabled = BreathSign.Active = burns;
        if (burns) flameField.Play();
        else flameField.Stop();
    }

    /// <summary>
    /// The collider stays off through both flights of the shadow and the landing: 2 + 2 + 0.075 +
    /// 1.2, so about 5.3 seconds.
    /// </summary>
    private IEnumerator StartAppear()
    {
        SetCollider(false);
        yield return Overfly(new Vector2(-2, 10), 180);
        yield return Overfly(new Vector2(2, -10), 0);
        shadeBoss.IsHidden = true;
        bossMarsChangeAnim.Play("Appear", 0.8f);
        yield return Wait.Seconds(0.075f);
        PutAt(new Vector2(0, 2));
        yield return Wait.Seconds(1.2f);
        SetCollider(true);
        yield return Wait.Seconds(0.2f);
        fx_rage.ShowAndPlay();
        PlayFx(Roar);
        yield return Wait.Seconds(0.4f);
        Shake(1, 1, 1);
        yield return Wait.Seconds(1.2f);
        bossMarsChangeAnim.SetTimeScale(1);
        bossMarsChangeAnim.PlayAnimIdle();
    }

    /// <summary>
    /// Crosses to the mirrored height: from (-2, 10) to (-2, -10), 20 units in 2 seconds. The move
    /// is not awaited itself; the wait of equal length holds the caller until it is over.
    /// </summary>
    private IEnumerator Overfly(Vector2 start, float turn)
    {
        (shadeBoss.IsHidden, shadeBoss.Object.Position, shadeBoss.Object.Rotation) = (false, start, turn);
        _ = shadeBoss.Object.MoveTo(start with { Y = -start.Y }, 2).Ease(Ease.Linear);
        yield return Wait.Seconds(2);
    }

    /// <summary>
    /// Needs two bullet entries, the first with its gun. The first is fired at 2 seconds to gather,
    /// the second at 5.3, when the first gun's shape goes off.
    /// </summary>
    private IEnumerator Skill1_StartAbsorbMeteor()
    {
        LeavePath();
        isMoveOutPath = true;
        MoveTo(new Vector2(0, 2), 0.5f);
        yield return Wait.Seconds(0.5f);
        _warning.ShowAndPlay();
        yield return Wait.Seconds(1.5f);
        var shots = GetActionInPhase("Skill1_BigMeteor").bulletData;
        fx_charge.ShowAndPlay();
        bossMarsChangeAnim.Play("Skill1_start", 0.5f);
        _meteorGun = shots[0].bulletInfo!.Object.Need<Shape>();
        _meteorGun.Enabled = true;
        Fire(shots[0]);
        yield return Wait.Seconds(2);
        fx_charge.StopAndHide();
        yield return Wait.Seconds(0.5f);
        // OnComplete may have gone on to this animation already; asking for it here ties the shot
        // to the 0.8 seconds that follow.
        bossMarsChangeAnim.Play("Skill1_active", 1);
        yield return Wait.Seconds(0.8f);
        _meteorGun.Enabled = false;
        Fire(shots[1]);
        fx_shootSkill1.ShowAndPlay();
        _warning.StopAndHide();
        yield return Wait.Seconds(1);
        yield return GoBack();
    }

    /// <summary>
    /// Waits as long as the move lasts, so that the path is resumed only from the place where it
    /// was left.
    /// </summary>
    private IEnumerator GoBack()
    {
        MoveTo(oldBossPos, 1);
        yield return Wait.Seconds(1);
        isMoveOutPath = false;
        ResumePath();
    }

    private IEnumerator Skill2_StartMakeFire()
    {
        var entry = GetActionInPhase("Skill2_PillarFire");
        bossMarsChangeAnim.Play("Skill2", 1);
        yield return Wait.Seconds(0.8f);
        Shake(1, 1, 1);
        PlayFx(Roar);
        // A number too high falls to the last line: with three lines, 5 becomes index 2. The list
        // must not be empty, or the index would be -1.
        listFireLine[Math.Min(AnyOf(entry.dataExtra), listFireLine.Count - 1)].Shot();
        PlayFx(Blaze);
    }

    /// <summary>
    /// The first bonus number is how long the gun works before the big storm forms, the second how
    /// long that storm waits before the throwing motion, which takes one more second.
    /// </summary>
    private IEnumerator Skill3_StartCallStorm()
    {
        var entry = GetActionInPhase("Skill3_StormFire");
        var gun = entry.bulletData[0].bulletInfo!;
        _stormGun = gun.Object.Need<Shape>();
        bossMarsChangeAnim.Play("Skill4_L", 1);
        fx_charge_skill3.ShowAndPlay();
        yield return Wait.Seconds(1);
        // Off the boss, the gun keeps to the middle of the field however the boss flies.
        Detach(gun.Object);
        (_stormGun.Enabled, gun.Object.Position) = (true, Vector2.Zero);
        gun.StartIfIdle();
        yield return Wait.Seconds(entry.dataExtraBonus[0]);
        (_bigStorm.Object.Position, _bigStorm.Object.Active) = (gun.Object.Position, true);
        _bigStorm.Assemble();
        yield return Wait.Seconds(entry.dataExtraBonus[1]);
        bossMarsChangeAnim.PlayAnim("Skill4_R");
        fx_charge_skill3.ShowAndPlay();
        yield return Wait.Seconds(1);
        // The ship's place is read only now, so the storm goes where the ship is at the throw, not
        // where it was when the storm formed.
        _bigStorm.MoveToPlayer(Ship);
        _stormGun.Enabled = false;
        Attach(gun.Object);
    }

    private IEnumerator StartClaw()
    {
        var entry = GetActionInPhase("Atk_DragonClaw");
        var timeScale = entry.dataExtraBonus[0];
        for (var slash = 0; slash < entry.dataExtra[0]; slash++)
        {
            bossMarsChangeAnim.SetTimeScale(timeScale);
            // The side is chosen anew for each slash; a ship at exactly 0 gets the right claw. The
            // claw is not awaited, so the pause below counts from start to start.
            _ = Run(Ship.X < 0 ? ClawLeft(timeScale) : ClawRight(timeScale));
            yield return Wait.Seconds(entry.dataExtraBonus[1]);
        }
    }

    private IEnumerator ClawLeft(float timeScale) => Claw(_leftClaw.Slash, _leftClaw.Warning, "Atk1_L", -0.5f, timeScale);

    private IEnumerator ClawRight(float timeScale) => Claw(_rightClaw.Slash, _rightClaw.Warning, "Atk1_R", 0.5f, timeScale);

    /// <summary>
    /// Speed shortens the warning and the fading but not the 0.1 seconds in which the edge is on:
    /// 1.3 seconds in all at speed 1, and 0.35 + 0.1 + 0.25 = 0.7 at speed 2. The speed must not be
    /// zero.
    /// </summary>
    private IEnumerator Claw(Particles slash, Particles warning, string animation, float offset, float timeScale)
    {
        var edge = slash.Object.Need<Shape>();
        (edge.Enabled, slash.Object.Position, warning.Object.Position) = (false, Ship + new Vector2(offset, 0.5f), Ship);
        warning.ShowAndPlay();
        bossMarsChangeAnim.PlayAnim(animation);
        yield return Wait.Seconds(0.7f / timeScale);
        warning.StopAndHide();
        slash.ShowAndPlay();
        SoundManager.SoundBossHadesDagger();
        edge.Enabled = true;
        yield return Wait.Seconds(0.1f);
        edge.Enabled = false;
        yield return Wait.Seconds(0.5f / timeScale);
        slash.Stop();
        bossMarsChangeAnim.SetTimeScale(1);
    }

    private IEnumerator StartPuff()
    {
        var speeds = GetActionInPhase("Atk_DragonFire").dataExtraBonus;
        var (windUp, breath) = (speeds[0], speeds[1]);
        LeavePath();
        isMoveOutPath = true;
        MoveTo(Ship with { Y = 0 }, 1);
        yield return Wait.Seconds(1);
        BreathSign.Active = true;
        bossMarsChangeAnim.Play("Atk2", windUp);
        // The sign stands alone for this long: 0.65 seconds at a wind-up speed of 1, half of that
        // at 2.
        yield return Wait.Seconds(0.65f / windUp);
        bossMarsChangeAnim.SetTimeScale(breath);
        SetBreath(true);
        PlayFx(Breath);
        yield return Wait.Seconds(0.1f / breath);
        // Sweeps across the middle: from -1 to 3, from 1 or 0 to -3. The flame goes out 0.5 into a
        // sweep of 0.95, both divided by the breath speed.
        MoveTo(Object.Position with { X = Object.Position.X < 0 ? 3 : -3 }, 0.95f / breath);
        yield return Wait.Seconds(0.5f / breath);
        SetBreath(false);
        yield return Wait.Seconds(0.35f / breath);
        bossMarsChangeAnim.SetTimeScale(1);
        yield return GoBack();
    }
}

/// <summary>The dragon's animations.</summary>
public sealed class BossMarsChangeAnim : RigFront
{
    protected override string FirstIdle => "Idle";

    public void PlayAnimIdle() => Loop("Idle");

    /// <summary>
    /// "Appear" is not among these, so StartAppear calls for the idle loop itself. A new attack
    /// animation needs its name here to return to idle.
    /// </summary>
    protected override void OnComplete(string nameAnim)
    {
        if (nameAnim == "Skill1_start") PlayAnim("Skill1_active");
        else if (nameAnim is "Skill1_active" or "Skill2" or "Skill4_R" or "Skill4_L" or "Atk1_L" or "Atk1_R" or "Atk2") PlayAnimIdle();
    }
}

public sealed class BossMarsCollision : TemplateCollision<BossMarsAction>
{
    protected override bool IsGuarded => bossObj.isOverDrive;
    protected override bool BurstsDouble => true;
}
