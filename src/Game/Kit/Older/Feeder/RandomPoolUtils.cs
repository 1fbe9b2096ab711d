namespace Quorvel.Game.Kit;

/// <summary>Counts ahead what a wave will take from the pool.</summary>
public static class RandomPoolUtils
{
    /// <summary>The enemies of its designed turns, by template; none for a wave without such turns.</summary>
    public static Dictionary<BaseEnemy, int>? CountEnemy(SceneObject? wave)
    {
        if (wave?.GetAll<TurnDesignYarrobd1>() is not { Count: > 0 } turns) return null;
        var counts = new Dictionary<BaseEnemy, int>();
        foreach (var turn in turns)
        foreach (var mini in turn.listMiniTurn.Where(mini => mini.enemyPrefab != null))
        {
            if (mini.enemyStartByNumber == mini.enemyStartByPosition)
                Log.Error($"Turn: {turn.Object.Name} "
                    + (mini.enemyStartByNumber
                        ? "có cả 2 loại Start By Number và Position, tự động tính theo Number" : "không có Start By Number hay Position"));
            counts[mini.enemyPrefab] = counts.GetValueOrDefault(mini.enemyPrefab)
                + Math.Max(1, mini.enemyStartByNumber ? mini.number : mini.startPosition.Count);
        }
        return counts;
    }
}
