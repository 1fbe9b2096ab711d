namespace Quorvel.Game.Tests.Data;

public class ItemScriptObjectTests
{
    [Fact]
    public void Items_are_called_by_their_texts_or_by_their_terms()
    {
        Assert.Equal("Rubber duck", ItemScriptObject.GetNameItem(ItemTypeEnum.ItemDuck));
        Assert.Equal("token", ItemScriptObject.GetNameItem(ItemTypeEnum.ItemToken));
        Assert.False(ItemScriptObject.CheckInDictionary(ItemTypeEnum.Gold));
    }
}
