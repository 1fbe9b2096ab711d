using System.Reflection;

namespace Quorvel.Game.Kit;

/// <summary>One event of an enemy and what a level lets happen then.</summary>
public sealed partial class EnemyEventInfo
{
    public string name = "";
    public bool hasParameter;
    public EnemyFieldInfo? parameter;
    public List<EnemyActionInfo> listAction = [];

    public EnemyEventInfo(FieldInfo eventField)
    {
        name = eventField.Name;
        if (ReflectionUtils.GetEventParamType(eventField) is not { } type) return;
        hasParameter = true;
        parameter = new EnemyFieldInfo(type);
    }
}
