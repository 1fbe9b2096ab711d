namespace Quorvel.Game.Meta;

/// <summary>A ship, drone or wing to pick, standing for its card.</summary>
public sealed class BaseSelectionItem : Behaviour
{
    private const float ShipScale = 0.65f, WingScale = 0.8f;

    public SceneObject objSelected = null!;
    public Picture sIcon = null!;

    private bool isSelected;

    public ItemTypeEnum itemTypeEnum { get; private set; }

    public Action<BaseSelectionItem>? action { get; set; }

    public Action<BaseSelectionItem>? onSelected { get; set; }

    public Action<BaseSelectionItem>? onDeSelected { get; set; }

    public bool IsSelected
    {
        get => isSelected;
        set
        {
            objSelected.Active = isSelected = value;
            (value ? onSelected : onDeSelected)?.Invoke(this);
        }
    }

    public void SetIconAircraft(AircraftTypeEnum type) =>
        Show(type.getItemTypeEnumCard(), HangarShelf.Ships.PictureOf((int)type, (Rank)AircraftSheetSource.Get((int)type).begin_rank), ShipScale);

    public void SetIconWingman(WingmanTypeEnum type) =>
        Show(type.getItemTypeEnumCard(), HangarShelf.Drones.PictureOf((int)type, (Rank)WingmanSheetSource.Get((int)type).begin_rank), 1);

    public void SetIconWing(WingTypeEnum type) =>
        Show(type.getItemTypeEnumCard(), HangarShelf.Wings.PictureOf((int)type, (Rank)WingSheetSource.Get((int)type).begin_rank), WingScale);

    public void OnClick() => action?.Invoke(this);

    private void Show(ItemTypeEnum card, string picture, float scale)
    {
        (itemTypeEnum, sIcon.Sprite, sIcon.Object.LocalScale) = (card, picture, new Vector2(scale));
        sIcon.TakeNaturalSize();
        IsSelected = false;
    }
}
