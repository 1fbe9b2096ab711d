/*
 * Keeps the last board of each of the day's three races and shows one race with its mission,
 * countdown, ranking and chest. An accepted board is stored by eventType, may start the countdown
 * to the race's end, goes to DailyEventCenter and is then published; the panel shows the mission
 * of those that match its type_event. What it shows depends on the player's state in the center
 * together with the mission's remaining time. Set belongs before enabling, since the board, the
 * clocks and the chest follow type_event. Requests delayed through Later share one routine, so a
 * newer one replaces the older.
 */
using Simple;

namespace Quorvel.Game.Social;

/// <summary>The board of one of the day's three races, with what that race is about.</summary>
public sealed class SCDailyEventLeaderBoard : SCEventBoard
{
    /// <summary>
    /// Three slots, indexed by eventType 0 to 2; OnData turns away anything outside that range
    /// before it writes.
    /// </summary>
    private static readonly PerAccount<SCDailyEventLeaderBoard?[]> Last = new(() => new SCDailyEventLeaderBoard?[3]);

    public int eventType;
    public DailyMissionData? missionData;

    /// <summary>The last of each race.</summary>
    public static SCDailyEventLeaderBoard?[] sc => Last.Value;

    public static string EndTag(int race) => DailyEventCenter.GetTag($"end_in{race}");

    public override string GetEvent() => Net.Events.DAILY_EVENT_LEADERBOARD;

    public override void OnData()
    {
        if (status != SUCCESS || eventType < 0 || eventType >= sc.Length) return;
        // Stored before the center and the subscribers hear of it, so whoever reads sc in answer
        // already finds this board.
        sc[eventType] = this;
        // A missing mission compares as false here, so neither null nor a time of 0 starts a
        // countdown.
        if (missionData?.timeRemain > 0)
            Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(EndTag(eventType), missionData.timeRemain, left => left < 1, null);
        Center.Instance.Get<DailyEventCenter>()?.TakeBoard(this);
        Messenger.Send(this);
    }
}

/// <summary>One race: its mission, its time, its ranking, and afterwards the own chest.</summary>
public sealed class UI_Daily_LeaderBoard : BoardPanel<SCDailyEventLeaderBoard>
{
    private const float SecondsToRefresh = 4, SecondsToShrink = 0.2f, SecondsBetweenRanks = 15;
    private const int RuleWidth = 500;

    /// <summary>
    /// The seconds at which the bar of each race is full, indexed by type_event.
    /// </summary>
    private static readonly int[] maxTimes = [1800, 3600, 7200];

    private static readonly string[] Missions =
    [
        "win_new_levels_fastest", "win_pvp_matches_fastest", "kill_bosses_fastest", "use_skills_fastest", "collect_gems_fastest", "collect_gold_fastest",
        "kill_enemies_fastest", "collect_energy_fastest", "pvp_winning_streak_fastest", "win_most_pvp_matches", "collect_most_gems", "kill_most_enemies",
        "open_most_chest", "pvp_most_winning_streak", "win_most_new_levels", "collect_most_gold", "use_most_skills", "collect_most_energy", "kill_most_bosses",
    ];

    public SceneObject lNextTime = null!, bClaim = null!, bInfo = null!, reached = null!;
    public Label lTime = null!, lMission = null!, lEnd = null!, lNext = null!;
    public Picture fill = null!;
    public int maxLength = 500;
    public int type_event;

    private readonly ScheduleWatch clockNext = new(), clockRemain = new();
    private Action? actionClaim;
    private Routine? IECount;

    /// <summary>
    /// A type_event of 0 gives daily_event_half_hour; the other two races rely on their enum values
    /// following it directly.
    /// </summary>
    protected override LeaderboardType Board => LeaderboardType.daily_event_half_hour + type_event;

    private static DailyEventCenter center => Center.Instance.GetOrCreate<DailyEventCenter>()!;

    private static string Charging => ScriptLocalization.charging + "...";

    private int State => center.server.statePlayer.ElementAtOrDefault(type_event);

    protected override void OnEnable()
    {
        (lMission.Text, lTime.Text, fill.Size) = ("", "00:00:00", fill.Size with { X = maxLength });
        lNextTime.Active = false;
        lTime.Object.Active = false;
        reached.Active = bClaim.Active = false;
        actionClaim = null;
        base.OnEnable();
        Repeat(SecondsBetweenRanks, () =>
        {
            // The ranking moves while the race runs, so it is asked for again at each tick; in
            // other states the tick does nothing.
            if (State == DailyStatePlayer.playing) new CSLeaderboard(Board).Send(false);
        }, clock: Clock.Real);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        DropClocks();
        Stop(IECount);
    }

    public UI_Daily_LeaderBoard Set(int type)
    {
        type_event = type;
        return this;
    }

    /// <summary>
    /// A key from Missions is looked up with a prefix: win_new_levels_fastest becomes
    /// daily_event_win_new_levels_fastest, and the value replaces its placeholder. The quest
    /// mission has a placeholder spelled differently, hence its own case. An unknown key is shown
    /// as it stands, and null gives an empty text.
    /// </summary>
    public static string GetText(string? key, int value) =>
        key == "complete_5_quest_fastest" ? ScriptLocalization.daily_event_complete_quest_fastest.Replace("%{num_ber}", GameContext.FormatNumber(value))
        : Missions.Contains(key) ? LocalizationManager.GetTranslation("daily_event_" + key).Replace("%{number}", GameContext.FormatNumber(value))
        : key ?? "";

    public override void OnUpdateLeaderboard(SCDailyEventLeaderBoard? board)
    {
        // A null board or one of another race leaves the mission and the clocks alone, but is
        // still handed to the base.
        if (board != null && IsMine(board)) ShowMission(board);
        base.OnUpdateLeaderboard(board);
    }

    public void OnClaim()
    {
        if (Presses.MayAct()) actionClaim?.Invoke();
    }

    public void OnCLickInfo() =>
        PanelTooltipInfo.Instance?.SetPosition(bInfo.Position.X, bInfo.Position.Y).ShowInfo(ScriptLocalization.daily_event_rule, RuleWidth, isAuto: false);

    protected override bool IsMine(SCDailyEventLeaderBoard board) => board.eventType == type_event;

    protected override void Open()
    {
        // After the race the kept board is shown without a request. If it still has time remaining
        // it is not the final one, and ShowMission then asks for a newer one after four seconds.
        if (State == DailyStatePlayer.done && SCDailyEventLeaderBoard.sc[type_event] is { } final) OnUpdateLeaderboard(final);
        else Ask();
    }

    private void ShowMission(SCDailyEventLeaderBoard board)
    {
        var mission = board.missionData ?? new();
        lMission.Text = GetText(mission.key, mission.value);
        // A mission without a target never counts as reached, and neither does one while the
        // center has no client data, since comparing null gives false.
        reached.Active = State == DailyStatePlayer.playing && mission.value > 0 && center.client?.ScoreOf(type_event) >= mission.value;
        // The clocks of the former board stop first, so just the one that fits the new state is
        // started below.
        DropClocks();
        switch (State, mission.timeRemain > 0)
        {
            // The final board is on its way. Asking at every answer would get the line closed.
            case (DailyStatePlayer.done, true):
                Later(Ask);
                break;
            case (DailyStatePlayer.done, false):
                lNextTime.Active = true;
                lTime.Object.Active = false;
                lEnd.Text = ScriptLocalization.msg_event_ended;
                fill.Object.Active = false;
                // The final board is here, so a request still waiting from an earlier answer is
                // dropped.
                Stop(IECount);
                clockNext.Follow(DailyEventCenter.GetTag("next_in"), _ => ShowNext());
                OfferChest(board);
                break;
            case (DailyStatePlayer.playing, true):
                (lNextTime.Active, lTime.Object.Active, fill.Object.Active) = (false, true, true);
                clockRemain.Follow(SCDailyEventLeaderBoard.EndTag(type_event), ShowRemaining);
                break;
            case (DailyStatePlayer.playing, false):
                // The time is up but the center still has the player as playing, so the center is
                // made to send after a pause.
                Refresh();
                break;
        }
    }

    private void ShowRemaining(long seconds)
    {
        lTime.Text = seconds < 1 ? Charging : seconds.ToTime("DD:", "hh:mm:ss");
        // The bar shrinks in proportion to the time left: with 900 of 1800 seconds and a maxLength
        // of 500 it is 250 wide. More time than the race's full length is capped at maxLength.
        var width = Math.Min(maxLength, seconds * maxLength / maxTimes[type_event]);
        Tweens.To(() => fill.Size.X, x => fill.Size = fill.Size with { X = x }, (float)width, SecondsToShrink).For(this);
        if (seconds < 1) Refresh();
    }

    private void ShowNext()
    {
        // Reads the center's time instead of the clock's own; a missing entry counts as 0 and
        // leads to the refresh below.
        var seconds = center.server.timeNextRegister.ElementAtOrDefault(type_event);
        lNext.Text = seconds < 1 ? Charging : ScriptLocalization.title_next_war_start.Replace("%{value}", seconds.ToTime("DD:", "hh:mm:ss"));
        if (seconds < 1) Refresh();
    }

    private void OfferChest(SCDailyEventLeaderBoard board)
    {
        // A board without an own entry gives rank 0 and so no chest. Ranks 1 to 3 read lists 0 to
        // 2 of the box, and rank 4 or lower wins nothing.
        var chest = !center.IsClaimed(type_event) ? PrizeTiers.Of(Board).For(board.player?.rank ?? 0, board).Chest : null;
        bClaim.Active = chest != null;
        actionClaim = chest == null ? null : () => Claim(board, chest);
    }

    private void Claim(SCDailyEventLeaderBoard board, List<RewardInfo> chest)
    {
        // Without the popup nothing is claimed, and the button stays for another press.
        if (PopupRegistry.Current?.GetPopup<PopupRewardItem>() is not { } popup) return;
        Prefs.Together(() =>
        {
            center.ClaimReward(type_event);
            popup.SetWhyWhere(Why_SourceSink.DailyEvent, Where_SourceSink.SeasonReward).SetRewards(chest).ShowPopup();
        });
        (actionClaim, bClaim.Active) = (null, false);
        // Published once more so that subscribers can redraw after the claim.
        Messenger.Send(board);
    }

    private void Refresh()
    {
        // A clock still running at zero would call this again, and each call restarts the
        // four-second wait, so the clocks go first.
        DropClocks();
        Later(() => center.SendHome(false));
    }

    private void Later(Action ask)
    {
        Stop(IECount);
        IECount = Delay(SecondsToRefresh, ask);
    }

    private void DropClocks()
    {
        clockNext.Drop();
        clockRemain.Drop();
    }
}
