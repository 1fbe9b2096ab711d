namespace Quorvel.Game.Core;

/// <summary>Shows one set of objects and hides another.</summary>
public sealed partial class ActiveSwitch : Behaviour
{
    public SceneObject[] activeObjs = [];
    public SceneObject[] deactiveObjs = [];

    public bool IsActive { get; set; }

    public void Active() => Switch(true);

    public void Deactive() => Switch(false);

    private void Switch(bool active)
    {
        IsActive = active;

        // An object in both lists follows the second.
        foreach (var thing in activeObjs) thing.Active = active;
        foreach (var thing in deactiveObjs) thing.Active = !active;
    }
}
