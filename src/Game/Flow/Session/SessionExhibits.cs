namespace Quorvel.Game.Flow;

/// <summary>The play scene as the player gets it: "gallery Session3" is level 3.</summary>
public sealed class SessionExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (!name.StartsWith("Session", StringComparison.Ordinal) || !int.TryParse(name[7..], out var level)) return false;
        GameContext.CURRENTLEVEL = level;
        _ = Scenes.Load("BaseLevel");
        return true;
    }
}
