namespace Quorvel.Engine;

/// <summary>Marks a class that no template may name and no search finds, so that another one of the same name or kind stays unambiguous.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MadeByCodeAttribute : Attribute;
