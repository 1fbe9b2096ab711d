/*
 * Runs a boss with five skills, four of them a pose followed by shots or stones, and one a series
 * of dashes across the screen. A dash is shared between two places: IESkill3 places and turns the
 * boss and raises isAtk, then OnUpdate moves it and lowers isAtk when it is far enough out, which
 * lets the routine go on. PowerUp writes the tier's numbers into the shots and sets the dash
 * speed, so it has to run before the first dash. ActionWhenDie breaks off the dashes on death, on
 * leaving and at the start of a life.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The dashing lion: it grows stronger by tiers, leaps through the screen at the ship, and has to be beaten in time.</summary>
public sealed class BossLunar2024Action : PhaseBaseBossPowerUp, ILion, IDanger
{
    public BossLunar2024ChangeAnim bossChangeAnim = null!;
    public BrxShotCtrl gunSkill1 = null!, gunSkill2 = null!, gunSkill3 = null!, gunSkill5 = null!;
    public BrxNwayShot bullet_Skill1 = null!;
    public BrxRandomShot bullet_Skill2 = null!;
    public BrxCircleShot[] bullets_Skill5 = [];
    public SceneObject transShoot = null!;
    public EnemyDamage dmgSkill4 = null!;

    /// <summary>Shows the way of a dash.</summary>
    public SceneObject Lane = null!;

    public int numBulletPerWay = 1;
    public BaseBonusBossPowerUp<int> numWay_Skill1 = new(), numBullet_Skill2 = new(), rangeBullet_Skill2 = new();
    public BaseBonusBossPowerUp<float> speedBullet_Skill2 = new(), delayBullet_Skill3 = new(), numAtk = new(), speedAtk = new();
    public List<BaseBonusBossPowerUp<int>> numBullet_Skill5 = [];
    public Vector2 resetPos = new(0, 3);

    private const int EntryOfDashes = 3, StonesOfVolley = 15;
    private const float Beyond = 5, OutOfSight = 2, WidthOfDash = 3;

    private bool _hasItem;
    private float speedSkill3;
    private Routine? _dashes;

    /// <summary>
    /// True for the whole series, from the dive to the return, while isAtk is true only during a
    /// single pass.
    /// </summary>
    public bool isSkill3 { get; private set; }

    public bool isAtk { get; private set; }

    private static float xMin => BossArena.Left;

    private static float yMin => BossArena.Bottom;

    /// <summary>
    /// Six starting points, each 1.5 units outside one edge. With a left edge of -5 and a bottom of
    /// -9 the first is (-6.5, 7.5) and the fifth (-3.5, -10.5). They lie within the limit at which
    /// OnUpdate ends a dash, so no dash ends where it starts.
    /// </summary>
    private Vector2[] listPosSkill3 => field ??=
        [new(xMin - 1.5f, -1.5f - yMin), new(xMin - 1.5f, -1.5f), new(1.5f - xMin, yMin + 1.5f), new(1.5f - xMin, 1.5f), new(xMin + 1.5f, yMin - 1.5f),
            new(-1.5f - xMin, 1.5f - yMin)];

    protected override void OnWake()
    {
        base.OnWake();
        Dangers.Join(this);
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
        // PowerUp adds 3 to this entry at each call, so it is set back for every life; two calls
        // after this make it 13.
        GetAction(EntryOfDashes)!.timeNextAction = 7;
        ActionWhenDie();
        // A dash that was broken off leaves the boss turned, as ActionWhenDie does not touch the
        // rotation.
        Object.Rotation = 0;
        this.BeginDance(GoOutMap);
        _hasItem = Lions.LevelHasItem;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!isAtk) return;
        var place = Object.Position -= Object.Up * (speedSkill3 * Time.Delta);
        // The limits are measured from an arena centred on zero. With a left edge of -5 the dash
        // ends once X is 10 or more to either side.
        isAtk = MathF.Abs(place.X) < Beyond - xMin && MathF.Abs(place.Y) < Beyond - yMin;
    }

    public void Skill1_Shotgun()
    {
        bossChangeAnim.PlayAnimHead1(1);
        this.After(0.3f, lion => lion.gunSkill1.StartIfIdle());
    }

    public void Skill2_RandomShoot()
    {
        bossChangeAnim.PlayAnimHead2();
        this.After(0.5f, lion => lion.gunSkill2.StartIfIdle());
    }

    public void Skill3_AttackPlayer()
    {
        if (IsLeaving) return;
        // Two series at once would both move the boss and share isAtk, so the old one ends first.
        _dashes?.Stop();
        _dashes = Run(IESkill3());
    }

    public void Skill4_GravityBullets() => _ = Run(IESkill4());

    public void Skill5_SoleShoot()
    {
        bossChangeAnim.PlayAnimHead1(0.75f);
        this.After(0.75f, lion => lion.gunSkill5.StartIfIdle());
    }

    public void ActionWhenDie()
    {
        (isSkill3, isAtk, Lane.Active) = (false, false, false);
        // With isAtk already down, OnUpdate moves the boss no further, and the stopped routine
        // cannot raise it again.
        _dashes?.Stop();
    }

    public void DropItemLowHp()
    {
        if (_hasItem) Get<EnemyDropItem>()?.DropItemEventLowHP();
    }

    /// <summary>It attacks on until the level is lost, but dashes no more.</summary>
    public void GoOutMap()
    {
        IsLeaving = true;
        ActionWhenDie();
        SetCollider(false);
        this.DanceOff();
    }

    void IDanger.MarkDanger(List<DangerZone> zones)
    {
        // The beam points the way OnUpdate moves the boss. The dive and the return are not marked,
        // since isAtk is down then.
        if (isAtk) zones.Add(DangerZone.Beam(Object.Position, -Object.Up, WidthOfDash));
    }

    protected override void OnDeathBegins() => ActionWhenDie();

    protected override void PowerUp()
    {
        bullet_Skill1.m_wayNum = IntCalPowerStats(numWay_Skill1);
        // The total has to follow the ways: 5 ways with 2 bullets each make 10.
        bullet_Skill1.m_bulletNum = bullet_Skill1.m_wayNum * numBulletPerWay;
        (bullet_Skill2.m_bulletNum, bullet_Skill2.m_randomRangeSize) = (IntCalPowerStats(numBullet_Skill2), IntCalPowerStats(rangeBullet_Skill2));
        bullet_Skill2.m_randomSpeedMin = FloatCalPowerStats(speedBullet_Skill2);
        bullet_Skill2.m_randomSpeedMax = bullet_Skill2.m_randomSpeedMin + 1;
        GetAction(EntryOfDashes)!.timeNextAction += 3;
        gunSkill3.m_shotList[0].m_afterDelay = FloatCalPowerStats(delayBullet_Skill3);
        speedSkill3 = FloatCalPowerStats(speedAtk);
        // Needs at least as many entries in numBullet_Skill5 as there are rings, or the index
        // fails.
        for (var ring = 0; ring < bullets_Skill5.Length; ring++) bullets_Skill5[ring].m_bulletNum = IntCalPowerStats(numBullet_Skill5[ring]);
    }

    private IEnumerator IESkill3()
    {
        (isSkill3, Lane.Active) = (true, true);
        bossChangeAnim.PlayAnimSkill();
        yield return Glide(Object.Position with { Y = yMin - Beyond }, 2.5f).Ease(Ease.Linear);
        // The number is a fraction at some tiers if its settings are, and is read anew before each
        // dash: 2.5 gives three dashes, for 0, 1 and 2.
        for (var dash = 0; dash < FloatCalPowerStats(numAtk); dash++)
        {
            Object.Position = listPosSkill3[Rng.Play.Range(0, listPosSkill3.Length)];
            Object.Rotation = HelperWexopp.RotateLookAt(Object.WayToShip());
            gunSkill3.StartIfIdle();
            SoundManager.SoundBossHadesBlade();
            // Hands the movement to OnUpdate; the routine then only waits, frame by frame, until
            // the boss is out on the other side.
            isAtk = true;
            while (isAtk) yield return null;
        }

        (isSkill3, Lane.Active, Object.Rotation, Object.Position) = (false, false, 0, new Vector2(0, BossArena.Top + OutOfSight));
        gunSkill3.StopShotRoutine();
        bossChangeAnim.PlayAnimIdle();
        yield return Glide(resetPos, 1).Ease(Ease.Linear);
        SetNextPath();
    }

    private IEnumerator IESkill4()
    {
        // Each volley takes 1.5 seconds, so the stones fly at 0.5, 2 and 3.5 seconds and the
        // routine ends at 4.5.
        for (var volley = 0; volley < 3; volley++)
        {
            bossChangeAnim.PlayAnimHead2();
            yield return Wait.Seconds(0.5f);
            BossChores.ThrowStones(StonesOfVolley, transShoot.Position, dmgSkill4.Damage);
            yield return Wait.Seconds(1);
        }
    }
}

/// <summary>The dashing lion's figure.</summary>
public sealed class BossLunar2024ChangeAnim : IndexedFront
{
    /// <summary>
    /// These are positions in the figure's list of animations, so they must keep to its order.
    /// </summary>
    private const int Head1 = 0, Head2 = 1, Idle = 2, Skill = 3;

    public void PlayAnimHead1(float timeScale) => Play(Head1, timeScale);

    public void PlayAnimHead2() => Play(Head2);

    public void PlayAnimIdle() => Play(Idle, pace: 1, loops: true);

    public void PlayAnimSkill() => Play(Skill, loops: true);

    protected override void OnComplete(int animation)
    {
        // The head poses play once and need this way back to idle. The skill pose loops until
        // IESkill3 ends it.
        if (animation is Head1 or Head2) PlayAnimIdle();
    }
}

public sealed class BossLunar2024Collision : LionCollision;
