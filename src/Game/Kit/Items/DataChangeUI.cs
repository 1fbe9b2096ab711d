namespace Quorvel.Game.Kit;

/// <summary>How generous a level is: the more often the player lost it, the more power-ups it drops.</summary>
public sealed partial class DataChangeUI : TwlSingleton<DataChangeUI>
{
    /// <summary>Rising numbers of losses.</summary>
    public int[] numLoseLevelList = [0, 2, 5];

    /// <summary>The most power-ups, one number for each of them.</summary>
    public int[] numItemPowerMaxList = [3, 4, 6];

    /// <summary>Seconds between two bullet items.</summary>
    public float timeDropItemBullet = 10;

    /// <summary>One was dropped just now.</summary>
    public bool isDropItemBullet { get; private set; }

    private static int Losses => CacheGame.GetNumLoseInOneLevel(GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN);

    public int numGemRevival { get; private set; } = 500;

    public int GetNumItemPowerMax()
    {
        var row = Array.FindIndex(numLoseLevelList, least => least >= Losses);
        return numItemPowerMaxList[row < 0 ? ^1 : Math.Min(row, numItemPowerMaxList.Length - 1)];
    }

    /// <summary>Holds the next bullet item back, also through a pause.</summary>
    public void ResetTimeDropitembullet()
    {
        isDropItemBullet = true;
        Delay(timeDropItemBullet, () => isDropItemBullet = false, Clock.Real);
    }
}
