namespace Quorvel.Game.Ui;

/// <summary>A number under which saves and messages know a class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class IdAttribute(int id) : Attribute
{
    public int id { get; } = id;
}
