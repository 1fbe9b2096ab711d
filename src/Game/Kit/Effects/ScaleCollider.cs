namespace Quorvel.Game.Kit;

/// <summary>Lets the area of an effect grow to its full size, then ends the effect.</summary>
public sealed class ScaleCollider : Behaviour
{
    public SceneObject colliderFx = null!;
    public float timeDoScale = 1;

    protected override void OnEnable()
    {
        // Hidden half way and shown again it would end with the first growth.
        Tweens.KillAll(colliderFx);
        colliderFx.LocalScale = Vector2.Zero;
        colliderFx.ScaleTo(1, timeDoScale).Ease(Ease.Linear).WhenDone(() =>
        {
            colliderFx.LocalScale = Vector2.Zero;
            if (Object.Parent is { } parent) parent.Active = false;
        });
    }
}
