/*
 * Flies the modes played against others, from the home screen to the result, and checks what each
 * leaves in the save and on the built-in server. The tournament, the coop match and the duel go
 * through EnterHub and FlyMatch, which starts the search, adds a pilot and waits for the end. The
 * championship repeats FlyRound, which opens the board, enters a ship for each play and flies it.
 * They share the state in CachePvp and the clock that SleepUntil moves, so the day has to be set
 * before the screens that depend on it are opened.
 */
namespace Quorvel.Game.Modes;

// Against others, who in the built-in server are computer pilots.
public sealed partial class ModeFlights
{
    /// <summary>
    /// The ship for each play of a championship match, by the play's index. The first also flies
    /// the tournament and sets the level that the others are given.
    /// </summary>
    private static readonly int[] Ships = [(int)AircraftTypeEnum.BataFD, 2, 3];

    /// <summary>One match: a ticket, no gold, and what a win opens.</summary>
    [Flight("tournament")]
    private string Tournament()
    {
        SleepUntil(DayOfWeek.Thursday);
        CacheGame.SetSquadDataTournament(0, new SquadData { AircraftType = Ships[0], LeftDroneType = 1, RightDroneType = 2, WingType = 1 });
        EnterHub();
        // Waits for the data as well as the popup, because the ticket count is read from that data
        // right after.
        _player.PressUntil(() => CachePvp.megaTournamentInfo != null && PopupStageManager.isTop(typeof(PopupTournament)), "The tournament never opened",
            nameof(PopupExtra.OnClickBtnTournament));
        // Taken before the match, as the checks below compare against them: with 3 tickets before,
        // 2 must be left.
        var (tickets, gold) = (CachePvp.megaTournamentInfo!.info!.ticket, CacheGame.GetTotalCoin());
        var own = FlyMatch(nameof(PopupTournament.bStart));
        // Read before the way back, while the ship of the match is still there to be asked.
        var (ship, level) = (AllPlayerManager.Ship?.AircraftType, AllPlayerManager.Ship?.levelAircraft);
        _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupTournament)), "The way back never led to the tournament",
            nameof(WinLosePvP.OnClickBtnBack));
        // Waited for and not just compared, since the popup may be on top before the new count has
        // come in.
        Expect(hand.WaitUntil(() => CachePvp.megaTournamentInfo!.info!.ticket == tickets - 1, LongestWay),
            $"{tickets} tickets became {CachePvp.megaTournamentInfo!.info!.ticket}");
        Expect(CacheGame.GetTotalCoin() == gold, "A match of the tournament has moved gold");
        // This counts on no milestone having been reached before: one reward after a win, none
        // after anything else.
        Expect(CachePvp.megaTournamentInfo!.info!.rewards.Count == (own.result == PlayerResult.WIN ? 1 : 0), "The milestone does not follow the result");
        return $"result {own.result} with {own.score} against {CachePvp.OpponentResult!.score}, ship {ship} at level {level}, {tickets - 1} tickets left";
    }

    /// <summary>With a computer pilot beside him, against two others.</summary>
    [Flight("coop")]
    private string TwoAgainstTwo()
    {
        EnterHub();
        _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupMainPvP2v2)), "The lobby never opened", nameof(PopupExtra.OnClickBtn2VS2));
        // The end is read from the room's state here, as the result belongs to a team and not to
        // the player alone.
        FlyMatch(nameof(PopupMainPvP2v2.bStart), () => CachePvp.coopPvPRoomInfo?.data?.state == CoopPvPRoomData.END);
        var room = CachePvp.coopPvPRoomInfo!.data!;
        var own = room.TeamOf(CachePvp.Code)!;
        Expect(own.score > 0, "The team has scored nothing");
        // With two teams, 1 - index is the other one: 0 gives 1, and 1 gives 0.
        return $"result {own.result} with {own.score} against {room.teams[1 - own.index].score}";
    }

    /// <summary>A duel first, which earns the seat; then a season from its first day to the player's last.</summary>
    [Flight("championship")]
    private string Championship()
    {
        EnterHub();
        _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupMainPvP1v1)), "The duels never opened", nameof(PopupExtra.OnClickBtnPvP));
        _ = FlyMatch(nameof(PopupMainPvP1v1.OnClickBtnFight));
        GoHome();
        SleepUntil(DayOfWeek.Monday);
        List<string> rounds = [];
        for (var round = 1; round <= PvpCompetitionInfo.Rounds; round++)
        {
            // Being out is no failure: FlyRound then gives null, and the season ends with the
            // rounds flown so far.
            if (FlyRound(round)?.SideOf(CachePvp.Code) is not { } side) break;
            Expect(side is { timePlay: PvpCompetitionPlayer.Plays } && side.score!.TrueForAll(score => score > 0),
                $"Round {round} knows {side.timePlay} plays and {string.Join(", ", side.score!)}");
            rounds.Add(string.Join('/', side.score!));
            GoHome();
            // Tomorrow's weekday is asked for, so the clock moves on by one day and the next round
            // is due.
            SleepUntil(WallClock.UtcNow.AddDays(1).DayOfWeek);
        }
        return $"{rounds.Count} rounds: {string.Join("; ", rounds)}";
    }

    /// <summary>All plays of the own match, and how it stands then. None for one who is out.</summary>
    public PvpCompetitionMatch? FlyRound(int round)
    {
        // The later ships are raised to the level of the first, so that all plays are flown with
        // ships of equal strength.
        foreach (var ship in Ships) Give(HangarShelf.Ships, ship, HangarShelf.Ships.LevelOf(Ships[0]));
        OpenBoard();
        Expect(PvpCompetitionData.Now is { rank: <= PvpCompetitionData.LastSeat, pvpCompetitionInfo: var board } && board!.round == round,
            $"No seat in round {round}");
        // A negative id means that there is no match for the player in this round.
        if (WexoCacheGame.idMatchPvpCompetition < 0) return null;
        for (var play = 0; play < PvpCompetitionPlayer.Plays; play++) FlyPlay(play);
        return LookAt(round);
    }

    /// <summary>The own match, as the server tells it now.</summary>
    public PvpCompetitionMatch LookAt(int round)
    {
        OpenBoard();
        // First throws if the player has no match in the round, so call this only for a round he
        // takes part in.
        return PvpCompetitionData.Now!.pvpCompetitionInfo!.MatchesOf(round).First(match => match.SideOf(CachePvp.Code) != null);
    }

    private void FlyPlay(int play)
    {
        _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupPvpCompetitionPrepare)), "The own match never opened",
            nameof(PopupPvpCompetitionBoard.OnClickBtnStart));
        EnterShip(play);
        _ = Fly(nameof(PopupPvpCompetitionPrepare.OnClickBtnStart));
        Return<PopupPvpCompetitionBoard>();
    }

    /// <summary>From the play's first place into the hangar, and back with the ship.</summary>
    private void EnterShip(int play)
    {
        var match = ModeScreens.Popup<PopupPvpCompetitionPrepare>()!;
        // The play picks one of three lists, and its first button is the ship's place. Like Ships,
        // this has room for plays 0 to 2.
        var place = ((Button[][])[match.listSlotMatch1, match.listSlotMatch2, match.listSlotMatch3])[play][0];
        // The choice is made anew for each press: nothing once the ship is entered, the place
        // while the match is on screen, then in the hangar the ship's cell, and the equip button
        // once that cell is the chosen one.
        _player.PressUntil(() => IsEntered() && PopupStageManager.isTop(typeof(PopupPvpCompetitionPrepare)), $"Ship {Ships[play]} could not be entered",
            controls => IsEntered() ? null : controls.Find(control => control.Widget == place)
                ?? controls.Find(control => ModeScreens.Popup<PopupSquad>() is { ChosenItem: var cell } && cell?.EnumType == Ships[play]
                    ? control.Calls(nameof(PopupSquad.ClickBtnEquip)) : control.Widget.Object.GetInParent<HangarItem>()?.EnumType == Ships[play]));

        // The list holds PvpCompetitionPlayer.Slots entries for each play, so a play's first ship
        // is at play times Slots. A list still too short gives null and counts as not entered.
        bool IsEntered() =>
            WexoCacheGame.listAircraftUseDataPvpCompetition.ElementAtOrDefault(play * PvpCompetitionPlayer.Slots)?.aircraftType == Ships[play];
    }

    private void OpenBoard()
    {
        EnterHub();
        _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupPvpCompetitionBoard)), "The board never opened",
            nameof(PopupPvpCompetition.OnClickBtnStart), nameof(PopupPvpCompetition.OnClickBtnBackFromCongrat), nameof(PopupExtra.OnClickBtnPvpCompetition));
    }

    private void EnterHub()
    {
        GoHome();
        // A new save has no player name, and the modes against others are entered with one.
        if (CachePvp.Name.Length == 0) CachePvp.Name = "Alone";
        HomeWays.Show(nameof(PopupExtra));
    }

    private PlayerResult FlyMatch(string start)
    {
        // The result of the match before is still in the cache, and without this comparison it
        // would end the wait at once.
        var last = CachePvp.MyResult;
        FlyMatch(start, () => CachePvp.MyResult is { } own && own != last);
        return CachePvp.MyResult!;
    }

    private void FlyMatch(string start, Func<bool> isOver)
    {
        _player.PressUntil(() => PopupStageManager.isTop(typeof(PopupFindPvP)), "The search never began", start);
        Expect(hand.WaitUntil(() => InGamePvP.Instance != null, LongestWay * 2), "The match never began");
        MainScene.Instance!.Object.Add<Pilot>();
        Expect(hand.WaitUntil(isOver, LongestFight), "The match never ended");
    }

    /// <summary>The next such day after today, in the morning.</summary>
    private static void SleepUntil(DayOfWeek day)
    {
        var today = WallClock.UtcNow.Date;
        // Adding 6 before the remainder keeps it from going negative, and the 1 after it makes the
        // step 1 to 7 days. From Tuesday to Thursday it is (4 - 2 + 6) % 7 + 1 = 2, and from
        // Thursday to Thursday 7, never 0.
        var (morning, began) = (today.AddDays((day - today.DayOfWeek + 6) % 7 + 1).AddHours(1), Time.RealNow);
        // The clock runs on from one in the morning at real speed and does not stand still. Today
        // is read from the same clock, so one sleep after another moves further ahead.
        WallClock.Set(() => morning.AddSeconds(Time.RealNow - began));
    }
}
