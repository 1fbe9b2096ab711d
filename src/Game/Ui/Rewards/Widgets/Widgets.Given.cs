namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public partial class UIItemReward : IPresentation<AircraftTypeEnum>, IPresentation<WingmanTypeEnum>, IPresentation<WingTypeEnum>
{
    public void Display(AircraftTypeEnum item, int index) => DisplayUnit(HangarUnit.Of(item));

    public void Display(WingmanTypeEnum item, int index) => DisplayUnit(HangarUnit.Of(item));

    public void Display(WingTypeEnum item, int index) => DisplayUnit(HangarUnit.Of(item));

    /// <summary>Empties the corner for an item whose picture the screen sets itself.</summary>
    public void NewDisplay(ItemTypeEnum type, int amount)
    {
        Log.Info("using ItemTypeEnum");
        icon.SetBg();
        icon.UsingStarOrQuantity = RewardHandler.ItemProperty(type).ShowsQuantity;
    }
}

public sealed partial class InfoView
{
    public void OnClick() => UIItemReward.ShowInfo(item);
}
