namespace Quorvel.Game.Bosses;

/// <summary>A boss whose whole fight stands in its table of phases.</summary>
public sealed class BossActionChange : BossAction;
