namespace Quorvel.Game.Events;

/// <summary>A live event, as home sees it.</summary>
public interface IEWrapper
{
    EventState State { get; }
}
