namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class TutorialManager
{
    /// <summary>The lowest of the effects comes to lie just above the lesson's layer.</summary>
    public void ChangeLayerParticles(params SceneObject[] fxObjects)
    {
        var effects = fxObjects.SelectMany(thing => thing.GetAll<Particles>(alsoInactive: true)).ToArray();
        if (effects.Length == 0) return;

        var deltaLayer = Object.Need<Canvas>().Depth - effects.Min(effect => effect.Order) + 1;
        foreach (var effect in effects)
        {
            _listParticles.Insert(0, (effect, effect.Order));
            effect.Order += deltaLayer;
        }
    }
}
