namespace Quorvel.Game.Bosses;

/// <summary>Names the area until its first boss lands.</summary>
internal static class BossesArea;
