namespace Quorvel.Game.Ui;

public static partial class EffectExtensions
{
    /// <summary>Takes its pace from a curve, where the template gives one.</summary>
    public static Tween Paced(this Tween tween, Curve? curve) => curve == null ? tween : tween.Ease(curve);

    /// <summary>Moves within what it hangs under, in whole pixels, so that texts do not shimmer.</summary>
    public static Tween MoveSnapped(this SceneObject thing, Vector2 end, float seconds) =>
        Tweens.To(() => thing.LocalPosition, place => thing.LocalPosition = place == end ? end : Vector2.Round(place), end, seconds).For(thing);
}
