namespace Quorvel.Game.Kit;

/// <summary>An enemy by name only: it is saved, not shot, by staying with it.</summary>
public interface IStray
{
    bool isSaved { get; }
}
