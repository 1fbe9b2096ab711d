namespace Quorvel.Game.Core;

/// <summary>Turns things towards a place little by little.</summary>
public static partial class HelperWexo
{
    /// <summary>Pictures of enemies look down: their underside turns to the direction. Call it each step.</summary>
    public static void LookAtToDirection(Vector2 diretion, SceneObject objLookAt, float speedLockAt) =>
        Turn(objLookAt, HelperWexopp.FacingAngle(diretion), speedLockAt);

    /// <summary>The same, but never further than this to either side of straight down.</summary>
    public static void LookAtToDirectionClamp(Vector2 diretion, SceneObject objLookAt, float clampValue, float speedLockAt) =>
        Turn(objLookAt, Math.Clamp(HelperWexopp.FacingAngle(diretion), -clampValue, clampValue), speedLockAt);

    public static void LookAtToPosition(Vector2 position, SceneObject objLookAt, float speedRotate) =>
        LookAtToDirection(position - objLookAt.Position, objLookAt, speedRotate);

    /// <summary>A direction turned clockwise, as seen on screen.</summary>
    public static Vector2 GetDirectionFromAngle_2(Vector2 vectorP, float angle) => Vector2.Normalize(Angles.Turn(vectorP, -angle));

    public static Vector2 GetDirectionFromAngle(Vector2 vectorP, float angle) => GetDirectionFromAngle_2(vectorP, angle);

    private static void Turn(SceneObject thing, float angle, float speed) =>
        thing.Rotation += Angles.Difference(thing.Rotation, angle) * MathF.Min(1, Time.Delta * speed);
}
