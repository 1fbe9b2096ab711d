namespace Quorvel.Game.Ui;

/// <summary>Fades a single widget.</summary>
public sealed class FadeEffectWidget : FadeEffectPanel;
