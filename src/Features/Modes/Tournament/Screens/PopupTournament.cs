/*
 * Runs the tournament's lobby from the server's SCMegaTournamentInfo. OnShown subscribes and asks
 * for it, each accepted answer redraws the numbers and restarts the two countdowns, and a
 * countdown that runs out asks again. Apart from this loop, the squad view calls CheckCanPlay,
 * which shows or hides the start button and copies the squad into the tournament's own choice.
 * bStart checks that the tournament runs and that a ticket is left, then sets the kind of match
 * and opens the search for a rival.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The tournament's lobby: tickets, wins and losses, the squad that flies in it, and the way into a match.</summary>
[ReopensAfter(ReloadPopupEnum.MainPvpTournament, typeof(PopupExtra))]
public sealed partial class PopupTournament : SocialPopup<PopupTournament>, ITriesOut
{
    private const string RADIO_RED = "x_new", RADIO_BLACK = "x_new_2";
    private const int BetweenCountdownAndAsking = 1;

    public SquadUI squadUI = null!;
    public SceneObject goBtnStart = null!;
    public Label lTime = null!, lGainTicket = null!, lTimeGainTicket = null!, lStartButton = null!, lWin = null!;
    public List<Picture> listSpriteLosses = [];

    /// <summary>
    /// The last accepted answer, null until the first one arrives. bStart reads the tickets from
    /// it, but the times from the cached info.
    /// </summary>
    private SCMegaTournamentInfo? m;
    private Routine? countDown2Minutes, countDownGainTicket;

    /// <summary>Before the start the countdown leads to it, afterwards to the end.</summary>
    private bool isEnd;

    /// <summary>
    /// Seconds left, each paired with the reading of DuelScreens.Second at which they reach zero.
    /// </summary>
    private long timeRemaining, target, timeRemainingGainTicket, targetGainTicket;

    protected override void OnShown()
    {
        OnlineManagerYarrokm.Current?.currentExtraPopup = ExtraPopup.tournament;
        // Subscribed before the request below, so that its answer finds a listener.
        Listen(SCMegaTournamentInfo.News, OnMegaTournamentInfo);
        Listen(nameof(EventName.Tournament.RefreshSelected), OnRefreshSelected);
        // Asks once more when the login token has been accepted.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => new CSMegaTournamentInfo().Send(false));
        new CSMegaTournamentInfo().Send(false);
        (isEnd, lTime.Text) = (false, "");
        // Hidden until an answer says that a ticket is on its way.
        ShowGain(isShown: false);
        RefreshSelected();
        Delay(0.1f, () => CSSceneLoaded.Tell(CSSceneLoaded.SCENE_PVP_TOURNAMENT_MAIN), Clock.Real);
        PopupFindPvP.OpenWhenDue();
    }

    /// <summary>The purse leads elsewhere past the way back.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        OnlineManagerYarrokm.Current?.currentExtraPopup = ExtraPopup.home;
    }

    public override IEnumerator OnShowPopup()
    {
        DuelScreens.OnLobbyShown();
        yield return fadeEffect.FadeIn;
        HomeWays.Tabs?.HideAllTabNavigator();
        if (!NetworkUtil.IsConnectionAvailable_OnlineMode(showText: false)) PopupStackReload.TerminateStack();
    }

    public override IEnumerator OnHidePopup()
    {
        yield return fadeEffect.FadeOut;
    }

    public override void OnClickBtnBack() => DuelScreens.LeaveLobby(base.OnClickBtnBack);

    public void bStart()
    {
        if (!Presses.MayAct()) return;
        // Missing info is refused like a tournament that has not started or is over. Only after
        // this does a known count of 0 tickets lead to the shop.
        if (CachePvp.megaTournamentInfo?.info is not { startTimeRemain: < 1, endTimeRemain: > 0 })
            DuelScreens.Refuse(ScriptLocalization.msg_tourmanet_not_start_yet);
        else if (m is { info.ticket: 0 }) DuelScreens.Get<PopupBuyTicket>()?.ShowPopup();
        else
        {
            OrrinCacheGame.SetBettingAmountPvP(0);
            (CachePvp.typePVP, PopupManager.Instance.goToTournament) = (MatchKind.Tournament, true);
            DuelScreens.Get<PopupFindPvP>()?.ShowPopup();
        }
    }

    public void bBattlePass()
    {
        if (!PopupStageManager.isWaiting) DuelScreens.Get<PopupTournamentReward>()?.ShowPopup2().SetDataReward();
    }

    public void ShowMoreInfo()
    {
        if (!PopupStageManager.isWaiting) DuelScreens.Get<PopupTournamentInfo>()?.ShowPopup();
    }

    public void ShowLeaderboardTournament() => DuelScreens.ShowLeaderboard(LeaderboardMode.tournament);

    public void ShowLiveScoreTournament() => DuelScreens.ShowLiveScore(MatchKind.Tournament);

    // The quick choice: each of everything, fully grown.

    public void ChooseAircraft() => Open<PopupSelectAircraftTournament>();

    public void ChooseWing() => Open<PopupSelectWingTournament>();

    /// <summary>
    /// The picker serves both sides, so it is told which one after it opens; nothing is told when
    /// Open gives null.
    /// </summary>
    public void ChooseLeftWingman() => Open<PopupSelectWingmanTournament>()?.SetData(isRight: false);

    public void ChooseRightWingman() => Open<PopupSelectWingmanTournament>()?.SetData(isRight: true);

    public void OnMegaTournamentInfo(Message<SCMegaTournamentInfo> message)
    {
        if (message.Data is not { status: SCMessage.SUCCESS, info: { } info } told) return;
        m = told;
        // True while the start is still ahead, despite the name. With 90 seconds to the start the
        // countdown runs over those 90; with 0 it runs over the time to the end.
        isEnd = info.startTimeRemain != 0;
        timeRemaining = isEnd ? info.startTimeRemain : info.endTimeRemain;
        timeRemainingGainTicket = info.refillRemain;
        // The old countdowns must stop first, or two would write the same fields and each would
        // ask the server at its end.
        Stop(countDown2Minutes);
        Stop(countDownGainTicket);
        // Not started at 0, because a countdown ends by asking the server, and an answer of 0
        // would then lead to the next request every few seconds.
        if (timeRemaining > 0) countDown2Minutes = Run(CountDown2Minutes());
        if (timeRemainingGainTicket > 0) countDownGainTicket = Run(CountDownGainTicket());
        ShowGain(info.refillRemain != 0);
        lWin.Number = info.win;
        lStartButton.Text = $"{ScriptLocalization.start.ToUpperInvariant()} x{info.ticket}";
        RefreshInfo();
    }

    // The squad on screen has redrawn itself. It stays there, also while it has no ship to start with.
    public void OnRefreshSelected(Message message) => CachePvp.NotifyTournament = 1;

    /// <summary>As every countdown of the tournament is written.</summary>
    internal static string Red(long seconds) => $"[be3439]{seconds.ToTime("hh:mm:ss")}[-]";

    /// <summary>
    /// Null when a press may not act now or the picker is not there.
    /// </summary>
    private static T? Open<T>() where T : PopupBase
    {
        if (!Presses.MayAct() || DuelScreens.Get<T>() is not { } picker) return null;
        picker.ShowPopup();
        return picker;
    }

    private void RefreshSelected() => squadUI.SetTournamentUI(CheckCanPlay);

    private void CheckCanPlay(SquadData squad)
    {
        // The result decides whether the start button shows. The hint about empty places is given
        // only when it does, so it does not replace the message about a missing ship.
        goBtnStart.Active = squadUI.TellIfShipIsMissing();
        // Whoever starts with a bare ship risks one of few losses, while all helpers are lent here.
        if (goBtnStart.Active && (HangarShelf.Drones.HasRoom(squad) || HangarShelf.Wings.HasRoom(squad)))
            squadUI.SetMessage(ScriptLocalization.tournament_fill_squad);
        Choose(squad);
    }

    /// <summary>The quick choice begins with what flies now, and so does the search for a rival, also when that was chosen in the hangar.</summary>
    private static void Choose(SquadData squad)
    {
        // A squad without a ship keeps the ship chosen before, while the wing and both wingmen are
        // copied even when their places are empty.
        if (squad.AircraftType > 0) CacheGame.SetZizurShipTournament(squad.AircraftType);
        CacheGame.SetWingTournament(squad.WingType);
        CacheGame.SetWingManLeftTournament(squad.LeftDroneType);
        CacheGame.SetWingManRightTournament(squad.RightDroneType);
    }

    private void RefreshInfo()
    {
        ShowTime();
        // Unknown info counts as no loss.
        var lost = CachePvp.megaTournamentInfo?.info?.lose ?? 0;
        foreach (var (place, mark) in listSpriteLosses.Index()) mark.Sprite = place < lost ? RADIO_RED : RADIO_BLACK;
    }

    private void ShowTime() => lTime.Text = (isEnd ? ScriptLocalization.open_in : ScriptLocalization.end_in).Replace("%{time}", Red(timeRemaining));

    /// <summary>
    /// Changes only the transparency; the labels themselves stay active.
    /// </summary>
    private void ShowGain(bool isShown) => (lGainTicket.Alpha, lTimeGainTicket.Alpha) = isShown ? (1, 1) : (0, 0);

    private IEnumerator CountDown2Minutes()
    {
        // Each turn takes the rest from a fixed target, so late turns add no drift. With 3 left at
        // second 100 the target is 103; at 103 the rest is 0, which is still shown, and at 104 it
        // is -1, which ends the loop.
        target = timeRemaining + DuelScreens.Second;
        while (timeRemaining >= 0)
        {
            ShowTime();
            timeRemaining = target - DuelScreens.Second;
            yield return Wait.RealSeconds(1);
        }
        yield return Wait.RealSeconds(BetweenCountdownAndAsking);
        // The answer arrives in OnMegaTournamentInfo, which then starts the countdown of the next
        // phase.
        new CSMegaTournamentInfo().Send(false);
    }

    /// <summary>The server knows whether another ticket is on its way.</summary>
    private IEnumerator CountDownGainTicket()
    {
        // Counts like the countdown above. The answer to its closing request either brings the
        // time to the next ticket or 0, which hides the labels.
        targetGainTicket = timeRemainingGainTicket + DuelScreens.Second;
        while (timeRemainingGainTicket >= 0)
        {
            lTimeGainTicket.Text = Red(timeRemainingGainTicket);
            timeRemainingGainTicket = targetGainTicket - DuelScreens.Second;
            yield return Wait.RealSeconds(1);
        }
        yield return Wait.RealSeconds(BetweenCountdownAndAsking);
        new CSMegaTournamentInfo().Send(false);
    }
}

/// <summary>The tournament's rules.</summary>
public sealed class PopupTournamentInfo : BasePopup<PopupTournamentInfo>;
