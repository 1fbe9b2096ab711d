namespace Quorvel.Game.Flow;

public static partial class GameContext
{
    /// <summary>How much gold the levels give in a day, by the highest world.</summary>
    public static int goldLimitMaxWorld => ControllResourceCollectSheetSource.Get(CacheGame.GetCurrentWorld()).gold;
}
