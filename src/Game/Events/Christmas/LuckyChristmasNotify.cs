namespace Quorvel.Game.Events;

/// <summary>The lucky draw of Christmas; registered only while it runs.</summary>
public sealed partial class WrapperChristmasGaCha;

public sealed class LuckyChristmasNotify : Notify<WrapperChristmasGaCha>;
