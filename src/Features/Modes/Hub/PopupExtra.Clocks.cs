/*
 * Turns the server's answers into running clocks and tile states. Each handler passes the seconds
 * left to Follow, which stores the end in _clocks; ShowClocks, run every second from OnEnable,
 * redraws the labels from there. The two tournament handlers also set the flags by which
 * RefreshPositionMenu sorts the tiles.
 */
namespace Quorvel.Game.Modes;

// What the server says of the tournaments and the competition.
public sealed partial class PopupExtra
{
    private const long Day = TimeServer.SecondsPerDay;

    private static readonly Colour Unseen = Colour.Parse("FFFFFF00");

    /// <summary>The second that each clock counts down to, and how it tells what is left.</summary>
    private readonly Dictionary<Label, (long End, Func<long, string> TextOf)> _clocks = [];

    /// <summary>Hours and minutes up to one whole day, then days.</summary>
    public static string Countdown(long seconds) => seconds <= Day
        ? seconds.ToTime("hh:mm")
        : ScriptLocalization.count_days.WithNumber(seconds / Day);

    private static string Opens(string time) => ScriptLocalization.open_in.Replace("%{time}", time);

    private static string Ends(string time) => ScriptLocalization.end_in.Replace("%{time}", time);

    /// <summary>
    /// Whole days from two days on, with the rest dropped: 172,800 seconds count as 2 days, and so
    /// do 259,199. One second below two days the finer format takes over.
    /// </summary>
    private static string CompetitionTime(long seconds) =>
        seconds >= 2 * Day ? ScriptLocalization.count_days.WithNumber(seconds / Day) : seconds.ToTime("DD:", "hh:mm:ss");

    private void Follow(Label clock, long seconds, Func<long, string> textOf)
    {
        // Stores the end rather than the rest, so a late tick loses no time: 90 seconds left at
        // second 1000 gives 1090, and at 1030 the clock shows 60. A new answer for the same label
        // replaces the old end.
        _clocks[clock] = (TimeServer.totalSeconds + seconds, textOf);
        clock.Text = textOf(seconds);
    }

    private void ShowClocks()
    {
        // A clock past its end stays at zero until another answer comes.
        foreach (var (clock, (end, textOf)) in _clocks) clock.Text = textOf(Math.Max(0, end - TimeServer.totalSeconds));
    }

    private void OnMegaTournament(Message<SCMegaTournament> message)
    {
        if (message.Data is { status: not SCMessage.SUCCESS } refused && NetManager.LogsMessages)
            Notifier.Tell($"SCMegaTournament ----- status : {refused.status} - {refused.message}", clickSuccess: false);
        // Without a successful answer that carries a tournament, the tile stays as it was.
        if (message.Data is not { status: SCMessage.SUCCESS, tournament: { } run }) return;
        // No seconds left to the start means that it is running.
        isMegaTournamentStart = run.startTimeRemain == 0;
        var isComplete = run.countRewarded == run.totalReward;
        lStartX4.Object.Active = isMegaTournamentStart && !isComplete;
        // The text is set before the start as well, but kept in the Unseen tint until then.
        lClaimedInReward.Tint = isMegaTournamentStart ? Colour.White : Unseen;
        lClaimedInReward.Text = isComplete ? ScriptLocalization.complete
            : $"{ScriptLocalization.claimed_reward.BeforeValue()}{run.countRewarded}/{run.totalReward}";
        lStartX4.Text = $"{ScriptLocalization.start.ToUpperInvariant()} x{run.ticket}";
        if (isMegaTournamentStart) Follow(lEndIn, run.endTimeRemain, left => Ends(Countdown(left)));
        else Follow(lEndIn, run.startTimeRemain, left => Opens(Countdown(left)));
        // Moves tiles only until the hub stands; a later answer changes the texts and leaves the
        // order alone.
        RefreshPositionMenu();
    }

    private void OnCoopPvPTournamentInfo(Message<SCCoopPvPTournamentInfo> message)
    {
        if (message.Data is not { status: SCMessage.SUCCESS, info: { } run }) return;
        // The state decides here, not the seconds to the start as in the other tournament.
        is2vs2TournamentStart = run.state == PvP2vs2TournamentInfo.START;
        if (is2vs2TournamentStart) Follow(lEndIn2VS2, run.endTimeRemain, left => Ends(Countdown(left)));
        else Follow(lEndIn2VS2, run.startTimeRemain, left => Opens(Countdown(left)));
        RefreshPositionMenu();
    }

    private void OnPvPCompetition(Message<(long Left, long ToStart)> message)
    {
        var (left, toStart) = message.Data;
        // The start has precedence; when neither number is above zero, the label and its clock
        // stay untouched.
        if (toStart > 0) Follow(lTimePvpCompetition, toStart, seconds => Opens(CompetitionTime(seconds)));
        else if (left > 0) Follow(lTimePvpCompetition, left, seconds => Ends(CompetitionTime(seconds)));
    }
}
