/*
 * Shows the time left of one log-in sale, picking its schedule by a tag built from type, and the
 * ended text once less than a second remains.
 */
namespace Quorvel.Game.Ui;

/// <summary>When the log-in sale ends.</summary>
public sealed class Countdown : ScheduleLabel
{
    public define.login_event_type type;
    public Label lEndIn = null!;

    protected override string ScheduleTag => $"WrapperLogInSale_{type}_end_in";

    public override void OnCountDown(long seconds) =>
        lEndIn.Text = seconds < 1 ? ScriptLocalization.msg_event_ended : ScriptLocalization.end_in.WithTime(seconds, "DDd ");
}
