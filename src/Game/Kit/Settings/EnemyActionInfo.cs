using System.Reflection;

namespace Quorvel.Game.Kit;

/// <summary>One method of an enemy that an event calls, with its arguments by name.</summary>
public sealed class EnemyActionInfo
{
    public string name = "";
    public List<EnemyFieldInfo> parameters = [];

    public EnemyActionInfo() { }

    public EnemyActionInfo(MethodInfo method)
    {
        name = method.Name;
        parameters = RefreshParameters(method);
    }

    /// <summary>The arguments as the method wants them now; old values stay where they fit.</summary>
    public List<EnemyFieldInfo> RefreshParameters(MethodInfo method)
    {
        var fresh = new List<EnemyFieldInfo>();
        foreach (var parameter in method.GetParameters())
        {
            var info = new EnemyFieldInfo(parameter);
            info.TryImport(parameters.Find(p => p.name == info.name), parameter.ParameterType);
            fresh.Add(info);
        }
        return fresh;
    }

    /// <summary>The same call; the values may differ.</summary>
    public bool Equals(EnemyActionInfo? other) =>
        other != null && name == other.name && parameters.Count == other.parameters.Count
        && parameters.Zip(other.parameters).All(p => p.First.isEngineObject == p.Second.isEngineObject && p.First.name == p.Second.name);

    public override bool Equals(object? obj) => Equals(obj as EnemyActionInfo);

    public override int GetHashCode() => name.GetHashCode();
}
