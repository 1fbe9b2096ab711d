/*
 * Moves a beam's target point, either at once or in an eased glide; in a glide only x and y
 * travel, while the depth changes immediately.
 */
namespace GAME_ZIZUR._7Zelto.Scripts;

/// <summary>A point that a beam follows.</summary>
public sealed class ChangeTarget : Behaviour
{
    public Ease animationCurve = Ease.InOutQuad;

    public void SetPos(float x, float y, float z) => (Object.Position, Object.Z) = (new Vector2(x, y), z);

    public void ChangePos(float x, float y, float z, float timeMove)
    {
        Object.Z = z;
        _ = Object.MoveTo(new Vector2(x, y), timeMove).Ease(animationCurve);
    }
}
