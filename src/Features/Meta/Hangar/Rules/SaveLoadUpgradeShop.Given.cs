namespace Quorvel.Game.Meta;

/// <summary>
/// A table of upgrade prices and values by item, kind of upgrade and level, as a template fills it. The last match counts; without one the answer is 0.
/// </summary>
public sealed partial class SaveLoadUpgradeShop : MorvaneGame.Tools.PersistentSingleton<SaveLoadUpgradeShop>
{
    public UpgradeInShop upgradeShopData = new();

    public UpgradeInShop GetData() => upgradeShopData;

    public int LoadPriceData(string item, string upgrade, int level) => LevelOf(item, upgrade, level)?.price ?? 0;

    private OneLevelKeyValue? LevelOf(string item, string upgrade, int level) =>
        Upgrades(item, upgrade).SelectMany(kind => kind.listLevelKeyValue).LastOrDefault(row => row.indexLevel == level);

    private IEnumerable<TypeUpgradeInItem> Upgrades(string item, string upgrade) =>
        upgradeShopData.listItemUpgrade.Where(one => one.nameItem == item).SelectMany(one => one.listTypeUpgradeInItem)
            .Where(kind => kind.nameTypeUpgradeItem == upgrade);
}

[SettingsGroup]
public sealed class UpgradeInShop
{
    public List<ItemUpgrade> listItemUpgrade = [];
}

[SettingsGroup]
public sealed class ItemUpgrade
{
    public string nameItem = "";
    public List<TypeUpgradeInItem> listTypeUpgradeInItem = [];
}

[SettingsGroup]
public sealed class TypeUpgradeInItem
{
    public string nameTypeUpgradeItem = "";
    public int totalLevel;
    public List<OneLevelKeyValue> listLevelKeyValue = [];
}

[SettingsGroup]
public sealed class OneLevelKeyValue
{
    public int indexLevel, price, value;
}
