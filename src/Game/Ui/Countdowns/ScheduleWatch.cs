namespace Quorvel.Game.Ui;

/// <summary>Lets one call of a screen follow a countdown, from the present second on.</summary>
public sealed class ScheduleWatch
{
    private Schedule? _schedule;
    private Action<long>? _show;

    /// <summary>In place of what it followed. Nothing happens when there is no such countdown.</summary>
    public void Follow(string tag, Action<long> show)
    {
        Drop();
        if ((_schedule = Simple.Center.Instance.Get<ScheduleManager>()?.Get(tag)) == null) return;

        _schedule.action += _show = show;
        show(_schedule.tick);
    }

    public void Drop()
    {
        _schedule?.action -= _show;
        _schedule = null;
    }
}
