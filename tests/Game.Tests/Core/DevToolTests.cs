/*
 * Tests the tools that developers use to change a player's state: unlocking levels, adding engines
 * and cards, drawing prizes and metering damage. Each test sets the fields of a tool, calls what
 * its button would call, and then reads the result through the game's own caches and helpers or
 * the labels on the board.
 */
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

        // Only "12" names a level that exists; empty, zero and too large input must leave the
        // highest level at 1.
        popup.OnClickUnlockLevel();

        Assert.Equal(highest, CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
    }

    [Fact]
    public void The_board_of_tools_adds_an_engine_and_changes_it()
    {
        var tools = Templates.Spawn("DevToolsBoard", Room.Object).Need<EditorToolsPrefab>();

        tools.AddEngine();
        tools.engineStar = 7;
        tools.ModifyEngine();

        var best = ReuseFunctions.GetBestEngineByType(tools.engineType, [])!;
        Assert.Equal((EngineRarity.Epic, 7), (best.Rarity, best.StarLevel));
        // With the engine just found left out, none of this type remains, so ModifyEngine has
        // changed the added engine and not made a second.
        Assert.Null(ReuseFunctions.GetBestEngineByType(tools.engineType, [best.Index]));
    }

    [Fact]
    public void A_draw_on_the_board_of_prizes_is_counted_and_can_be_looked_at()
    {
        var board = Templates.Spawn("PrizeBoard", Room.Object).Need<PrizeBoard>();
        World.Step();

        for (var i = 0; i < 3; i++) board.Draw();
        World.Run(2);
        board.Last.OnClick();

        Assert.Equal(("Tickets: 47", "Draws: 3"), (board.Object.Find("tickets")!.Need<Label>().Text, board.Object.Find("draws")!.Need<Label>().Text));
        // The last prize is still in play, there is one star for each of the three draws, and
        // clicking the prize has opened its details.
        Assert.Equal((true, 3, true), (board.Last.InPlay, board.Stars.Pooler.Count, Room.IsActivePopup<PopupItemInfo>()));
    }

    [Fact]
    public void The_damage_meter_counts_the_ship_s_fire()
    {
        new DamageMeterExhibit().Show();
        World.Run(6);

        var meter = Scenes.Find<LogDamageTest>()!;
        // The readout is given as the message, so a failure shows what the meter displayed.
        Assert.True(meter.damageLog > 0 && meter.time > 1, meter.Readout!.Text);
    }

    [Fact]
    public void Cards_are_written_where_the_game_reads_them()
    {
        // The five amounts all differ, so cards that land on the wrong shelf, or specific ones
        // swapped with general ones, cannot go unnoticed. The types 2, 3 and 1 are the numbers
        // under which the shelves are read below.
        var tools = new SceneObject("tools").Add<EditorToolsPrefab>();
        (tools.aircraftType, tools.wingmanType, tools.wingType) = ((AircraftTypeEnum)2, (WingmanTypeEnum)3, (WingTypeEnum)1);
        (tools.specificAircraftCards, tools.generalAircraftCards, tools.specificWingmanCards, tools.generalWingmanCards, tools.specificWingCards) = (1, 2, 3,
            4, 5);

        tools.AddAircraftCards();
        tools.AddWingmanCards();
        tools.AddWingCards();

        Assert.Equal(((1, 2), (3, 4), 5), (HangarShelf.Ships.CardsOf(2), HangarShelf.Drones.CardsOf(3), HangarShelf.Wings.CardsOf(1).Own));
    }
}
