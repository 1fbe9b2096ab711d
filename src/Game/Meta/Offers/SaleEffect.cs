/*
 * Blinks a sale badge in a coroutine that has no end of its own, so whoever runs it must stop it.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Lets a sale's badge spring up, stay a while and go, again and again.</summary>
public static class SaleEffect
{
    private const float SecondsToGrow = 0.3f;

    public static IEnumerator PingPong(SceneObject badge, SceneObject effect, float delay, float timeShow, float timeHide, Curve? curve)
    {
        yield return Wait.RealSeconds(delay);
        while (true)
        {
            badge.Active = effect.Active = true;
            // Grows in real time: frames of 0.03 seconds add 0.1 each, so it takes about ten.
            for (var share = 0f; share < 1; share += Time.RealDelta / SecondsToGrow)
            {
                badge.LocalScale = new Vector2(curve?.At(share) ?? Ease.OutBack.At(share));
                yield return null;
            }

            // The loop ends before share 1 is drawn, so full size is set here.
            badge.LocalScale = Vector2.One;
            yield return Wait.RealSeconds(timeShow);
            badge.Active = effect.Active = false;
            yield return Wait.RealSeconds(timeHide);
        }
    }
}
