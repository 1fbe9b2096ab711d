namespace Quorvel.Game.Kit;

/// <summary>One looping path, or an entry that leads into a looping one.</summary>
public enum StylePath
{
    PathLoop = 0,
    PathToPathLoop = 1,
}
