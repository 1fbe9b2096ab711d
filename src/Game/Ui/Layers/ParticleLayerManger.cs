namespace Quorvel.Game.Ui;

/// <summary>The particles under a popup.</summary>
public sealed class ParticleLayerManger : DrawnLayerManager<Particles>;
