/*
 * Shows the result of a match of two against two and handles the offer of a rematch. ShowTeams
 * orders the teams, flattens them into _rows and fills the widgets by row, so rows 0 and 1 are one
 * team and rows 2 and 3 the other. ClickButtonRematch asks the server, and OnSCCoopPvPRematch
 * shows the answers of the player and the teammate. Once LosePartner has set isTeammateOut, the
 * offer is not made again by a click or an answer.
 */
namespace Quorvel.Game.Modes;

// Two against two: the winners' rows first, and the question whether the pair stays together.
public sealed partial class WinLosePvP
{
    private const string STATUS_READY = "UI5_Extra_Pvp_Quit_Ready", STATUS_QUIT = "UI5_Extra_Pvp_Quit_BG";
    private const int ShortestBar = 190, BarGrowth = 284, BarOfEquals = 130;

    public SceneObject g2v2 = null!, gBottom2v2 = null!, sWin2v2 = null!, sLose2v2 = null!, sDraw2v2 = null!, buttonRematchActive = null!,
        buttonRematchDeactive = null!;
    public Label lTime2v2 = null!;
    public Label[] listLabelScoreTeam = [], listLabelScorePlayer = [], listLabelSeasonScore = [], listLabelStatusPlayers = [];
    public InfiniteItemGeneralInfo[] listGeneralInfo = [];
    public SceneObject[] listSpriteBackgroundMe = [];
    public Picture[] listSpriteOrdinalPlayer = [], listBarScorePlayers = [], listSpriteStatusPlayers = [];

    private List<CoopPvPPlayerData> _rows = [];
    private int _ownRow;
    private bool isTeammateOut;

    /// <summary>
    /// Null unless the match has ended with exactly two teams of two and the player in one of them.
    /// The fixed row numbers, MatesRow and the search for the own row in ShowTeams rest on this.
    /// </summary>
    private static CoopPvPRoomData? EndedRoom =>
        CachePvp.coopPvPRoomInfo?.data is { state: CoopPvPRoomData.END, teams: [{ members.Count: 2 }, { members.Count: 2 }] } room
            && room.TeamOf(CachePvp.Code) != null ? room : null;

    /// <summary>
    /// Flipping the lowest bit gives the other row of the same team: 0 and 1 swap, as do 2 and 3.
    /// </summary>
    private int MatesRow => _ownRow ^ 1;

    /// <summary>
    /// Team1 is whichever team the sorting put first, not necessarily the player's own.
    /// </summary>
    public void ShowInfoP1Team1() => DuelScreens.ShowProfile(_rows[0].player);

    public void ShowInfoP2Team1() => DuelScreens.ShowProfile(_rows[1].player);

    public void ShowInfoP1Team2() => DuelScreens.ShowProfile(_rows[2].player);

    public void ShowInfoP2Team2() => DuelScreens.ShowProfile(_rows[3].player);

    public void ClickButtonRematch()
    {
        if (!CachePvp.isConnectServer) Notifier.Tell(ScriptLocalization.notifi_pvp_disconnect_server, clickSuccess: true);
        else if (CanPayAgain())
        {
            // The offer is withdrawn before sending, so a second click cannot ask twice; a refusal
            // brings it back in OnSCCoopPvPRematch.
            OfferRematch(false);
            CSCoopPvPMatching.sent = true;
            new CSCoopPvPRematch(CSCoopPvPRematch.TYPE_REMATCH).Send(false);
        }
    }

    public void ClickButtonRematchDeactive()
    {
        // Gold is checked first, so a player with too little hears of that even when the teammate
        // has gone.
        if (!CanPayAgain()) return;
        if (isTeammateOut) Notifier.Tell(ScriptLocalization.msg_your_teammate_out, clickSuccess: false);
        else OfferRematch(true);
    }

    public void OnSCCoopPvPRematch(Message<SCCoopPvPRematch> message)
    {
        var news = message.Data;
        // An answer that comes before ShowTeams has filled the rows has no row to change, and
        // reading the mate's would throw.
        if (_rows.Count == 0) return;
        var isOwn = news.code == CachePvp.Code;
        if (news.status != SCMessage.SUCCESS) DuelScreens.Refuse(news.message);
        // Only a refused request of the player's own restores the offer, and not once the teammate
        // is out.
        if (isOwn) OfferRematch(news.status != SCMessage.SUCCESS && !isTeammateOut);
        if (news.status != SCMessage.SUCCESS) return;
        if (isOwn) ShowStatus(_ownRow, isReady: true);
        else if (news.code == _rows[MatesRow].player?.code && !isTeammateOut) ShowStatus(MatesRow, news.type != CSCoopPvPRematch.TYPE_NOT_REMATCH);
    }

    /// <summary>
    /// Answers the lobby's name only when the season is known, the player is not banned and the
    /// gate is open; otherwise it tells the reason and answers null.
    /// </summary>
    private static string? LobbyOfTeams()
    {
        if (CachePvp.coopPvPTournamentInfo is not { } season) DuelScreens.Refuse(ScriptLocalization.notifi_pvp_disconnect_server);
        else if (ConnectManager.IsBanned(season.timeServer)) DuelScreens.Refuse(ScriptLocalization.msg_ban_for_1_day);
        else if (Gates.Teams.IsOpen) return nameof(PopupMainPvP2v2);
        else Notifier.Tell(Gates.Teams.Words, clickSuccess: true);
        return null;
    }

    private static string SeasonText(CoopPvPPlayerData member, int result)
    {
        if (member.player?.pvP2vs2SeasonData is not { } season) return "";
        // A negative number brings its own sign, so -5 reads (-5) in red, while 0 counts as a gain
        // and reads (+0) in green.
        var change = member.seasonScoreRewards < 0 ? $"[ff0000]({member.seasonScoreRewards})[-]" : $"[00ff00](+{member.seasonScoreRewards})[-]";
        // Who has left on purpose has no part in the victory; whose line broke has.
        if (member is { state: CoopPvPPlayerData.STATE_OUT, seasonScoreRewards: 0 }) result = PlayerResult.LOSE;
        var gold = result > 0 ? $"+{member.goldBet:N0}" : result < 0 ? $"-{member.goldBet:N0}" : " +0";
        return $"{ScriptLocalization.season_score}\n{GameContext.FormatNumber(season.score)}{change}\n{ScriptLocalization.gold}\n{gold}";
    }

    private void ShowTeams()
    {
        if (EndedRoom is not { } room) return;
        // The sort is stable, so after a draw the teams keep the order in which the room lists
        // them.
        var teams = room.teams.OrderByDescending(team => team.result).ToList();
        _rows = [.. teams.SelectMany(team => team.members)];
        _ownRow = _rows.IndexOf(room.MemberOf(CachePvp.Code)!);
        lTime2v2.Text = room.playTime.ToTime("mm:ss");
        ShowTitle(teams[_ownRow / 2].result, sWin2v2, sLose2v2, sDraw2v2);
        foreach (var (label, team) in listLabelScoreTeam.Zip(teams)) label.Text = GameContext.FormatNumber(team.score);
        // Highest first, for the bars and the places. LastIndexOf gives equals the lower place:
        // with 900, 700, 700 and 400, both 700s are third.
        var scores = _rows.Select(member => member.score).OrderDescending().ToList();
        foreach (var (row, member) in _rows.Index())
        {
            (listSpriteBackgroundMe[row].Active, listSpriteStatusPlayers[row].Object.Active) = (row == _ownRow, false);
            listLabelSeasonScore[row].Text = SeasonText(member, teams[row / 2].result);
            new InGamePvP.InGamePlayerInfoBar(listLabelScorePlayer[row]).ShowScore(member.score, Math.Max(0, member.scoreBonus));
            listGeneralInfo[row].SetInfo(member.player);
            // The lowest score gets 190 and the highest 474, the rest in proportion: between 400
            // and 1000, a score of 700 gives 190 + 284 * 300 / 600 = 332. Equal scores take the
            // fixed width, which also avoids dividing by zero.
            var width = scores[0] == scores[^1]
                ? BarOfEquals : (int)(ShortestBar + BarGrowth * (double)(member.score - scores[^1]) / (scores[0] - scores[^1]));
            (listSpriteOrdinalPlayer[row].Sprite, listBarScorePlayers[row].Size) = ($"2v2rank_{scores.LastIndexOf(member.score) + 1}",
                listBarScorePlayers[row].Size with { X = width });
        }
        // This has to come before the checks below, since they may withdraw the offer again.
        OfferRematch(true);
        if (_rows[MatesRow].state == CoopPvPPlayerData.STATE_OUT) ShowStatus(MatesRow, isReady: false);

        // Whose line broke has a part in the result, but the pair went apart with it.
        else if (_rows[_ownRow].state == CoopPvPPlayerData.STATE_OUT) LosePartner();
    }

    /// <summary>Whoever has left the result waits for no rematch, and the partner hears of it.</summary>
    private void PartFromMate()
    {
        CSCoopPvPMatching.GiveUp();
        if (Object.Alive()) new CSCoopPvPRematch(CSCoopPvPRematch.TYPE_NOT_REMATCH).Send(false);
    }

    private bool CanPayAgain()
    {
        // A rematch costs the same stake again, and having exactly that much is enough.
        if (CachePvp.GetGold() >= _rows[_ownRow].goldBet) return true;
        DuelScreens.NoteLackOfGold();
        return false;
    }

    private void OfferRematch(bool isOffered) => (buttonRematchActive.Active, buttonRematchDeactive.Active) = (isOffered, !isOffered);

    /// <summary>
    /// False is passed only for the teammate's row, because it also ends the offer of a rematch.
    /// </summary>
    private void ShowStatus(int row, bool isReady)
    {
        listSpriteStatusPlayers[row].Object.Active = true;
        (listSpriteStatusPlayers[row].Sprite, listLabelStatusPlayers[row].Text) = isReady
            ? (STATUS_READY, ScriptLocalization.ready) : (STATUS_QUIT, ScriptLocalization.quit_already);
        if (!isReady) LosePartner();
    }

    private void LosePartner()
    {
        isTeammateOut = true;
        OfferRematch(false);
    }
}
