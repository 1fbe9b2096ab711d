/*
 * Handles the taps on the hub's tiles: each handler checks its conditions in turn and the first
 * that fails ends the tap. Duels and the competition first ask the server; waitFromServer and
 * onClickPvpCompetition mark the open question, and GiveUp ends it after five seconds. OnGoToPVP
 * takes the answer for duels. Enter chooses the flight and then shows the lobby, for duels and
 * teams alike.
 */
namespace Quorvel.Game.Modes;

// What each tile asks before it lets the player in.
public sealed partial class PopupExtra
{
    private const string DuelLobby = "PopupMainPvP1v1", TeamLobby = "PopupMainPvP2v2", TournamentLobby = "PopupTournament",
        CompetitionLobby = "PopupPvpCompetition";
    private const int LeastStake = 100, KindOfEvent = 2;
    private const float SecondsForAnswer = 5, ShortToast = 1.5f;

    /// <summary>What the tile asks apart from the line, without a word to the player.</summary>
    internal static bool LetsIntoDuels => Gates.Duels.IsOpen && HomeWays.Switches.pvpType == ForceUpdateType.Enable && CacheGame.GetTotalCoin() >= LeastStake;

    /// <summary>
    /// Too many counted failures to connect also close the teams: with countCanQuit at 3, a count
    /// of 3 still gets in and 4 does not.
    /// </summary>
    internal static bool LetsIntoTeams => Gates.Teams.IsOpen && HomeWays.Switches.pvp2v2Type == ForceUpdateType.Enable
        && CachePvp.numberCantConnect <= CachePvp.sCClientConfig.countCanQuit;

    internal static bool LetsIntoTournament => Gates.Tournament.IsOpen && HomeWays.Switches.tournamentType == ForceUpdateType.Enable;

    internal static bool LetsIntoCompetition => HomeWays.Switches.pvpCompetition == ForceUpdateType.Enable;

    private static bool MayEnter =>
        !PopupStageManager.isWaiting && NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action);

    public void OnClickBtnPvP()
    {
        if (!MayEnter || !Gates.Duels.Asks() || !HomeWays.IsOn(HomeWays.Switches.pvpType)) return;
        // A purse of 99 coins is turned away with a message, one of 100 goes on.
        if (CacheGame.GetTotalCoin() < LeastStake)
        {
            CachePvp.isShowPopupVideo = true;
            Notifier.Tell(ScriptLocalization.notifi_pvp_more_gold, clickSuccess: true);
        }
        else if (!HomeWays.Has(DuelLobby)) HomeWays.TellNotYet();
        else if (canGoToPVP) Enter("pvp", GameContext.ModeGamePlay.pvp, DuelLobby);
        else if (!waitFromServer)
        {
            // Set before the question is sent, so further taps send nothing while it is open. Once
            // an answer has set canGoToPVP, a later tap enters without asking.
            waitFromServer = true;
            new CSCanPlayPVP().Send(false);

            // Hands over the flag as it stands when the time is up: if closing the hub or a lost
            // line has cleared it, GiveUp says nothing.
            _ = Delay(SecondsForAnswer, () => waitFromServer = GiveUp(waitFromServer), Clock.Real);
        }
    }

    public void OnClickBtn2VS2()
    {
        if (!MayEnter) return;
        // The ban is measured against the server's time in this info, so without it there is
        // nothing to judge by.
        if (CachePvp.coopPvPTournamentInfo is not { } told)
        {
            Notifier.Tell(ScriptLocalization.notifi_pvp_disconnect_server, clickSuccess: false, ShortToast);
            return;
        }

        if (ConnectManager.IsBanned(told.timeServer)) Notifier.Tell(ScriptLocalization.msg_ban_for_1_day, clickSuccess: false, ShortToast);
        else if (Gates.Teams.Asks() && HomeWays.IsOn(HomeWays.Switches.pvp2v2Type)) Enter("2vs2", GameContext.ModeGamePlay.PVP2vs2, TeamLobby);
    }

    public void OnClickBtnTournament()
    {
        if (!MayEnter || !Gates.Tournament.Asks() || !HomeWays.IsOn(HomeWays.Switches.tournamentType) || !HomeWays.IsNamed("tournament")) return;
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.Tournament));
        Lobby(TournamentLobby)?.ShowPopup();
    }

    public void OnClickBtnPvpCompetition()
    {
        // The flag is tested last, so a tap during the wait still gets the messages of the earlier
        // checks but sends no second question.
        if (!MayEnter || !HomeWays.IsOn(HomeWays.Switches.pvpCompetition) || onClickPvpCompetition) return;
        onClickPvpCompetition = true;
        new CSPvpCompetitionHome { code = CachePvp.Code }.Send(false);
        _ = Delay(SecondsForAnswer, () => onClickPvpCompetition = GiveUp(onClickPvpCompetition), Clock.Real);
    }

    public void OnClickBtnCoOp()
    {
        // Does nothing in a scene without the co-op popup; otherwise the hub's object is switched
        // off as the other comes on.
        if (!PopupStageManager.isWaiting && CoOpPopup is { } popup) (Object.Active, popup.Active) = (false, true);
    }

    /// <summary>The events have their own tab at home.</summary>
    public void OnClickBtnEvent()
    {
        if (PopupStageManager.isWaiting) return;
        if (!NetManager.Instance.IsOnline) Notifier.Tell(ScriptLocalization.notifi_pvp_disconnect_server, clickSuccess: false);
        else if (CachePvp.dateTime < AnticheatCache.GetDayStartEvent(KindOfEvent))
            Notifier.Tell(ScriptLocalization.msg_not_started_yet, clickSuccess: false, ShortToast);
        else
        {
            Flight.Choose(Flight.In(GameContext.ModeGamePlay.Events));
            // The hub hides home's tabs while it is shown, so it has to close before the events
            // tab can be pressed.
            _ = Chain.Start().Play(CoClickBtnBack()).Call(() => HomeWays.Tabs?.OnClickBtnEvent());
        }
    }

    /// <summary>A line that breaks, or is silent, loses the answer.</summary>
    private static bool GiveUp(bool isWaiting)
    {
        // Callers store the returned false in their flag, which makes the tile ready for another
        // tap.
        if (isWaiting) Notifier.Tell(ScriptLocalization.notifi_pvp_disconnect_server, clickSuccess: false, ShortToast);
        return false;
    }

    private void OnGoToPVP(Message message)
    {
        // An answer that comes after the five seconds, a lost line or the closing of the hub is
        // dropped, so no lobby opens unasked.
        if (!waitFromServer) return;
        canGoToPVP = true;
        Enter("pvp", GameContext.modeGamePlay, DuelLobby);
    }

    /// <summary>
    /// Serves the loss of the line too; clearing the flag drops a late answer and keeps GiveUp
    /// silent.
    /// </summary>
    private void OnDisablePopupExtra(Message message) => waitFromServer = false;

    private static void Enter(string target, GameContext.ModeGamePlay mode, string lobby)
    {
        if (!HomeWays.IsNamed(target)) return;
        // The mode is chosen before the lobby shows, so the lobby finds it already set.
        Flight.Choose(Flight.In(mode));
        Lobby(lobby)?.ShowPopupReplace(canBack: true);
    }

    // The hub also stands in the scene of the duels, which has a registry of its own.
    private static PopupBase? Lobby(string name) =>
        HomeWays.Has(name) && ClassNames.Find(name) is { } type ? PopupRegistry.Current?.GetPopup(type) as PopupBase : null;
}
