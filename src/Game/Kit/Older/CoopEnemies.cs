namespace Quorvel.Game.Kit;

/// <summary>What two partners know of each other's enemies, by their ids. Whoever holds the line writes what the partner reports.</summary>
public static class CoopEnemies
{
    /// <summary>Killed by either partner, perhaps before they came on this screen.</summary>
    public static HashSet<int> Dead { get; } = [];

    /// <summary>Health as the partner has left it.</summary>
    public static Dictionary<int, long> Health { get; } = [];

    public static Dictionary<int, BaseEnemy> Met { get; } = [];

    public static void Clear()
    {
        Dead.Clear();
        Health.Clear();
        Met.Clear();
    }

    /// <summary>None once it has left play: the pool may have given its object another life.</summary>
    public static BaseEnemy? InPlay(int id) => Met.GetValueOrDefault(id).OrNull() is { State: not EnemyState.InPool } enemy && enemy.uid == id ? enemy : null;

    public static void TakeKill(int id)
    {
        _ = Dead.Add(id);
        InPlay(id)?.SetDie();
    }

    /// <summary>The partner's hit has left it so much. One that comes twice, or after a later one, is in the health already.</summary>
    public static void TakeHit(int id, int left, int damage)
    {
        if (Health.TryGetValue(id, out var known) && left >= known) return;
        Health[id] = left;
        if (InPlay(id) is not { } enemy || (damage == 0 && left >= enemy.currentHP)) return;
        enemy.currentHP = Math.Min(left, enemy.currentHP - damage);
        enemy.SetHPFromServer(0);
    }

    /// <summary>A fresh enemy takes over what the partner has done to it, and the partner hears of it.</summary>
    internal static void Meet(BaseEnemy enemy)
    {
        if (!CoopRelay.IsOn) return;
        if (Health.TryGetValue(enemy.uid, out var left)) enemy.currentHP = Math.Clamp(left, 1, Math.Max(1, enemy.currentHP));
        if (Dead.Contains(enemy.uid))
        {
            Log.Info($"enemy.uid : {enemy.uid}");
            enemy.SetDie();
        }
        if (Met.TryAdd(enemy.uid, enemy)) CoopRelay.Send(RelayCode.EnemyHealth, enemy.uid, int.CreateSaturating(enemy.currentHP));
    }

    internal static void TellKill(BaseEnemy enemy)
    {
        var side = AllPlayerManager.Instance?.playerCampaign;
        if (!CoopRelay.IsOn || side is { isTestingMode: true } || enemy.Object.Tag == BattleTags.Hazard) return;
        var bonus = Math.Ceiling((side?.ScorePercentBonus ?? 0) * enemy.score);
        CoopRelay.Send(RelayCode.EnemyDeath, enemy.uid, int.CreateSaturating(enemy.score), int.CreateSaturating(bonus));
        _ = Dead.Add(enemy.uid);
    }
}
