namespace Quorvel.Game.Flow;

/// <summary>Opens the daily quests and achievements.</summary>
public sealed class PanelBtnQA : Behaviour
{
    public void Button_Quest_Achi()
    {
        if (GameContext.readyClickShowPopup && !HomeWays.IsBusy) HomeWays.Show("PopupDailyQuest");
        FirebaseLogVelkor.LogClickButton("QA");
    }
}
