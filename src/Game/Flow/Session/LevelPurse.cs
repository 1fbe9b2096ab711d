namespace Quorvel.Game.Flow;

/// <summary>Pays for things in the middle of a level.</summary>
public static class LevelPurse
{
    /// <summary>False, and nothing taken, when there are too few.</summary>
    public static bool PayGems(int amount, Why_SourceSink why)
    {
        if (CacheGame.GetTotalGem() < amount) return false;
        Purse.Gems.Pay(amount, why, Where_SourceSink.Revival, LevelTexts.Detail, tellsServer: false);
        Prefs.Save();
        return true;
    }
}
