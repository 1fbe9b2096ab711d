namespace Quorvel.Game.Events;

/// <summary>Halloween; registered only while it runs.</summary>
public sealed partial class WrapperHalloween;

public sealed class HalloweenNotify : Notify<WrapperHalloween>;
