using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>What a level binds to a moment of an enemy's life.</summary>
public delegate void EnemyEvent();

/// <summary>One call of an event with a parameter: at this second, at this waypoint.</summary>
public sealed class EnemyEventUnit<T>(T param, EnemyEvent? action)
{
    public readonly T param = param;
    public readonly EnemyEvent? action = action;

    public void Invoke() => action?.Invoke();
}

/// <summary>An event whose calls each have a key; the enemy decides when a key is due.</summary>
public sealed partial class EnemyEvent<T> : IEnumerable<EnemyEventUnit<T>>, IClearedEvent, ICopied
{
    public readonly List<EnemyEventUnit<T>> events = [];

    public void AddEvent(EnemyFinalEvent eventInfo, BaseEnemy enemy)
    {
        if (eventInfo.param is not T key)
        {
            TwlLog.ReflectionLogError($"Parameter {eventInfo.param} không phải kiểu {typeof(T).Name}");
            return;
        }
        var call = eventInfo.FinalAction;
        if (call == null) TwlLog.ReflectionLogError("Tồn tại Event không có action");
        events.Add(new EnemyEventUnit<T>(key, call == null ? null : () => call(enemy)));
    }

    public void ClearEvent() => events.Clear();

    public List<EnemyEventUnit<T>>.Enumerator GetEnumerator() => events.GetEnumerator();

    IEnumerator<EnemyEventUnit<T>> IEnumerable<EnemyEventUnit<T>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Each enemy has events of its own, empty until its turn binds them.</summary>
    object ICopied.CopySelf() => new EnemyEvent<T>();
}

/// <summary>An event with a parameter, whatever its type.</summary>
internal interface IClearedEvent
{
    void AddEvent(EnemyFinalEvent eventInfo, BaseEnemy enemy);

    void ClearEvent();
}
