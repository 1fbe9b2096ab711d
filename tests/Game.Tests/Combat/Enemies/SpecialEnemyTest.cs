using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>A battle with a ship that stands still, and enemies that wait for their orders.</summary>
public abstract class SpecialEnemyTest : GameTest
{
    protected static readonly Vector2 ShipPlace = new(1, -5);

    protected SpecialEnemyTest()
    {
        Rng.Play.Seed(3);
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = ShipPlace };
        BattleState.Begin();
    }

    protected static int Bullets => Pools.Named("BulletPool").OutCount;

    protected static Aircraft Fight(int stage = 1)
    {
        _ = BattleStage.Open(Levels.WaveOf + "Supply", Difficulty.Normal, withPilot: false, stage);
        BattleState.Begin();
        for (var i = 0; i < 20 && AllPlayerManager.Ship is not { CanBeHurt: true }; i++) World.Run(0.5);
        return AllPlayerManager.Ship!;
    }

    /// <summary>As a level would bring it that has its own wishes: no trick starts by itself.</summary>
    protected static EnemyAction2017 Spawn(string kind, float x = 0)
    {
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(x, 3)).Need<EnemyAction2017>();
        enemy.started = static () => { };
        enemy.Restart();
        World.Run(0.05);
        return enemy;
    }

    protected static void Hit(EnemyAction2017 enemy, long power) => enemy.enemyCollisionBase!.TakeDamage(new BulletDataBase(power));
}
