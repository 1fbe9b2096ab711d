namespace Quorvel.Game.Events;

/// <summary>A red dot of the Lunar New Year: it counts Achievement, Mission, Pass, LunarTicket, Play or Ads.</summary>
public sealed class LunarNotify : Notify<WrapperLNY>;
