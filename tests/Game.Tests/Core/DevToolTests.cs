using Quorvel.Game.Tests.Ui;

namespace Quorvel.Game.Tests.Core;

public class DevToolTests : InterfaceTest
{
    [Theory]
    [InlineData("12", 12)]
    [InlineData("", 1)]
    [InlineData("0", 1)]
    [InlineData("99999", 1)]
    public void The_test_popup_unlocks_only_levels_that_exist(string typed, int highest)
    {
        var popup = Room.GetPopup<ButtonTest>()!.ShowPopup2();
        World.Run(1);
        popup.inputLevelUnlock.Text = typed;

        popup.OnClickUnlockLevel();

        Assert.Equal(highest, CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
    }

    [Fact]
    public void Cards_are_written_where_the_game_reads_them()
    {
        var tools = new SceneObject("tools").Add<EditorToolsPrefab>();
        (tools.aircraftType, tools.wingmanType, tools.wingType) = ((AircraftTypeEnum)2, (WingmanTypeEnum)3, (WingTypeEnum)1);
        (tools.specificAircraftCards, tools.generalAircraftCards, tools.specificWingmanCards, tools.generalWingmanCards, tools.specificWingCards) = (1, 2, 3, 4, 5);

        tools.AddAircraftCards();
        tools.AddWingmanCards();
        tools.AddWingCards();

        Assert.Equal(((1, 2), (3, 4), 5), (HangarShelf.Ships.CardsOf(2), HangarShelf.Drones.CardsOf(3), HangarShelf.Wings.CardsOf(1).Own));
    }
}
