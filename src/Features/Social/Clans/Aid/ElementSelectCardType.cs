/*
 * Shows one ship, drone or wing as a tile, locked unless the player owns it, and names the card to
 * ask for. CreateItem sets kind and number, from which the shelf, the ownership and the card are
 * worked out at each read. A tap sends the tile itself through Chosen, and the listener marks it
 * as selected.
 */
namespace Quorvel.Game.Social;

/// <summary>A ship, drone or wing whose cards the player may ask the clan for, if it is theirs.</summary>
public sealed class ElementSelectCardType : Behaviour
{
    public static readonly News<ElementSelectCardType> Chosen = new(MessageID.ON_SELECTED_CALLING_BACKUP);

    public Button button = null!;
    public Picture sIcon = null!;
    public Label lNumStar = null!;
    public SceneObject sLock = null!, badge = null!;

    /// <summary>
    /// Counts within its kind, so it means nothing without type.
    /// </summary>
    private int _number;

    public enum Type { Aircraft = 0, Wingman = 1, Wing = 2 }

    public Type type { get; private set; }

    public bool IsOwned => Shelf.IsOwned(_number);

    /// <summary>The first card of its kind where it has none of its own.</summary>
    public ItemTypeEnum Card => type switch
    {
        Type.Aircraft => ((AircraftTypeEnum)_number).getItemTypeEnumCard() is not ItemTypeEnum.None and var card ? card : ItemTypeEnum.Aircraft1Card,
        Type.Wingman => EnumUltils.Parse($"Drone{_number}Card", ItemTypeEnum.Drone1Card),
        _ => EnumUltils.Parse($"Wing{_number}Card", ItemTypeEnum.Wing1Card),
    };

    private HangarShelf Shelf => type switch { Type.Aircraft => HangarShelf.Ships, Type.Wingman => HangarShelf.Drones, _ => HangarShelf.Wings };

    public void CreateItem(Type kind, int number)
    {
        (type, _number) = (kind, number);
        // Read after type is set, since that picks the shelf. Ranks start at 0, so rank 2 is shown
        // as 3.
        var rank = Shelf.RankOf(number);
        (sIcon.Sprite, lNumStar.Number) = (Shelf.PictureOf(number, rank), (int)rank + 1);
        (sLock.Active, badge.Active, button.Usable) = (!IsOwned, IsOwned, IsOwned);
        sIcon.Tint = IsOwned ? Colour.White : new Colour(0.4f, 0.42f, 0.55f);
        SetAsDeselected();
    }

    public void OnClick()
    {
        if (IsOwned) Messages.Send(Chosen, this);
    }

    /// <summary>
    /// Goes the way of a tap: for a locked tile nothing is sent and the selection stays as it was.
    /// </summary>
    public void SetAsSelected() => OnClick();

    public void SetAsDeselected() => button.Selected = false;
}
