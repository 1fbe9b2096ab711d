/*
 * Schedules local reminders for the coming seven days when the game is paused for the first time
 * or quits. OnWake keeps one instance across scenes and hooks both events, which lead to PlanAnew:
 * it clears the old plan and has SetupNotifications schedule 14 reminders, two a day.
 * SetNotifications passes each through the chained setters, whose fields ScheduleLocalNotification
 * then reads.
 */
namespace Quorvel.Game.Sdk;

/// <summary>Plans a week of reminders when the player leaves: morning and evening, with a word of its own for Saturdays.</summary>
public sealed partial class NotificationsEasyMobileManager : Behaviour
{
    private const int DaysAWeek = 7;

    private static readonly TimeSpan DAILY_PUSH_TIME_1 = TimeSpan.FromHours(9);
    private static readonly TimeSpan DAILY_PUSH_TIME_3 = TimeSpan.FromHours(20);
    private static NotificationsEasyMobileManager? _instance;

    /// <summary>
    /// Read when the content is built, so it must be set before planning.
    /// </summary>
    public string? catID;

    private NotificationContent? _content;
    private TimeSpan _delayTime;
    private NotificationRepeat _notificationRepeat;
    /// <summary>
    /// Set at the first pause, so later pauses leave the plan alone; quitting plans again
    /// regardless.
    /// </summary>
    private bool setNotifi;

    private static ILocalNotifications Service => Outside.Services.Notifications;

    protected override void OnWake()
    {
        // A later instance leaves before it hooks the events, or every plan would be made twice.
        if (!this.IsFirst(ref _instance)) return;
        Object.KeepAcrossScenes();
        if (!Service.IsInitialized) Outside.Try(Service.Init);
        World.Paused += OnPaused;
        World.Quitting += PlanAnew;
    }

    protected override void OnDestroy()
    {
        World.Paused -= OnPaused;
        World.Quitting -= PlanAnew;
    }

    public void SetupNotifications(string where)
    {
        var now = WallClock.Now;
        foreach (var hour in (TimeSpan[])[DAILY_PUSH_TIME_1, DAILY_PUSH_TIME_3])
        {
            // At 10:00 the morning series begins tomorrow and the evening one today. At exactly
            // 9:00 the morning one also begins tomorrow, so no delay is zero or negative.
            var first = now.Date.AddDays(now.TimeOfDay < hour ? 0 : 1) + hour;
            for (var day = 0; day < DaysAWeek; day++)
            {
                var time = first.AddDays(day);
                // The clocks may be changed in between.
                var delay = time.ToUniversalTime() - now.ToUniversalTime();
                // Seven days in a row hold one Saturday, so each hour gets one weekly reminder and
                // six single ones.
                if (time.DayOfWeek == DayOfWeek.Saturday) SetNotifications(delay, ScriptLocalization.msg_push_local_type_4, NotificationRepeat.EveryWeek);
                else SetNotifications(delay, GetNotificationContentInCase(), NotificationRepeat.None);
            }
        }
    }

    public void SetNotifications(TimeSpan delay, string text, NotificationRepeat repeat) =>
        SetDelayTime(delay).SetNotificationContent(text).SetNotificationRepeat(repeat).ScheduleLocalNotification();

    public void ScheduleLocalNotification()
    {
        // Without a started service or a content the reminder is dropped silently.
        if (Service.IsInitialized && _content != null) Service.Schedule(_delayTime, _content, _notificationRepeat);
    }

    public static void CleanNotifications() => Service.Clear();

    /// <summary>Of what the player has left to take today; when there is nothing, any friendly word.</summary>
    public static string GetNotificationContentInCase()
    {
        // The caches keep the day of the month on which something was last taken; a differing day
        // means it is still open. The first match wins.
        var today = CachePvp.dateTime.Day;
        if (OrrinCacheGame.GetLastDayOf30Days() != today) return ScriptLocalization.msg_push_local_type_1;
        if (Gates.Wheel.IsOpen && OrrinCacheGame.GetDayUseFreeLuckyWheel() != today) return ScriptLocalization.msg_push_local_type_2;
        if (OrrinCacheGame.IsLuckyBoxFreeVideoDue(CachePvp.dateTime)) return ScriptLocalization.msg_push_local_type_3;
        // A remainder of 0 takes the last arm: 68 leaves 2 and picks MESS_3DAY_2, 69 leaves 0 and
        // picks MESS_3DAY_1.
        return (Rng.Looks.Range(0, 100) % 3) switch { 1 => ScriptLocalization.MESS_1DAY_3, 2 => ScriptLocalization.MESS_3DAY_2,
            _ => ScriptLocalization.MESS_3DAY_1 };
    }

    public NotificationsEasyMobileManager SetDelayTime(TimeSpan delay)
    {
        _delayTime = delay;
        return this;
    }

    public NotificationsEasyMobileManager SetNotificationContent(string text)
    {
        _content = new NotificationContent("Quorvel", "Ossenvale", text, new() { ["string"] = "OK", ["number"] = 3, ["bool"] = true, ["newUpdate"] = true },
            catID);
        return this;
    }

    public NotificationsEasyMobileManager SetNotificationRepeat(NotificationRepeat repeat)
    {
        _notificationRepeat = repeat;
        return this;
    }

    private void OnPaused(bool paused)
    {
        if (!paused || setNotifi) return;
        setNotifi = true;
        PlanAnew();
    }

    private void PlanAnew() => Outside.Try(() =>
    {
        // Clearing comes first, or a plan made at a pause would be doubled on quitting.
        CleanNotifications();
        SetupNotifications("Leaving");
    });
}
