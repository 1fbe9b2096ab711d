namespace Quorvel.Game.Flow;

/// <summary>Opens the list of all worlds, and closes it when one is chosen.</summary>
public sealed class ButtonWorldListControl : Behaviour
{
    public SceneObject ElementWorld = null!;
    public ScrollView scroll = null!;
    public SceneObject gridElements = null!;
    public SceneObject panel = null!;

    private ElementWorldControl[]? _worlds;

    public bool IsOpen => panel.Active;

    public void OnClickShowGrid()
    {
        if (IsOpen)
        {
            DeActive();
            return;
        }
        panel.Active = true;
        _worlds ??= [.. Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(NewElement)];
        foreach (var world in _worlds) world.ChangeUIElementWorld();
        scroll.BringToMiddle(_worlds[ChangeDifficultCampaign.World - 1].Object, 0);
    }

    public void DeActive() => panel.Active = false;

    protected override void OnEnable()
    {
        panel.Active = false;
        Listen("ON_ChangeWorld", _ => DeActive());
    }

    private ElementWorldControl NewElement(int world)
    {
        var made = ElementWorld.Copy(gridElements).Need<ElementWorldControl>();
        made.InitElementWorld(world);
        return made;
    }
}
