namespace Quorvel.Game.Modes;

// The championship for those who have no part in it.
public sealed partial class ModeFlights
{
    /// <summary>A whole season and the next one's first day: he looks at every round, bets where he may, and comes for what his bets have won.</summary>
    [Flight("bets")]
    private string Bets()
    {
        GoHome();
        SleepUntil(DayOfWeek.Monday);
        var (placed, won) = (0, 0L);
        for (var day = 1; day <= PvpCompetitionInfo.Decided + 1; day++)
        {
            var gold = CacheGame.GetTotalCoin();
            Watch();
            won += CacheGame.GetTotalCoin() - gold;
            placed += PlaceBets();
            GoHome();
            SleepUntil(WallClock.UtcNow.AddDays(1).DayOfWeek);
        }

        Expect(PvpCompetitionData.Now is { canPlay: 1 } || placed > 0 && won > 0, $"{placed} bets have won {won} gold");
        return $"{placed} bets, {won} gold won with them";
    }

    /// <summary>On the champion's day the podium is all that is shown to those who had a seat.</summary>
    private static bool IsAtPodium => PopupStageManager.isTop(typeof(PopupPvpCompetition))
        && PvpCompetitionData.Now is { rank: <= PvpCompetitionData.LastSeat, pvpCompetitionInfo.Champion.player: not null };

    /// <summary>What was won comes first, then the board with all rounds so far, and who is where.</summary>
    private void Watch()
    {
        EnterHub();
        _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupPvpCompetitionBoard)) || IsAtPodium, "The board never opened",
            nameof(PopupPvpCompetitionGuess.ClaimReward), nameof(PopupPvpCompetitionSeasonReward.OnClickBtnClaim),
            nameof(PopupPvpCompetition.OnClickBtnBackFromCongrat), nameof(PopupPvpCompetition.OnClickBtnStart), nameof(PopupPvpCompetition.OnClickBtnGuess),
            nameof(PopupExtra.OnClickBtnPvpCompetition));
        foreach (var round in (string[])
            [
                nameof(PopupPvpCompetitionBoard.OnClickBtnRound64), nameof(PopupPvpCompetitionBoard.OnClickBtnRound32),
                nameof(PopupPvpCompetitionBoard.OnClickBtnRound16), nameof(PopupPvpCompetitionBoard.OnClickBtnRound8),
                nameof(PopupPvpCompetitionBoard.OnClickBtnRound4), nameof(PopupPvpCompetitionBoard.OnClickBtnRound2),
            ]) _ = Touch(round);
        if (Touch(nameof(PopupPvpCompetitionBoard.OnClickBtnInfo))) Return<PopupPvpCompetitionBoard>();
    }

    /// <summary>On the first side of every match that he may bet on, once the last round's result was seen.</summary>
    private int PlaceBets()
    {
        if (!Touch(nameof(PopupPvpCompetitionBoard.OnClickBtnGuess))) return 0;
        if (Touch(nameof(PopupPvpCompetitionGuess.OnClickBtnConfirmNewRound)))
            _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupPvpCompetitionGuess)), "The new round's bets never opened",
                nameof(PopupPvpCompetitionBoard.OnClickBtnGuess), nameof(PopupPvpCompetition.OnClickBtnGuess));
        foreach (var match in new Glance().Controls.Where(control => control.Calls(nameof(UIItemGuessPvpCompetition.OnClickPlayer1)))) _ = hand.Use(match);
        if (!Touch(nameof(PopupPvpCompetitionGuess.OnClickBtnConfirm))) return 0;
        _player.PressUntil(() => PvpCompetitionGuessData.Now is { confirmGuess: 1 }, "The bets were never placed", nameof(PopupNotice.OnOK));
        return PvpCompetitionGuessData.Now!.Placed;
    }

    /// <summary>False when there is no such button.</summary>
    private bool Touch(string method)
    {
        var isThere = new Glance().Controls.Find(control => control.Calls(method)) is { } button && hand.Use(button);
        _ = isThere && hand.WaitForStage();
        return isThere;
    }
}
