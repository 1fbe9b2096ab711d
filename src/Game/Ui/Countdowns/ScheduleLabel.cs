using Simple;

namespace Quorvel.Game.Ui;

/// <summary>Listens to one schedule for as long as it is shown.</summary>
public abstract class ScheduleLabel : SimpleBehaviour
{
    private Schedule? _schedule;

    protected abstract string ScheduleTag { get; }

    protected override void OnEnable()
    {
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        if ((_schedule = schedules!.Get(ScheduleTag)) == null) return;
        _schedule.action += OnCountDown;
        if (_schedule.tick > 0) OnCountDown(_schedule.tick);
    }

    protected override void OnDisable()
    {
        if (_schedule != null) _schedule.action -= OnCountDown;
        _schedule = null;
    }

    public abstract void OnCountDown(long seconds);
}

/// <summary>How long it is until the server's next day.</summary>
public sealed class UITimeNextDay : ScheduleLabel
{
    public EventCalls actionWhenNextDay = new();
    public Label lTime = null!;

    protected override string ScheduleTag => "next_day";

    protected override void OnEnable()
    {
        // Before the server has told its time, the machine's own has to do.
        if (Center.Instance.Get<ScheduleManager>()?.Get(ScheduleTag) == null) TimeServer.CountTimeRemainDay();
        base.OnEnable();
    }

    public override void OnCountDown(long seconds)
    {
        if (seconds <= 0) actionWhenNextDay.Invoke();
        lTime.Text = seconds > 0 ? ScriptLocalization.reset_in.Replace("%{time}", seconds.ToTime("hh:mm:ss")) : ScriptLocalization.loading;
    }
}
