/*
 * Turns three kinds of server messages into the labels of this popup: the mega tournament, the two
 * against two season and the duel competition. Each handler drops data of another shape and leaves
 * the labels as they were. The two tournament handlers also set a flag for whether the event runs,
 * and call RefreshPositionMenu once flag and texts are in place.
 */
namespace Quorvel.Game.Modes;

// What the server says of the tournaments and the competition.
public sealed partial class PopupExtra
{
    private const long Day = TimeServer.SecondsPerDay;

    private static readonly Colour Unseen = Colour.Parse("FFFFFF00");

    /// <summary>Hours and minutes up to one whole day, then days.</summary>
    public static string Countdown(long seconds) => seconds <= Day
        ? seconds.ToTime("hh:mm")
        : ScriptLocalization.count_days.WithNumber(seconds / Day);

    private static string Opens(string time) => ScriptLocalization.open_in.Replace("%{time}", time);

    private static string Ends(string time) => ScriptLocalization.end_in.Replace("%{time}", time);

    private void OnMegaTournament(Message message)
    {
        if (message.Data is not SCMegaTournament { status: SCMessage.SUCCESS, tournament: { } run }) return;
        // The message holds the seconds left until the start, so only exactly 0 counts as running.
        isMegaTournamentStart = run.startTimeRemain == 0;
        var isComplete = run.countRewarded == run.totalReward;
        lStartX4.Tint = isMegaTournamentStart && !isComplete ? Colour.White : Unseen;
        lClaimedInReward.Tint = isMegaTournamentStart ? Colour.White : Unseen;
        lClaimedInReward.Text = isComplete ? ScriptLocalization.complete : $"{ScriptLocalization.claimed_reward} {run.countRewarded}/{run.totalReward}";
        lStartX4.Text = $"{ScriptLocalization.start.ToUpperInvariant()} x{run.ticket}";
        // Countdown shows exactly 86,400 seconds as hours and minutes, and 90,000 as 1 day.
        lEndIn.Text = isMegaTournamentStart ? Ends(Countdown(run.endTimeRemain)) : Opens(Countdown(run.startTimeRemain));
        RefreshPositionMenu();
    }

    private void OnCoopPvPTournamentInfo(Message message)
    {
        if (message.Data is not SCCoopPvPTournamentInfo { status: SCMessage.SUCCESS, info: { } run }) return;
        is2vs2TournamentStart = run.state == PvP2vs2TournamentInfo.START;
        lEndIn2VS2.Text = is2vs2TournamentStart ? Ends(Countdown(run.endTimeRemain)) : Opens(Countdown(run.startTimeRemain));
        RefreshPositionMenu();
    }

    private void OnPvPCompetition(Message message)
    {
        // Both items must be boxed as long; a pair of ints would not match.
        if (message.Data is not (long left, long toStart)) return;
        // The wait for the start goes before the time left: 200,000 seconds show as 2 days,
        // 100,000 as a running clock. When neither number is above 0, the old text stays.
        if (toStart >= 2 * Day) lTimePvpCompetition.Text = Opens(ScriptLocalization.count_days.WithNumber(toStart / Day));
        else if (toStart > 0) lTimePvpCompetition.Text = Opens(toStart.ToTime("DD:", "hh:mm:ss"));
        else if (left > 0) lTimePvpCompetition.Text = Ends(left.ToTime("DD:", "hh:mm:ss"));
    }
}
