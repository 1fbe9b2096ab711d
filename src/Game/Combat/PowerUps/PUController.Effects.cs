namespace Quorvel.Game.Combat;

// What is seen on the ship when it picks something up. An effect that the level lacks is skipped.
public sealed partial class PUController
{
    private const double SecondsBetweenGlints = 0.1;

    private static readonly PerRun<double> LastGlint = new(() => -SecondsBetweenGlints);

    public static void Pool_EffectTriggerItem(SceneObject ship) => ShowOn(ship, EffectList.Instance?.PlayerTriggerItem);

    public static void Pool_EffectTriggerGem(SceneObject ship) => ShowOn(ship, EffectList.Instance?.PlayerTriggerGem);

    public static void Pool_EffectTriggerPowerUp(SceneObject ship) => ShowOn(ship, EffectList.Instance?.PlayerTriggerPowerUp);

    /// <summary>Many coins come home together; their glints would add up to a blaze.</summary>
    public static void Pool_EffectTriggerCoin(SceneObject ship)
    {
        if (Time.RealNow - LastGlint.Value < SecondsBetweenGlints) return;
        LastGlint.Value = Time.RealNow;
        ShowOn(ship, EffectList.Instance?.PlayerTriggerCoin);
    }

    /// <summary>Words that float up from the ship.</summary>
    public static void Pool_EffectTriggerItemPowerup(SceneObject? effect, SceneObject ship, string text) =>
        ShowOn(ship, effect)?.Get<EffectItemPowerup>()?.Show(text);

    private static SceneObject? ShowOn(SceneObject ship, SceneObject? effect) =>
        effect != null && ship.ActiveInTree ? BattlePools.EffectPool.Spawn(effect, parent: ship) : null;
}
