/*
 * Shows how a match ended: title, ratings, score and gold for a duel or tournament match, or the
 * team view for other kinds. The first OnShown lets AwakeUI copy the kind and the opponent from
 * CachePvp into fields and fill the view; gotReward makes later showings stop before that step.
 * IsTeams reads the copied kind, so AwakeUI must run before anything asks it. Leaving goes through
 * BackTo, which picks a lobby, checks its switch, and either replaces this screen or closes it.
 * Replay invites the same opponent when no gold was at stake, and otherwise searches for another.
 */
namespace Quorvel.Game.Modes;

/// <summary>The result of a duel, of a match of the tournament, or of two against two. It only shows: <see cref="MatchStake"/> has paid.</summary>
[ReopensAfter(ReloadPopupEnum.WinLose1v1)]
[ReopensAfter(ReloadPopupEnum.WinLose2v2)]
[ReopensAfter(ReloadPopupEnum.WinLoseTournament)]
public sealed partial class WinLosePvP : DuelPage<WinLosePvP>, ITakesData
{
    /// <summary>
    /// The least gold that leads back to the duel lobby while duels are switched on: 100 is enough,
    /// 99 is not.
    /// </summary>
    private const int LeastGold = 100;

    /// <summary>The next duel was asked for from here.</summary>
    public static bool replayWithOtherPlayer;

    public SceneObject gNormal = null!, gBottomNormal = null!, sWin1v1 = null!, sLose1v1 = null!, sDraw1v1 = null!, sTitleWin = null!, sTitleLose = null!,
        sTitleDraw = null!;
    public SceneObject gResult = null!, gUserRank = null!, gTournament = null!, buttonReplay = null!, buttonRank = null!;
    public Label lTitle = null!, scoreText = null!, goldText = null!, signGoldText = null!, lTimeNumber = null!, lElo = null!, lEloPlayer = null!,
        lEloOpponent = null!;
    public Label lWinratePlayer = null!, lWinRateOpponent = null!, lWinratePlayerLabel = null!, lWinrateOpponentLabel = null!, lScoreOpponent = null!,
        lWinNeedValue = null!;
    public Label[] ratingNames = [];
    public InfiniteItemGeneralInfo playerInfo = null!, generalOpponentInfo = null!;

    /// <summary>The player's, then the opponent's.</summary>
    public SquadPvP[] squadPvPs = [];

    /// <summary>The server has heard of the new purse.</summary>
    private bool gotReward;

    // Those of the match that has ended: the lists of friends and the next search change the shared ones.
    private Player? _opponent;
    private int _kind;

    /// <summary>
    /// Whatever is not one of these two counts as teams, so a new kind of match would take the team
    /// branch in AwakeUI and BackTo unless it is named here.
    /// </summary>
    private bool IsTeams => _kind is not (MatchKind.Duel or MatchKind.Tournament);

    /// <summary>
    /// The data itself is not read. A duel or a tournament match can be shown from CachePvp alone,
    /// but a team match needs its ended room, and without one the answer is false.
    /// </summary>
    public bool Take(object? data) => CachePvp.cachedTypePvp is MatchKind.Duel or MatchKind.Tournament || EndedRoom != null;

    protected override void OnShown()
    {
        PopupStackReload.TerminateStack();
        lWinratePlayerLabel.Text = lWinrateOpponentLabel.Text = CachePvp.WinrateCaption;
        foreach (var label in ratingNames) label.Text = ScriptLocalization.elo_key.Caption();
        Listen(SCCoopPvPRematch.News, OnSCCoopPvPRematch);
        Listen(nameof(EventName.ChangeProperties.UpdatePlayerInfo), _ => lWinratePlayer.Text = CachePvp.GetWinrateText());
        SoundManager.PlayHomeBG();
        // The lines above run at each showing. Those below are for the first one, so coming back
        // to this screen neither refills it nor sends the player's update again.
        if (gotReward) return;
        CSSceneLoaded.Tell(CSSceneLoaded.SCENE_PVP_END);
        AwakeUI();
        gotReward = true;
        PvpUtil.SendUpdatePlayer("WinLosePVP", "");
        CurrencyBar.Instance?.ResetUI();
    }

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        Tweens.KillAll(Object);
        // A rematch that is on its way begins no more.
        if (IsTeams) CSCoopPvPMatching.GiveUp();
        BackTo();
    }

    public int GetBettingMin() => DuelBets.OfDuel.Min;

    public void ShowInfo() => DuelScreens.ShowProfile(_opponent);

    public void OnClickButtonLeaderboardPVP() => DuelScreens.ShowLeaderboard(LeaderboardMode.pvp);

    /// <summary>
    /// A goldBet of 0 marks a match against a friend, who is then invited again. If no result is
    /// known the pattern fails, and the search for another player is taken.
    /// </summary>
    public void OnClickButtonReplay()
    {
        if (PopupStageManager.isWaiting || !NetworkUtil.IsConnectionAvailable()) return;
        if (CachePvp.MyResult is { goldBet: 0 }) ReplayWithFriend();
        else ReplayWithOtherPlayer();
    }

    /// <summary>
    /// A score of 900 with a bonus of 50 reads 900 followed by a coloured (+50); a bonus of 0
    /// leaves the brackets out.
    /// </summary>
    private static string ScoreText(PlayerResult result) =>
        GameContext.FormatNumber(result.score) + (result.scoreBonus == 0 ? "" : $"[c][0D7D00](+{result.scoreBonus:N0})[-][/c]");

    private void ReplayWithFriend() => new CSPvPInvite(_opponent?.code).Send(false);

    private void ReplayWithOtherPlayer()
    {
        CSSceneLoaded.Tell(CSSceneLoaded.SCENE_PVP_MAIN);
        // A stored bet of 0 is raised to the duel minimum before the check for payment. The flag
        // and the kind of match change only once that check has passed.
        if (OrrinCacheGame.GetBettingAmountPvP() == 0) OrrinCacheGame.SetBettingAmountPvP(GetBettingMin());
        if (!DuelBets.CanPayDuel()) return;
        (replayWithOtherPlayer, CachePvp.typePVP) = (true, MatchKind.Duel);
        DuelScreens.Get<PopupFindPvP>()?.ShowPopup();
    }

    /// <summary>
    /// The kind is copied first, because IsTeams reads it in the next statement to choose which
    /// half is shown. Teams return early, so none of the duel labels further down is filled for
    /// them.
    /// </summary>
    private void AwakeUI()
    {
        (GameContext.isInGameCampaign, _kind, _opponent) = (false, CachePvp.cachedTypePvp, CachePvp.Opponent);
        (gNormal.Active, gBottomNormal.Active, g2v2.Active, gBottom2v2.Active) = (!IsTeams, !IsTeams, IsTeams, IsTeams);
        if (IsTeams)
        {
            // The purse leads elsewhere past the way back.
            TellWhenClosed(_ => PartFromMate());
            ShowTeams();
            return;
        }
        lTimeNumber.Text = CachePvp.PlayTime.ToTime("mm:ss");
        IntertistialAdManager.Instance.ShowIntertistial(IntertistialAdManager.Localtion.Pvp);
        gResult.Active = gUserRank.Active = buttonReplay.Active = buttonRank.Active = _kind == MatchKind.Duel;
        gTournament.Active = _kind == MatchKind.Tournament && CachePvp.MyResult?.tournamentInfo is { nextRewardIn: > 0 };
        // A missing result is titled as a draw. ShowOwn is then skipped too, so the labels for
        // score and gold keep what they had.
        ShowTitle(CachePvp.MyResult?.result ?? PlayerResult.DRAWN, sWin1v1, sLose1v1, sDraw1v1);
        ShowRank(CachePvp.PlayerLevel.code, CachePvp.PlayerLevel.name, CachePvp.PlayerLevel.medal);
        if (CachePvp.MyResult is { } own) ShowOwn(own);
        playerInfo.SetInfo(CachePvp.MyInfo);
        lWinratePlayer.Text = CachePvp.GetWinrateText();
        // It counts duels for gold alone: whoever has just won his first match of the tournament, or against a friend, would read 0 %.
        var hasCounted = _kind == MatchKind.Duel && CachePvp.MyResult is not { goldBet: 0 };
        foreach (var label in (Label[])[lWinratePlayer, lWinratePlayerLabel, lWinRateOpponent, lWinrateOpponentLabel]) label.Object.Active = hasCounted;
        // The tournament is flown with ships of its own: those of the hangar were not there.
        squadPvPs[0].Show(_kind == MatchKind.Duel ? PlayerDataUtil.GetPlayerProfileData() : null);
        // Null hides a squad, so this one stays away in a tournament match and for an opponent who
        // came without a profile.
        squadPvPs[1].Show(_kind == MatchKind.Duel ? _opponent?.profile : null);
        if (_opponent != null) ShowOpponent(_opponent);
    }

    /// <summary>
    /// The chained assignment gives the same three flags to the pictures passed in and to the
    /// titles, so one of each set shows: above 0 is won, below 0 is lost, 0 is drawn.
    /// </summary>
    private void ShowTitle(int result, SceneObject won, SceneObject lost, SceneObject drawn)
    {
        (won.Active, lost.Active, drawn.Active) = (sTitleWin.Active, sTitleLose.Active, sTitleDraw.Active) = (result > 0, result < 0, result == 0);
        lTitle.Text = result > 0 ? ScriptLocalization.win : result < 0 ? ScriptLocalization.lose : ScriptLocalization.draw;
        if (result == PlayerResult.DRAWN) SoundManager.PlayShowPopup();
        else SoundManager.SoundResult(isWon: result > 0);
    }

    /// <summary>
    /// The sign of the gold comes from the outcome and not from goldBet, whose own sign Math.Abs
    /// drops: 500 lost reads as a minus and 500, and a draw as +0 with the sign label empty.
    /// </summary>
    private void ShowOwn(PlayerResult own)
    {
        var after = own.playerLevel ?? CachePvp.PlayerLevel;
        // The level's exp is shown as the change of rating: 12 after a win reads (+12), while
        // after a loss the number stands with no sign added. A draw or a match without gold shows
        // no change.
        var change = own.goldBet == 0 || own.result == PlayerResult.DRAWN ? "" : own.result == PlayerResult.WIN ? $"(+[4CC2FF]{after.exp}[-])"
            : $"([FA4F58]{after.exp}[-])";
        (scoreText.Text, lElo.Text, lEloPlayer.Text) = (ScoreText(own), GameContext.FormatNumber(after.elo) + change,
            GameContext.FormatNumber(after.elo) + change);
        (signGoldText.Text, goldText.Text) = own.result == PlayerResult.DRAWN
            ? ("", "+0") : (own.result == PlayerResult.WIN ? "+" : "-", GameContext.FormatNumber(Math.Abs(own.goldBet)));
        lWinNeedValue.Number = own.tournamentInfo?.nextRewardIn ?? 0;
        // The var pattern matches whatever it is given, so the kind alone decides here. With no
        // level known from before the match, the effect begins and ends at the same one.
        if (_kind == MatchKind.Duel && (CachePvp.LevelBeforeMatch ?? after) is var before)
            ShowEffect(before.code, before.name, after.code, after.name, before.elo, after.elo);
    }

    private void ShowOpponent(Player opponent)
    {
        // The match has changed the rating that the opponent came with. A computer pilot's stays.
        lEloOpponent.Text = GameContext.FormatNumber((_kind == MatchKind.Duel ? CachePvp.OpponentResult?.playerLevel ?? opponent.playerLevel
            : opponent.megaPlayerLevel)?.elo ?? DuelLadder.FirstRating);
        lWinRateOpponent.Text = opponent.GetWinrateText();
        generalOpponentInfo.SetInfo(opponent);
        // Without a result the opponent's counts and score label stay untouched. With one, the win
        // or loss is added to the Player object itself, so a second run would count the match
        // twice; the check of gotReward in OnShown guards against that.
        if (CachePvp.OpponentResult is not { } result) return;
        (opponent.win, opponent.lose) = (opponent.win + (result.result == PlayerResult.WIN ? 1 : 0),
            opponent.lose + (result.result == PlayerResult.LOSE ? 1 : 0));
        lScoreOpponent.Text = ScoreText(result);
    }

    /// <summary>To the lobby of the match's kind, unless something forbids that: then it says why, and closes.</summary>
    private void BackTo()
    {
        // Null means that there is no lobby to go to: the network is missing, or the player may
        // not enter. The screen then closes by the base's way back.
        var lobby = !NetworkUtil.IsConnectionAvailable_OnlineMode(showText: false) ? null : IsTeams ? LobbyOfTeams() : _kind == MatchKind.Duel ? LobbyOfDuels()
            : "PopupTournament";
        var (screen, switches) = (lobby == null ? null : HomeWays.Prepare(lobby), HomeWays.Switches);
        // Without a screen the gate reads as Enable, so the check after closing does not bring up
        // a lobby's switch when something else was the reason.
        var gate = screen == null ? ForceUpdateType.Enable : IsTeams ? switches.pvp2v2Type : _kind == MatchKind.Duel ? switches.pvpType
            : switches.tournamentType;
        if (screen != null && gate == ForceUpdateType.Enable)
        {
            DuelScreens.FollowsMatch = true;
            screen.ShowPopupReplace(canBack: false);
            return;
        }
        base.OnClickBtnBack();
        var at = IsTeams ? nameof(switches.pvp2v2Type) : _kind == MatchKind.Duel ? nameof(switches.pvpType) : nameof(switches.tournamentType);
        DuelScreens.WhenFree(() => HomeWays.IsOn(gate, at));
    }

    /// <summary>
    /// With 99 gold and duels switched on, the player is told to get more gold and null is
    /// returned. With 99 gold and the switch set otherwise, the lobby's name is still returned, so
    /// that BackTo meets the switch and reports that instead.
    /// </summary>
    private static string? LobbyOfDuels()
    {
        // While duels are closed nobody needs gold for them.
        if (Gates.Duels.IsOpen && (CacheGame.GetTotalCoin() >= LeastGold || HomeWays.Switches.pvpType != ForceUpdateType.Enable))
            return nameof(PopupMainPvP1v1);
        Notifier.Tell(Gates.Duels.IsOpen ? ScriptLocalization.notifi_pvp_more_gold : Gates.Duels.Words,
            clickSuccess: true);
        return null;
    }
}
