using System.Reflection;

namespace Quorvel.Game.Kit;

public partial class BaseEnemy
{
    [EnemyEventCustom(displayName = "Started")] public EnemyEvent? started;
    [EnemyEventCustom(displayName = "Killed by player")] public EnemyEvent? killedByPlayer;
    [EnemyEventCustom(displayName = "Time out")] public EnemyEvent? timeout;
    [EnemyEventCustom(displayName = "After second", paramName = "Second")] public EnemyEvent<float> afterSecond = new();
    [EnemyEventCustom(displayName = "Reaching waypoint", paramName = "Waypoint")] public EnemyEvent<int> reachingWaypoint = new();

    private List<EnemyFinalField>? _before;

    /// <summary>For this life only: the next turn gets the enemy as its template says.</summary>
    public virtual void SetField(List<EnemyFinalField> fields)
    {
        foreach (var (field, value) in fields)
        {
            // A turn may mix kinds: what one does not have is not for it.
            if (field.DeclaringType!.IsInstanceOfType(this)) Overwrite(field, value);
        }
    }

    /// <summary>One public field, in the same way.</summary>
    public void SetForThisLife(string field, object? value) => Overwrite(GetType().GetField(field)!, value);

    private void Overwrite(FieldInfo field, object? value)
    {
        (_before ??= []).Add(new EnemyFinalField(field, field.GetValue(this)));
        field.SetValue(this, value);
    }

    private void ResetFields()
    {
        if (_before == null) return;
        for (var i = _before.Count - 1; i >= 0; i--) _before[i].field.SetValue(this, _before[i].value);
        _before.Clear();
    }

    /// <summary>Binds the turn's events to this enemy for this life.</summary>
    public virtual void SetAction(Dictionary<FieldInfo, List<EnemyFinalEvent>> events)
    {
        foreach (var (field, calls) in events)
        {
            if (!field.DeclaringType!.IsInstanceOfType(this)) continue;
            if (field.FieldType == typeof(EnemyEvent)) AddMethodToEvent(calls, field, this);
            else AddMethodToParameterEvent(calls, field);
        }
    }

    public void AddMethodToEvent(List<EnemyFinalEvent> calls, FieldInfo field, BaseEnemy target)
    {
        EnemyEvent? all = null;
        foreach (var call in calls)
        {
            if (call.FinalAction is { } action) all += () => action(this);
            else TwlLog.ReflectionLogError($"Event {field.Name} không có action");
        }
        field.SetValue(target, all);
    }

    public void AddMethodToParameterEvent(List<EnemyFinalEvent> calls, FieldInfo field)
    {
        if (field.GetValue(this) is not IClearedEvent bound)
        {
            TwlLog.ReflectionLogError($"Event {field.Name} có tham số cần được khởi tạo trước trong code");
            return;
        }
        foreach (var call in calls) bound.AddEvent(call, this);
    }

    public virtual IReadOnlyList<FieldInfo> GetFields() => EnemyMembers.Of(GetType()).Fields;

    public virtual IReadOnlyList<MethodInfo> GetMethods() => EnemyMembers.Of(GetType()).Methods;

    public virtual IReadOnlyList<FieldInfo> GetEvents() => EnemyMembers.Of(GetType()).Events;
}
