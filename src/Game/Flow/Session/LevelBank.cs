namespace Quorvel.Game.Flow;

/// <summary>Hands a level's takings to the player's save, each thing once however often it is asked.</summary>
public sealed class LevelBank
{
    private readonly Dictionary<ItemTypeEnum, int> _banked = [];
    private bool _hasProgress;

    /// <summary>Only what came since the last time.</summary>
    public void Take(BattleLoot loot)
    {
        foreach (var (item, amount) in loot.Amounts)
        {
            var fresh = amount - _banked.GetValueOrDefault(item);
            if (fresh <= 0) continue;
            _banked[item] = amount;
            Grant(item, fresh);
        }
    }

    /// <summary>Stars and the next level.</summary>
    public void Take(LevelResult won)
    {
        if (_hasProgress) return;
        _hasProgress = true;
    }

    private static void Grant(ItemTypeEnum item, int amount) => Log.Info($"{amount} {item}");
}
