/*
 * Ties the icon to the schedule found under tagCount whenever it is enabled, and unties it when
 * disabled. So tagCount, onClick and Wrapper have to be set while it is inactive, as Place does;
 * without a schedule the label stays as it was.
 */
namespace Quorvel.Game.Events;

/// <summary>An event's icon in the column: its time left, its red dot, and the way in.</summary>
public abstract class UIEBase : SimpleBehaviour, IElement
{
    public string tagCount = "";
    public Label lCountDown = null!;
    public SceneObject? Dot;
    public Action? onClick;

    private Schedule? _schedule;

    public IEWrapper? Wrapper { get; set; }

    protected virtual string DayFormat => "DDd ";

    protected override void OnEnable()
    {
        Context.Get<ScheduleManager>(out var schedules);
        if ((_schedule = schedules?.Get(tagCount)) == null) return;

        _schedule.action = _schedule.action.Add(OnCountDown);
        // Shows the present time at once instead of waiting for the next tick.
        OnCountDown(_schedule.tick);
    }

    protected override void OnDisable() => _schedule?.action -= OnCountDown;

    public virtual void OnCountDown(long seconds)
    {
        var hasEnded = seconds < 1;
        lCountDown.Text = hasEnded ? ScriptLocalization.msg_event_ended : ScriptLocalization.end_in.WithTime(seconds, DayFormat);
        Dot?.Active = !hasEnded && Wrapper?.Notices > 0;
    }

    public void OnClick() => onClick?.Invoke();
}
