namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupPvpCompetitionPrepare
{
    /// <summary>The score of the n-th play, counted from 1.</summary>
    public void UpdateScore(long score, int n)
    {
        WexoCacheGame.timeMatchPvpCompetition = n;
        while (listScoreCompetition1.Count < Plays) listScoreCompetition1.Add(0);
        listScoreCompetition1[Math.Clamp(n, 1, Plays) - 1] = score;
        Messages.Send(MessageID.ON_UPDATE_AIRCRAFT_USE_COMPETITION);
        new CSPvpCompetitionUpdateScore(score).Send(false);
    }
}

/// <summary>A season's rewards without a season. No screen opens it.</summary>
public sealed class PopupPvpCompetitionReward : SimplePopup<PopupPvpCompetitionReward>
{
    public UIItemReward[] listReward = [];
    public Label lStartIn = null!;

    public void OnClickBtnClaim() { }
}
