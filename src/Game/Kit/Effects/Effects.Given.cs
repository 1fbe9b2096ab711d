namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EffectList
{
    public SceneObject? Fx_chargeShoot => Template("fx_chargeShoot");
    public SceneObject? ItemEventRotatePrefab => Template("ItemEventWeekly");

    /// <summary>The sign of silenced guns.</summary>
    public SlientController? FXSilent => field = field.OrNull() ?? Scenes.Find<SlientController>(alsoInactive: true);
}

public sealed partial class EffectDespawn
{
    /// <summary>For effects that stay on the screen's overlay and are shown again.</summary>
    public void DespawnactiveSkillText() => Delay(timeDelay, () =>
    {
        Get<Particles>()?.Stop();
        Object.Active = false;
    });

    /// <summary>The last picture of an animated effect calls this.</summary>
    public void OnAnimationExplosionFinish() => BattlePools.ExplosionPool.Despawn(Object);
}
