/*
 * Shows one unit as a tile that reports taps and changes of its selection through callbacks, and
 * leaves it to its owner to decide what a tap does.
 */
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
            // The mark and the field change before the callback runs, so it sees the new state.
            // Setting the same value again calls it again.
            objSelected.Active = isSelected = value;
            (value ? onSelected : onDeSelected)?.Invoke(this);
        }
    }

    public void SetIconAircraft(AircraftTypeEnum type) => Show(type.getItemTypeEnumCard(), HangarUnit.Of(type), ShipScale);

    public void SetIconWingman(WingmanTypeEnum type) => Show(type.getItemTypeEnumCard(), HangarUnit.Of(type), 1);

    public void SetIconWing(WingTypeEnum type) => Show(type.getItemTypeEnumCard(), HangarUnit.Of(type), WingScale);

    public void OnClick() => action?.Invoke(this);

    private void Show(ItemTypeEnum card, HangarUnit unit, float scale)
    {
        (itemTypeEnum, sIcon.Sprite, sIcon.Object.LocalScale) = (card, unit.Picture, new Vector2(scale));
        // Needs the new sprite, whose size it takes.
        sIcon.TakeNaturalSize();
        // A tile given another unit starts unselected, so the owner must set IsSelected after the
        // icon, not before.
        IsSelected = false;
    }
}
