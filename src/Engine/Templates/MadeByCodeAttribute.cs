namespace Quorvel.Engine;

/// <summary>Marks a behaviour that no template may name, so that another class of the same name stays unambiguous.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MadeByCodeAttribute : Attribute;
