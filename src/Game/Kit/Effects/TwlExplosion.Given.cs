namespace Quorvel.Game.Kit;

/// <summary>A blast that may stay on something that moves.</summary>
public class TwlExplosion : Behaviour
{
    public SceneObject? target;

    /// <summary>In the target's own space.</summary>
    public Vector2 offset;

    protected override void OnLateUpdate()
    {
        if (target.Alive() && target.ActiveInTree) Object.Position = target.ToWorld(offset);
    }

    protected override void OnDisable() => OnDespawned();

    public virtual void Despawn(float delay) => Delay(delay, OnAnimationExplosionFinish);

    public virtual void OnAnimationExplosionFinish() => BattlePools.ExplosionPool.Despawn(Object);

    protected virtual void OnDespawned() => target = null;
}
