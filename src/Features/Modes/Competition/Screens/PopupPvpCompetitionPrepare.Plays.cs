namespace Quorvel.Game.Modes;

// Draws the three plays of the match.
public sealed partial class PopupPvpCompetitionPrepare
{
    /// <summary>The player has a match of the running round.</summary>
    private static bool IsInBracket => WexoCacheGame.rankStartpvpCompetition <= PvpCompetitionData.LastSeat && WexoCacheGame.idMatchPvpCompetition != -1;

    private bool IsRunning => isHaveMydata && round == WexoCacheGame.roundPvpCompetition;

    private void Draw()
    {
        (result1, result2) = (0, 0);
        for (var play = 0; play < Plays; play++)
        {
            sBgCurrent[play].Active = IsRunning && play == Begun;
            DrawShips(roundInfoCompetition1[play], play, listAircraftUsedCompetition1, isShowResult1, isOwn: isHaveMydata);
            DrawShips(roundInfoCompetition2[play], play, listAircraftUsedCompetition2, isShowResult2, isOwn: false);
            DrawResult(play);
        }
        DrawScores();
        if (round is >= 1 and <= PvpCompetitionInfo.Rounds) lTitleRound.Text = PvpCompetitionInfo.TitleOf(round);
    }

    private static void DrawShips(RoundCompetitionInfo row, int play, List<AircraftUseData> plan, bool isShown, bool isOwn)
    {
        for (var slot = 0; slot < Slots; slot++)
        {
            var ship = plan.ElementAtOrDefault(play * Slots + slot);
            row.Clear(slot);
            if (!isShown && !isOwn) row.SetAircraftHolo(slot);
            else if (ship is { aircraftType: > 0 }) row.SetAircraftUse(slot, ship.aircraftType, ship.aircraftRank);
            else if (isShown) row.SetAircraftNoneLock(slot);
            else row.SetAircraftNone(slot);
        }
    }

    private void DrawResult(int play)
    {
        var way = ScoreOf(listScoreCompetition1, play).CompareTo(ScoreOf(listScoreCompetition2, play));
        (result1, result2) = (result1 + (way > 0 ? 1 : 0), result2 + (way < 0 ? 1 : 0));

        // While the opponent's scores are hidden, half of a comparison would look like a victory.
        var isDecided = isShowResult2 && way != 0;
        sArrow[play].Sprite = isDecided ? iconArrowName : iconVsName;
        sArrow[play].Object.LocalScale = isDecided && way > 0 ? scaleArrowRight : scaleArrowLeft;
        var isDone = IsRunning && IsInBracket && play < Begun;
        sBgComplete[play].Active = isDone;
        sLine[play].Active = isDone ? !isShowResult1 : !IsRunning && !isShowResult2;
        sArrow[play].Object.Active = !sLine[play].Active;
    }

    private void DrawScores()
    {
        lResultCompetition1.Text = isShowResult1 || isShowResult2 ? $"{result1}" : "?";
        lResultCompetition2.Text = isShowResult2 ? $"{result2}" : "?";
        for (var play = 0; play < Plays; play++)
        {
            Write(roundInfoCompetition1[play], ScoreOf(listScoreCompetition1, play), isShowResult1 || isShowResult2 || IsRunning && play < Begun);
            Write(roundInfoCompetition2[play], ScoreOf(listScoreCompetition2, play), isShowResult2);
        }
    }

    private static long ScoreOf(List<long> scores, int play) => scores.ElementAtOrDefault(play);

    private static void Write(RoundCompetitionInfo row, long score, bool isShown)
    {
        if (isShown) row.SetScore(score);
        else row.lScore.Text = CompetitionTexts.Unknown;
    }
}
