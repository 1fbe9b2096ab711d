namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ScheduleManager
{
    public void Add(Schedule schedule)
    {
        if (!_schedules.TryAdd(schedule.tag, schedule)) Log.Error($"There is a countdown \"{schedule.tag}\" already");
    }

    public void AddOverride(Schedule schedule) => _schedules[schedule.tag] = schedule;

    public void Add(string tag, long tick, Func<long, bool>? removeCondition) => AddOverride(tag, tick, removeCondition, null);
}
