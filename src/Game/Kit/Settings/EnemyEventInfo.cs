using System.Reflection;

namespace Quorvel.Game.Kit;

/// <summary>One event of an enemy and what a level lets happen then.</summary>
public sealed partial class EnemyEventInfo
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

    public bool Equals(EnemyEventInfo? other) =>
        other != null && name == other.name && hasParameter == other.hasParameter && listAction.SequenceEqual(other.listAction);

    public override bool Equals(object? obj) => Equals(obj as EnemyEventInfo);

    public override int GetHashCode() => name.GetHashCode();
}
