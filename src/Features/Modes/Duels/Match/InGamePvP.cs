/*
 * Leads a match from loading to its end, for a duel or, when the relay is on, for two teams.
 * OnWake takes over the top panel and listens for the server, OnStart fills the player panels, and
 * a second after the level begins ReportReady answers the server. The server's start message leads
 * to Begin, which lets only the first one through. Meanwhile OnUpdate sends the duel's reports or
 * applies the relay's news, and AllSquadDie tells the server when the player has lost.
 */
using System.Globalization;

namespace Quorvel.Game.Modes;

/// <summary>Runs a match in its level: waits for the server's start, shows clock, scores and players, and ends once.</summary>
public sealed partial class InGamePvP : TwlSingleton<InGamePvP>
{
    /// <summary>
    /// Places in pvpInfos. A duel leaves place 1 empty; in teams the opponents have 2 and 3.
    /// listScores has an order of its own, 0 and 1.
    /// </summary>
    private const int Own = 0, Teammate = 1, Opponent = 2;
    private const int WidthBeforeScores = 184;
    private const float SecondsToReportReady = 1;

    public SceneObject lWaitReady = null!, lWaitBattleEnd = null!;
    public UIPilotBoosterInGame pilotAvatar = null!;

    /// <summary>How far the ship's life moves down, for one row of players and for two.</summary>
    public float RoomOfDuel = 78, RoomOfTeams = 156;

    private static InGamePvP? _running;

    private UIIngameTopInfo pvpTopInfo = null!;
    private string myCode = "", myTeammateCode = "";
    private bool _hasBegun;

    /// <summary>Asked for every datagram, so it never searches the scene.</summary>
    public static new InGamePvP? Instance => _running.OrNull();

    private static bool IsTeams => CoopRelay.IsOn;
    private static Tarnwell.LevelManagerCore? Level => Tarnwell.LevelManagerCore.Instance;

    protected override void OnWake()
    {
        base.OnWake();
        (lWaitBattleEnd.Active, lWaitReady.Active) = (false, true);
        (myCode, myTeammateCode) = (CachePvp.Code, CachePvp.MyTeammateCode.ToString(CultureInfo.InvariantCulture));
        // Without the top panel there is nothing to show the match on, so this stops before it
        // becomes Instance or adds its own listeners.
        if (PanelUITop.Instance is not { } top)
        {
            Enabled = false;
            return;
        }
        _running = this;
        // Sets pvpTopInfo, so it must come before the life handler is added to it below.
        TakePanel(top);
        Listen(nameof(EventName.ChangeProperties.DisconnectFromServer), OnDisconnectFromServer);
        // Teams get their scores from the relay, so they return before the duel's start message
        // and its score and life handlers are hooked up.
        if (IsTeams)
        {
            Listen(SCCoopPvPRoomInfo.News, OnCoopRoomInfo);
            Listen(SCCoopPvPDied.News, OnSCCoopPvPDied);
            Listen(SCCoopPvPOut.News, OnSCCoopPvPOut);
            Listen(SCCoopPvPEnemyDie.News, OnEnemyDie);
            return;
        }
        Listen(nameof(EventName.PVP.StartGamePVP), OnStartGamePVP);
        top.onScoreChange = OnMyScoreChange;
        pvpTopInfo.onLifeChangePvp += UpdateMyGameState;
    }

    protected override void OnStart()
    {
        JoinFight();
        CachePvp.cachedTypePvp = CachePvp.typePVP;
        ShowClock(CachePvp.PlayTime);
        UpdateStatusHealthBar();
        // Must follow the first drawing of the bars, which sets 191; the 184 holds until the first
        // team scores redraw them.
        if (IsTeams)
            (scorebarTeam1.Size, scorebarTeam2.Size) = (scorebarTeam1.Size with { X = WidthBeforeScores }, scorebarTeam2.Size with { X = WidthBeforeScores });
        foreach (var label in listScores) label.Text = "0";
        Player?[] players = IsTeams ? [.. CachePvp.listPlayers2v2] : [CachePvp.MyShortInfo, null, CachePvp.Opponent];
        foreach (var (panel, player) in pvpTopInfo.pvpInfos.Zip(players))
        {
            // Stands before the null check, so that the empty middle place of a duel hides its
            // mark too.
            panel.quit.Active = false;
            if (player == null) continue;
            panel.ShowPlayer(player);
            if (SquadsOf(player) is { } squads) panel.ShowSquads(squads.Count(squad => squad is { AircraftType: > 0 }));
        }
    }

    protected override void OnUpdate()
    {
        if (IsTeams) HandOver();
        else if (Time.RealNow >= _nextReport) SendGameState();
    }

    protected override void OnDestroy() => PanelUITop.Instance?.onScoreChange = null;

    public void OnStartGamePVP(Message message)
    {
        // A repeated start must not call a further wave.
        if (!Begin()) return;
        Level?.NextWave();
        UpdateMyGameState();
    }

    public void OnCoopRoomInfo(Message<SCCoopPvPRoomInfo> message)
    {
        if (message.Data is not { status: SCMessage.SUCCESS, data: { } room }) return;
        if (room.state is CoopPvPRoomData.START or CoopPvPRoomData.DESTROY) ConnectManager.Instance.StopCountDown();
        switch (room.state)
        {
            // Once the match has begun, a late message of this state must not bring the wait
            // screen back.
            case CoopPvPRoomData.WAIT_FOR_READY when !_hasBegun: (lWaitReady.Active, lWaitBattleEnd.Active) = (true, false); break;
            case CoopPvPRoomData.START: StartGame2v2(room); break;
            case CoopPvPRoomData.END: EndTeams(room); break;
            case CoopPvPRoomData.DESTROY: DestroyRoom(); break;
        }
    }

    /// <summary>The player watches on until the result comes.</summary>
    public void AllSquadDie()
    {
        lWaitBattleEnd.Active = true;
        PanelSkillController.Instance?.HideButtons();
        // If a report is owed, the last score goes out ahead of the news of death, without waiting
        // for the interval.
        if (!IsTeams) SendGameState();
        CSMessage news = IsTeams ? new CSCoopPvPPlayerDied() : new CSPlayerDied();
        news.Send(false);
        if (IsTeams) PlayerDie(myCode, 0);
    }

    public void OnSCCoopPvPDied(Message<SCCoopPvPDied> message)
    {
        if (message.Data is not { status: SCMessage.SUCCESS, code: { } code }) return;
        PlayerDie(code, 0);
        if (code == myCode) PutAway(AllPlayerManager.Instance?.playerCampaign);
        else if (code == myTeammateCode) PutAway(AllPlayerManager.Teammate);
    }

    public void OnSCCoopPvPOut(Message<SCCoopPvPOut> message)
    {
        // The player's own place and unknown codes are passed over; only places 1 to 3 go on.
        if (message.Data is not { status: SCMessage.SUCCESS } news || SlotOf(news.player?.code) is not (> Own and var slot)) return;
        if (slot == Teammate)
        {
            PutAway(AllPlayerManager.Teammate);
            var why = news.message == ScriptTerms.msg_partner_cut_off ? ScriptLocalization.msg_partner_cut_off : ScriptLocalization.msg_your_teammate_out;
            Notifier.Tell(why, clickSuccess: true, SecondsOfWin);
        }
        pvpTopInfo.SetQuit(slot, true);
    }

    public void OnEnemyDie(Message<int> message) => CoopEnemies.TakeKill(message.Data);

    /// <summary>None where only their owner knows them: the tournament's lie in no profile.</summary>
    private static IEnumerable<SquadData?>? SquadsOf(Player player) => player.code == CachePvp.Code
        ? SquadChoice.OfThisFight().Slots().AsEnumerable()
        : CachePvp.typePVP == MatchKind.Tournament ? null : player.profile?.squads?.Take(SquadRoster.Squads);

    private static void PutAway(PlayerInit? side)
    {
        side?.aircraft?.StopTimeScaleSkill();
        side?.Object.Active = false;
    }

    /// <summary>The others wait until this player is there, and play on when he is lost.</summary>
    private void JoinFight()
    {
        if (AllPlayerManager.Instance is not { playerCampaign: var side }) return;
        side.AllLost = AllSquadDie;
        side.playerControllerScript.LevelBegins += () => Delay(SecondsToReportReady, ReportReady);
    }

    private void ReportReady()
    {
        CSMessage ready = IsTeams ? new CSCoopPvPPlayerReady() : new CSPlayerReady();
        if (CachePvp.isConnectServer) ready.Send(false);

        // It broke while the level was loading, when nobody listened: the others will not come.
        else LoseLine();
        ConnectManager.Instance.StopCountDown();
    }

    /// <summary>The level's own strip stays in use: the players take its top, and the ship's life and pilot move down.</summary>
    private void TakePanel(PanelUITop top)
    {
        pvpTopInfo = top.uIIngameTopInfoCached = top.topInfoCampaign;
        pvpTopInfo.SetMode(GameContext.modeGamePlay);
        pvpTopInfo.campaignObject.Active = true;
        // Moves from where it stands, so a second call would move it down again.
        pvpTopInfo.campaignObject.LocalPosition -= new Vector2(0, IsTeams ? RoomOfTeams : RoomOfDuel);
        // The level's own avatar is hidden while the panel still points to it; after the swap this
        // would hide the new one.
        top.uiPilotAvatar.Object.Active = false;
        top.uiPilotAvatar = top.uiPilotAvatarOfMatch = pilotAvatar;
    }

    /// <summary>False when it has begun before.</summary>
    private bool Begin()
    {
        if (_hasBegun) return false;
        (_hasBegun, lWaitReady.Active, lWaitBattleEnd.Active) = (true, false, false);
        PlayerController.Instance?.isPlayLeveled = true;
        AllPlayerManager.Teammate?.playerControllerScript.isPlayLeveled = true;
        Sound.Play("CountDownGo");
        countDown2Minutes = Run(CountDown2Minutes());
        return true;
    }

    private void StartGame2v2(CoopPvPRoomData room)
    {
        if (!Begin()) return;
        // A player the room does not list stakes 0. Take refuses the room it already holds as the
        // latest, so the same bet is not paid twice.
        MatchStake.Take(room.id, room.MemberOf(myCode)?.goldBet ?? 0, Why_SourceSink.Pvp2v2);
        Messages.Send(nameof(EventName.PVP.StartGamePVP2v2));
        Level?.NextWaveTime();

        // What was said of the squads while the others were still loading is lost.
        if (SquadsCore.Instance is not { } squads) return;
        squads.onChangeSquad += _ => PlayerDie(myCode, squads.AliveCount);
        // Sets the count as it stands now, because the handler above hears only later changes; the
        // line below tells the others.
        PlayerDie(myCode, squads.AliveCount);
        CoopRelay.Send(RelayCode.SquadsAlive, squads.AliveCount);
    }

    /// <summary>
    /// Own and teammate are matched by code first, so an index found here is an opponent's. Its
    /// lowest bit chooses the place: 0 or 2 gives 2, 1 or 3 gives 3, and -1 gives none.
    /// </summary>
    private int? SlotOf(string? code) => code == myCode ? Own : code == myTeammateCode ? Teammate
        : CachePvp.listPlayers2v2.FindIndex(player => player.code == code) is >= 0 and var index ? (index & 1) | Opponent : null;
}
