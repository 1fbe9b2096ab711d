namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public sealed partial class DataChangeUI
{
    /// <summary>What a revival costs in this level on the normal road.</summary>
    public int GetNumberGemRevival() => numGemRevival = LevelClearRewardNormalSheetSource.Get(GameContext.CURRENTLEVEL).RevivalGem;
}
