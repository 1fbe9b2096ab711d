namespace Quorvel.Game.Events;

/// <summary>The fifteen days of gifts; registered only while it runs.</summary>
public sealed partial class WrapperEvent15Login;

public sealed class Event15DayNotify : Notify<WrapperEvent15Login>;
