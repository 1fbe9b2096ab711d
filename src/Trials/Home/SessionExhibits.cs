namespace Quorvel.Game.Flow;

/// <summary>The play scene as the player gets it: "gallery Session3" is level 3; "gallery Flight3" is flown by the pilot.</summary>
public sealed class SessionExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        var isFlown = name.StartsWith("Flight", StringComparison.Ordinal);
        if (!isFlown && !name.StartsWith("Session", StringComparison.Ordinal) || !int.TryParse(name[(isFlown ? 6 : 7)..], out var level)) return false;
        Flight.Choose(Flight.Current with { Level = level });
        if (isFlown) Scenes.Woken += scene => new SceneObject("pilot").Add<Pilot>();
        _ = Scenes.Load("BaseLevel");
        return true;
    }
}
