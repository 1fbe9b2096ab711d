namespace Quorvel.Game.Flow;

/// <summary>Shows one set of things on the usual home screen, and another on its trial twin.</summary>
public sealed class ABTestingSwitch : Behaviour
{
    public SceneObject[] optionsA = [], optionsB = [];

    protected override void OnStart()
    {
        var isUsual = Scenes.Current?.Name == "Home";
        foreach (var thing in optionsA) thing.Active = isUsual;
        foreach (var thing in optionsB) thing.Active = !isUsual;
    }
}
