/*
 * Runs one endless routine, so whoever starts it must also stop it. Each round resets the badge to
 * flat and clear before unfolding it, and the extra effect shows only between the two fades.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Lets a sale's badge unfold, stay a while and fade, again and again.</summary>
public static class SaleEffect
{
    private const float SecondsIn = 0.4f, SecondsOut = 0.3f;

    public static IEnumerator PingPong(SceneObject badge, SceneObject effect, float delay, float timeShow, float timeHide, Curve? curve)
    {
        yield return Wait.RealSeconds(delay);
        badge.Active = true;
        var picture = badge.Get<Widget>()!;
        while (true)
        {
            (effect.Active, badge.LocalScale, picture.Alpha) = (false, new Vector2(1, 0), 0);
            badge.ScaleTo(1, SecondsIn).Real();
            var fade = picture.FadeTo(1, SecondsIn).Real().WhenDone(() => effect.Active = true);
            if (curve != null) fade.Ease(curve);
            // Counted from the start of the fade in: a timeShow of 2 leaves about 1.6 seconds at
            // full opacity.
            yield return Wait.RealSeconds(timeShow);
            effect.Active = false;
            picture.FadeTo(0, SecondsOut).Real();
            yield return Wait.RealSeconds(timeHide);
        }
    }
}
