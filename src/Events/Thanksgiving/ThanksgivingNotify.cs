namespace Quorvel.Game.Events;

/// <summary>A red dot of Thanksgiving: it counts Mission, Pass, Collector, Exchange or HotSale.</summary>
public sealed class ThanksgivingNotify : Notify<WrapperThanksgiving2023>;
