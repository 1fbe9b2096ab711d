namespace Quorvel.Game.Bosses;

/// <summary>An orb whose beam points wherever the orb does.</summary>
public sealed class BossWorld31LaserController : OrbLaser;
