/*
 * Brings the endless season to the screen: its remaining time, the player's rank and the
 * leaderboard. SCEndlessTime turns the server's answer into a countdown under a shared key, which
 * UIEndlessEndIn follows while it is enabled. Rank_Endless asks for the leaderboard and, like the
 * board's panel, is filled by the SCLeaderBoardEndless message, so that one answer can serve both.
 */
using Simple;

namespace Quorvel.Game.Modes;

/// <summary>How long the season of the endless mode still runs.</summary>
public sealed class SCEndlessTime : SCMessage
{
    public const string Countdown = "endless_end_in";

    public long remainTimeEndless;

    public override string GetEvent() => Net.Events.ENDLESS_TIME;

    /// <summary>
    /// An answer without success changes nothing here, so that a countdown already running is left
    /// as it is.
    /// </summary>
    public override void OnData()
    {
        if (status != SUCCESS) return;
        SetClock();
        Messages.Send(nameof(EventName.Event.OnNewEvent));
        _ = Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(Countdown, remainTimeEndless, left => left < 1, left =>
        {
            // The callback is given the time left and stays silent until less than 1 remains; then
            // it tells the listeners that the event has closed.
            if (left < 1) Messages.Send(nameof(EventName.Event.OnEventClosed));
        });
    }
}

/// <summary>The season's clock, and when its prizes come.</summary>
public sealed class UIEndlessEndIn : Behaviour
{
    public Label lEndIn = null!;
    public Label? lRewardIn;

    private readonly ScheduleWatch _season = new();

    protected override void OnEnable() => _season.Follow(SCEndlessTime.Countdown, OnCountDown);

    protected override void OnDisable() => _season.Drop();

    public void OnCountDown(long remain)
    {
        lEndIn.Text = remain < 1 ? ScriptLocalization.msg_event_ended : ScriptLocalization.end_in.WithTime(remain);
        // The reward label is optional. At the end it keeps its last text, as only lEndIn has
        // words for a season that is over.
        if (remain > 0) lRewardIn?.Text = ScriptLocalization.msg_final_reward.WithTime(remain);
    }
}

/// <summary>The player's place in the season; a tap opens the board.</summary>
public sealed class Rank_Endless : Behaviour
{
    public Label lRank = null!;

    /// <summary>
    /// Asks at once, again when the token has been validated, and again after a new day has begun,
    /// delayed by ListStatus.SecondsIntoDay.
    /// </summary>
    protected override void OnEnable()
    {
        Listen(SCLeaderBoardEndless.News, OnUpdateRank);
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => Ask());

        // A season ends at midnight.
        Listen(SecondTicker.NewDay, _ => Delay(ListStatus.SecondsIntoDay, Ask, Clock.Real));
        Ask();
    }

    public void OnUpdateRank(Message<SCLeaderBoardEndless> message)
    {
        // A failed answer, or one without the player's own entry, leaves the old rank standing. A
        // rank of 0 or less means no place yet and shows as a dash.
        if (message.Data is { status: SCMessage.SUCCESS, player: { } own })
            lRank.Text = own.rank > 0 ? GameContext.FormatNumber(own.rank) : "-";
    }

    public void OnClick()
    {
        if (Presses.MayAct()) ModeScreens.Popup<Popup_Rank_Endless>()?.ShowPopup();
    }

    private static void Ask() => new CSLeaderboard(LeaderboardType.endless).Send(false);
}

/// <summary>The season's board.</summary>
public sealed class Popup_Rank_Endless : BasePopup<Popup_Rank_Endless>;

/// <summary>Its rows, each with the prize of its place.</summary>
public sealed class UIEEndlessLeaderBoard : BoardPanel<SCLeaderBoardEndless>
{
    protected override LeaderboardType Board => LeaderboardType.endless;

    protected override SCLeaderBoardEndless? Kept => SCLeaderBoardEndless.sc;

    protected override void OnEnable()
    {
        Listen(SCLeaderBoardEndless.News, OnUpdateLeaderBoard);
        base.OnEnable();
    }

    public void OnUpdateLeaderBoard(Message<SCLeaderBoardEndless> message) => OnUpdateLeaderboard(message.Data);

    public override void OnPlayerInfo(Message<Player?> message)
    {
        // Player info is ignored unless the season's popup is on top.
        if (PopupStageManager.isTop(typeof(Popup_Rank_Endless))) base.OnPlayerInfo(message);
    }
}
