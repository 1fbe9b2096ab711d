namespace Quorvel.Game.Ui;

/// <summary>Lets a button tell what the item of its template is.</summary>
public sealed class InfoItem : Behaviour, ICastReward
{
    public ItemTypeEnum type;
    public string data = "";

    public void OnClick() => UIItemReward.ShowInfo(this.CastToDisplay(type, HangarUnit.IsKind(type) ? 1 : 0, data));
}

/// <summary>Lets a button tell what a reward is that its owner sets.</summary>
public sealed partial class InfoView : Behaviour
{
    public object? item { get; set; }
}
