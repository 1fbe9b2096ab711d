namespace Quorvel.Game.Flow;

public static partial class GameContext
{
    private const int LevelsInWorld = 7;
    private const int LevelOutsideCampaign = 7;

    private static int _currentLevel;

    /// <summary>The campaign level that is chosen or played; 7 in every other mode.</summary>
    public static int CURRENTLEVEL
    {
        get => modeGamePlay == ModeGamePlay.Campaign ? Math.Clamp(_currentLevel, 1, TOTAL_LEVEL) : LevelOutsideCampaign;
        set => _currentLevel = value;
    }

    /// <summary>A new player's first flight: it teaches, and can't be lost.</summary>
    public static bool inSceneTutorial { get; set; }

    public static int CURRENTWORLD => WorldOf(CURRENTLEVEL);

    public static int TOTAL_WORLD => TOTAL_LEVEL / LevelsInWorld;

    public static bool IsBossLevel => CURRENTLEVEL % LevelsInWorld == 0;

    /// <summary>How much stronger enemies are in this world at the chosen difficulty; 1 outside the campaign.</summary>
    public static float CoeffByDifficult()
    {
        if (modeGamePlay != ModeGamePlay.Campaign) return 1;
        var row = DataCoefficientEnemySheetSource.Get(CURRENTWORLD);
        return DIFFICULT_CAMPAIGN switch
        {
            DIFFICULT_NOMAL => row.normal,
            DIFFICULT_HARD => row.hard,
            _ => row.hell,
        };
    }
}
