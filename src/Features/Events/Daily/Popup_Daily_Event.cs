/*
 * Runs the window of one daily race, picked by a slot number that the popup hands to its
 * behaviour. With each OnEvent the behaviour passes the slot on to both children and shows either
 * the sign-up or the leaderboard, by the player's state on the server. The sign-up then chooses
 * its countdown and buttons from that same state. The slot has to be set before the behaviour is
 * enabled, because its title is built from it only then.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>One of the day's races.</summary>
public sealed class Popup_Daily_Event : SimplePopup<Popup_Daily_Event>, ITakesData
{
    public DailyEventBehaviour behaviour = null!;

    public Popup_Daily_Event Set(int type)
    {
        behaviour.type_event = type;
        return this;
    }

    /// <summary>
    /// Set returns the popup itself, so this is true for an int and false, with nothing changed,
    /// for null or another type.
    /// </summary>
    public bool Take(object? data) => data is int type && Set(type) != null;
}

/// <summary>Shows the sign-up before a race, and its board from the start on.</summary>
public sealed class DailyEventBehaviour : RaceView
{
    public UI_Daily_Home home = null!;
    public UI_Daily_LeaderBoard leaderboard = null!;
    public Picture sTitle = null!;
    public Label lTitle = null!;

    protected override void OnEnable()
    {
        (sTitle.Sprite, lTitle.Term) = ($"UI5_Skyrace_Title{type_event}", $"title_race_{type_event}");
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // They wake again only when they know their race.
        home.Object.Active = leaderboard.Object.Active = false;
    }

    public override void OnEvent(DailyEventCenter races)
    {
        // Playing and whatever ranks above it in DailyStatePlayer show the board. The targets of
        // the assignment below are evaluated first, so both children know their race before either
        // is switched on.
        var hasStarted = races.server.statePlayer[type_event] >= DailyStatePlayer.playing;
        (leaderboard.Set(type_event).Object.Active, home.Set(type_event).Object.Active) = (hasStarted, !hasStarted);
    }
}

/// <summary>Signs the player up for a race, and counts down to it.</summary>
public sealed class UI_Daily_Home : RaceView
{
    public SceneObject btnStart = null!, btnCancel = null!;
    public Label lTitleTime = null!, lTime = null!;

    /// <summary>
    /// Set by Ask and cleared by the next OnEvent; a press in between sends nothing.
    /// </summary>
    private bool isSending;

    protected override void OnDisable()
    {
        base.OnDisable();
        lTime.Text = "";
    }

    public UI_Daily_Home Set(int type)
    {
        type_event = type;
        return this;
    }

    public override void OnEvent(DailyEventCenter races)
    {
        isSending = false;
        if (races.server.isDestroy[type_event] == 1) EventScreens.Refuse(ScriptLocalization.msg_daily_event_lobby_destroyed);
        // The order counts: in zero, once the start has passed, the wait for the next sign-up is
        // tried. When no countdown fits, ShowTime(0) asks for a refresh, except in done, where the
        // display stays as it was.
        switch (races.server.statePlayer[type_event])
        {
            case DailyStatePlayer.zero when SecondsToStart > 0:
                Setup(FollowStart, races.server.IsGathering(type_event) ? ScriptLocalization.msg_start_in : ScriptLocalization.msg_sign_up_closes_in,
                    canStart: true, canCancel: false);
                break;
            case DailyStatePlayer.registering when SecondsToStart > 0:
                Setup(FollowStart, ScriptLocalization.msg_start_in, canStart: false, canCancel: true);
                break;
            case DailyStatePlayer.zero or DailyStatePlayer.done when SecondsToNext > 0:
                Setup(FollowNext, ScriptLocalization.msg_next_registration, canStart: false, canCancel: false);
                break;
            case not DailyStatePlayer.done:
                ShowTime(0);
                break;
        }
    }

    public void Setup(Action follow, string title, bool canStart, bool canCancel)
    {
        // Before the new clock is followed, or the former could go on writing to lTime beside it.
        DropClocks();
        follow();
        (lTitleTime.Text, btnStart.Active, btnCancel.Active) = (title.Replace("%{time}", "").Replace("%{value}", ""), canStart, canCancel);
    }

    public void OnClickStart() => Ask(center.RegisterPlay);

    public void OnClickCancel() => Ask(center.Withdraw);

    private void Ask(Action<int> request)
    {
        if (!Presses.MayAct() || isSending) return;
        isSending = true;
        request(type_event);
    }

    private void FollowStart() => clockRemain.Follow(DailyEventCenter.GetTag("start_in"), _ => ShowTime(SecondsToStart));

    private void FollowNext() => clockNext.Follow(DailyEventCenter.GetTag("next_in"), _ => ShowTime(SecondsToNext));

    /// <summary>
    /// With 1 second left the clock still shows; at 0 or below a waiting text replaces it and a
    /// refresh is asked for.
    /// </summary>
    private void ShowTime(long seconds)
    {
        lTime.Text = seconds < 1 ? ScriptLocalization.charging + "..." : EventScreens.Clock(seconds);
        if (seconds < 1) RefreshSoon();
    }
}
