namespace Quorvel.Game.Flow;

/// <summary>Opens the list of all worlds, and closes it when one is chosen.</summary>
public sealed class ButtonWorldListControl : Behaviour
{
    public SceneObject ElementWorld = null!;
    public ScrollView scroll = null!;
    public SceneObject gridElements = null!;
    public PanelButtonWorld panel = null!;

    private ElementWorldControl[]? _worlds;

    public bool IsOpen => panel.IsOpen;

    protected override void OnEnable()
    {
        panel.Object.Active = false;
        Listen(MessageID.ON_CHANGE_WORLD, ChangeWorldUpdate);
        Listen(PlayerRow.ProfileTold, OnPlayerInfo);
    }

    public void OnClickShowGrid() => panel.Open(520, 640, () =>
    {
        _worlds ??= [.. Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(NewElement)];
        foreach (var world in _worlds) world.ChangeUIElementWorld();
        gridElements.Need<Grid>().Arrange();
        scroll.BringToMiddle(_worlds[ChangeDifficultCampaign.World - 1].Object);
    });

    public void OnClickHideGrid() => DeActive();

    public void DeActive() => panel.Close();

    public void ChangeWorldUpdate(Message message) => DeActive();

    /// <summary>The server has answered for a player of the rank lists. An open profile asks, too: to show it anew then would ask without end.</summary>
    public static void OnPlayerInfo(Message<Player?> message)
    {
        if (message is { Recipient: SCMessage.SUCCESS, Data: Player player } && !FriendsOnMap.ShowsProfile) FriendsOnMap.ShowProfile(player);
    }

    private ElementWorldControl NewElement(int world)
    {
        var made = ElementWorld.Copy(gridElements).Need<ElementWorldControl>();
        made.InitElementWorld(world);
        return made;
    }
}
