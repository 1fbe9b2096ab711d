namespace Quorvel.Engine;

/// <summary>Delays for what happens all through a battle.</summary>
public static class Alarms
{
    /// <summary>
    /// As <see cref="Behaviour.Delay"/>, for an action that is given its behaviour and so captures nothing:
    /// <c>this.After(2, gun => gun.Fire())</c>. There is no handle; <see cref="Behaviour.StopAll"/> ends it.
    /// </summary>
    public static void After<T>(this T starter, float seconds, Action<T> action, Clock? clock = null) where T : Behaviour =>
        RoutineRunner.Delay(starter, seconds, starter, action, clock);
}
