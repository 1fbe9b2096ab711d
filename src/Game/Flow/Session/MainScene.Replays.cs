namespace Quorvel.Game.Flow;

public sealed partial class MainScene
{
    private const float LeastDropPercent = 30;

    /// <summary>Gold of enemies in percent: levels played again and again bring less.</summary>
    public float rateDropByTimePlayLevel { get; private set; } = 100;

    public bool isLimitPlayLevel => rateDropByTimePlayLevel < 100;

    /// <summary>What the next play brings after so many earlier ones.</summary>
    public static float DropPercentAfter(int earlierPlays) => (earlierPlays + 1) switch
    {
        >= 21 => MathF.Max(LeastDropPercent, 179 - 6 * earlierPlays),
        >= 16 => 141 - 4 * earlierPlays,
        >= 11 => 127 - 3 * earlierPlays,
        _ => 100,
    };

    /// <summary>Counts this play of a campaign level.</summary>
    public void GetTimePlayLevel()
    {
        var (level, difficulty) = (GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN);
        var earlier = WexoCacheGame.GetTimePlayLevel(level, difficulty);
        WexoCacheGame.UpdateTimePlayLevel(level, difficulty, earlier + 1);
        rateDropByTimePlayLevel = DropPercentAfter(earlier);
    }

    /// <summary>Boosters that were switched on for this level are used up; those that run by the clock are not.</summary>
    private void SubtractBooster()
    {
        // Who goes from a preparation to a trial flight, or skips its level and flies elsewhere, has left them on.
        if (!Rules.OffersBoosters) HomeScene.ResetBooster();
        foreach (var booster in (BoosterType[])[BoosterType.ATKup, BoosterType.HPup, BoosterType.SPDup, BoosterType.CDRup])
            if (CacheGameStatic.IsBoosterActived(booster) && !CacheGameStatic.IsBoosterTimerActive(booster) && BoosterBonus.Helps(booster))
                OrrinCacheGame.SubtractBooster(booster, 1);
    }
}
