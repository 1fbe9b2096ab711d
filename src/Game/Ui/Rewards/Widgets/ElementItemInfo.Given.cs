namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ElementItemInfo
{
    public void UpdateQuantity(int amount)
    {
        quantity = amount;
        lQuantity?.Number = amount;
    }

    /// <summary>What a tap does is for the screen to say.</summary>
    public void OnClickItem() { }

    public void CreateItem(int amount, bool isValuable, EngineRarity engineRarity, int star, string? id)
    {
        Become(ItemType.Engine, amount, isValuable);
        (rarity, starLevel, engineID) = (engineRarity, star, id);
        sIcon?.Object.Active = false;
        lQuantity?.Object.Active = false;
        sEngineItem?.Sprite = string.IsNullOrEmpty(id) ? "icon_engine_all2" : HangarValue.EngineIconSpriteName(id);
        sEngineItem?.TakeNaturalSize();
        sBGEngineItem?.Sprite = HangarValue.InventoryEngineItemBG(rarity);
        sStar?.Sprite = HangarValue.GetEngineStarSprite(rarity);
        lStarLevel?.Text = $"{star}";
    }
}
