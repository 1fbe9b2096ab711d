namespace Quorvel.Game.Combat;

/// <summary>A bullet that grows in flight, and is small again for its next one.</summary>
public sealed class BulletPlayerScale : Behaviour
{
    public TweenScale tweenScaleBullet = null!;
    public Vector2 sizeStart = Vector2.One;

    protected override void OnEnable() => tweenScaleBullet.Restart();

    protected override void OnDisable() => Object.LocalScale = sizeStart;
}
