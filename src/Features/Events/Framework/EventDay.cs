namespace Quorvel.Game.Events;

/// <summary>On the clock of what an event gives anew each day: on its last day it tells the event's end instead.</summary>
public sealed class EventDay : Behaviour
{
    private const float SecondsBetweenLooks = 1;

    /// <summary>The event's class.</summary>
    public string Of = "";

    private TimeLeft _clock = null!;

    protected override void OnWake() => _clock = Object.Need<TimeLeft>();

    protected override void OnEnable()
    {
        Look();
        Repeat(SecondsBetweenLooks, Look);
    }

    private void Look()
    {
        var running = Simple.Center.Instance.All<IEWrapper>().FirstOrDefault(one => one.GetType().Name == Of);
        // Past the end the days go on, so it follows them no more.
        (_clock.Term, _clock.EndedTerm, _clock.Schedule) = EventScreens.HasNoTomorrow(running)
            ? (ScriptTerms.end_in, running!.Available ? ScriptTerms.msg_event_last_days : ScriptTerms.msg_event_ended,
                running.SecondsLeft > 0 ? define.tag.next_day : "")
            : (ScriptTerms.reset_in, "", define.tag.next_day);
    }
}
