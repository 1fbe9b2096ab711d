/*
 * Runs a boss whose skills and set lists take turns through two pieces of shared state. Skills
 * named in the table go through Begin, which runs them on _skills and counts them in
 * _fight.SkillsRunning; normal and override lists wait in AfterSkill until that count is 0. When
 * the heat from hits is full, isInOverHeat shuts out new skills and lists, the leaps wait for the
 * running skill, play on _leaps, and then call StartBossAction to begin the lists again.
 * OnLifeBegins has to come first: it clears the state and fetches the guns and flashes that the
 * rest uses.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The Stone Guardian: rockets, eyes, stones and fists by its table. The damage that it takes heats it up, until it leaps onto the ship.</summary>
public partial class BossStoneGuardianAction : CountingBoss
{
    public BossStoneGuardianChangeAnim bossStoneGuardianChangeAnim = null!;
    public SceneObject bossStoneGuardianRainStoneControllerPrefab = null!;
    public SceneObject gunStoneHazzardLeftPrefab = null!, gunStoneHazzardRightPrefab = null!;
    public SceneObject? fx_BaredustPrefab;

    /// <summary>
    /// Distance that two rains in a row keep from each other, as long as the draws in
    /// GetPositionRainStone find such a spot.
    /// </summary>
    private const float LeastGapOfRains = 1.5f;
    /// <summary>
    /// Bounds the search for a spot: in an arena too small for the gap it would otherwise not end.
    /// </summary>
    private const int MostDraws = 50;

    private static readonly RunnerRules OwnRules = new()
    {
        HonoursRandom = true, SecondsBeforeOverride = 4, OverrideLoops = OverrideLoops.AtOnce, PlaysShotSounds = true, KeepsLevelEvents = true,
    };

    /// <summary>Its skills run apart from its lists: a new phase lets them finish.</summary>
    private Behaviour _skills = null!;
    private BrxShotCtrl gunStoneHazzardLeft = null!, gunStoneHazzardRight = null!;
    private SceneObject fx_Left = null!, fx_Right = null!;
    /// <summary>
    /// The state of one life. OnLifeBegins replaces it whole, so a field added to Fight is reset
    /// without further code.
    /// </summary>
    private Fight _fight;

    /// <summary>
    /// True while a skill started by Begin runs. Routines put on _skills directly, such as volleys
    /// and punches, do not count.
    /// </summary>
    public bool isInAction => _fight.SkillsRunning > 0;

    /// <summary>Which gun of its list the last random shot came from.</summary>
    public int indexBulletOld { get; private set; }

    protected override RunnerRules Rules => OwnRules;

    protected override void OnWake()
    {
        base.OnWake();
        _skills = Object.Add<RoutineGroup>();
        // The leaps need a group of their own, because their routine calls _skills.StopAll and
        // would otherwise stop itself.
        _leaps = Object.Add<RoutineGroup>();
        Dangers.Join(this);
    }

    /// <summary>
    /// Leaves isInOverHeat true with isStart false, which holds back skills and heat until the
    /// first StartBossAction.
    /// </summary>
    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (_fight, isInOverHeat, damageCacheOverHeat, _heatLimit) = (default, true, 0, damageCacheOverHeatPercent);
        // The guns come before HideFlashes, since the flashes are children of these two and are
        // null until then.
        gunStoneHazzardLeft = Bring<BrxShotCtrl>(gunStoneHazzardLeftPrefab, Vector2.Zero);
        gunStoneHazzardRight = Bring<BrxShotCtrl>(gunStoneHazzardRightPrefab, Vector2.Zero);
        (fx_Left, fx_Right) = (gunStoneHazzardLeft.Object.Child("flash")!, gunStoneHazzardRight.Object.Child("flash")!);
        HideFlashes();
        Play("Idle", isLoop: true);
    }

    [EnemyAction]
    public override void StartBossAction()
    {
        // The first start passes although isInOverHeat is still true, because isStart is false.
        // Later starts during an overheat are refused; the leaps clear the flag before they call
        // this.
        if (bossFx || (_fight.isStart && isInOverHeat)) return;
        if (!_fight.isStart) SetNextPath();
        (_fight.isStart, isInOverHeat) = (true, false);
        HideFlashes();
        // With a limit of 20 and a maxHP of 1000, the heat is full at 200 damage: 200 * 100 / 1000
        // / 20 = 1. An assault, or a phase beyond the list, keeps the limit it had.
        if (!IsAssault && damageCacheOverHeatPercentData.Length > GetNumberPhase()) _heatLimit = damageCacheOverHeatPercentData[phase];
        base.StartBossAction();
    }

    public override IEnumerator StartNormalAction() => AfterSkill(base.StartNormalAction());

    public override IEnumerator StartOverrideAction() => AfterSkill(base.StartOverrideAction());

    [ReadsEntry("Skill1_ShootRocket")]
    public void Skill1_ShootRocket() => Begin(StartSkill1_ShootRocket, "Skill1_ShootRocket");

    [ReadsEntry("Skill2_ShootEyes", 1, 1)]
    public void Skill2_ShootEyes() => Begin(StartSkill2_ShootEyes, "Skill2_ShootEyes");

    [ReadsEntry("Skill3_HurlStone")]
    public void Skill3_HurlStone() => Begin(StartSkill3_HurlStone, "Skill3_HurlStone");

    [ReadsEntry("Skill4_RainOfStone", 1)]
    public void Skill4_RainOfStone() => Begin(StartSkill4_RainOfStone, "Skill4_RainOfStone");

    [ReadsEntry("Skill5_Hazzard")]
    public void Skill5_Hazzard() => Begin(StartSkill5_Hazzard, "Skill5_Hazzard");

    public void BossStoneGuardianRainStone()
    {
        var area = GetBossStoneGuardianRainStoneController();
        // Moves the area by the way from its target to the spot, so that the target, not the
        // area's own origin, ends up there. An area at (0, 15) with its target at (0, 0) goes to
        // (2, 16) for the spot (2, 1).
        area.Object.Position += GetPositionRainStone() - area.target.Position;
        area.StartRainStoneAction();
    }

    /// <summary>An area that is free; it goes by itself after its rain, or with the boss.</summary>
    public BossStoneGuardianRainStoneController GetBossStoneGuardianRainStoneController() =>
        Own(BattlePools.ExplosionPool.Spawn(bossStoneGuardianRainStoneControllerPrefab, Sky)).Need<BossStoneGuardianRainStoneController>();

    /// <summary>
    /// Draws until the spot is at least 1.5 from the last one. The search begins on the old spot
    /// itself, at distance 0, so at least one draw is made; after 50 the last draw stands. With an
    /// arena top of 9, maxY is 8 and y lies between 2 and -6.
    /// </summary>
    public Vector2 GetPositionRainStone()
    {
        var (maxX, maxY) = (BossArena.Right - 1.25f, BossArena.Top - 1);
        var spot = _fight.positionOld;
        for (var draw = 0; draw < MostDraws && Vector2.Distance(spot, _fight.positionOld) < LeastGapOfRains; draw++)
            spot = new Vector2(Rng.Play.Range(-maxX, maxX), 2 - Rng.Play.Range(0, maxY));
        return _fight.positionOld = spot;
    }

    /// <summary>
    /// Fires one gun; null data, or data without a gun, fires nothing. The calls that pass a whole
    /// list to _skills.Run use another overload, which plays as a routine.
    /// </summary>
    public static void ShootBullet(BulletData? bulletData) => bulletData?.bulletInfo?.StartIfIdle();

    /// <summary>
    /// An empty list fires nothing and leaves indexBulletOld as it was.
    /// </summary>
    public void ShootBulletRandom(IReadOnlyList<BulletData> bulletData)
    {
        if (bulletData.Count > 0) ShootBullet(bulletData[indexBulletOld = Rng.Play.Range(0, bulletData.Count)]);
    }

    public IEnumerator PunchLeft(string? clip) => Punch("Skill5_1", 0.35f, BossArena.Left, clip, left: true);

    public IEnumerator PunchRight(string? clip) => Punch("Skill5_3", 0.35f, BossArena.Right, clip, right: true);

    public IEnumerator PunchAll(string? clip) => Punch("Skill5_2", 0.45f, 0, clip, left: true, right: true);

    // Nothing is broken off: the skill that runs brings it back to its path.
    protected override void OnBossActionStart() { }

    /// <summary>
    /// Runs beside the override list and does not hold it up.
    /// </summary>
    protected override void OnOverrideStart() => _ = Run(CountDown());

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        _ = Delay(1.3f, () => Play("Dead2"));
    }

    private void Play(string animation, bool isLoop = false) => bossStoneGuardianChangeAnim.PlayAnim(animation, BossStoneGuardianChangeAnim.Track, 0, isLoop);

    private void HideFlashes() => fx_Left.Active = fx_Right.Active = false;

    /// <summary>
    /// An overheat may begin during the wait. The list is then dropped, not postponed, because the
    /// end of the leaps starts the lists afresh.
    /// </summary>
    private IEnumerator AfterSkill(IEnumerator run)
    {
        while (isInAction) yield return null;
        if (!isInOverHeat) yield return run;
    }

    /// <summary>Only for show: at 0 the set piece goes on.</summary>
    private IEnumerator CountDown()
    {
        // The clock starts only after the lead-in of 4 seconds. A timeValueOverride of 10 shows 9
        // down to 1, one second each, and then the clock is put away.
        yield return Wait.Seconds(Rules.SecondsBeforeOverride);
        for (var left = phaseData[GetNumberPhase()].listactionOverride.timeValueOverride - 1; left > 0; left--)
        {
            PanelBossHealbar.Instance?.ShowClock(left);
            yield return Wait.Seconds(1);
        }
        PanelBossHealbar.Instance?.ChangeActiveTimeBossNewOverride(false);
    }

    /// <summary>
    /// The common gate of the table's skills: a call during an overheat, bossFx or after the boss's
    /// death is ignored, not queued. The name must be that of the skill's entry, which Entry looks
    /// up.
    /// </summary>
    private void Begin(Func<ActionInPhase, IEnumerator> skill, string name)
    {
        if (isInOverHeat || bossFx || BattleState.BossDead) return;
        _ = _skills.Run(Counted(skill(Entry(name))));
    }

    /// <summary>
    /// A skill stopped halfway would not reach the decrement, and the lists would wait on. The
    /// overheat therefore stops _skills only once the count is 0.
    /// </summary>
    private IEnumerator Counted(IEnumerator skill)
    {
        _fight.SkillsRunning++;
        yield return skill;
        _fight.SkillsRunning--;
    }

    private IEnumerator StartSkill1_ShootRocket(ActionInPhase entry)
    {
        Play("Skill1_open");
        yield return Wait.Seconds(1);
        // Runs beside the skill, so the rockets and the closing animation do not wait for the
        // volley to end.
        _ = _skills.Run(ShootBullet(entry.bulletData));
        yield return Wait.Seconds(0.25f);
        // Calls in the wave turn named SpawnRocket; if GetTurn gives none, the skill goes on
        // without it.
        if (FreeWave.GetTurn("SpawnRocket") is { } idle) FreeWave.StartTurn(idle);
        yield return Wait.Seconds(0.5f);
        Play("Skill1_close");
    }

    private IEnumerator StartSkill2_ShootEyes(ActionInPhase entry)
    {
        var bossPositionCache = Object.Position;
        yield return Glide(new Vector2(0, 2.5f), 0.75f);
        Play("Skill2_open");
        yield return Wait.Seconds(2.6f);
        // The entry sets the number of shots in dataExtra and the seconds after each in
        // dataExtraBonus: 5 and 0.4 keep the eyes open for 2 more seconds.
        for (var i = 0; i < entry.dataExtra[0]; i++)
        {
            ShootBulletRandom(entry.bulletData);
            yield return Wait.Seconds(entry.dataExtraBonus[0]);
        }
        Play("Skill2_close");
        yield return Glide(bossPositionCache, 0.75f);
        M_SplineMove.Resume();
    }

    /// <summary>
    /// Holds the boss still for 4 seconds per stone and 0.75 at the end, so three stones take 12.75
    /// seconds. The stone leaves 2 seconds into its animation.
    /// </summary>
    private IEnumerator StartSkill3_HurlStone(ActionInPhase entry)
    {
        M_SplineMove.Pause();
        foreach (var stone in entry.bulletData)
        {
            Play("Skill3");
            yield return Wait.Seconds(2);
            ShootBullet(stone);
            yield return Wait.Seconds(2);
        }
        yield return Wait.Seconds(0.75f);
        M_SplineMove.Resume();
    }

    private IEnumerator StartSkill4_RainOfStone(ActionInPhase entry)
    {
        Play("Skill4_open");
        yield return Wait.Seconds(1.5f);
        yield return Skill4_RainOfStoneInOverHeat(entry.dataExtra[0]);
    }

    /// <summary>
    /// Only starts the areas, a tenth of a second apart; each rains on by its own routine. A skill
    /// with 3 areas ends about 1.8 seconds in, while they still show their warnings.
    /// </summary>
    private IEnumerator Skill4_RainOfStoneInOverHeat(int areas)
    {
        for (var i = 0; i < areas; i++)
        {
            BossStoneGuardianRainStone();
            yield return Wait.Seconds(0.1f);
        }
    }

    /// <summary>
    /// A punch lasts 1.75 seconds but the next begins after 1.6, so they overlap by 0.15; that is
    /// why they run beside this routine. The glide back covers the end of the last one.
    /// </summary>
    private IEnumerator StartSkill5_Hazzard(ActionInPhase entry)
    {
        var (bossPositionCache, clip) = (Object.Position, entry.soundAction.FirstOrDefault());
        yield return Glide(new Vector2(0, 1.75f), 1);
        yield return Wait.Seconds(0.25f);
        _ = _skills.Run(PunchLeft(clip));
        yield return Wait.Seconds(1.6f);
        _ = _skills.Run(PunchRight(clip));
        yield return Wait.Seconds(1.6f);
        _ = _skills.Run(PunchAll(clip));
        yield return Wait.Seconds(1.5f);
        yield return Glide(bossPositionCache, 1);
        M_SplineMove.Resume();
    }

    /// <summary>
    /// The blow lands after 1 second of animation, with shake, dust, sound and guns together; the
    /// flash goes out 0.75 seconds later. Left and right choose the guns, dustX only the place of
    /// the dust.
    /// </summary>
    private IEnumerator Punch(string animation, float shake, float dustX, string? clip, bool left = false, bool right = false)
    {
        Play(animation);
        yield return Wait.Seconds(1);
        ShakeCamera.Shake(shake, 1.5f);
        _ = Fu.SpawnExplosion(fx_BaredustPrefab, new Vector2(dustX, BossArena.Top));
        SoundManager.SoundBossAction(clip);
        if (left) Strike(fx_Left, gunStoneHazzardLeft);
        if (right) Strike(fx_Right, gunStoneHazzardRight);
        yield return Wait.Seconds(0.75f);
        if (left) fx_Left.Active = false;
        if (right) fx_Right.Active = false;

        static void Strike(SceneObject flash, BrxShotCtrl gun)
        {
            flash.Active = true;
            gun.StartIfIdle();
        }
    }

    /// <summary>
    /// Empty on purpose: it only gives a set of routines its own Run and StopAll.
    /// </summary>
    [MadeByCode]
    private sealed class RoutineGroup : Behaviour;

    private struct Fight
    {
        public bool isStart, isFollowPlayer;
        public int SkillsRunning;
        public Vector2 positionOld;
        /// <summary>
        /// Set from the start of the leaps until the boss is back; MarkDanger draws the line of its
        /// return to this point.
        /// </summary>
        public Vector2? ReturnsTo;
        /// <summary>
        /// Made at the first leap and used again by later ones in the same life.
        /// </summary>
        public ShownDanger? bossEffectFollowPlayer;
    }
}
