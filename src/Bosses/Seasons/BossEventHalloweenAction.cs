/*
 * Runs a boss whose health only leads to a stun: a hit at zero health calls BossStun, which drops
 * keys and starts the routine that ends in BossStopStun with full health. The keys are given the
 * two locks, and the number of open locks is the phase. A phase that falls due during a stun is
 * kept in the life state and started afterwards. Two open locks or the end of the clock lead to
 * GoOutMap, after which IsLeaving turns away further hits, stuns and phases.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The scarecrow that cannot die. Stunned, it drops keys; each lock that they open is a phase, and the second sends it away.</summary>
public sealed class BossEventHalloweenAction : PhaseTableBoss, IScarecrow
{
    public BossEventHalloweenGunTrickOrTreat gunTrickOrTreatPrefab = null!, gunTrickOrTreatOverridePrefab = null!;
    public BossEventHalloweenCircleLockController bossEventHalloweenCircleLockControllerLeftPrefab = null!,
        bossEventHalloweenCircleLockControllerRightPrefab = null!;
    public SceneObject keyPrefab = null!;
    public BrxShotCtrl? gunShootUp;
    public WaypointPath pathGoOutMap = null!;
    public float timeStun = 5;
    public int numberKeyDrop = 1;
    public EnemyHPbar enemyHpBarIns = null!;
    public BossEventHalloweenChangeAnim bossEventHalloweenChangeAnim = null!;

    private const int BothOpen = 2, SecondsToStay = 90;
    private const float SpeedOfLeaving = 5;
    private static readonly RunnerRules OwnRules = new() { HasAssaultGate = false, KeepsLevelEvents = true };

    private BossEventHalloweenGunTrickOrTreat gunTrickOrTreat = null!, gunTrickOrTreatOverride = null!;
    private BossTimeLimit _limit = null!;
    private float? _ownSpeed;
    private Life _life;

    public BossEventHalloweenCircleLockController[] Locks { get; private set; } = [];

    public bool isStun => _life.IsStunned;

    public override bool IsBeaten => OpenLocks == BothOpen;

    public override bool CanBeKilled => false;

    protected override RunnerRules Rules => OwnRules;

    private BossEventHalloweenChangeAnim Front => bossEventHalloweenChangeAnim;

    /// <summary>
    /// Counts only when there are exactly two locks. Before they are made the list is empty and the
    /// count is 0, so the boss is not taken for beaten.
    /// </summary>
    private int OpenLocks => Locks is [var left, var right] ? (left.isDrop ? 1 : 0) + (right.isDrop ? 1 : 0) : 0;

    public override void Restart()
    {
        _life = default;
        // The first call stores the speed the path came with, and later calls write it back. If
        // that was 2, a life that ended at the leaving speed of 5 starts again at 2.
        M_SplineMove.Speed = _ownSpeed ??= M_SplineMove.Speed;
        base.Restart();
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        gunTrickOrTreat = this.PutOut(gunTrickOrTreatPrefab, ScreenAnchors.Top);
        gunTrickOrTreatOverride = this.PutOut(gunTrickOrTreatOverridePrefab, ScreenAnchors.Top);
        Locks = [this.Make(bossEventHalloweenCircleLockControllerLeftPrefab, ScreenAnchors.TopLeft),
            this.Make(bossEventHalloweenCircleLockControllerRightPrefab, ScreenAnchors.TopRight)];
        _limit = BossTimeLimit.Begin(this, SecondsToStay, GoOutMap);
        _ = _limit.Delay(0.1f, () => Array.ForEach(Locks, one => one.Appear(this)));
    }

    /// <summary>Until its first stun is over only the small bar tells of its health.</summary>
    public override void SetHpBoss()
    {
        if (_life.HasRecovered) base.SetHpBoss();
    }

    /// <summary>The number of open locks. With both it leaves.</summary>
    public override int GetNumberPhase()
    {
        // Asking is not free of effects: with 0 or 1 open locks the phase is stored, while with 2
        // the boss is sent off and the stored phase stays as it was.
        if (!IsBeaten) return phase = OpenLocks;
        GoOutMap();
        return BothOpen;
    }

    [EnemyAction]
    public override void StartBossAction()
    {
        if (GetNumberPhase() == BothOpen || IsLeaving) return;
        // Only a note is made here, since the stun has stopped the boss; BossStopStun reads it and
        // calls this method again.
        if (isStun) _life.IsPhaseDue = true;
        else base.StartBossAction();
    }

    /// <summary>
    /// The flag is tested first, so once a new speed has been taken, later calls in the same life
    /// do nothing. A failed try leaves it false and may be repeated.
    /// </summary>
    [EnemyAction] public void ChangeSpeed() => _life.SpeedChanged = _life.SpeedChanged || this.TakeNewSpeed();

    public void ShootFireGhost() => Throw(nameof(ShootFireGhost), withLeftHand: true);

    public void ShootFireBumkin() => Throw(nameof(ShootFireBumkin), withLeftHand: false);

    public void ShootTrickOrTreat()
    {
        if (isStun) return;
        Front.AnimHand2_Atk2();
        this.After(0.5f, boss => boss.gunShootUp?.StartIfIdle());
        this.After(1.5f, boss => boss.gunTrickOrTreat.ShootBullet());
    }

    public void ShootGunInOverride(string actionName)
    {
        if (!IsLeaving) ShootGunInOverrideAction(actionName);
    }

    /// <summary>One step of the set piece.</summary>
    public void Override()
    {
        dem++;
        SetCollider(false);
        _ = Glide(new Vector2(0, 3.5f), 0.75f);
        this.After(0.75f, boss =>
        {
            boss.gunTrickOrTreatOverride.ShootBullet();
            boss.CheckEndOverride(boss.dem);
        });
    }

    public void BossStun()
    {
        if (IsLeaving) return;
        // Has to be set before DropKey, which reads it to choose between numberKeyDrop keys and a
        // single one.
        _life.IsStunned = true;
        StopAll();
        Front.AnimFaceStun();
        Front.AnimAvatarIdle();
        Front.AnimHand1_Idle();
        Front.AnimHand2_Idle();
        SetCollider(false);
        M_SplineMove.Pause();
        DropKey();
        // A second stun would otherwise be cut short by the routine of the first.
        _life.Stun?.Stop();
        _life.Stun = Run(ComeRound());
    }

    /// <summary>The keys leave the player no more time in slow motion.</summary>
    private IEnumerator ComeRound()
    {
        yield return BossParts.UnslowedSeconds(timeStun);
        BossStopStun();
    }

    public void BossStopStun()
    {
        // Read before the next line clears it. The stun flag must also be down before
        // StartBossAction, which would only note the phase again, and HasRecovered must be up
        // before SetHpBoss, which does nothing without it.
        var isPhaseDue = _life.IsPhaseDue;
        (_life.IsStunned, _life.IsPhaseDue, _life.HasRecovered, currentHP) = (false, false, true, maxHP);
        enemyHpBarIns.ChangeHPBar(currentHP, maxHP);
        SetHpBoss();
        SetNextPath();
        if (isPhaseDue) StartBossAction();
        else _ = Run(StartNormalAction());
    }

    public void DropKey()
    {
        for (var i = 0; i < (isStun ? numberKeyDrop : 1); i++)
        {
            // Stunned, the keys fall by turns one unit right and left: three keys land at +1, -1
            // and +1. Without a stun the one key falls straight below.
            var aside = !isStun ? 0 : i % 2 == 0 ? 1 : -1;
            BattlePools.ExplosionPool.Spawn(keyPrefab, Object.Position + new Vector2(aside, -2)).Need<BossEventHalloweenKeyItem>().Locks = Locks;
        }
    }

    [EnemyAction]
    public void GoOutMap()
    {
        // The clock, the locks and the level can each ask for this, so only the first call counts.
        // IsLeaving is set ahead of the clock's time, as the parts of the next line are assigned
        // from left to right.
        if (IsLeaving) return;
        (IsLeaving, _life.IsStunned, currentHP, _limit.time) = (true, false, maxHP, 0);
        Get<EnemyDropCollectionPiece>()?.DropAt(Object.Position);
        SetCollider(true);
        PanelBossHealbar.Instance?.HideBossHealBarNew();
        StopAll();
        StopWeapons();
        BattlePools.ExplosionPool.DespawnAll();
        if (IsBeaten) Front.AnimFaceSad();
        else Front.AnimFaceHappy();
        Front.AnimAvatarIdle();
        foreach (var one in Locks) one.DeActiveWhenBossGoOutMap();
        M_SplineMove.Speed = SpeedOfLeaving;
        this.LeaveBy(pathGoOutMap);
    }

    void IScarecrow.MoveOn()
    {
        // The call comes half a second after the rain, and the boss may have been stunned, begun
        // its set piece or left by then. Moving on would wrongly set it going and turn its
        // collider on.
        if (isStun || isOverride || IsLeaving) return;
        M_SplineMove.Resume();
        SetCollider(true);
        Front.AnimHand2_Idle();
    }

    protected override void OnNormalStart()
    {
        Front.AnimFaceIdle();
        Front.AnimAvatarIdle();
        if (M_SplineMove.Moving) M_SplineMove.Resume();
        else SetNextPath();
    }

    protected override void OnOverrideStart()
    {
        Front.AnimFaceAngry();
        Front.AnimAvatarIdle();
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        // The base routine is not used: the next path is chosen and the routine ends in its first
        // step.
        SetNextPath();
        yield break;
    }

    private void Throw(string actionName, bool withLeftHand)
    {
        if (isStun) return;
        if (withLeftHand) Front.AnimHand1_Atk1();
        else Front.AnimHand2_Atk1();
        _ = DelayWith(BossEventHalloweenChangeAnim.SecondsToThrow, actionName, name => ShootGunInAction(name));
    }

    /// <summary>
    /// Holds what belongs to one life, so that Restart can clear it with a single assignment. A new
    /// field of this kind belongs here.
    /// </summary>
    private struct Life
    {
        public bool IsStunned, HasRecovered, SpeedChanged;

        /// <summary>A lock has opened during the stun.</summary>
        public bool IsPhaseDue;

        public Routine? Stun;
    }
}

/// <summary>The hit that finds no health stuns it; only the dead zone ends it.</summary>
public sealed class BossEventHalloweenCollision : BossCollisionBase
{
    public BossEventHalloweenCollision() => (DiesInDeadZone, Refuses) = (true, RefusedHits.WhileImmune | RefusedHits.OffScreen | RefusedHits.InOverride);

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        var boss = (BossEventHalloweenAction)bossActionBase;
        if (RefusesHit() || boss.IsLeaving) return;
        // The hit that empties the health does not stun yet. With 30 health and hits of 20, the
        // first leaves 10, the second uses up the rest, and the third causes the stun and takes
        // nothing.
        if (boss.currentHP <= 0 && !boss.isStun)
        {
            boss.BossStun();
            return;
        }

        Subtract(BeforeTakeDamage(damage));
        boss.enemyHpBarIns.ChangeHPBar(boss.currentHP, boss.maxHP);
        ShowHit();
        AfterTakeDamage(damage, fromServer);
    }
}
