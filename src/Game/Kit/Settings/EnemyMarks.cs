namespace Quorvel.Game.Kit;

/// <summary>Marks a field that a turn may set on its enemies.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnemyFieldAttribute : Attribute;

/// <summary>Marks a method that a turn may bind to an enemy's events.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EnemyActionAttribute : Attribute
{
    public string displayName = "";
}

/// <summary>Names an event for whoever writes levels.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnemyEventCustomAttribute : Attribute
{
    public string displayName = "";
    public string paramName = "Parameter";
}
