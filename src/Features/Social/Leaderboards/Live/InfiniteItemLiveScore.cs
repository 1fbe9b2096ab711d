/*
 * Shows one running match in a list row that holds two layouts and uses one at a time. SetData and
 * SetData2v2 choose the layout, reset its scores and seat the players, then run UpdateData or
 * UpdateData2v2 for scores, time, quit marks and the ending. The update methods do not switch
 * layouts, so the matching Set call has to come first; the score bar follows is1v1.
 */
namespace Quorvel.Game.Social;

/// <summary>One running match, in the layout for one against one or for two against two.</summary>
public sealed class InfiniteItemLiveScore : RecordRow
{
    private const int TeamSize = 2;

    public LiveScoreMatch pvp1v1 = null!, pvp2v2 = null!;

    public bool is1v1 { get; private set; }

    public void SetData(RoomInfo room)
    {
        Use(pvp1v1);
        for (var side = 0; side < pvp1v1.Seats.Length; side++) pvp1v1.Seats[side].Show(room.playerResults.ElementAtOrDefault(side));
        UpdateData(room);
    }

    public void SetData2v2(CoopPvPRoomData room)
    {
        Use(pvp2v2);
        for (var slot = 0; slot < pvp2v2.Seats.Length; slot++) pvp2v2.Seats[slot].Show(MemberAt(room, slot)?.player);
        UpdateData2v2(room);
    }

    public void UpdateData(RoomInfo room)
    {
        var hasEnded = room.state == RoomInfo.END;
        // A player missing from the results keeps the score last shown. Otherwise the bonus is
        // added: 100 with a bonus of 30 gives 130.
        var (left, right) = (Update(pvp1v1.Seats[0]), Update(pvp1v1.Seats[1]));
        (pvp1v1.scoreP1, pvp1v1.scoreP2) = (left?.score + left?.scoreBonus ?? pvp1v1.scoreP1, right?.score + right?.scoreBonus ?? pvp1v1.scoreP2);
        pvp1v1.ShowTime(room.timeRemaining, hasEnded);
        // A draw goes by the left player's result; a missing right player does not prevent it.
        pvp1v1.ShowEnd(hasEnded && left?.result == PlayerResult.WIN, hasEnded && right?.result == PlayerResult.WIN,
            hasEnded && left?.result == PlayerResult.DRAWN && right?.result is null or PlayerResult.DRAWN);
        UpdateStatusHealthBar();

        PlayerResult? Update(LiveScoreSeat seat)
        {
            // Matched by the seat's code, so the order of the results may change between updates.
            var player = room.playerResults.Find(result => result.code == seat.code);
            seat.gQuit.Active = hasEnded && player is { result: PlayerResult.LOSE, state: PlayerResult.OUT };
            return player;
        }
    }

    public void UpdateData2v2(CoopPvPRoomData room)
    {
        var hasEnded = room.state == CoopPvPRoomData.END;
        // Unlike in a duel, a missing team shows 0 instead of its former score.
        var (left, right) = (room.teams.ElementAtOrDefault(0), room.teams.ElementAtOrDefault(1));
        (pvp2v2.scoreP1, pvp2v2.scoreP2) = (left?.score ?? 0, right?.score ?? 0);
        for (var slot = 0; slot < pvp2v2.Seats.Length; slot++) pvp2v2.Seats[slot].gQuit.Active = MemberAt(room, slot)?.state == CoopPvPPlayerData.STATE_OUT;
        var (leftWon, rightWon) = (left?.result == CoopPvPTeamData.WIN, right?.result == CoopPvPTeamData.WIN);
        pvp2v2.ShowTime(room.remainTime, hasEnded);
        // One ending at most is shown: the left team's win goes before the right's, and no win on
        // either side counts as a draw.
        pvp2v2.ShowEnd(hasEnded && leftWon, hasEnded && !leftWon && rightWon, hasEnded && !leftWon && !rightWon);
        UpdateStatusHealthBar();
    }

    public void UpdateStatusHealthBar()
    {
        if (is1v1) ActivePlayerGreater(pvp1v1.ShowScores());
        else ActiveTeamGreater(pvp2v2.ShowScores());
    }

    public void ActivePlayerGreater(int lead) => pvp1v1.ShowLead(lead);

    public void ActiveTeamGreater(int lead) => pvp2v2.ShowLead(lead);

    public void ShowInfoP1() => pvp1v1.Seats[0].ShowInfo();

    public void ShowInfoP2() => pvp1v1.Seats[1].ShowInfo();

    public void showInfoP1Team1() => pvp2v2.Seats[0].ShowInfo();

    public void showInfoP2Team1() => pvp2v2.Seats[1].ShowInfo();

    public void showInfoP1Team2() => pvp2v2.Seats[2].ShowInfo();

    public void showInfoP2Team2() => pvp2v2.Seats[3].ShowInfo();

    /// <summary>
    /// Slots run through the first team and then the second: slot 3 is team 1, member 1. A missing
    /// team or member gives null.
    /// </summary>
    private static CoopPvPPlayerData? MemberAt(CoopPvPRoomData room, int slot) =>
        room.teams.ElementAtOrDefault(slot / TeamSize)?.members.ElementAtOrDefault(slot % TeamSize);

    private void Use(LiveScoreMatch layout)
    {
        // The scores start at 0, since a reused row would otherwise keep those of its former match
        // where a player is missing.
        is1v1 = layout == pvp1v1;
        (pvp1v1.Object.Active, pvp2v2.Object.Active, layout.scoreP1, layout.scoreP2) = (is1v1, !is1v1, 0, 0);
        Object.Need<Widget>().Size = layout.Object.Need<Widget>().Size;
    }
}
