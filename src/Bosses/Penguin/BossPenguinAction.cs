/*
 * Drives the penguin boss through its entrance and six skills, which combine animation, movement,
 * guns and hazards. Skills that run over time are restarted through RunAnew, and those that take
 * over the movement hand it back with TakeNextPath at their end. ResetData puts the weapons away
 * at the start of the boss's actions and at its death, because a skill can be cut off at any of
 * its waits. BossPenguinAnim turns the skill constants into animation names and goes back to idle
 * by itself after some of them.
 */
using System.Collections;
using GAME_ZIZUR._5Pello.Scripts;

namespace Quorvel.Game.Bosses;

/// <summary>A crowned bird from under the ice. Its slides leave ice that dulls the steering, and its circles kill.</summary>
public sealed class BossPenguinAction : BossBaseNew
{
    public BossPenguinAnim animBoss = null!;
    public BoxShape colliderMain = null!;

    /// <summary>Hurts while it slides.</summary>
    public Shape colliderSlam = null!;

    public Particles fx_flameField = null!;
    public Sprite flameField_warning = null!;
    public BossPenguinIceArea iceAreaPrefabs = null!;
    public BrxShotCtrl[] listGun = [];
    public FigureMaterial materialBoss = null!;
    public BossPenguinIceCircle circleWavePrefab = null!;
    public List<IndexCircle> indexCircle = [];
    public BossPenguinBorderThorn borderThorn = null!;

    /// <summary>Shows the lane of the next slide.</summary>
    public SceneObject Lane = null!;

    [SoundName]
    public string soundFire = "", soundFly = "";

    /// <summary>
    /// The first four index SKILL in BossPenguinAnim, so both must change together: Breathe, 2,
    /// plays Skill4. IceAhead only says how many ice areas are made in advance.
    /// </summary>
    private const int Screech = 0, Slide = 1, Breathe = 2, Stamp = 3, IceAhead = 3;
    private static readonly string[] Hazards = [.. Enumerable.Range(1, 9).Select(number => $"BreakMeteorSummon{number}")];

    private List<BossPenguinIceArea> _ice = [];
    private Routine? _skill1, _skill2, _skill3, _skill5, _skill6;

    public BossPenguinIceCircle circleWave { get; private set; } = null!;

    public new bool SetCollider
    {
        // Opening is refused while bossFx is set, whereas closing works at any time.
        set => circleCollider!.Enabled = colliderMain.Enabled = value && !bossFx;
    }

    /// <summary>-1 when all are in use.</summary>
    public int indexAvailableIce => _ice.FindIndex(static ice => !ice.isShooting);

    protected override bool MayOverride => false;

    private static float topY => BossArena.Top + 2;

    private Shape colliderFireIce => field ??= fx_flameField.Object.GetInChildren<Shape>(alsoInactive: true)!;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        _ice = [.. Enumerable.Range(0, IceAhead).Select(_ => Make(iceAreaPrefabs))];
        circleWave = Make(circleWavePrefab);
        circleWave.Object.Active = true;
        // Lane and thorns are placed in world coordinates, so they must not hang on the moving
        // bird.
        Detach(Lane);
        Detach(borderThorn.Object);
        (borderThorn.Object.Position, borderThorn.Object.Active) = (Vector2.Zero, true);
        // Comes last because it closes circleWave, which has to exist by then.
        PutWeaponsAway();
    }

    [EnemyAction]
    public void ActionAppear() => _ = Run(StartAppearAction());

    public void Skill1_LaserIce(int numberTime, float timeBetween, float levelChasePlayer, BrxShotCtrl laser) =>
        RunAnew(ref _skill1, Skill1_StartLaserIce(numberTime, timeBetween, levelChasePlayer, laser));

    public void Skill2_FireAndIce(float timeCharge, float timeDuration) => RunAnew(ref _skill2, Skill2_StartFire(timeCharge, timeDuration));

    public void Skill3_BodySlam(int numberTime, float timeBetween) => RunAnew(ref _skill3, Skill3_StartSlideBody(numberTime, timeBetween));

    public void Skill4_Hazard()
    {
        animBoss.SetTimeScale(1);
        animBoss.PlayAnimSkill(Stamp);
        // Only the unbroken run from the first name counts: with turns 1, 2, 3 and 5 present, the
        // draw is among the first three. With none, only the stamp is played.
        var count = 0;
        while (count < Hazards.Length && FreeWave.Instance?.turnDic.ContainsKey(Hazards[count]) == true) count++;
        if (count > 0 && FreeWave.GetTurn(Hazards[Rng.Play.Range(0, count)]) is { } idle) FreeWave.StartTurn(idle);
    }

    public void Skill5_BulletHell(float timeDuration, BrxShotCtrl gun) => RunAnew(ref _skill5, StartBulletHell(timeDuration, gun));

    public void Skill6_WaveCircle(int indexC) => RunAnew(ref _skill6, Skill6_StartWaveCircle(indexC));

    public void StartFireIce(float timeCharge)
    {
        fx_flameField.StartsAfter = timeCharge;
        fx_flameField.Play();
        // The collider opens when the particles are due. Reading IsPlaying leaves it shut if
        // EndFireIce has stopped the flames during the charge.
        this.After(timeCharge, static boss => boss.colliderFireIce.Enabled = boss.fx_flameField.IsPlaying);
    }

    public void EndFireIce()
    {
        fx_flameField.Stop();
        (colliderFireIce.Enabled, flameField_warning.Object.Active) = (false, false);
    }

    public override void ResetData(bool isTest)
    {
        // Waits 0.2 seconds and then uses track 1, so the idle loop started next does not replace
        // it.
        animBoss.PLayAnimBeHit();
        animBoss.PlayAnimIdle();
        FreeWave.StopAll();
        // Stopped before the circles are closed, or its loop would start the next one afterwards.
        _skill6?.Stop();
        PutWeaponsAway();
    }

    public static void DoShader(FigureMaterial material, string nameID, float endValue, float duration) => material.Blend(nameID, endValue, duration);

    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        ResetData(false);
        // A slide cut short leaves both off, and ResetData does not switch them on.
        SetCollider = isTakeDamage = true;
        TakeNextPath();
    }

    protected override void OnDeathBegins() => ResetData(false);

    private void PutWeaponsAway()
    {
        EndFireIce();
        listGun.StopAll();
        circleWave.Close();
        borderThorn.HideThorn();
        (colliderSlam.Enabled, Lane.Active) = (false, false);
    }

    private IEnumerator StartAppearAction()
    {
        SetCollider = false;
        PutAt(new Vector2(0, -8));
        MoveToHeight(1, 5);
        Pose(order: 1, scale: 0.9f, y: -0.6f, frost: 0.6f);
        materialBoss[FigureMaterial.FadeAmount] = 1;
        DoShader(materialBoss, FigureMaterial.FadeAmount, 0.3f, 1);
        yield return Wait.Seconds(6);
        animBoss.PlayAnimSkill(Screech);
        yield return Wait.Seconds(animBoss.GetTimeSkill(Screech) / 2);
        DoShader(materialBoss, FigureMaterial.FadeAmount, 1, 0.5f);
        yield return Wait.Seconds(0.2f);
        // Layer, size and frost jump to their fighting values 0.2 seconds into a 0.5 second blend,
        // so the fade covers the change.
        Pose(order: 10, scale: 1.7f, y: -2, frost: 0);
        DoShader(materialBoss, FigureMaterial.FadeAmount, 0, 0.5f);
        Get<BossStaging>()?.Roar();

        // The ship may be there too: nothing touches it before it is seen.
        yield return Wait.Seconds(0.5f);
        SetCollider = true;
    }

    private void Pose(int order, float scale, float y, float frost)
    {
        animBoss.SetLayer(order);
        (animBoss.Object.LocalScale, animBoss.Object.LocalPosition, materialBoss[FigureMaterial.GradBlend]) = (new Vector2(scale), new Vector2(0, y), frost);
    }

    private IEnumerator Skill1_StartLaserIce(int numberTime, float timeBetween, float levelChasePlayer, BrxShotCtrl laser)
    {
        laser.Object.GetInChildren<BpLaserAim>(alsoInactive: true)?.timeChasePlayer = levelChasePlayer;
        // Holds the bird for all shots; TakeNextPath after the loop lets it go again.
        PausePath();
        for (var shot = 0; shot < numberTime; shot++)
        {
            animBoss.SetTimeScale(1);
            animBoss.PlayAnimSkill(Screech);
            laser.StartIfIdle();
            yield return Wait.Seconds(animBoss.GetTimeSkill(Screech));
            animBoss.PlayAnimIdle();
            yield return Wait.Seconds(timeBetween);
        }

        TakeNextPath();
    }

    private IEnumerator Skill2_StartFire(float timeCharge, float timeDuration)
    {
        // A sweep left over from the last breath would pull against the new angle.
        Tweens.KillAll(fx_flameField.Object);
        fx_flameField.Object.LocalRotation = Rng.Play.Range(0, 2) == 1 ? 26 : -22;
        MoveTo(new Vector2(0, 4), timeCharge);
        // Fits the animation to the charge: 1.4 seconds play it at half speed. As a divisor,
        // timeCharge has to be above zero.
        animBoss.SetTimeScale(0.7f / timeCharge);
        animBoss.PlayAnimSkill(Breathe);
        StartFireIce(timeCharge);
        flameField_warning.Object.Active = true;
        yield return Wait.Seconds(timeCharge);
        PlaySound(soundFire);
        animBoss.SetTimeScale(1);
        // Swings the flames from 26 or -22 to straight, ending just as EndFireIce is called.
        _ = fx_flameField.Object.TurnTo(0, timeDuration);
        yield return Wait.Seconds(timeDuration);
        EndFireIce();
        animBoss.PlayAnimIdle();
        TakeNextPath();
    }

    private IEnumerator Skill3_StartSlideBody(int numberTime, float timeBetween)
    {
        // One slide takes lane 0, two take -3 and 3, and any other number takes -3, 0 and 3.
        var (x, step) = numberTime switch { 1 => (0, 9), 2 => (-3, 6), _ => (-3, 3) };
        MoveToHeight(topY, 1);
        borderThorn.ShowThorn();
        ShowLane(x);
        yield return Wait.Seconds(1);
        for (; x <= 3; x += step)
        {
            yield return SlideBody(x);
            // Without it the single slide would mark a lane at 9 and wait once more.
            if (numberTime == 1) break;

            if (x < 3) ShowLane(x + step);
            yield return Wait.Seconds(timeBetween);
        }

        // The main colliders stay shut from the first slide until here, also while the bird waits
        // at the top between lanes.
        animBoss.PlayAnimIdle();
        (SetCollider, colliderSlam.Enabled) = (true, false);
        TakeNextPath();
        borderThorn.HideThorn();
    }

    private void ShowLane(float x) => (Lane.Position, Lane.Active) = (new Vector2(x, 0), true);

    private IEnumerator SlideBody(float pointX)
    {
        // Adds an area when the others are still in use, so the search below finds a free one.
        if (indexAvailableIce < 0) _ice.Add(Make(iceAreaPrefabs));
        var ice = _ice[indexAvailableIce];
        // Placed first, because the ice copies this position as its start.
        PutAt(new Vector2(pointX, topY));
        (isTakeDamage, SetCollider, colliderSlam.Enabled, ice.Object.Position) = (false, false, true, Object.Position);
        animBoss.PlayAnimSkill(Slide);
        yield return Wait.Seconds(0.15f);
        PlaySound(soundFly);
        // Bird and ice cover the same distance in the same 1.5 seconds, and the wait matches them.
        MoveToHeight(-topY, 1.5f);
        ice.StartIceArea();
        _ = ice.Object.MoveTo(new Vector2(pointX, -topY), 1.5f);
        yield return Wait.Seconds(1.5f);
        PutAt(new Vector2(0, topY));
        (isTakeDamage, Lane.Active) = (true, false);
    }

    /// <summary>
    /// Leaves the path alone, unlike the laser skill, so the bird is not held while the gun fires.
    /// </summary>
    private IEnumerator StartBulletHell(float timeDuration, BrxShotCtrl gun)
    {
        animBoss.SetTimeScale(1);
        animBoss.PlayAnimSkill(Breathe);
        yield return Wait.Seconds(0.5f);
        gun.StartIfIdle();
        yield return Wait.Seconds(timeDuration);
        gun.StopShotRoutine();
        animBoss.PlayAnimIdle();
    }

    private IEnumerator Skill6_StartWaveCircle(int indexC)
    {
        animBoss.SetTimeScale(0.8f);
        MoveTo(new Vector2(0, 1), 0.5f);
        yield return Wait.Seconds(0.5f);
        circleWave.SetTime(1, 1);
        // An indexC past the end of the list gives no circles: the bird only moves to its spot and
        // then takes its next path.
        foreach (var kind in indexC < indexCircle.Count ? indexCircle[indexC].index : [])
        {
            // Not awaited: circles start 2.5 seconds apart, however long one takes to charge.
            _ = Run(circleWave.StartChargeCircle(kind));
            animBoss.PlayAnimSkill(Stamp);
            yield return Wait.Seconds(2.5f);
        }

        animBoss.SetTimeScale(1);
        TakeNextPath();
    }

    /// <summary>Kinds of circles, in the order in which they open.</summary>
    [SettingsGroup]
    public sealed class IndexCircle
    {
        public int[] index = [];
    }
}

/// <summary>The Penguin's animations.</summary>
public sealed class BossPenguinAnim : RigFront
{
    private const string IDLE = "idle", BeHIT = "DMg";
    private static readonly string[] SKILL = ["Skill1", "Skill3", "Skill4", "Skill5"];

    protected override string FirstIdle => IDLE;

    public void PlayAnimIdle()
    {
        SetTimeScale(1);
        Loop(IDLE);
    }

    /// <summary>
    /// Only Skill4 passes true here. It and Skill3 do not return to idle in OnComplete, so their
    /// callers play idle themselves.
    /// </summary>
    public void PlayAnimSkill(int index) => PlayAnim(SKILL[index], 0, index == 2);

    public void PLayAnimBeHit() => this.After(0.2f, static front => front.PlayAnim(BeHIT, 1));

    public float GetTimeSkill(int index) => GetTimeDuration(SKILL[index]);

    public void SetLayer(int layer) => skeletonAnimation.Order = layer;

    /// <summary>
    /// Track 1 is emptied after the hit animation, which leaves the one on track 0 running.
    /// </summary>
    protected override void OnComplete(string nameAnim)
    {
        if (nameAnim is "Skill1" or "Skill5") PlayAnimIdle();
        else if (nameAnim == BeHIT) skeletonAnimation.PlayEmpty(1);
    }
}

public sealed class BossPenguinCollision : TemplateCollision<BossPenguinAction>;
