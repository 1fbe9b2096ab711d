namespace Quorvel.Game.Flow;

public static partial class GameContext
{
    public const int LevelsInWorld = 7;
    private const int LevelOutsideCampaign = 7;
    private const int LevelOfPackTrial = 28, LevelOfTrial = 56;
    private const string Lesson = "LevelTutorial1b", Trial = "LevelTryPlane";

    private static bool _isFirstFlight;

    /// <summary>The campaign level that is chosen or played; lessons and trial flights borrow one, and every other mode has 7.</summary>
    public static int CURRENTLEVEL => GetSceneNameActive() switch
    {
        Lesson => LevelOutsideCampaign,
        Trial => typeOpenPopupFromTry == TypeOpenPopupFromTry.StarterPack ? LevelOfPackTrial : LevelOfTrial,
        _ => BattleContext.IsCampaign ? Math.Clamp(GetCurrentLevel(), 1, TOTAL_LEVEL) : LevelOutsideCampaign,
    };

    /// <summary>The campaign's difficulty; a borrowed level has the first.</summary>
    public static string DIFFICULT_CAMPAIGN => GetSceneNameActive() is Lesson or Trial ? DIFFICULT_NOMAL : Flight.Current.Road;

    /// <summary>A new player's first flight: it teaches, and can't be lost. It ends with its victory.</summary>
    public static bool inSceneTutorial
    {
        get => _isFirstFlight && CacheGame.GetMaxLevel(DIFFICULT_NOMAL) < 2;
        set => _isFirstFlight = value;
    }

    public static int CURRENTWORLD => WorldOf(CURRENTLEVEL);

    /// <summary>The furthest world on any difficulty.</summary>
    public static int MAXWORLD => WorldOf(CacheGame.GetMaxLevel3Difficult());

    public static int TOTAL_WORLD => TOTAL_LEVEL / LevelsInWorld;

    /// <summary>A boss waits at the end: the world's ruler, or the one of an extra level.</summary>
    public static bool IsBossLevel => IsRulerLevel || (levelCampaignMode == LevelCampaignMode.Extra && Modes.LevelExtra.HasBoss(CURRENTLEVEL));

    /// <summary>Only who beats the ruler himself stands on his world's board and earns his credit.</summary>
    public static bool IsRulerLevel => LevelNode.IsBoss(CURRENTLEVEL) && levelCampaignMode == LevelCampaignMode.Normal;

    /// <summary>How much gold the levels give in a day, by the highest world.</summary>
    public static int goldLimitMaxWorld => (int)((1 + (decimal)VipBonusValue.dailyGoldLimit) * ControllResourceCollectSheetSource.Get(MAXWORLD).gold);

    /// <summary>Twice as much on a weekend.</summary>
    public static int GoldLimitToday => goldLimitMaxWorld * (CacheGame.isWeekend ? 2 : 1);

    /// <summary>The chosen level as it was stored, whatever the mode.</summary>
    public static int GetCurrentLevel() => Flight.Current.Level;

    /// <summary>How much stronger enemies are in this world at the chosen difficulty, and for whoever has outgrown it; 1 outside the campaign.</summary>
    public static float CoeffByDifficult() => BattleContext.IsCampaign ? CoeffOfRoad * BattleState.Pressure.Health : 1;

    /// <summary>How much harder they hit: past the first worlds that grows faster than their health, and inside a world from level to level.</summary>
    public static float DamageByDifficult()
    {
        if (!BattleContext.IsCampaign) return 1;
        var row = DataCoefficientEnemySheetSource.Get(CURRENTWORLD);
        return CoeffOfRoad * BattleState.Pressure.Hits * row.steps[(CURRENTLEVEL - 1) % LevelsInWorld] * DIFFICULT_CAMPAIGN switch
        {
            DIFFICULT_NOMAL => row.blow,
            DIFFICULT_HARD => row.blowHarder,
            _ => row.blowHell,
        };
    }

    private static float CoeffOfRoad => DataCoefficientEnemySheetSource.Get(CURRENTWORLD) is var row && DIFFICULT_CAMPAIGN == DIFFICULT_NOMAL ? row.normal
        : DIFFICULT_CAMPAIGN == DIFFICULT_HARD ? row.hard : row.hell;

    /// <summary>How much stronger the chosen event's enemies are.</summary>
    public static float CoeffEventByDifficult(DifficultModeEnum difficulty) => ModeRules.Now.StrengthAt(difficulty);
}
