using MorvaneGame.Tools;

namespace Quorvel.Game.Ui;

/// <summary>The looks of what cannot be had. Lists clip every picture alike, so theirs are the same ones.</summary>
public sealed class MaterialManager : PersistentSingleton<MaterialManager>
{
    public Material GrayScale { get; } = new(Colour.White, IsGrey: true);

    public Material BlackCovered { get; } = new(new Colour(0.42f, 0.42f, 0.5f), IsGrey: false);

    public Material GrayCovered { get; } = new(new Colour(0.58f, 0.6f, 0.68f), IsGrey: true);

    public Material GrayScaleScroll => GrayScale;

    public Material BlackCoveredScroll => BlackCovered;

    public Material GrayCoveredScroll => GrayCovered;
}
