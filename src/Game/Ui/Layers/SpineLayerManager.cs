namespace Quorvel.Game.Ui;

/// <summary>The rigs under a popup.</summary>
public sealed class SpineLayerManager : DrawnLayerManager<Rig>;
