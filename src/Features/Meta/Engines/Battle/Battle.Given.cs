namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EngineItem
{
    /// <summary>Loads as if for the first time.</summary>
    public void ReLoadData(Aircraft ship, int[]? engineIndexes, bool isFirst)
    {
        percentBonusDamageToBoss = 0;
        percentBonusDamageToNormalEnemy = 0;
        percentUseSkillAircraftOrWingFree = 0;
        _isSquadFitted = false;
        LoadDataStart(ship, engineIndexes, isFirst);
    }

    public bool HasSkillByRarity(EngineRarity rarity) => engineRarity >= rarity;

    public void ResetDataOutGame() => rateDropCoinPercent = 0;
}
