namespace Quorvel.Game.Events;

/// <summary>The week's ranking.</summary>
public sealed class UIEWeeklyLeaderBoard() : SeasonalBoard<SCLeaderBoardEventWeekly>(LeaderboardType.weekly_event)
{
    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(SCLeaderBoardEventWeekly.News, message => OnUpdateLeaderboard(message.Data));
    }

    public override void OnPlayerInfo(Message<Player?> message)
    {
        if (PopupStageManager.isTop(typeof(Popup_Event_Weekly))) base.OnPlayerInfo(message);
    }
}
