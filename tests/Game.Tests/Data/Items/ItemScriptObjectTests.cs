/*
 * Checks that each item in ItemInfo has a name that differs from its raw key and a description
 * with a full stop, as a sentence has.
 */
namespace Quorvel.Game.Tests.Data;

public class ItemScriptObjectTests
{
    [Fact]
    public void Every_item_has_a_name_and_a_description_in_words()
    {
        Assert.Equal("Rubber duck", ItemScriptObject.GetNameItem(ItemTypeEnum.ItemDuck));
        Assert.False(ItemScriptObject.CheckInDictionary(ItemTypeEnum.Gold));
        Assert.All(ItemScriptObject.ItemInfo, item =>
        {
            Assert.NotEqual(item.Value.key_name, ItemScriptObject.GetNameItem(item.Key));
            Assert.Contains('.', ItemScriptObject.GetDescriptionItem(item.Key));
        });
    }
}
