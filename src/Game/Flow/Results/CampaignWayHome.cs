namespace Quorvel.Game.Modes;

/// <summary>What comes before the map when a campaign level is left.</summary>
public static class CampaignWayHome
{
    private const int LastLevelOfBeginner = 8;

    /// <summary>The way that was asked for, unless the first pilot waits at home. Home itself puts the lessons of single levels first.</summary>
    public static ReloadPopupEnum OrLesson(ReloadPopupEnum way) => NewUserTut.IsPilotLessonDue ? ReloadPopupEnum.None : way;

    /// <summary>A beginner who gave up is brought to the home screen itself, where the hangar is.</summary>
    public static ReloadPopupEnum AfterGivingUp(ReloadPopupEnum way)
    {
        if (OrrinCacheGame.IsTutorialCompleted(TutorialType.NewUser_UpgradeAircraft) || CacheGame.GetMaxLevel3Difficult() > LastLevelOfBeginner)
            return OrLesson(way);
        Simple.Center.Instance.GetOrCreate<NewUserTut>()!.InitUpgradeAircraft();
        return ReloadPopupEnum.None;
    }
}
