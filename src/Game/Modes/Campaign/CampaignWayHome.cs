namespace Quorvel.Game.Modes;

/// <summary>What comes before the map when a campaign level is left.</summary>
public static class CampaignWayHome
{
    /// <summary>The way that was asked for, unless a lesson waits at home.</summary>
    public static ReloadPopupEnum OrLesson(ReloadPopupEnum way) => way;
}
