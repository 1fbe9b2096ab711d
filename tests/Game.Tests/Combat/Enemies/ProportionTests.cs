using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>What looks dangerous hurts as much as the world it stands in.</summary>
public sealed class ProportionTests : SpecialEnemyTest
{
    private const int LateLevel = 300, SecondsWatched = 6;

    /// <summary>Far below what anything deals there, and a hundred times what a template says by itself.</summary>
    private const long LeastHit = 25_000;

    [Fact]
    public void Nothing_deals_a_beginners_damage_in_a_late_world()
    {
        string[] hazards = ["FireGrid", "FireColumns"];
        Assert.Empty(from kind in EnemiesExhibit.Kinds.Concat(BossStage.Kinds).Concat(hazards).Distinct()
            from carrier in WeakestOf(kind)
            select $"{kind}: {carrier.Object.Name} deals {carrier.Damage}");
    }

    /// <summary>Their flat damage of old would leave even a beginner's ship whole for a second.</summary>
    [Fact]
    public void Beams_without_a_damage_of_their_own_hit_as_hard_as_their_boss()
    {
        CleanSlate.Make(LateLevel);
        var ship = Fight(LateLevel);
        var boss = BattlePools.EnemyPool.Spawn(Templates.Get("BossW14"), new Vector2(ship.Object.Position.X, 3));
        boss.GetInChildren<VortexLaser>(alsoInactive: true)!.ShootLaserStep1();
        World.Run(1.3);
        Assert.True(ship.CurrentHP <= 0);
    }

    private static List<EnemyDamage> WeakestOf(string kind)
    {
        CleanSlate.Make(LateLevel);
        _ = Scenes.Open("Test");
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = ShipPlace };
        BattleState.Begin();
        BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(0, 3)).Get<EnemyAction2017>()?.Restart();
        HashSet<EnemyDamage> weak = [];
        for (var second = 0; second < SecondsWatched; second++)
        {
            World.Run(1);
            weak.UnionWith(Scenes.All.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAll<EnemyDamage>())
                .Where(carrier => carrier.Damage is >= 0 and < LeastHit));
        }
        return [.. weak];
    }
}
