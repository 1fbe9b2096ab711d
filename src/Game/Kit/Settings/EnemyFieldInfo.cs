using System.Reflection;

namespace Quorvel.Game.Kit;

/// <summary>One value of a level's settings: a text to decode, or an object.</summary>
public sealed class EnemyFieldInfo
{
    public string name = "";
    public bool isEngineObject;
    public string stringValue = "";
    public object? objectValue;

    public EnemyFieldInfo() { }

    public EnemyFieldInfo(Type type)
    {
        isEngineObject = ReflectionUtils.IsEngineObject(type);
        if (!isEngineObject) stringValue = ReflectionUtils.GetDefaultValue(type);
    }

    public EnemyFieldInfo(FieldInfo field) : this(field.FieldType) => name = field.Name;

    public EnemyFieldInfo(ParameterInfo parameter) : this(parameter.ParameterType)
    {
        name = parameter.Name!;
        if (!isEngineObject && parameter.HasDefaultValue) stringValue = ReflectionUtils.Encode(parameter.DefaultValue);
    }

    /// <summary>Takes over another record's value as far as it still fits the type.</summary>
    public void TryImport(EnemyFieldInfo? other, Type type)
    {
        if (other == null) return;
        if (isEngineObject) objectValue = other.objectValue;
        else if (ReflectionUtils.TryDecode(type, other.stringValue, out _)) stringValue = other.stringValue;
    }

    /// <summary>The same value, whatever the names.</summary>
    public bool Equals(EnemyFieldInfo? other) =>
        other != null && (isEngineObject ? ReferenceEquals(objectValue, other.objectValue) : stringValue == other.stringValue);

    public override bool Equals(object? obj) => Equals(obj as EnemyFieldInfo);

    public override int GetHashCode() => isEngineObject ? 0 : stringValue.GetHashCode();
}
