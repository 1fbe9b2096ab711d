namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class DayCollection
{
    /// <summary>Ends the looks at the match. The log itself opens from the hub.</summary>
    public void ButtonShowLog()
    {
        if (PopupStageManager.isWaiting) return;
        SoundManager.PlayClickButton();
        StopAll();
        PopupManager.Instance.ShowLogClanWarPopup();
    }

    public void ButtonAmory() { }

    public void ButtonBack() { }
}

public sealed partial class ContentWar
{
    public void ButtonShowLeaderBoard() => OpenAbove<PopupLeaderboardClanWar>(new TeamPopupData());

    public void ButtonShowHistory() => OpenAbove<PopupHistoryClanWar>(new TeamPopupData());
}

public sealed partial class AircraftResetClanWar
{
    public void TestCount() => SetData([.. Enumerable.Range(1, testcount).Select(number => number < Merged4 ? number : number + 2)]);
}
