namespace Quorvel.Game.Modes;

/// <summary>What comes before the map when a campaign level is left.</summary>
public static class CampaignWayHome
{
    /// <summary>The way that was asked for, unless the first pilot waits at home. Home itself puts the lessons of single levels first.</summary>
    public static ReloadPopupEnum OrLesson(ReloadPopupEnum way) => NewUserTut.IsPilotLessonDue ? ReloadPopupEnum.None : way;
}
