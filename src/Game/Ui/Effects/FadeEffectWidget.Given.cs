/*
 * Fades in 0.02 seconds each way and lets a forced fade set effectStage.
 */
namespace Quorvel.Game.Ui;

/// <summary>Fades a single widget.</summary>
public sealed class FadeEffectWidget : FadeEffectPanel
{
    public FadeEffectWidget() => (inTime, outTime) = (0.02f, 0.02f);

    protected override bool ImmediateSetsStage => true;
}
