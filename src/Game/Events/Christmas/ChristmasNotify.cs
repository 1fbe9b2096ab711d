namespace Quorvel.Game.Events;

/// <summary>Christmas; registered only while it runs.</summary>
public sealed partial class WrapperChristmas;

public sealed class ChristmasNotify : Notify<WrapperChristmas>;
