namespace Quorvel.Game.Kit;

/// <summary>A formation: the places that its enemies take, in order.</summary>
public sealed class ShapeManager : Behaviour
{
    public readonly List<PointOfShape> points = [];
}
