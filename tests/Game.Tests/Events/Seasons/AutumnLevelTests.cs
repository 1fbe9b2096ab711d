using System.Text.Json;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests;

/// <summary>What Halloween and Zezi Ruvuzed get from levels.</summary>
public sealed class AutumnLevelTests : LevelTest
{
    private readonly FakeServer _server;

    public AutumnLevelTests() => _server = GoOnline();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Halloweens_level_pays_its_brooms_once_however_it_ends_and_leads_back_to_the_event(bool isWon)
    {
        var (push, data) = EventRows.First("halloween_season");
        _server.Say(push, JsonSerializer.Serialize(new { status = 0, eventId = 1, data }));
        var halloween = Center.Instance.Get<WrapperHalloween>()!;
        Assert.True(halloween.PayPlay());
        Flight.Choose(Flight.Current with { Event = TypeEvent.Halloween });
        Open(GameContext.ModeGamePlay.Events);
        Loot.TakeEventItems(6);
        if (isWon) Win();
        else Session.GiveUp();
        World.Run(10);
        Assert.NotNull(PopupStack.Peek());
        Session.Rules.GoHome();
        Assert.Equal((6, 2, ReloadPopupEnum.LevelEventHalloween), (halloween.client.brooms, halloween.client.timePlay, PopupStackReload.HeadStackReload));
    }

    [Fact]
    public void After_five_cards_none_drops_any_more_on_that_day()
    {
        var (push, info) = EventRows.First("zezi_ruvuzed", ("dropCardToday", 4));
        _server.Say(push, JsonSerializer.Serialize(new { status = 0, timeServer = 1_800_000_000_000, info }));
        var zezi = Center.Instance.Get<WrapperZeziRuvuzed>()!;
        zezi.client.dropCardToday = 4;
        Open();
        for (var kill = 0; kill < 3; kill++)
        {
            ResourceDropInGameController.Instance!.OnDropItemCardZeziRuvuzed(AllPlayerManager.Ship!.Object.Position);
            World.Run(1);
        }

        Assert.Equal((5, 1), (zezi.dropCardToday, Loot[ItemTypeEnum.CardZeziRuvuzed]));
        Win();
        World.Run(10);
        Assert.Equal(1, zezi.Card);
    }
}
