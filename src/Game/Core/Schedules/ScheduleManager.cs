namespace Quorvel.Game.Core;

/// <summary>All running countdowns: of events, offers, seasons and the day.</summary>
public sealed partial class ScheduleManager : Simple.IInitialize
{
    private readonly Dictionary<string, Schedule> _schedules = [];

    /// <summary>Over, but still looked at.</summary>
    private readonly Dictionary<string, Schedule> _ended = [];

    public void OnInitialize()
    {
        _schedules.Clear();
        _ended.Clear();
    }

    /// <summary>One second later.</summary>
    public void Tick()
    {
        // What a callback adds or removes counts from the next second on; what it changes in a schedule counts at once.
        foreach (var schedule in _schedules.Values.ToArray())
        {
            schedule.tick = Math.Max(0, schedule.tick - 1);
            Guard(schedule.action, schedule);
            Guard(schedule.rootAction, schedule);
            if (schedule.removeCondition?.Invoke(schedule.tick) != true || _schedules.GetValueOrDefault(schedule.tag) != schedule) continue;
            _schedules.Remove(schedule.tag);
            if (schedule.action != null) _ended[schedule.tag] = schedule;
        }
    }

    /// <summary>So many seconds at once. What would have ended has its last second left, to end in its own way.</summary>
    public void Leap(long seconds)
    {
        foreach (var schedule in _schedules.Values) schedule.tick = Math.Max(Math.Min(schedule.tick, 1), schedule.tick - seconds);
    }

    /// <summary>Sets a countdown anew, also after its end: the next season may follow the last. The screens that show it stay with it.</summary>
    public Schedule AddOverride(string tag, long tick, Func<long, bool>? removeCondition, Action<long>? rootAction)
    {
        if (!_schedules.TryGetValue(tag, out var schedule))
            _schedules.Add(tag, schedule = _ended.Remove(tag, out var ended) ? ended : new Schedule { tag = tag });
        schedule.tick = tick;
        schedule.removeCondition = removeCondition;
        schedule.rootAction = rootAction;
        return schedule;
    }

    public void Remove(string tag) => _schedules.Remove(tag);

    public Schedule? Get(string tag) => _schedules.GetValueOrDefault(tag);

    /// <summary>One broken screen must not stop all clocks.</summary>
    private static void Guard(Action<long>? calls, Schedule schedule)
    {
        if (calls == null) return;
        foreach (var call in Delegate.EnumerateInvocationList(calls))
        {
            try
            {
                call(schedule.tick);
            }
            catch (Exception fault)
            {
                Log.Error(fault, $"The countdown \"{schedule.tag}\"");
            }
        }
    }
}
