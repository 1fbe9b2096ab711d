using System.Reflection;

namespace Quorvel.Game.Kit;

/// <summary>One event of an enemy and what a level lets happen then.</summary>
public sealed class EnemyEventInfo
{
    public string name = "";
    public bool hasParameter;
    public EnemyFieldInfo? parameter;
    public List<EnemyActionInfo> listAction = [];

    public EnemyEventInfo() { }

    public EnemyEventInfo(FieldInfo eventField)
    {
        name = eventField.Name;
        if (ReflectionUtils.GetEventParamType(eventField) is not { } type) return;
        hasParameter = true;
        parameter = new EnemyFieldInfo(type);
    }

    /// <summary>The actions against the methods that the enemy has now; what is gone disappears.</summary>
    public List<EnemyActionInfo> RefreshMethods(IReadOnlyList<MethodInfo> methods) =>
    [
        .. from old in listAction
           from method in methods
           where method.Name == old.name
           select new EnemyActionInfo { name = method.Name, parameters = old.RefreshParameters(method) },
    ];

    public bool Equals(EnemyEventInfo? other) =>
        other != null && name == other.name && hasParameter == other.hasParameter && listAction.SequenceEqual(other.listAction);

    public override bool Equals(object? obj) => Equals(obj as EnemyEventInfo);

    public override int GetHashCode() => name.GetHashCode();
}
