namespace Quorvel.Game.Events;

/// <summary>A red dot of the anniversary: it counts Days or Gifts, or one kind of them: Back, Thanks or Album.</summary>
public sealed class AnniversaryNotify : Notify<Anniversary4th>;
