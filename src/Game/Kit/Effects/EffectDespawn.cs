namespace Quorvel.Game.Kit;

/// <summary>How an effect knows that it is over.</summary>
public enum TypeEffectDestroy
{
    AnimEffect = 0,
    PracticleEffect = 1,
}

/// <summary>Sends an effect home: after its time, or when its animation says so.</summary>
public sealed partial class EffectDespawn : Behaviour
{
    public TypeEffectDestroy typeEffect = TypeEffectDestroy.PracticleEffect;

    /// <summary>Game seconds of a particle effect.</summary>
    public float timeDelay = 1;

    /// <summary>It switches itself off when its time is up, also where no pool takes it back.</summary>
    public bool isDisable;

    protected override void OnEnable()
    {
        if (typeEffect == TypeEffectDestroy.PracticleEffect) Delay(timeDelay, DespawnByTime);
    }

    private void DespawnByTime()
    {
        Get<Particles>()?.Stop();
        if (!BattlePools.ExplosionPool.Despawn(Object) && isDisable) Object.Active = false;
    }
}
