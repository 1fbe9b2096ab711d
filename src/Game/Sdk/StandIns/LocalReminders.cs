/*
 * Keeps reminders in a remembered list and looks for due ones at Init and whenever the game pauses
 * or returns. TakeDue removes what is due, puts weekly ones back with a later date and hands out
 * the latest, which OnPaused shows only on return and if the player allows notices.
 */
namespace Quorvel.Game.Sdk;

/// <summary>
/// Stands in for the system's notifications with a list. One that falls due while the window is away is a toast on return; all others pass unseen.
/// </summary>
public sealed class LocalReminders : ILocalNotifications
{
    private readonly Remembered<List<Reminder>> _list = new("Reminders");

    public bool IsInitialized { get; private set; }

    public IReadOnlyList<Reminder> Pending => _list.Value;

    public void Init()
    {
        IsInitialized = true;
        // Has to come before TakeDue, which reads Due and would fail on an empty entry.
        _list.Value.RemoveAll(reminder => reminder?.Content?.Body == null);
        TakeDue();
        World.Paused += OnPaused;
    }

    public void Schedule(TimeSpan delay, NotificationContent content, NotificationRepeat repeat) =>
        _list.Change(list => list.Add(new Reminder(WallClock.UtcNow + delay, content, repeat)));

    public void Clear() => _list.Change(list => list.Clear());

    private void OnPaused(bool paused)
    {
        // TakeDue runs first whatever the other conditions say, so due reminders leave the list
        // even when no toast follows.
        if (TakeDue() is { } latest && !paused && CachePvp.CanReceiveNotify == 1) Notifier.Tell(latest.Content.Body, clickSuccess: true, showTime: 3);
    }

    private Reminder? TakeDue()
    {
        var now = WallClock.UtcNow;
        var due = _list.Value.FindAll(reminder => reminder.Due <= now);
        if (due.Count == 0) return null;
        _list.Change(list =>
        {
            list.RemoveAll(due.Contains);
            // Moves on by whole weeks to a date after now: one due 10 days ago gets 10 / 7 + 1 = 2
            // weeks and falls due in 4 days.
            list.AddRange(due.Where(one => one.Repeat == NotificationRepeat.EveryWeek)
                .Select(one => one with { Due = one.Due.AddDays(((now - one.Due).Days / 7 + 1) * 7) }));
        });
        return due.MaxBy(reminder => reminder.Due);
    }

    public sealed record Reminder(DateTime Due, NotificationContent Content, NotificationRepeat Repeat);
}
