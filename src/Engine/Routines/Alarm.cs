namespace Quorvel.Engine;

/// <summary>Delays for what happens all through a battle.</summary>
public static class Alarms
{
    /// <summary>
    /// As <see cref="Behaviour.Delay"/> in game time, but it allocates nothing while the action captures nothing:
    /// <c>this.After(2, gun => gun.Fire())</c>. There is no handle; <see cref="Behaviour.StopAll"/> ends it.
    /// </summary>
    public static void After<T>(this T starter, float seconds, Action<T> action) where T : Behaviour => RoutineRunner.After(starter, seconds, starter, action);
}

/// <summary>What a delay without a handle calls. When it is over, the next such delay takes it again.</summary>
internal sealed class Alarm
{
    private static readonly Stack<Alarm> Spare = [];

    private readonly Routine _routine;
    private (object Subject, object Action, Action<object, object> Call) _due;

    private Alarm() => _routine = new Routine(this);

    public static Routine For<T>(T subject, Action<T> action) where T : class
    {
        var alarm = Spare.TryPop(out var spare) ? spare : new Alarm();
        alarm._due = (subject, action, static (subject, action) => ((Action<T>)action)((T)subject));
        return alarm._routine;
    }

    public void Ring() => _due.Call(_due.Subject, _due.Action);

    public void PutAway()
    {
        _due = default;
        _routine.LetGo();
        Spare.Push(this);
    }
}
