namespace Quorvel.Game.Events;

/// <summary>A red dot of Christmas: it counts Achievement, Mission, Pass, Sock, Play or Ads.</summary>
public sealed class ChristmasNotify : Notify<WrapperChristmas>;
