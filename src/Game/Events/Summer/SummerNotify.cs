namespace Quorvel.Game.Events;

/// <summary>The summer event; registered only while it runs.</summary>
public sealed partial class WrapperSummer;

public sealed class SummerNotify : Notify<WrapperSummer>;
