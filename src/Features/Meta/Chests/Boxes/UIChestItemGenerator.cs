namespace Quorvel.Game.Meta;

/// <summary>Lists a chest's contents each time its popup shows. The popup brings the rewards, makes the items and fills them.</summary>
public sealed class UIChestItemGenerator : GeneratorBehaviour<IReward, UIItemChest>
{
    public Grid grid = null!;

    protected override void OnEnable()
    {
        LoadData();
        CreateItem();
        Generate();
        grid.Arrange();
        grid.Object.GetInParent<ScrollView>()!.ResetPosition();
        Get<Popup_Info_Box>()!.Dispose();
    }

    protected override void OnDisable()
    {
        foreach (var item in items) item.Object.Active = false;
    }
}

/// <summary>One thing that a chest holds.</summary>
public sealed class UIItemChest : Behaviour, ICastReward
{
    public UIItemAdapter uiItemAdapter = null!;

    public void Set(IReward reward) => uiItemAdapter.Create(this.CastToDisplay(reward, haveEvent: false));
}
