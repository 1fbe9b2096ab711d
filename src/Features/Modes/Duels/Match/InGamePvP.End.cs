/*
 * Runs the match's clock and leads each ending of the level home. The server's result enters by
 * End and goes through EffecAndChangeScene, which stops the level, names the screen to reopen,
 * plays the effects and runs GoHomeAfter. A lost line enters by LoseLine: it counts as a defeat
 * for a single player, but a team's match is only left, by the shorter way of Leave. The flag
 * isEffecAndChangeScene lets just the first decision through. The countdown only displays target,
 * which SetTimeRemaining can move while it runs.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

// The clock, and every way out of the level.
public sealed partial class InGamePvP
{
    private const int Drawn = 0, Won = 1, Lost = 2;
    private const int SecondsOfHurry = 10;
    private const float Pulse = 1.12f;
    private const float SecondsForResult = 5, SecondsOfLoss = 1.5f, SecondsOfWin = 3, SecondsOfCheers = 2, SecondsToLeaveRoom = 0.3f, SecondsOfSteering = 1;

    private static readonly Colour redColor = new(1, 0, 0), whiteColor = Colour.White;

    public Label time = null!;
    public TweenPart clockAnim = null!;

    private Routine? countDown2Minutes;
    /// <summary>
    /// The second on the clock of DuelScreens.Second at which the match is over. Storing the end
    /// and not the remainder lets a correction take effect at once: 60 seconds set at 1000 give
    /// 1060, and at 1045 SecondsLeft is 15.
    /// </summary>
    private long target;
    private bool flagHeartbeat, isEffecAndChangeScene, _hasLostLine;

    /// <summary>The server's result. Without the match's level only its screen is left to show; another level is not disturbed.</summary>
    public static void End(int result)
    {
        if (Instance is not { } match)
        {
            // With no main scene, or one already leaving, this pattern fails and the result's
            // screen is opened.
            if (MainScene.Instance is { IsLeaving: false }) return;
            SetStackReload();
            DuelScreens.GoHome();
        }
        else if (result == PlayerResult.WIN) match.OnWin();
        else if (result == PlayerResult.LOSE) match.OnLose(0);
        else if (result == PlayerResult.DRAWN) match.OnDrawn();
    }

    public void SetTimeRemaining(int seconds) => target = DuelScreens.Second + seconds;

    public void EffectHeartBeat() => time.Object.ScaleTo(Pulse, 1).From(Vector2.One).Ease(Ease.OutElastic).Loop(-1, LoopKind.Yoyo).Real();

    public void OnWin() => EffecAndChangeScene(Won, isDisconnect: false);

    public void OnDrawn() => EffecAndChangeScene(Drawn, isDisconnect: false);

    /// <summary>
    /// Anything but 0 means that the line was lost, which brings a notice in place of the result's
    /// screen. LoseLine passes 1 and End passes 0.
    /// </summary>
    public void OnLose(int idDisconnectFromServer) => EffecAndChangeScene(Lost, idDisconnectFromServer != 0);

    public void OnDisconnectFromServer(Message message) => LoseLine();

    /// <summary>Once the duel runs, the result follows: the winner hears why.</summary>
    public void OpponentOut(bool hasLeft)
    {
        // While lWaitReady shows, the duel has not begun and there is no result to wait for, so
        // the player is taken home.
        if (lWaitReady.Active) Leave(ScriptLocalization.opponent_disconnect, isGood: false, SecondsToLeaveRoom);
        else Notifier.Tell(hasLeft ? ScriptLocalization.msg_opponent_left : ScriptLocalization.opponent_disconnect, clickSuccess: true, SecondsOfWin);
    }

    public void DestroyRoom() => Leave(ScriptLocalization.notifi_pvp_room_destroyed, isGood: true, SecondsToLeaveRoom);

    private long SecondsLeft => target - DuelScreens.Second;

    /// <summary>The last second counts as flown: the result is there before the clock shows it.</summary>
    private int SecondsFlown =>
        SecondsLeft is > 1 and var left ? (int)Math.Clamp(CachePvp.PlayTime - left, 0, CachePvp.PlayTime) : CachePvp.PlayTime;

    /// <summary>
    /// Kinds that are neither a duel nor one of the two for teams get the tournament's screen.
    /// </summary>
    private static void SetStackReload() => PopupStackReload.HeadStackReload = CachePvp.typePVP switch
    {
        MatchKind.Duel => ReloadPopupEnum.WinLose1v1,
        CachePvp.TYPE_2v2 or CachePvp.TYPE_FRIEND_2v2 => ReloadPopupEnum.WinLose2v2,
        _ => ReloadPopupEnum.WinLoseTournament,
    };

    private void LoseLine()
    {
        // A line lost after the decision must not turn a win into a defeat, and repeated news of
        // the same loss must not start a second way out.
        if (isEffecAndChangeScene || _hasLostLine) return;
        _hasLostLine = true;
        if (IsTeams)
        {
            Leave(ScriptLocalization.notifi_pvp_disconnect_server, isGood: true, SecondsOfLoss);
            if (_hasBegun) NewsAtHome.Tell(ScriptLocalization.msg_match_goes_on);
            return;
        }
        // With the line gone the result is not awaited but written here as a defeat, before OnLose
        // starts the way out.
        CachePvp.MyResult = new PlayerResult
        {
            state = PlayerResult.OUT, goldBet = OrrinCacheGame.GetBettingAmountPvP(), exp = CachePvp.Exp, result = PlayerResult.LOSE
        };
        OnLose(1);
    }

    private void EndTeams(CoopPvPRoomData room)
    {
        // Scores and ending follow only when there are exactly two teams and the player is in one
        // of them.
        if (room.teams is not [var first, var second] || room.TeamOf(myCode) is not { } own) return;
        ShowTeamScores(own.score, (own == first ? second : first).score);
        End(own.result);
    }

    /// <summary>It decides nothing: when no result comes, it only takes the player home. After his machine has slept the server sets the clock back.</summary>
    private IEnumerator CountDown2Minutes()
    {
        clockAnim.PlayForward();
        SetTimeRemaining(CachePvp.PlayTime);
        // After zero the outer loop waits up to five real seconds. If the target is moved ahead in
        // that time the count resumes; otherwise the loop ends and the player goes home.
        do
        {
            for (var left = SecondsLeft; left >= 0; left = SecondsLeft)
            {
                var second = DuelScreens.Second;
                ShowClock(left);
                if (left <= SecondsOfHurry) Hurry();

                // Waits of a second are always a little longer, and the clock would leave one out.
                yield return Wait.While(() => DuelScreens.Second == second);
            }
            var end = Time.RealNow + SecondsForResult;
            yield return Wait.While(() => SecondsLeft < 0 && Time.RealNow < end);
        }
        while (SecondsLeft >= 0);
        DuelScreens.GoHome();
    }

    private void ShowClock(long seconds) => (time.Text, time.Tint) = (seconds.ToTime("mm:ss"), _hasBegun && seconds <= SecondsOfHurry ? redColor : whiteColor);

    private void Hurry()
    {
        Sound.Play("CountDownTick");
        // The beat loops without end, so it is started once, while the tick sounds at each second.
        if (!flagHeartbeat) EffectHeartBeat();
        flagHeartbeat = true;
    }

    private void Leave(string why, bool isGood, float seconds)
    {
        if (isEffecAndChangeScene) return;
        // Stops the countdown too, which could otherwise go home a second time. It has to come
        // before Delay, so that the trip home started below is not stopped with the rest.
        StopAll();
        Notifier.Tell(why, isGood);
        Delay(seconds, DuelScreens.GoHome, Clock.Real);
    }

    private void StopLevel(bool isWon)
    {
        // The countdown must not reach its own way home while the effects still play.
        Stop(countDown2Minutes);
        lWaitBattleEnd.Active = lWaitReady.Active = false;
        PanelUITop.Instance?.objectButtonPause.Active = false;
        PanelSkillController.Instance?.HideButtons();
        PlayerController.Instance?.PlayerStopShoot();
        AllPlayerManager.Teammate?.playerControllerScript.PlayerStopShoot();
        // A draw ends the level as GameOver too, because only a win passes true.
        MainScene.Instance?.EndLevel(isWon ? GameStateType.Victory : GameStateType.GameOver);
        Level?.Object.Active = false;
    }

    private void EffecAndChangeScene(int statusWin, bool isDisconnect)
    {
        if (isEffecAndChangeScene) return;
        isEffecAndChangeScene = true;
        // PlayTime holds the full length until here and the time flown afterwards, so it may be
        // replaced only once, which the flag above ensures. Of 120 seconds with 45 left it becomes
        // 75; with one or none left it stays 120.
        if (_hasBegun) CachePvp.PlayTime = SecondsFlown;
        // Only a duel is booked under Pvp; a tournament goes under Pvp2v2 with the teams.
        var why = CachePvp.typePVP == MatchKind.Duel ? Why_SourceSink.Pvp : Why_SourceSink.Pvp2v2;
        LevelCounters.CountKills(MainScene.Instance?.numEnemyKilled ?? 0, why, Where_SourceSink.EndGame);
        StopLevel(statusWin == Won);
        if (isDisconnect)
        {
            Notifier.Tell(ScriptLocalization.notifi_pvp_disconnect_server, clickSuccess: true);
            PopupStackReload.HeadStackReload = ReloadPopupEnum.None;
        }
        else SetStackReload();
        if (statusWin == Won) Cheer();
        else if (statusWin == Lost) FxWaveInGameController.Instance?.TellDefeat();
        // A draw waits zero seconds, so the loop in GoHomeAfter is not entered and the player goes
        // home at once.
        Run(GoHomeAfter(statusWin switch { Won => SecondsOfWin, Lost => SecondsOfLoss, _ => 0 }));
    }

    /// <summary>Sooner when the player has had enough; at first his hands may still be steering.</summary>
    private static IEnumerator GoHomeAfter(float seconds)
    {
        // Adds up real seconds, so slowed time does not prolong it. Input counts only after the
        // first second: a win therefore stays between one and three seconds, a defeat between one
        // and one and a half.
        for (var seen = 0f; seen < seconds && !(seen > SecondsOfSteering && Input.HasHadEnough); seen += Time.RealDelta) yield return null;
        DuelScreens.GoHome();
    }

    private void Cheer()
    {
        FxWaveInGameController.Instance?.TellVictory();
        // Without the effect the spoken win text is left out as well.
        if (EffectList.Instance?.FXVictory is not { } cheers) return;
        cheers.ReActive();
        SoundManager.PlayGameWinText();
        Delay(SecondsOfCheers, () => cheers.Active = false, Clock.Real);
    }
}
