namespace Quorvel.Game.Events;

/// <summary>The lunar new year; registered only while it runs.</summary>
public sealed partial class WrapperLNY;

public sealed class LunarNotify : Notify<WrapperLNY>;
