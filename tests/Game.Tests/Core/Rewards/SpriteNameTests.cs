namespace Quorvel.Game.Tests.Core;

public class SpriteNameTests
{
    [Theory]
    [InlineData(ItemTypeEnum.Gold, "Gold_small")]
    [InlineData(ItemTypeEnum.Drone19Card, "D19")]
    [InlineData(ItemTypeEnum.AircraftGeneralCard, "UI5_Item_GeneralCard_A")]
    [InlineData(ItemTypeEnum.AircraftRandomCard, "")]
    [InlineData(ItemTypeEnum.Aircraft, "")]
    public void Items_without_background(ItemTypeEnum type, string name) => Assert.Equal(name, type.GetSpriteNameNoBackGround());

    [Theory]
    [InlineData(6, 8, "hangar_main_xmas_1")]
    [InlineData(6, 11, "")]
    [InlineData(116, 0, "UI5_Event_Xmas_Item_Sock1")]
    [InlineData(201, 0, "box_gift")]
    [InlineData(43, 0, "Item_empty")]
    public void Mail_items(int key, int value, string name) => Assert.Equal(name, QuorvelMail.GetSpriteName(key, value));

    [Fact]
    public void Every_item_that_can_be_shown_has_a_picture()
    {
        var missing = Enum.GetValues<ItemTypeEnum>()
            .SelectMany(type => new[] { QuorvelMail.GetSpriteName((int)type), type.GetSpriteNameNoBackGround(), type.GetInAtlasDLI7() })
            .Where(name => name.Length > 0 && !Sprites.Has(name)).Distinct();
        Assert.Empty(missing);
    }
}
