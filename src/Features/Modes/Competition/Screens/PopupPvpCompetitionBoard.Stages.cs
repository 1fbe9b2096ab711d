/*
 * Draws one stage of the board onto the reused pages. ShowStage clears and hides the pages, marks
 * the titles, and then fills two neighbouring rounds: the odd one as the first column, the even
 * one as the second. The first column has to go first, because it sets countMax and writes its
 * winners into the row above, where the matches of the next round then replace them. The same
 * methods serve the running round and a look back; _isLookBack and the stage decide what is held
 * back.
 */
namespace Quorvel.Game.Modes;

// Fills the pages. Two rounds share a view: an odd one below, and the one that its winners meet in above it.
public sealed partial class PopupPvpCompetitionBoard
{
    private void ShowStage(int stage, bool isLookBack)
    {
        _isLookBack = isLookBack;
        foreach (var page in uIItemCompetitionInfos)
        {
            page.ClearData();
            page.Object.Active = false;
        }
        ShowTitles(stage);
        switch (stage)
        {
            case 1 or 2:
                // Each round asks for itself whether its results are revealed, so the lower column
                // can show them while the upper one does not yet.
                LoadDataRound64(Board.IsRevealed(1), stage);
                LoadDataRound32(Board.IsRevealed(2), stage);
                break;
            case 3 or 4:
                LoadDataRound16(Board.IsRevealed(3), stage);
                LoadDataRound8(Board.IsRevealed(4), stage);
                break;
            case 5 or 6:
                LoadDataRound4(Board.IsRevealed(5), stage);
                LoadDataRound2(Board.IsRevealed(6), stage);
                break;
            default:
                LoadDataRound1(Board.IsRevealed(6));
                break;
        }
    }

    private void LoadDataRound64(bool isShowResult, int stage) => ShowFirstColumn(1, isShowResult, stage);

    private void LoadDataRound32(bool isShowResult, int stage) => ShowSecondColumn(2, isShowResult, stage);

    private void LoadDataRound16(bool isShowResult, int stage) => ShowFirstColumn(3, isShowResult, stage);

    private void LoadDataRound8(bool isShowResult, int stage) => ShowSecondColumn(4, isShowResult, stage);

    private void LoadDataRound4(bool isShowResult, int stage) => ShowFirstColumn(5, isShowResult, stage);

    /// <summary>A look back keeps the champion for the end of the season, and one at the semi-finals tells of the final only who is in it.</summary>
    private void LoadDataRound2(bool isShowResult, int stage)
    {
        ShowSecondColumn(6, isShowResult, stage);
        if (!_isLookBack) return;
        uIItemCompetitionInfos[0].uiCompetitionPlayersTop[0].ClearData();
        // At the semi-finals this hides the info button of the final; a look back at the final
        // itself keeps it.
        if (stage < PvpCompetitionInfo.Rounds) uIItemCompetitionInfos[0].uiCompetitionMatch2[0].btnInfoMatch?.Object.Active = false;
    }

    /// <summary>The season is over: the champion stands above the final.</summary>
    private void LoadDataRound1(bool isShowResult)
    {
        // Decided is passed as the stage, so ShowButtons switches off both ways into a match. The
        // highlight that this call switches on is taken away again below.
        ShowFirstColumn(5, isShowResult: true, PvpCompetitionInfo.Decided);
        ShowSecondColumn(6, isShowResult, PvpCompetitionInfo.Decided);
        uIItemCompetitionInfos[0].sFadeCurrentRound.Active = false;
    }

    private void ShowFirstColumn(int shown, bool isShowResult, int stage)
    {
        var matches = Board.MatchesOf(shown);
        // Four players of the shown round share a page: 64 make 16 pages, 16 make four, and 4 make
        // a single one, which needs no arrows.
        countMax = Math.Max(1, PvpCompetitionInfo.PlayersIn(shown) / 4);
        (btnNext.Active, btnPrev.Active) = (countMax > 1, countMax > 1);
        ShowButtons(stage);
        for (var place = 0; place < countMax; place++)
        {
            var page = uIItemCompetitionInfos[place];
            (page.Object.Active, page.lNumberBoard.Text) = (true, ScriptLocalization.competition_group.Replace("%{number}", $"{place + 1}"));
            (page.sFadeCurrentRound.Active, page.sFadeCurrentRound.LocalPosition) = (true, stage == shown ? FirstColumn : SecondColumn);
            for (var row = 0; row < page.uiCompetitionMatch1.Count; row++)
            {
                // Two matches lie on a page, so page 3, counted from 0, holds matches 6 and 7.
                // Where a match is missing, the row stays as ClearData left it.
                if (matches.ElementAtOrDefault(2 * place + row) is not { } match) continue;
                Fill(page.uiCompetitionMatch1[row], match, 2 * place + row, shown, isShowResult);
                // The winner of the upper match becomes the first player of the row above, that of
                // the lower match the second.
                var next = page.uiCompetitionMatch2[0];
                (row == 0 ? next.player1 : next.player2).SetData(match.Winner, forNextRound: true, isVote: false);
            }
        }
    }

    /// <summary>A round that has not begun has no matches: its row keeps the winners so far.</summary>
    private void ShowSecondColumn(int shown, bool isShowResult, int stage)
    {
        // Here a page holds one match, so the place of the match is also that of the page. Take
        // keeps it to the pages that the first column has shown.
        foreach (var (place, match) in Board.MatchesOf(shown).Take(countMax).Index())
        {
            var page = uIItemCompetitionInfos[place];
            Fill(page.uiCompetitionMatch2[0], match, place, shown, isShowResult);
            page.uiCompetitionPlayersTop[0].SetData(match.Winner, forNextRound: true, isVote: false);
        }
        ShowButtons(stage);
    }

    private void Fill(UIItemCompetitionMatch row, PvpCompetitionMatch match, int place, int shown, bool isShowResult)
    {
        // A bet is marked for a spectator in the running round; 0 stands for no side.
        row.Show(match, IsSpectator && Board.round == shown ? pvpCompetitionGuessData?.SideOn(place) ?? 0 : 0);
        row.SetOnClickBtnInfo(isShowResult, shown);
    }

    private void ShowButtons(int stage)
    {
        // Goes by the stage and not by _isLookBack, so looking back at the round that is still
        // running keeps the button.
        var isRunning = stage == Board.round && stage < PvpCompetitionInfo.Decided;
        (btnStart.Active, btnGuess.Active) = (isRunning && HasOwnMatch, isRunning && IsSpectator);
    }

    private void ShowTitles(int viewed)
    {
        foreach (var (place, title) in sTitleRound.Index())
        {
            // Titles count from 0 and rounds from 1. The running round keeps its own mark even
            // when it is looked back at. In round 3 the first three titles take taps; in round 1
            // none does.
            var (isRunning, isViewed) = (Board.round == place + 1, viewed == place + 1);
            var marks = title.Object.Children;
            var isPast = !isRunning && isViewed && _isLookBack;
            (marks[1].Active, marks[2].Active, marks[3].Active) = (isRunning, !isRunning && !isPast, isPast);
            (title.Selected, title.TakesTaps) = (isViewed, place < Board.round && Board.round > 1);
        }
    }
}
