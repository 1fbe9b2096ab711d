namespace Quorvel.Game.Events;

/// <summary>The event of a player's first seven days; registered only while it runs.</summary>
public sealed class WrapperEvent7Days;
