/*
 * Plays one summer level, once to a win and once to giving up, and checks that both ends put the
 * two clams taken in the level into the season's purse and leave the summer marked as the popup to
 * reload at home.
 */
using System.Text.Json;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests;

public sealed class SummerLevelTests : LevelTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_beach_pays_its_clams_once_won_or_lost_and_leads_back_to_the_summer(bool isWon)
    {
        var (push, data) = EventRows.First("summer_season");
        GoOnline().Say(push, JsonSerializer.Serialize(new { status = 0, timeServer = 1_800_000_000_000, eventId = 1, data }));
        Flight.Choose(Flight.Current with { Event = TypeEvent.Summer });
        Open(GameContext.ModeGamePlay.Events);
        Loot.TakeEventItems(2);
        if (isWon) Win();
        else Session.GiveUp();
        World.Run(10);
        Assert.NotNull(PopupStack.Peek());
        Session.Rules.GoHome();
        Assert.Equal((2, ReloadPopupEnum.LevelEventSummer), (Center.Instance.Get<WrapperSummer>()!.client.clams, PopupStackReload.HeadStackReload));
    }
}
