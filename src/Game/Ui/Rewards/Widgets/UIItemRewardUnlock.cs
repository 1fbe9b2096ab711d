namespace Quorvel.Game.Ui;

/// <summary>One reward shown large: an item as everywhere, a new ship, drone or wing on its platform with its name.</summary>
public sealed class UIItemRewardUnlock : UIItemReward
{
    public SceneObject unlockItem = null!, rewardItem = null!;
    public Label lNameUnlock = null!, lDes = null!;
    public Picture Model = null!;

    /// <summary>Shows one of its two views.</summary>
    public void Active(SceneObject view) => (unlockItem.Active, rewardItem.Active) = (view == unlockItem, view == rewardItem);

    protected override void DisplayUnit(HangarUnit unit)
    {
        Log.Info($"[Display : {unit.Type}]");
        Active(unlockItem);
        Model.Object.Active = unit.Exists && Sprites.Has(unit.Picture);
        if (Model.Object.Active) (Model.Sprite, lNameUnlock.Text, lDes.Text) = (unit.Picture, unit.Name, unit.Description);
        else Log.Error($"[No {unit.Kind} UI][{unit.Type} : {unit.Number}]");
    }

    protected override void Draw(string picture, string amount, string? background = null)
    {
        Active(rewardItem);
        base.Draw(picture, amount, background);
    }
}
