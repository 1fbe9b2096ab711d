/*
 * Exercises the pilot roster of QuibCacheGame, where a pilot who leaves keeps his place open as a
 * gap. The tests add, remove, reload and play pilots, then read them by index. CountPilot counts
 * the places, GetPilotQuantity the pilots in them.
 */
namespace Quorvel.Game.Tests;

public class PilotRosterTests : GameTest
{
    [Fact]
    public void A_new_pilot_takes_the_place_of_one_that_left()
    {
        for (var i = 0; i < 3; i++) QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(1));
        QuibCacheGame.RemovePilot(1);
        Assert.Equal((3, 2), (QuibCacheGame.CountPilot, QuibCacheGame.GetPilotQuantity()));
        // Loading again shows that the gap at index 1 is stored; the next pilot then fills it, so
        // the places stay at three.
        QuibCacheGame.LoadPilot();
        QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(2));
        Assert.Equal((3, 3, 2), (QuibCacheGame.CountPilot, QuibCacheGame.GetPilotQuantity(), QuibCacheGame.GetOnePilotFromList(1)!.id));
        Assert.Null(QuibCacheGame.AddPilotNewById(9999));
    }

    [Fact]
    public void A_game_gives_one_level_at_most_and_costs_hours()
    {
        QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(1));
        var pilot = QuibCacheGame.GetOnePilotFromList(0)!;
        var rested = pilot.flHour;
        QuibCacheGame.UpdateExpAndHourPilotFinishGame(0, 1, 1_000_000_000, "Campaign");
        Assert.Equal((1, 1_000_000_000L, true), (pilot.lv1, pilot.exp1, pilot.flHour < rested));
        // Without hours a game adds no experience either, so the 5 below is lost.
        pilot.flHour = 0;
        QuibCacheGame.UpdateExpAndHourPilotFinishGame(0, 1, 5, "Campaign");
        Assert.Equal(1_000_000_000L, pilot.exp1);
        QuibCacheGame.ResetFlightHour();
        Assert.True(pilot.flHour > 0);
    }

    [Fact]
    public void The_servers_roster_keeps_its_gaps()
    {
        // Indexes 0 and 3 make four places for two pilots; 1 and 2 read as null.
        QuibCacheGame.SyncPilot([new PilotData { index = 0, id = 1 }, new PilotData { index = 3, id = 2 }]);
        QuibCacheGame.LoadPilot();
        Assert.Equal((4, 2), (QuibCacheGame.CountPilot, QuibCacheGame.GetPilotQuantity()));
        Assert.Null(QuibCacheGame.GetOnePilotFromList(2));
    }
}
