namespace Quorvel.Game.Kit;

/// <summary>One place of a formation: who stands there, and whether it may be sent out.</summary>
public sealed class PointOfShape
{
    public readonly SceneObject transformPoint;

    /// <summary>Index among the turn's templates.</summary>
    public readonly int enemyType;
    public readonly bool hasAction;

    public PointOfShape(float x, float y, float z, int enemyType, bool hasAction, SceneObject? parent = null)
    {
        transformPoint = new SceneObject("Point", parent) { LocalPosition = new Vector2(x, y), Z = z };
        (this.enemyType, this.hasAction) = (enemyType, hasAction);
    }

    public Vector2 Point => transformPoint.Position;
}
