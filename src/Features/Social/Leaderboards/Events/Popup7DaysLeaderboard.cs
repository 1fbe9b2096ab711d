/*
 * Shows the first week's four boards, one at a time, with a podium and two clocks. A tab's click
 * goes through Turn, which stores the board's type, empties the view and asks the server;
 * SC7DaysLeaderboard.OnData then sends the answer on to OnUpdateLeaderboard, which drops answers
 * for other boards. While isLoading is set no other board can be chosen, until an answer or a
 * timer of five seconds clears it. The clocks run from OnEnable's first tab on and are dropped in
 * OnDisable.
 */
using Simple;

namespace Quorvel.Game.Social;

/// <summary>One of the first week's four boards.</summary>
public sealed class SC7DaysLeaderboard : SCLeaderBoardBase
{
    public const string EndTag = "end_in_reward";

    public override string GetEvent() => Net.Events.EVENT_7_DAY_LEADERBOARD;

    public override void OnData()
    {
        // A refused answer goes no further, so the panel's tabs are released by its timer instead.
        if (status != SUCCESS) return;

        // The boards of the whole week tell when that ends, which the day's clock must not take up.
        if ((LeaderboardType)leaderboardType is LeaderboardType.event_7_day_campaign_day or LeaderboardType.event_7_day_aircraft_day)
            Center.Instance.Get<ScheduleManager>()?.AddOverride(EndTag, timeRemain, left => left < 1, left => timeRemain = left);
        Messenger.Send(this);
    }
}

/// <summary>The first week's rankings, by campaign and by ships, each of the day and of the whole week.</summary>
public sealed class Popup7DaysLeaderboard : BoardPanel<SC7DaysLeaderboard>
{
    private const float SecondsOfPatience = 5;

    /// <summary>In the order of the boards' numbers.</summary>
    public List<Button> btnActiveList = [];

    public Label lTitle = null!, lEndInDaily = null!, lEndInSeason = null!, lEventEnded = null!;
    public UIAvatar[] uiAvatarTop = [];
    public Label[] lNameTop = [];

    private readonly ScheduleWatch _day = new(), _season = new();
    private Routine? _patience;

    public LeaderboardType leaderboardType { get; private set; }

    protected override LeaderboardType Board => leaderboardType;

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetInChildren<UILeaderboardEndIn>(alsoInactive: true)?.SetTag(WrapperEvent7Days.GetTag("end_in"));
    }

    protected override void OnEnable()
    {
        // The base only schedules Open for a step later, so isLoading is already reset when Turn
        // checks it; a request left from the last visit would otherwise block the first tab.
        base.OnEnable();
        (lEndInDaily.Text, lEndInSeason.Text, isLoading) = ("", "", false);
        ShowWhetherItEnded();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _day.Drop();
        _season.Drop();
    }

    public void OnClickCampaignDaily() => Turn(LeaderboardType.event_7_day_campaign_day);

    public void OnClickCampaign() => Turn(LeaderboardType.event_7_day_campaign_total);

    public void OnClickAircraftDaily() => Turn(LeaderboardType.event_7_day_aircraft_day);

    public void OnClickAircraft() => Turn(LeaderboardType.event_7_day_aircraft_total);

    public override void OnUpdateLeaderboard(SC7DaysLeaderboard? board)
    {
        base.OnUpdateLeaderboard(board);
        // The base skips another board's answer without telling, so the test is repeated before
        // the clocks and the podium change.
        if (board == null || !IsMine(board)) return;

        _day.Follow(SC7DaysLeaderboard.EndTag, seconds => ShowTime(lEndInDaily, seconds));
        ShowWhetherItEnded();
        ShowPodium(board.Entries());
    }

    protected override bool IsMine(SC7DaysLeaderboard board) => board.leaderboardType == (int)leaderboardType;

    protected override void Open() => OnClickCampaignDaily();

    // The tabs wait for the answer, but not for one that is lost.
    protected override void Ask()
    {
        // An older timer would free the tabs too early: started at 0 seconds, it would end a
        // request sent at 3 after only two seconds.
        Stop(_patience);
        _patience = Delay(SecondsOfPatience, () => isLoading = false, Clock.Real);
        base.Ask();
    }

    // Also under the open page, whose clocks would stand at their last second.
    private void ShowWhetherItEnded()
    {
        // A missing wrapper counts as ended, just like one that no longer counts.
        var hasEnded = Center.Instance.Get<WrapperEvent7Days>() is not { IsCounting: true };
        (lEventEnded.Object.Active, lTitle.Object.Active) = (hasEnded, !hasEnded);
        if (hasEnded) lEndInDaily.Text = lEndInSeason.Text = "";
    }

    private static void ShowTime(Label label, long seconds)
    {
        if (seconds > 0) label.Text = seconds.ToTime("DD:", "hh:mm:ss").MakeColor("F55B5B");
    }

    private void Turn(LeaderboardType type)
    {
        // Relies on the four types being consecutive, with the day's boards at even distances:
        // event_7_day_aircraft_day gives 2, so it is daily and selects the third button.
        var tab = type - LeaderboardType.event_7_day_campaign_day;
        var isDaily = tab % 2 == 0;
        (lEndInDaily.Object.Active, lEndInSeason.Object.Active) = (isDaily, !isDaily);
        if (!isDaily) _season.Follow(WrapperEvent7Days.GetTag("end_in_reward"), seconds => ShowTime(lEndInSeason, seconds));
        if (isLoading) return;

        (leaderboardType, lTitle.Text) = (type,
            type <= LeaderboardType.event_7_day_campaign_total ? ScriptLocalization.m_title_7day_rank_2 : ScriptLocalization.m_title_7day_rank);
        for (var i = 0; i < btnActiveList.Count; i++) btnActiveList[i].Selected = i == tab;
        ClearLeaderboard();
        list.ShowLoading();
        // With no entries every place is hidden, so the previous board's first three do not stand
        // over the new one.
        ShowPodium([]);
        // Comes last because the request reads its board from leaderboardType, which is set above.
        Ask();
    }

    private void ShowPodium(List<LeaderBoardEventPlayerInfo> entries) => BoardFill.ShowPodium(entries, uiAvatarTop, lNameTop);
}
