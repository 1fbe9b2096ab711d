/*
 * Lets the player bet on the matches of a round and collects what the bets have won. Showing the
 * screen starts Load, which picks one of three views: rewards of an earlier season, the matches of
 * a round, or the final once the last round is over. The rows hold no bets of their own: a tap
 * goes from the row to the popup's Bet, which changes the list in _guess, and the row then reads
 * its side back through SideOn. For that reason the list has to be in place before the rows are
 * shown. Confirming locks the bets, sends them, and tells the board to draw itself again.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The bets of one round: a tap names a winner, and once the round is over the right ones are paid.</summary>
public sealed class PopupPvpCompetitionGuess : CompetitionPopup<PopupPvpCompetitionGuess>
{
    /// <summary>
    /// One row for each match of a round of 64 players; later rounds use fewer of them. The cup
    /// appears while at most four are shown.
    /// </summary>
    private const int Items = 32, MostBelowCup = 4;
    private const float TopOfMatches = 320, HeightOfCup = 208, HighestCup = 212;

    public SceneObject btnConfirm = null!, btnClaim = null!, btnConfirmNewRound = null!;
    public Label lTitleRound = null!, lCountGuess = null!;

    /// <summary>What a right bet of the round pays.</summary>
    public Label Pays = null!;
    public ScrollView panel = null!;
    public Grid grid = null!;
    public SceneObject uIItemGuessPvpCompetitionPrefab = null!;

    /// <summary>Fills the page above the few matches of the last rounds.</summary>
    public SceneObject Cup = null!;

    /// <summary>What bets of an earlier season have won, in the place of its matches.</summary>
    public UIItemAdapter[] won = [];
    public Grid wonGrid = null!;

    private readonly List<UIItemGuessPvpCompetition> listPvpCompetitionGuessDatas = [];
    private PvpCompetitionGuessData? _guess;

    public int maxGuess { get; private set; }

    public int currentGuess { get; private set; }

    internal bool IsConfirmed => _guess?.confirmGuess == 1;

    /// <summary>
    /// Read anew at each use, so that a method sees the board of that moment.
    /// </summary>
    private static PvpCompetitionInfo? Board => PvpCompetitionData.Now?.pvpCompetitionInfo;

    protected override void OnWake()
    {
        base.OnWake();
        // Made once and kept hidden. Each row gets this popup, which it needs for its taps and for
        // its bet.
        for (var i = 0; i < Items; i++)
        {
            var item = grid.Object.AddChildKeepState(uIItemGuessPvpCompetitionPrefab).Need<UIItemGuessPvpCompetition>();
            (item.popupPvpCompetitionGuess, item.Object.Active) = (this, false);
            listPvpCompetitionGuessDatas.Add(item);
        }
    }

    protected override void OnShown()
    {
        Listen(nameof(EventName.PvpCompetion.OnUpdateRewardGuess), OnUpdateRewardGuess);
        // The visit is noted before the lobby's dot is refreshed, so that the refresh can take it
        // into account.
        SeenToday.Add(nameof(PopupPvpCompetitionGuess));
        LobbyDot.Refresh();
        OnRenewed();
    }

    protected override void OnRenewed() => _ = Run(Load());

    public void OnClickBtnConfirm()
    {
        // While rewards of earlier bets are waiting, nothing can be confirmed. Otherwise Confirm
        // runs when the notice is answered with OK.
        if (PopupStageManager.isWaiting || _guess == null || _guess.rewardPreviousGuess is { Count: > 0 }) return;
        DuelScreens.Get<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.msg_confirm_guess).SetBtnOK(Confirm, autoClose: true)
            .SetBtnCancel(null, autoClose: true);
    }

    public void ClaimReward()
    {
        if (_guess != null && !PopupStageManager.isWaiting && MayGoOn) CompetitionClaims.AskForBets(_guess.season, Board?.round ?? 0);
    }

    public void OnClickBtnConfirmNewRound()
    {
        if (_guess == null || PopupStageManager.isWaiting || !MayGoOn) return;
        // Sent before the reset, because the claim takes its season from the same data. Without a
        // board the round is given as 0.
        CompetitionClaims.AskForBets(_guess.season, Board?.round ?? 0);
        _guess.Reset();
    }

    /// <summary>What was won is granted by now.</summary>
    public void OnUpdateRewardGuess(Message message)
    {
        (btnClaim.Active, btnConfirmNewRound.Active) = (false, false);
        // Bets on the round that is still running are kept; those on another round have been dealt
        // with and are reset.
        if (_guess is { round: var round } && round != Board?.round) _guess.Reset();
        DuelScreens.BackFrom<PopupPvpCompetitionGuess>();
    }

    /// <summary>False when the tap changes nothing.</summary>
    internal bool Bet(int match, int side)
    {
        // Confirmed bets cannot be changed, and a match beyond the list is refused.
        if (_guess is not { confirmGuess: not 1, listGuess: { } bets } || match >= bets.Count) return false;
        // The limit holds for a match without a bet. With 3 of 3 placed a new match is refused,
        // but a bet that is already there can still change sides or be taken back.
        if (bets[match] == 0 && currentGuess >= maxGuess)
        {
            Notifier.Tell(ScriptLocalization.msg_not_engough_guess, clickSuccess: false);
            return false;
        }
        // The same side again takes the bet back, the other side replaces it: from 1, a tap on 1
        // gives 0 and a tap on 2 gives 2.
        bets[match] = bets[match] == side ? 0 : side;
        // Also renews currentGuess, which the limit above reads at the next tap.
        ShowCount();
        return true;
    }

    internal int SideOn(int match) => _guess?.SideOn(match) ?? 0;

    private IEnumerator Load()
    {
        _guess = PvpCompetitionGuessData.Now;
        (btnClaim.Active, btnConfirmNewRound.Active, btnConfirm.Active) = (false, false, false);
        foreach (var item in listPvpCompetitionGuessDatas) item.Object.Active = false;
        Pays.Text = "";
        // Round 0 together with newRound 0 is what marks the rewards of an earlier season. If
        // there are any, the matches are not loaded at all.
        List<RewardInfo> past = _guess is { round: 0, newRound: 0, rewardPreviousGuess: { } rewards } ? rewards : [];
        ShowPast(past);
        if (past.Count == 0 && Board is { } board && _guess is { } guess)
        {
            var isFresh = guess is { round: 0, newRound: 1 };
            // Fresh bets belong to the round of the board. Others stay with the round they were
            // placed in, at the least the first, even when the board has moved on.
            var stage = isFresh ? board.round : Math.Max(1, guess.round);
            lTitleRound.Text = PvpCompetitionInfo.TitleOf(stage);
            lCountGuess.Object.Parent!.Active = stage <= PvpCompetitionInfo.Rounds;
            maxGuess = PvpCompetitionInfo.BetsIn(stage);
            // The list begins with the first round, so stage 1 reads entry 0. With no entry, or an
            // empty one, the label stays blank.
            if (guess.betRewards?.ElementAtOrDefault(stage - 1) is { Count: > 0 } pays)
                Pays.Text = ScriptLocalization.bet_pays.Caption()
                    + string.Join(", ", pays.Select(reward => AmountText.Of(reward.ra, RewardHandler.GetRewardName(reward))));
            if (stage > PvpCompetitionInfo.Rounds) LoadFinal(board, guess);
            else LoadDataCompetitionGuess(board, guess, stage, isFresh);
            ShowCount();
        }
        // Counts the rows in view, so it has to wait until they have been filled.
        PlaceCup(listPvpCompetitionGuessDatas.Count(item => item.Object.Active));
        grid.Arrange();
        // The scroll position is reset one frame after the grid has been arranged.
        yield return null;
        panel.ResetPosition();
    }

    /// <summary>Together they stand in the middle.</summary>
    private void PlaceCup(int matches)
    {
        Cup.Active = matches is > 0 and <= MostBelowCup;
        // Half the height of the rows that are missing from four: none for four matches, one cell
        // for two, one and a half for one. The cup moves down by that much, and the matches start
        // as much lower. With more than four it turns negative, but then the cup is hidden and the
        // top ignores it.
        var spare = (MostBelowCup - matches) * grid.Cell.Y / 2;
        Cup.LocalPosition = Cup.LocalPosition with { Y = HighestCup - spare };
        panel.Top = Cup.Active ? TopOfMatches + HeightOfCup + spare : TopOfMatches;
    }

    /// <summary>The board knows nothing of an earlier season.</summary>
    private void ShowPast(List<RewardInfo> rewards)
    {
        // Also hides the grid when there is nothing to show, so an earlier fill does not stay
        // beside the matches.
        wonGrid.Object.Active = rewards.Count > 0;
        if (rewards.Count == 0) return;
        (lTitleRound.Text, lCountGuess.Object.Parent!.Active, btnClaim.Active) = (ScriptLocalization.clan_war_season_reward, false, true);
        foreach (var (at, slot) in won.Index())
        {
            slot.Object.Active = at < rewards.Count;
            if (at < rewards.Count) slot.Create(rewards[at].CreateRewardDisplay());
        }
        wonGrid.Arrange();
    }

    private void LoadDataCompetitionGuess(PvpCompetitionInfo board, PvpCompetitionGuessData guess, int stage, bool isFresh)
    {
        var (matches, isPaid) = (board.MatchesOf(stage), guess.rewardPreviousGuess != null);
        // Even an empty list of rewards counts as paid; just null means that nothing has come yet.
        // Fresh bets are not a result, whatever the list says.
        var isResult = !isFresh && (isPaid || guess.round < board.round);

        // In the rest after a round its winners are known, and the server takes no more bets.
        var isOver = isResult || stage == board.round && board.IsRoundClosed;
        // Gives one entry to each match. When the round is over, bets that were not confirmed
        // become 0, while confirmed ones stay. The rows read their side from this list, so it is
        // built before they are shown.
        guess.listGuess = [.. matches.Select((_, match) => isOver && guess.confirmGuess != 1 ? 0 : guess.SideOn(match))];
        // Stops at the shorter of the two; rows left over stay hidden, as Load has set them.
        foreach (var (item, match) in listPvpCompetitionGuessDatas.Zip(matches)) item.Show(match, isOver);
        btnClaim.Active = isPaid;
        // A result without rewards offers just the way to the new round, since a result also
        // switches off the confirm button below.
        btnConfirmNewRound.Active = isResult && !isPaid;
        btnConfirm.Active = !isOver && guess.confirmGuess != 1;
    }

    /// <summary>After the last round only the final is left to see.</summary>
    private void LoadFinal(PvpCompetitionInfo board, PvpCompetitionGuessData guess)
    {
        if (board.MatchesOf(PvpCompetitionInfo.Rounds) is not [var final, ..]) return;
        (guess.confirmGuess, guess.listGuess) = (1, [final.player1?.result == 1 ? 1 : 2]);
        // The single entry set above names the side that won, and confirmGuess 1 keeps a tap from
        // changing it.
        listPvpCompetitionGuessDatas[0].Show(final, isResult: true);
        btnClaim.Active = guess.rewardPreviousGuess != null;
    }

    /// <summary>
    /// Sets currentGuess while it writes the text, so the count and the limit in Bet stay together.
    /// </summary>
    private void ShowCount() => lCountGuess.Text = $"{currentGuess = _guess?.Placed ?? 0}/{maxGuess}";

    private void Confirm()
    {
        if (_guess == null || Board is not { } board) return;
        (_guess.confirmGuess, _guess.round, _guess.newRound) = (1, board.round, 0);
        // Built from the bets after they have been marked as confirmed for this round, so the
        // marks above have to come first.
        OpenClaims.Ask(new CSPvpCompetitionUpdateGuess(_guess));
        // The board listens for this and draws its marks again. The screen locks itself below
        // without waiting for an answer.
        Messages.Send(nameof(EventName.PvpCompetion.OnUpdateGuess));
        btnConfirm.Active = false;
        foreach (var item in listPvpCompetitionGuessDatas) item.AllowBets(false);
    }
}

/// <summary>A match to bet on.</summary>
public sealed class UIItemGuessPvpCompetition : Behaviour
{
    /// <summary>
    /// The negative width mirrors the arrow, so one picture serves both directions.
    /// </summary>
    private static readonly Vector2 ToFirst = new(-2, 2), ToSecond = new(2);

    public Label lName_Player1 = null!, lName_Player2 = null!, lnumRank_Player1 = null!, lnumRank_Player2 = null!;
    public Button thisButton_Player1 = null!, thisButton_Player2 = null!, btn_avartar_player1 = null!, btn_avartar_player2 = null!;
    public UIAvatar sAvatar_Player1 = null!, sAvatar_Player2 = null!;
    public UIFrame sFrame_Player1 = null!, sFrame_Player2 = null!;
    public SceneObject sLike_Player1 = null!, sLike_Player2 = null!, sBoxReward_Player1 = null!, sBoxReward_Player2 = null!;
    public SceneObject sWin_Player1 = null!, sWin_Player2 = null!, sLose_Player1 = null!, sLose_Player2 = null!, sVs = null!, sArrow = null!;

    public PopupPvpCompetitionGuess popupPvpCompetitionGuess { get; set; } = null!;

    public int idMatch { get; private set; }

    protected override void OnEnable() => Listen(SCPlayerInfo.Heard, OnPlayerInfo);

    public void OnPlayerInfo(Message<Player?> message) => CompetitionTexts.OnPlayerInfo(message);

    public void ResetUi()
    {
        sWin_Player1.Active = false;
        sWin_Player2.Active = false;
        sLose_Player1.Active = false;
        sLose_Player2.Active = false;
        sBoxReward_Player1.Active = false;
        sBoxReward_Player2.Active = false;
        sArrow.Active = false;
        sVs.Active = true;
        // ShowSide leaves the face and the frame alone when a side has no player, so without this
        // a reused row would keep those of its last match.
        foreach (var face in (UIAvatar[])[sAvatar_Player1, sAvatar_Player2]) AvatarManager.Instance.defaultFilter.OnSet(face);
        foreach (var frame in (UIFrame[])[sFrame_Player1, sFrame_Player2]) FrameManager.Instance.Get(-1).OnSet(frame);
    }

    public void Show(PvpCompetitionMatch match, bool isResult)
    {
        Object.Active = true;
        // Has to be set before ShowBet, which looks up the side by this number.
        idMatch = match.iDmatch;
        ResetUi();
        ShowSide(match.player1, lName_Player1, lnumRank_Player1, sAvatar_Player1, sFrame_Player1, btn_avartar_player1);
        ShowSide(match.player2, lName_Player2, lnumRank_Player2, sAvatar_Player2, sFrame_Player2, btn_avartar_player2);
        AllowBets(!isResult && !popupPvpCompetitionGuess.IsConfirmed);
        ShowBet();
        // Comes last, because it replaces the marks that ShowBet has just set.
        if (isResult) ShowResult(match);
    }

    public void AllowBets(bool isOpen) => (thisButton_Player1.TakesTaps, thisButton_Player2.TakesTaps) = (isOpen, isOpen);

    public void OnClickPlayer1() => Bet(1);

    public void OnClickPlayer2() => Bet(2);

    private static void ShowSide(PvpCompetitionPlayer? side, Label name, Label rank, UIAvatar face, UIFrame frame, Button profile)
    {
        var player = side?.player;
        CompetitionTexts.Write(name, CompetitionTexts.NameOf(player?.name, player?.code));
        rank.Text = side == null ? "" : $"{side.rank}";
        if (player != null) face.Show(player.avatar, player.code);
        if (player != null) frame.Show(player.frameId);
        // Rows are used again for other matches, so the old handler has to go, or one tap would
        // ask for several profiles.
        profile.Clicked.Clear();
        profile.Clicked.Add(() => CompetitionTexts.AskForProfile(player?.code));
    }

    private void Bet(int side)
    {
        // A refused tap leaves the marks as they are.
        if (popupPvpCompetitionGuess.Bet(idMatch, side)) ShowBet();
    }

    private void ShowBet()
    {
        // Side 0 clears the marks of both players.
        var side = popupPvpCompetitionGuess.SideOn(idMatch);
        (sLike_Player1.Active, sLike_Player2.Active) = (side == 1, side == 2);
        (thisButton_Player1.Selected, thisButton_Player2.Selected) = (side == 1, side == 2);
    }

    private void ShowResult(PvpCompetitionMatch match)
    {
        // While no winner is known the row keeps its open look, with the versus sign and no arrow.
        if (match.Winner == null) return;
        // A right bet shows the reward box in place of the like, a wrong one keeps the like on the
        // loser. If the first player wins, side 1 gives the box at the first and side 2 the like
        // at the second; side 0 gives neither.
        var (isFirst, side) = (match.Winner == match.player1, popupPvpCompetitionGuess.SideOn(idMatch));
        (sBoxReward_Player1.Active, sBoxReward_Player2.Active) = (isFirst && side == 1, !isFirst && side == 2);
        (sLike_Player1.Active, sLike_Player2.Active) = (!isFirst && side == 1, isFirst && side == 2);
        sWin_Player1.Active = isFirst;
        sLose_Player2.Active = isFirst;
        sWin_Player2.Active = !isFirst;
        sLose_Player1.Active = !isFirst;
        (sVs.Active, sArrow.Active, sArrow.LocalScale) = (false, true, isFirst ? ToFirst : ToSecond);
    }
}
