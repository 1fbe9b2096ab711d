using System.Globalization;

namespace Quorvel.Game.Data;

/// <summary>A box with some engine of known rarity and star.</summary>
public sealed partial class EngineBox(EngineRarity rarity, int star = 0)
{
    // The best container never lies in a box.
    private const int LastEngineInBox = 17;

    private static readonly Dictionary<ItemTypeEnum, EngineRarity> Rarities = new()
    {
        [ItemTypeEnum.CommonEngineBox] = EngineRarity.Common, [ItemTypeEnum.UnCommonEngineBox] = EngineRarity.Uncommon,
        [ItemTypeEnum.RareEngineBox] = EngineRarity.Rare, [ItemTypeEnum.EpicEngineBox] = EngineRarity.Epic,
        [ItemTypeEnum.LegendaryEngineBox] = EngineRarity.Legendary, [ItemTypeEnum.ImmortalEngineBox] = EngineRarity.Immortal,
        [ItemTypeEnum.HolyEngineBox] = EngineRarity.Holy, [ItemTypeEnum.RandomEngineBox] = EngineRarity.Rare,
    };

    /// <summary>None for an item that is no engine box.</summary>
    public static EngineBox? GetBoxInTemp(ItemTypeEnum type, int star) => Rarities.TryGetValue(type, out var rarity) ? new EngineBox(rarity, star) : null;

    /// <summary>An engine without an ID, to draw the box as one.</summary>
    public BaseEngine CreateUI() => new("", star, rarity, EngineTypeEnum.ActiveSkillDamage);

    public BaseEngine Open()
    {
        var id = Rng.Play.Range(1, LastEngineInBox + 1);
        return new BaseEngine(id.ToString(CultureInfo.InvariantCulture), Math.Clamp(star, 1, EngineWorkshop.HighestStar), rarity,
            EngineSupport.GetTypeFromID(id));
    }
}

public static partial class EngineSupport
{
    /// <summary>Boxes whose reward as numbers carries the star in place of the amount.</summary>
    public static bool IsBoxEngine(ItemTypeEnum type) => type is >= ItemTypeEnum.RareEngineBox and <= ItemTypeEnum.ImmortalEngineBox;

    public static EngineTypeEnum GetTypeFromID(int id) => (EngineTypeEnum)EnginesSheetSource.Get(id.ToString(CultureInfo.InvariantCulture)).type;
}
