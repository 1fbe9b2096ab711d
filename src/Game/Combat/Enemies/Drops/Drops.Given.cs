namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyDropItem
{
    /// <summary>A gift outside the level's purse: one gold coin for each five of what it carries.</summary>
    public void DropCoinGold()
    {
        for (var i = 0; i < valueDropCoinRandom / 5; i++) SpawnCoin(coinGoldPrefab, 5);
    }
}
