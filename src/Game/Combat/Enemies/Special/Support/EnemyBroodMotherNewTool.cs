using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Gives birth again and again. Her young fly to their places around her, and then hunt the ship.</summary>
public sealed class EnemyBroodMotherNewTool : EnemyAction2017
{
    public SceneObject enemyChild = null!, spawnPosition = null!;

    /// <summary>One child for each.</summary>
    public List<SceneObject> listEnemyChildSpawnPositon = [];
    public float defaultEnemyChildHpPercent = 6;

    /// <summary>A speed of 0 leaves the young their own, a percent of 0 takes the default.</summary>
    [EnemyAction]
    public void BroodMotherActionLoop(float timeLoop, float speedChild, float enemyChildHpPercent) =>
        AttackAndLoop(timeLoop, () => Run(Brood(speedChild, enemyChildHpPercent == 0 ? defaultEnemyChildHpPercent : enemyChildHpPercent)));

    private IEnumerator Brood(float speed, float percent)
    {
        M_SplineMove.Pause();
        Announce(0.85f);
        yield return Wait.Seconds(0.5f);
        Pose("isAttack2");
        yield return Wait.Seconds(0.35f);
        for (var i = 0; i < listEnemyChildSpawnPositon.Count; i++) Release(i, speed, percent);
        Body?.Recoil();
        Pose("isAttack3");
        yield return Wait.Seconds(0.25f);
        Pose("isIdle");
        M_SplineMove.Resume();
    }

    // Under her turn, not under what carries her: a formation would take the young along.
    private void Release(int number, float speed, float percent)
    {
        var child = BattlePools.EnemyPool.Spawn(enemyChild, parent: MotherTurn.OrNull()?.Object).Need<BaseEnemy>();
        child.Object.Position = spawnPosition.Position;
        MotherTurn.OrNull()?.Adopt(child);
        (child as EnemyAction2017)?.Body?.FindPace(number);
        child.Restart();
        child.Get<EnemyBroodMotherChild>()?.SetSpeedAttack(speed);
        child.currentHP = child.maxHP = Math.Max(1, (long)(percent * (double)maxHP / 100));
        child.damageCrash = damageCrash;
        _ = child.Object.MoveTo(listEnemyChildSpawnPositon[number].Position, 0.45f);
    }
}

/// <summary>A young one: waits a moment, then flies at the ship until it is shot or its turn is over.</summary>
public sealed class EnemyBroodMotherChild : EnemyTrick
{
    public float timeDelayAttack = 1, speedAttack = 2;

    private const float SecondsWithoutTurn = 9;

    private float _speed;

    public bool isAttack { get; private set; }

    protected override void OnEnable()
    {
        (isAttack, _speed) = (false, speedAttack);
        _ = Delay(timeDelayAttack, Hunt);
    }

    protected override void OnUpdate()
    {
        if (!isAttack || Enemy.State != EnemyState.Started) return;
        Object.Face(Aiming.Ship);
        Object.FlyTowards(Aiming.Ship, _speed);
    }

    public void SetSpeedAttack(float speed)
    {
        if (speed != 0) _speed = speed;
    }

    private void Hunt()
    {
        isAttack = true;
        Enemy.LeavePath();

        // No turn will ever call this one off.
        if (Enemy.MotherTurn == null) _ = Delay(SecondsWithoutTurn, Enemy.ForceRemove);
    }
}
