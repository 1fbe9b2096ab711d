namespace Quorvel.Game.Ui;

public enum EffectStage { In, Out }

/// <summary>Where an effect's pace comes from.</summary>
public enum EffectEaseType { Ease, Curve }
