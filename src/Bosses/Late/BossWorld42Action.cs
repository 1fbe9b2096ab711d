/*
 * Runs a boss that attacks by itself and also keeps towers moving along a path. Each life makes
 * three pools of towers and a single beam, then starts a chain in which SpawnTower waits, fills
 * one free slot and calls itself again. A spawned tower gets its path and type through ResetData
 * and from then on repeats its own action without the boss. When the boss dies, TowerDie switches
 * off the towers still standing. The collision class lets the same tower also serve as an ordinary
 * enemy.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The fortress: bursts that halt and move on, a beam between two discs, and up to three towers on a rail.</summary>
public sealed class BossWorld42Action : PhaseBaseBossPowerUp
{
    public TowerAction_BossW42 towerPrefab1 = null!, towerPrefab2 = null!, towerPrefab3 = null!;
    public WaypointPath pathTower = null!;
    public SceneObject? fxAppear;
    public BrxShotCtrl gunSkill1 = null!;
    [SoundName] public string soundShoot = "EnemyShotBig", soundLaser = "Laser";
    public SceneObject laserConnectPrefab = null!;
    /// <summary>
    /// Both the travel time and the lifetime of the beam, because the beam is switched off when its
    /// move ends.
    /// </summary>
    public float timeLaserAlive = 9;
    public BrxNwayShot[] bullet_Skill1 = [];
    public List<BaseBonusBossPowerUp<float>> numBullet_Skill1 = [];
    public BaseBonusBossPowerUp<float> speedBullet_Skill1 = new(), resumeTime_Skill1 = new();

    /// <summary>
    /// The slots limit the boss to three towers at once. A slot may hold null or a tower that has
    /// left play, so test InPlay to find out whether it is free.
    /// </summary>
    private readonly TowerAction_BossW42?[] towerUse = new TowerAction_BossW42?[3];
    /// <summary>
    /// One pool for each type, each as long as towerUse. Even if all the towers in play are of one
    /// type, that pool can fill every slot.
    /// </summary>
    private TowerAction_BossW42[] poolTower1 = [], poolTower2 = [], poolTower3 = [];
    private SceneObject laserConnect = null!;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
        (poolTower1, poolTower2, poolTower3) = (MakePool(towerPrefab1), MakePool(towerPrefab2), MakePool(towerPrefab3));
        // Forgets the towers of an earlier life, so that they are not counted or switched off in
        // this one.
        Array.Clear(towerUse);
        laserConnect = this.Make(laserConnectPrefab);
        this.Make(pathTower).Object.Active = true;
        SpawnTower();
    }

    /// <summary>
    /// The time is chosen at the moment of the call: 10 with no tower in play, otherwise 20.
    /// </summary>
    public void SpawnTower() => _ = Run(IESpawnTower(NumTowerActive() == 0 ? 10 : 20));

    public int NumTowerActive()
    {
        var count = 0;
        foreach (var tower in towerUse)
            if (tower is { InPlay: true }) count++;
        return count;
    }

    public TowerAction_BossW42 GetPooledTower1() => Resting(poolTower1);

    public TowerAction_BossW42 GetPooledTower2() => Resting(poolTower2);

    public TowerAction_BossW42 GetPooledTower3() => Resting(poolTower3);

    public void TowerDie()
    {
        foreach (var tower in towerUse)
        {
            // Skips empty slots and towers that are already off, so no explosion appears for a
            // tower that fell earlier.
            if (tower is not { Object.Active: true }) continue;
            tower.Pool_EffectDie();
            tower.Object.Active = false;
        }
    }

    public void Skill1_PauseAndTarget(int numShoot) => _ = Run(IESkill1(numShoot));

    public void Skill2_LaserConnect()
    {
        SoundManager.SoundBullet(soundLaser);
        // There is only one beam. An older move would go on pulling it and would switch it off at
        // its own end, in the middle of the new cast.
        Tweens.KillAll(laserConnect);
        laserConnect.ShowAt(Object.Position);
        _ = laserConnect.MoveTo(new Vector2(Rng.Play.Range(-3, 3), -10), timeLaserAlive).Ease(Ease.Linear).WhenDone(() => laserConnect.Active = false);
    }

    protected override void OnDeathBegins() => TowerDie();

    protected override void PowerUp()
    {
        // The two collections are matched by index, so numBullet_Skill1 needs an entry for each
        // shot in bullet_Skill1.
        for (var i = 0; i < bullet_Skill1.Length; i++)
        {
            var (shot, number) = (bullet_Skill1[i], numBullet_Skill1[i]);
            // MathF.Round takes halves to the even number, so 4.5 gives 4 and 5.5 gives 6. Bullets
            // and ways stay equal.
            shot.m_bulletNum = shot.m_wayNum = (int)MathF.Round(FloatCalPowerStats(number));
            (shot.m_bulletSpeed, shot.m_resumeTime) = (FloatCalPowerStats(speedBullet_Skill1), FloatCalPowerStats(resumeTime_Skill1));
        }
    }

    /// <summary>
    /// Find gives null when nothing rests. That can't happen in IESpawnTower: it asks only when a
    /// slot is free, so at most two towers are in play and a pool has three.
    /// </summary>
    private static TowerAction_BossW42 Resting(TowerAction_BossW42[] pool) => Array.Find(pool, tower => !tower.InPlay)!;

    /// <summary>Enough for every slot.</summary>
    private TowerAction_BossW42[] MakePool(TowerAction_BossW42 template) => Array.ConvertAll(towerUse, _ => this.Make(template));

    private IEnumerator IESpawnTower(float time)
    {
        yield return Wait.Seconds(time / 2);
        // The second half is waited out only while a tower stands. With none at the start, the
        // next comes after 5 seconds; otherwise it comes after 10 if all have fallen by then, or
        // after 20.
        if (NumTowerActive() > 0) yield return Wait.Seconds(time / 2);
        // Takes the first slot without a tower in play. With all three taken FindIndex gives -1,
        // and this round spawns nothing.
        if (Array.FindIndex(towerUse, tower => tower is not { InPlay: true }) is >= 0 and var slot)
        {
            // The type picks the pool here and later the tower's action; start is the point of the
            // path where it begins.
            var (type, start) = (Rng.Play.Range(0, 3), Rng.Play.Range(0, pathTower.Points.Length));
            var tower = type == 0 ? GetPooledTower1() : type == 1 ? GetPooledTower2() : GetPooledTower3();
            // A later slot may still remember it.
            if (Array.IndexOf(towerUse, tower) is >= 0 and var former) towerUse[former] = null;
            (towerUse[slot] = tower).ResetData(type, pathTower, start);
            _ = Fu.SpawnExplosion(fxAppear, tower.Object.Position);
        }

        // Stands outside the condition so that the chain goes on even when no slot was free.
        SpawnTower();
    }

    private IEnumerator IESkill1(int numShoot)
    {
        for (var shot = 0; shot < numShoot; shot++)
        {
            Animate("attack1");
            gunSkill1.StartIfIdle();
            SoundManager.SoundBullet(soundShoot);
            yield return Wait.Seconds(2);
        }
    }
}

public sealed class BossWorld42Collision() : TierCollision(flashes: false);

/// <summary>A tower: it aims, fires straight on, or throws stones, on a timer of its own.</summary>
public sealed class TowerAction_BossW42 : EnemyAction2017
{
    public int timeLoopAction = 3;
    public BrxShotCtrl gun = null!;
    [SoundName] public string soundShoot = "Bullet";

    private const int StonesOfThrow = 10;

    /// <summary>Sets it on its boss's rail. The level never counts it.</summary>
    public void ResetData(int index, WaypointPath path, int startPoint)
    {
        // Set before the object is switched on, so that IsPart already answers true when the tower
        // comes into play.
        Object.Need<TowerCollision_BossW42>().isMiniBoss = true;
        Object.Active = true;
        GetDataNew();
        FillWithoutTurn();
        (State, M_SplineMove.StartPoint, M_SplineMove.Loop) = (EnemyState.Started, startPoint, PathLoop.Loop);
        // The start point and the loop mode are set before the path is handed over, so that the
        // move begins with them.
        M_SplineMove.SetPath(path);
        // The tower moves for a second before its first action.
        _ = DelayWith(1, index, StartAction);
    }

    [EnemyAction] public void StartAction(int index) => _ = Run(IEDoAction(index));

    public IEnumerator IEDoAction(int index)
    {
        // The loop has no end of its own and lasts as long as the coroutine that runs it. Index 0
        // aims, 1 fires ahead, and any other number throws stones.
        while (true)
        {
            if (index == 0) Tower1Action();
            else if (index == 1) Tower2Action();
            else Tower3Action();
            SoundManager.SoundBullet(soundShoot);
            yield return Wait.Seconds(timeLoopAction);
        }
    }

    public void Tower1Action()
    {
        // The gun is turned only at the moment of the shot and doesn't follow the ship in between.
        gun.Object.Rotation = HelperWexopp.RotateLookAt(Object.WayToShip());
        gun.StartIfIdle();
    }

    public void Tower2Action() => gun.StartIfIdle();

    /// <summary>
    /// The gun isn't started here; it only lends its position and its damage value to the stones.
    /// </summary>
    public void Tower3Action() => BossChores.ThrowStones(StonesOfThrow, gun.Object.Position, gun.Object.Need<EnemyDamageData>().damage);
}

/// <summary>A boss's tower is only switched off, without score or drop; any other dies as enemies do.</summary>
public sealed class TowerCollision_BossW42 : EnemyCollision
{
    /// <summary>
    /// Set by ResetData. It stays false on a tower that was not set up by a boss, and that one dies
    /// through base.Kill.
    /// </summary>
    public bool isMiniBoss;

    public override bool IsPart => isMiniBoss;

    protected override void Kill(bool fromServer)
    {
        if (!isMiniBoss)
        {
            base.Kill(fromServer);
            return;
        }

        // The same two steps as in the boss's TowerDie, so a tower looks the same whether it is
        // shot down or goes with its boss.
        Pool_EffectDie();
        Object.Active = false;
    }
}
