/*
 * Draws one race's button and keeps it in step with DailyEventCenter. RaceView calls the abstract
 * OnEvent on enabling, on each message from the centre and on a change of language;
 * Btn_Daily_Event answers by storing playerState, drawing it and choosing a clock to follow. While
 * the race runs it also asks for the leaderboard, whose answer gives the rank and starts the
 * mission clock. A clock that runs out leads to RefreshSoon, which asks the server for the state
 * and so brings OnEvent round again.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>What shows one race and follows its state and clocks.</summary>
public abstract class RaceView : Behaviour
{
    private const float SecondsToRefresh = 4;

    public int type_event;

    protected readonly ScheduleWatch clockNext = new(), clockRemain = new();

    private Routine? IECount;

    protected static DailyEventCenter center => Center.Instance.GetOrCreate<DailyEventCenter>()!;

    /// <summary>
    /// Read from the list that DailyEventCenter counts down; the clock callbacks test this value
    /// and ignore the tick they are handed.
    /// </summary>
    protected long SecondsToStart => center.server.timeRemainRegister[type_event];

    protected long SecondsToNext => center.server.timeNextRegister[type_event];

    protected override void OnEnable()
    {
        Messenger.Subscribe<DailyEventCenter>(OnEvent);
        LocalizationManager.LanguageChanged += WriteAgain;
        // Draws at once, since messages sent while the view was disabled have passed it by.
        WriteAgain();
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<DailyEventCenter>(OnEvent);
        LocalizationManager.LanguageChanged -= WriteAgain;
        // This call is virtual, so clocks added by a derived class are dropped as well.
        DropClocks();
        Stop(IECount);
    }

    public abstract void OnEvent(DailyEventCenter races);

    protected virtual void DropClocks()
    {
        clockNext.Drop();
        clockRemain.Drop();
    }

    /// <summary>A clock has run out: the server gets a moment to catch up, and is asked then.</summary>
    protected void RefreshSoon()
    {
        // The clocks must go first: their next tick, still below 1, would come here again and put
        // the request off by another 4 s.
        DropClocks();
        Stop(IECount);
        IECount = Delay(SecondsToRefresh, () => center.SendHome(force: false));
    }

    private void WriteAgain() => OnEvent(center);
}

/// <summary>One race at home: its length, or while it runs the player's rank and the time left.</summary>
public sealed class Btn_Daily_Event : RaceView
{
    private const int Grey = 3, White = 4;
    private const float SecondsBetweenRanks = 30;

    /// <summary>
    /// The first three belong to the races by type_event; the last two are reached through Grey and
    /// White.
    /// </summary>
    private static readonly Colour[] COLOR = [new(0, 0.5f, 1), new(1, 0.64f, 0.1f), new(1, 0, 0), new(0.25f, 0.25f, 0.25f), new(1, 1, 1)];
    private static readonly double[] hours = [0.5, 1, 2];

    public Label lRank = null!, lTime = null!;
    public Picture sIcon = null!, sBG = null!;
    public SceneObject fxStar = null!;

    private readonly ScheduleWatch clockMission = new();
    private int playerState;

    protected override void OnEnable()
    {
        sBG.Tint = COLOR[type_event];
        // Subscribed before base.OnEnable, because that draws the button and may already ask for a
        // board.
        Messenger.Subscribe<SCDailyEventLeaderBoard>(OnUpdateLeaderBoard);
        base.OnEnable();
        Repeat(SecondsBetweenRanks, () =>
        {
            if (playerState == DailyStatePlayer.playing) AskForBoard();
        }, clock: Clock.Real);
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<SCDailyEventLeaderBoard>(OnUpdateLeaderBoard);
        base.OnDisable();
    }

    /// <summary>
    /// SCDailyEventHome queues race popups while this flag is true and then clears it, so
    /// destroying the button lets them be queued once more.
    /// </summary>
    protected override void OnDestroy() => SCDailyEventHome.isFirstTime = true;

    public override void OnEvent(DailyEventCenter races)
    {
        playerState = races.server.statePlayer[type_event];
        // The clock of a race that runs goes on until its board has answered.
        if (playerState == DailyStatePlayer.playing) base.DropClocks();
        else DropClocks();
        switch (playerState)
        {
            case DailyStatePlayer.zero or DailyStatePlayer.registering:
                Show(isRunning: false, White, TimeUnits.Hours(hours[type_event]));
                // A pending start goes before the wait for the next race. With both below 1 no
                // clock is followed, and the button stays as it is until the next message.
                if (SecondsToStart >= 1) clockRemain.Follow(DailyEventCenter.GetTag("start_in"), OnCountDownRemain);
                else if (SecondsToNext >= 1) clockNext.Follow(DailyEventCenter.GetTag("next_in"), OnCountDownNext);
                break;
            case DailyStatePlayer.playing:
                // Keeps a label that is already there, so a refresh in mid-race does not jump back
                // to the full length.
                Show(isRunning: true, White, lTime.Text.Length > 0 ? lTime.Text : TimeUnits.Hours(hours[type_event]));
                AskForBoard();
                break;
            case DailyStatePlayer.done:
                Show(isRunning: false, Grey, ScriptLocalization.race_over);
                // DailyEventCenter drops a board that was taken before the end, so the final one
                // has to be fetched here.
                if (SCDailyEventLeaderBoard.sc[type_event] == null) AskForBoard();
                clockNext.Follow(DailyEventCenter.GetTag("next_in"), OnCountDownNext);
                break;
        }
    }

    public void OnUpdateLeaderBoard(SCDailyEventLeaderBoard board)
    {
        // Boards of the other races arrive here too, and an answer can come after this race has
        // stopped running.
        if (board.eventType != type_event || playerState != DailyStatePlayer.playing) return;
        // A board without the player, or a rank of 0, leaves the label empty.
        lRank.Text = board.player?.rank is > 0 and var rank ? GameContext.FormatNumber(rank) : "";
        clockMission.Follow(SCDailyEventLeaderBoard.EndTag(type_event), OnCountMission);
    }

    public void OnClick()
    {
        if (HomeWays.IsOn(HomeWays.Switches.dailyEvent) && Presses.MayAct()) HomeWays.Show(nameof(Popup_Daily_Event), type_event);
    }

    public void OnCountDownNext(long tick)
    {
        if (SecondsToNext < 1) RefreshSoon();
    }

    public void OnCountDownRemain(long tick)
    {
        if (SecondsToStart < 1) RefreshSoon();
    }

    public void OnCountMission(long seconds)
    {
        // The label tells the end at once, while playerState stays at playing until the server's
        // new state arrives.
        lTime.Text = seconds < 1 ? ScriptLocalization.race_over : seconds.ToTime("hh:mm:ss");
        if (seconds < 1) RefreshSoon();
    }

    protected override void DropClocks()
    {
        base.DropClocks();
        clockMission.Drop();
    }

    /// <summary>
    /// Adds the race's number to the half-hour type, so the three race boards must follow one
    /// another in LeaderboardType in race order.
    /// </summary>
    private void AskForBoard() => new CSLeaderboard(LeaderboardType.daily_event_half_hour + type_event).Send(false);

    /// <summary>
    /// The icon's name ends in 0 for a running race and in 1 otherwise: race 2 while running is
    /// UI5_Skyrace_Icon2_0. Grey also switches the star effect off.
    /// </summary>
    private void Show(bool isRunning, int colour, string time)
    {
        (sIcon.Sprite, sIcon.Tint, fxStar.Active, lTime.Text) = ($"UI5_Skyrace_Icon{type_event}_{(isRunning ? 0 : 1)}", COLOR[colour], colour != Grey, time);
        if (!isRunning) lRank.Text = "";
    }
}
