/*
 * Keeps five named values: four make up the tint, and the indexer turns the fifth into a vertical
 * stretch. Setting through the indexer acts at once and ends a running blend, while a timed Blend
 * only stores a goal and a rate for OnUpdate to follow.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Named numbers that change how the rig or sprite beside it looks, at once or over time.</summary>
public sealed class FigureMaterial : Behaviour
{
    public const string FadeAmount = "_FadeAmount", DissolvePower = "_DissolvePower", Alpha = "_Alpha", GradBlend = "_GradBlend",
        MotionBlurDist = "_MotionBlurDist";

    /// <summary>The colour that <see cref="GradBlend"/> leads to.</summary>
    public Colour Gradient = Colour.White;

    private const float StretchOfBlur = 0.25f;
    private static readonly string[] Names = [FadeAmount, DissolvePower, Alpha, GradBlend, MotionBlurDist];

    /// <summary>
    /// Same order as Names. DissolvePower and Alpha start at 1 because Show multiplies them into
    /// the alpha.
    /// </summary>
    private readonly (float Now, float Goal, float Rate)[] _values = [default, (1, 1, 0), (1, 1, 0), default, default];

    public float this[string name]
    {
        get => _values[Array.IndexOf(Names, name)].Now;
        set
        {
            var blur = this[MotionBlurDist];
            _values[Array.IndexOf(Names, name)] = (value, value, 0);
            // Divides out the old stretch so that repeated sets do not pile up: 0 to 2 scales Y by
            // 1.5, and back to 0 by 1/1.5.
            if (name == MotionBlurDist) Object.LocalScale *= new Vector2(1, (1 + value * StretchOfBlur) / (1 + blur * StretchOfBlur));
            Show();
        }
    }

    protected override void OnUpdate()
    {
        foreach (ref var value in _values.AsSpan())
        {
            if (value.Now == value.Goal) continue;

            value.Now += Math.Clamp(value.Goal - value.Now, -value.Rate * Time.Delta, value.Rate * Time.Delta);
            Show();
        }
    }

    public void Blend(string name, float end, float seconds)
    {
        // Rate is distance over time: 1 to 0 in 0.5 seconds gives 2 per second.
        if (seconds <= 0) this[name] = end;
        else _values[Array.IndexOf(Names, name)] = (this[name], end, MathF.Abs(end - this[name]) / seconds);
    }

    private void Show() => Object.Need<ITinted>().Tint =
        Colour.Between(Colour.White, Gradient, this[GradBlend]).WithAlpha((1 - this[FadeAmount]) * this[DissolvePower] * this[Alpha]);
}
