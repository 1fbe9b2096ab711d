namespace Quorvel.Engine;

/// <summary>Names a layer and those it touches, on a class of the game; the engine finds it by itself. The default layer touches all.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class LayerAttribute(int number, string name, string touches = "") : Attribute
{
    public int Number { get; } = number;

    public string Name { get; } = name;

    /// <summary>Names, parted by blanks; one side of a pair is enough.</summary>
    public string Touches { get; } = touches;
}
