namespace Quorvel.Game.Events;

/// <summary>Thanksgiving; registered only while it runs.</summary>
public sealed partial class WrapperThanksgiving2023;

public sealed class ThanksgivingNotify : Notify<WrapperThanksgiving2023>;
