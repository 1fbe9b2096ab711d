namespace Quorvel.Game.Meta;

/// <summary>A small reward: an item with its amount, or an engine with its rarity and star. A template may leave out any of its widgets.</summary>
public sealed partial class ElementItemInfo : Behaviour
{
    public Picture? sIcon, sBGEngineItem, sEngineItem, sStar;
    public Label? lQuantity, lStarLevel;
    public SceneObject? sIconEventTag, isValueableEffect;

    public enum ItemType { Engine = 0, Others = 1 }

    public ItemType itemType { get; private set; } = ItemType.Others;

    public string itemInfoStringType { get; private set; } = "";

    public int quantity { get; private set; }

    public EngineRarity rarity { get; private set; }

    public int starLevel { get; private set; }

    public string? engineID { get; private set; }

    /// <summary>An amount below 0 is not shown.</summary>
    public void CreateItem(string type, int amount, bool isValuable, bool changesIcon, bool hasEventTag)
    {
        Become(ItemType.Others, amount, isValuable);
        itemInfoStringType = type;
        if (changesIcon && sIcon != null)
            (sIcon.Object.Active, sIcon.Sprite) = (true, QuorvelMail.GetSpriteName((int)EnumUltils.Parse(type, ItemTypeEnum.None)));
        if (lQuantity != null) (lQuantity.Object.Active, lQuantity.Text) = (amount >= 0, GameContext.FormatNumber(amount));
        sIconEventTag?.Active = hasEventTag;
    }

    private void Become(ItemType type, int amount, bool isValuable)
    {
        (itemType, quantity) = (type, amount);
        sStar?.Object.Active = type == ItemType.Engine;
        sBGEngineItem?.Object.Active = type == ItemType.Engine;
        isValueableEffect?.Active = isValuable;
    }
}
