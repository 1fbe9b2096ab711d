namespace Quorvel.Game.Events;

/// <summary>A red dot of the anniversary: it counts Days or Gifts.</summary>
public sealed class AnniversaryNotify : Notify<Anniversary4th>;
