namespace Quorvel.Game.Events;

/// <summary>The Zezi Ruvuzed event; registered only while it runs.</summary>
public sealed partial class WrapperZeziRuvuzed;

public sealed class ZeziRuvuzedNotify : Notify<WrapperZeziRuvuzed>;
