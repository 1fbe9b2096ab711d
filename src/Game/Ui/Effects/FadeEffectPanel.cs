namespace Quorvel.Game.Ui;

/// <summary>Fades a panel, and lets it spring to its size on the way in.</summary>
public class FadeEffectPanel : BaseEffect
{
    private const float SpringBy = 1.6f;

    public float startAlpha, endAlpha = 1;
    public float inTime = 0.18f, outTime = 0.12f;

    /// <summary>1 only fades.</summary>
    public float startScale = 1;

    private Widget? _widget;

    private Widget Faded => _widget ??= Object.Get<Panel>() ?? Object.Need<Widget>();

    public void SetEndAlpha(float alpha) => endAlpha = alpha;

    public void FadeInImmediately(float alpha)
    {
        endAlpha = alpha;
        ResetFadeOut();
        Object.Active = true;
    }

    public void FadeOutImmediately()
    {
        ResetFadeIn();
        Object.Active = false;
    }

    protected override float Seconds(bool isIn) => isIn ? inTime : outTime;

    protected override void Show(float share)
    {
        Faded.Alpha = Maths.Lerp(startAlpha, endAlpha, share);
        if (startScale == 1) return;
        // In with a spring, out with half the way, or a closing popup seems to fall.
        var scale = IsOnWayIn ? Maths.Lerp(startScale, 1, Spring(Share)) : Maths.Lerp((1 + startScale) / 2, 1, share);
        Object.LocalScale = new Vector2(scale);
    }

    // Runs a little past the end and comes back.
    private static float Spring(float share)
    {
        var left = share - 1;
        return 1 + (SpringBy + 1) * left * left * left + SpringBy * left * left;
    }
}
