/*
 * Takes the player from a chosen kind of match to its level. OnShown goes by CachePvp.typePVP:
 * BeginDuel announces, greets or searches for an opponent, while TakeRoom reads the room of two
 * against two. News from the server then leads to StartLoadingGameScene or LoadScene2v2, which
 * both end in Load, or to BackOut or the home screen. Matches may be arranged before this is open,
 * so they wait in CachePvp and in the flags of PopupManager until ForgetMatch and Withdraw clear
 * them.
 */
namespace Quorvel.Game.Modes;

/// <summary>The search for a match: shows who has been found, and loads the level when the server says that all are.</summary>
public sealed partial class PopupFindPvP : DuelPage<PopupFindPvP>
{
    private const float SecondsToStoredStart = 1, SecondsToLevel = 3;

    public SceneObject pvpNormal = null!, pvp2v2 = null!, btnBack = null!;
    public Rig searchAnimation = null!;
    [SoundName] public string audio = "";

    /// <summary>
    /// Set by Load and cleared on disabling, so that one showing starts at most one level.
    /// </summary>
    private bool loadingscene;

    /// <summary>The server holds a search or a room for the player.</summary>
    private bool _isEntered;

    private static bool IsTeams => CachePvp.typePVP == MatchKind.Teams;
    private static bool IsDue => PopupManager.Instance is { goToPVP: true } or { goToTournament: true } or { goTo2v2: true };

    /// <summary>Opens as soon as no popup moves, if a match is on its way by then.</summary>
    public static void OpenWhenDue() => DuelScreens.WhenFree(() =>
    {
        // Tested when the wait is over and not when it begins: a match called off meanwhile opens
        // nothing, and of two waiting calls the second finds the popup shown.
        if (IsDue && DuelScreens.Shown<PopupFindPvP>() == null) DuelScreens.Get<PopupFindPvP>()?.ShowPopup();
    });

    /// <summary>The same over a lobby, which is opened first if it is not there.</summary>
    public static void OpenOver<TLobby>() where TLobby : PopupBase => DuelScreens.WhenFree(() =>
    {
        if (!IsDue || DuelScreens.Shown<PopupFindPvP>() != null) return;
        if (DuelScreens.Shown<TLobby>() == null) DuelScreens.Get<TLobby>()?.ShowPopupReplace(canBack: true);
        // Waits once more, so that the search comes up after the lobby has finished opening.
        OpenWhenDue();
    });

    /// <summary>The server has given the player a place in a room of two against two; what it told of an earlier one is void.</summary>
    public static void ExpectTeams() => (CachePvp.typePVP, PopupManager.Instance.goTo2v2, CachePvp.coopPvPRoomInfo) = (MatchKind.Teams, true, null);

    /// <summary>Forgets a duel that was announced before this was open.</summary>
    public static void ForgetMatch()
    {
        CachePvp.roomId = "";
        CachePvp.delayTime = 0;
        CachePvp.map = 0;
        CachePvp.players = null;
        // The flags of tournaments and teams stay, as does typePVP: Withdraw clears those flags
        // itself and still needs the kind to choose its cancel message.
        PopupManager.Instance.goToPVP = false;
    }

    internal static void TellIfBusy(FindState state)
    {
        if (state == FindState.ERROR) Notifier.Tell(ScriptLocalization.msg_server_is_busy, clickSuccess: false);
    }

    protected override void OnShown()
    {
        OnlineManagerYarrokm.Current?.HideAllBtnInvite();
        CachePvp.isRoomDestroyed = false;
        _isEntered = true;
        btnBack.Active = true;
        pvp2v2.Active = IsTeams;
        pvpNormal.Active = !IsTeams;
        Listen(nameof(EventName.LoadProfile.RefreshAvatar), OnRefreshAvatar);
        Listen(nameof(EventName.ChangeProperties.DisconnectFromServer), OnDisconnectFromServer);
        Listen(SCCoopPvPRoomInfo.News, OnCoopRoomInfo);
        // Has to precede the two branches below, because it empties the seats that they fill.
        BeginShow();
        // The room's news may have come before this was open. With none stored, TakeRoom does
        // nothing and the listener above brings the next.
        if (IsTeams) TakeRoom(CachePvp.coopPvPRoomInfo);
        else BeginDuel();
        PvpUtil.SendUpdatePlayer("", "");
        Sound.Play(audio);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // When the scene is changing, the popup goes because the match begins, and a cancel would
        // call that match off.
        if (!LoadingSceneManager.isLoadingScene) Withdraw();
        // Static, so it outlives the popup. Left set, it would keep BeginDuel from searching at
        // the next opening.
        CSFindOpponent.sent = false;
        CSCoopPvPMatching.sent = false;
        loadingscene = false;
        _isEntered = false;
    }

    /// <summary>Once the match is made there is no way back.</summary>
    public override void OnClickBtnBack()
    {
        // The button's visibility is also the permission to leave, whoever calls this. BackOut
        // therefore shows it first.
        if (PopupStageManager.isWaiting || !btnBack.Active) return;
        // Clears _isEntered, so the disabling that follows does not send a second cancel.
        Withdraw();
        base.OnClickBtnBack();
    }

    public void SCFindOpponentCallback(FindState findState, int timeout, string? message)
    {
        TellIfBusy(findState);
        // An error or a timeout searches again, success and waiting change nothing, and any other
        // state shows the server's message and leaves.
        if (findState is FindState.ERROR or FindState.TIMEOUT) CannotFindOpponent();
        else if (findState is not (FindState.SUCCESS or FindState.WAITING))
        {
            DuelScreens.Refuse(message);
            BackOut();
        }
    }

    public void CannotFindOpponent() => OnClickBtnRefind();

    public void OnClickBtnRefind()
    {
        // A tournament is searched for without a bet. This overwrites the saved one, which
        // SettleDuelBet later turns into the least on offer.
        if (CachePvp.typePVP == MatchKind.Tournament) OrrinCacheGame.SetBettingAmountPvP(0);
        if (!IsTeams) new CSFindOpponent(OrrinCacheGame.GetBettingAmountPvP(), CachePvp.typePVP).Send(false);
    }

    /// <summary>A duel without a map has no level: the player may still leave.</summary>
    public void StartLoadingGameScene(int map, int time, List<Player>? players, string? roomId, int type)
    {
        // Clears the announcement before anything loads. The arguments were read by the caller
        // already, so the list of players survives here.
        ForgetMatch();
        // The opponent is the last in the list whose code is not the player's own. With no list,
        // or nobody else in it, the one known from before is shown.
        LoadUI(players?.FindLast(player => player.code != CachePvp.Code) ?? CachePvp.Opponent);
        ConnectManager.Instance.AddListen();
        if (type == MatchKind.Tournament) Load(GameContext.ModeGamePlay.Tournament, "Tournament");
        else if (type == MatchKind.Duel && map >= 1) Load(GameContext.ModeGamePlay.pvp, "PVPLevel");
        else btnBack.Active = true;
    }

    public void StopLoadingGameScene(string? roomId) => GiveUp(ScriptLocalization.notifi_pvp_room_destroyed);

    public void OpponentOut()
    {
        GiveUp(ScriptLocalization.opponent_disconnect);
        if (CachePvp.typePVP == MatchKind.Tournament) DuelScreens.GoHome();
    }

    public void OnCoopRoomInfo(Message<SCCoopPvPRoomInfo> message) => TakeRoom(message.Data);

    public void LoadScene2v2()
    {
        // Goes on only with exactly two teams of two and the player in one of them. Otherwise the
        // search waits for later news, and news that repeats during a load is ignored.
        if (loadingscene || CachePvp.coopPvPRoomInfo?.data is not { teams: [{ members.Count: 2 }, { members.Count: 2 }] } room
            || room.TeamOf(CachePvp.Code) is not { } team) return;
        PvPDataHelper.Instance.TakeRoom(room.id, MatchKind.Teams, room.waveCacheIndex, room.waveCacheData, room.pLevel, room.minTier, room.minPower);
        (CachePvp.PlayTime, CachePvp.indexBG) = (room.playTime, room.map);
        (CachePvp.myTeamIndex, CachePvp.myIndex) = (room.teams.IndexOf(team), team.members.IndexOf(room.MemberOf(CachePvp.Code)!));
        // A team has two members here, so the mate's index is 1 less the player's own: 0 gives 1,
        // and 1 gives 0.
        var mate = CachePvp.MyTeamate = team.members[CachePvp.myTeammateIndex = 1 - CachePvp.myIndex];
        (CachePvp.MyTeammateCode, PlayerInit.TeammateProfile) = (int.TryParse(mate.player?.code, out var code) ? code : 0, mate.player?.profile);
        // The two Prepends put the player first and the mate second, before the other team, which
        // is the order of seats2v2. A member without a player gets an empty one, so that the four
        // places stay filled.
        CachePvp.listPlayers2v2 = [.. room.teams[1 - CachePvp.myTeamIndex].members.Prepend(mate).Prepend(team.members[CachePvp.myIndex])
            .Select(member => member.player ?? new Player())];
        ShowSeats(CachePvp.listPlayers2v2);
        ConnectManager.Instance.StartCountDown();
        ConnectManager.Instance.ConnectedToServer();
        Load(GameContext.ModeGamePlay.PVP2vs2, "PVP2v2");
    }

    public void OnDisconnectFromServer(Message message)
    {
        ForgetMatch();
        ConnectManager.Instance.StopCountDown();
        DuelScreens.GoHome();
    }

    private void BeginDuel()
    {
        var isAnnounced = !string.IsNullOrEmpty(CachePvp.roomId);
        // A duel announced beforehand is already made, so the way back is closed. Its values are
        // read from CachePvp when the second is over, not now.
        if (isAnnounced)
        {
            btnBack.Active = false;
            Delay(SecondsToStoredStart, () => StartLoadingGameScene(CachePvp.map, 0, CachePvp.players, CachePvp.roomId, CachePvp.typePVP));
        }
        // A friend's challenge shows the friend and sends no search. Otherwise a search goes out
        // unless a duel is announced or a request was sent before.
        if (PopupManager.Instance.goToPVP) LoadUI(OnlineManagerYarrokm.Current?.opponent_Invite1v1OrTour);
        else if (!isAnnounced && !CSFindOpponent.sent) OnClickBtnRefind();
        // Used up here. While it is set, SettleDuelBet leaves a bet alone that is not on offer.
        PopupManager.Instance.goToPVP = false;
    }

    private void TakeRoom(SCCoopPvPRoomInfo? news)
    {
        if (news is not { status: SCMessage.SUCCESS, data: { } room }) return;
        CachePvp.PlayTime = room.playTime;
        // Once all are to be ready the level loads; while the room still fills, its players are
        // shown. There the sort puts the player first, since false comes before true, and leaves
        // the others in the room's order.
        if (room.state == CoopPvPRoomData.WAIT_FOR_READY) LoadScene2v2();
        else if (room.state == CoopPvPRoomData.WAIT_FOR_MATCHING)
            ShowSeats([.. room.players.Select(member => member.player ?? new Player()).OrderBy(player => player.code != CachePvp.Code)]);
        else if (room.state == CoopPvPRoomData.DESTROY)
        {
            StopAll();
            ConnectManager.Instance.StopCountDown();
            Notifier.Tell(ScriptLocalization.notifi_pvp_room_destroyed, clickSuccess: false);
            DuelScreens.GoHome();
        }
    }

    private void Load(GameContext.ModeGamePlay mode, string level)
    {
        // The first call wins. It also hides the way back, and the level follows three seconds
        // later by the real clock, which leaves time to see the seats.
        if (loadingscene) return;
        (loadingscene, btnBack.Active) = (true, false);
        Sound.Play("Unlock");
        Delay(SecondsToLevel, () => LoadingSceneManager.Instance.LoadSceneBaseLevel(level, Flight.In(mode)), Clock.Real);
    }

    private void GiveUp(string why)
    {
        Notifier.Tell(why, clickSuccess: false);
        BackOut();
    }

    private void BackOut()
    {
        StopAll();
        // An announced duel or a started load has hidden the button, and OnClickBtnBack would
        // refuse without it.
        btnBack.Active = true;
        DuelScreens.WhenFree(() => DuelScreens.OnTop<PopupFindPvP>()?.OnClickBtnBack());
    }

    private void Withdraw()
    {
        // Runs once per showing: both the back button and the disabling come here, and the server
        // should get one cancel.
        if (!_isEntered || !Object.Alive()) return;
        (_isEntered, PopupManager.Instance.goToTournament, PopupManager.Instance.goTo2v2) = (false, false, false);
        ForgetMatch();
        CSMessage cancel = IsTeams ? new CSCoopPvPStopMatching() : new CSCancelFindOpponent(CachePvp.typePVP);
        cancel.Send(false);
        ConnectManager.Instance.StopCountDown();
    }
}
