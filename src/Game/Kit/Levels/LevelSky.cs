namespace Quorvel.Game.Kit;

/// <summary>A level, or a season at home, with a sky of its own in place of its world's.</summary>
public sealed class LevelSky : Behaviour
{
    /// <summary>What its pictures' names begin with: "snow" for snow_far, snow_middle and snow_near.</summary>
    public string Sky = "";

    /// <summary>One that stands ready to be copied into a level.</summary>
    public static SceneObject Make(string sky, SceneObject parent)
    {
        var ready = parent.AddChild("Sky");
        ready.Add<LevelSky>().Sky = sky;
        return ready;
    }

    protected override void OnStart() => ChangeBackground.Instance?.Show(Sky);
}
