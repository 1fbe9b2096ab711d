using System.Collections;

namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public sealed partial class FadeBackground
{
    public const float DEFAULT_END_ALPHA = 0.9f;
    public const float MAX_END_ALPHA = 1;

    public IEnumerator FadeOut(int order, float endAlpha)
    {
        Place(order);
        fadeEffect.SetEndAlpha(endAlpha);
        return FadeOut();
    }
}
