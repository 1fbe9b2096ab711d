/*
 * Checks which parts of a squad are lent for a flight, and that the squads the player has stored
 * stay as they were. The tests write squads into CacheGame first, and InitPlayer then builds the
 * side from them. A loan in QuibCacheGame.cacheSquad is laid over the stored squad at that moment,
 * while the wing lent in an event follows the day of the server's clock.
 */
namespace Quorvel.Game.Tests.Combat;

public class LentSquadTests : GameTest
{
    [Theory]
    [InlineData(9, AircraftTypeEnum.BataFD, AircraftTypeEnum.BataFD)]
    [InlineData(10, AircraftTypeEnum.BataFD, AircraftTypeEnum.VuvOdar)]
    [InlineData(10, default(AircraftTypeEnum), AircraftTypeEnum.VuvOdar)]
    [InlineData(25, AircraftTypeEnum.BataFD, AircraftTypeEnum.IceShard)]
    public void Levels_10_and_25_lend_everybody_a_grown_ship(int level, AircraftTypeEnum own, AircraftTypeEnum flown)
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = (int)own });
        Flight.Choose(Flight.OnMap(level) with { Road = GameContext.DIFFICULT_NOMAL });
        LentSquad.HandOver();
        LoadingSceneManager.Instance.LoadSceneBaseLevel($"Level{level}", Flight.Current);
        World.Run(3);
        Assert.Equal(flown, AllPlayerManager.Ship!.AircraftType);
        Assert.Equal((int)own, CacheGame.GetSquadData(0).AircraftType);
        // Holds for every level here: -1 means that nothing is lent, so no loan is left over for a
        // later flight.
        Assert.Equal(-1, QuibCacheGame.cacheSquad.AircraftType);
    }

    [Fact]
    public void A_lent_ship_takes_along_the_drones_of_the_first_squad_that_flies()
    {
        CacheGame.SetSquadData(0, new SquadData());
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 1, LeftDroneType = 1, RightDroneType = 4 });
        // Without a loan the pair would be (0, 0) and the test would fail. Only slot 1 has the
        // drones 1 and 4.
        Assert.Equal((1, 4), LentSquad.LoanOf(25) is { } loan ? (loan.LeftDroneType, loan.RightDroneType) : default);
    }

    [Fact]
    public void An_event_lends_the_wing_of_the_day_to_who_wears_none()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 2, WingType = 1 });
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.Events));
        // Days 24 and 25 of the clock lend different wings. Slot 0 wears none and gets the lent
        // one, while slot 1 keeps its own.
        TimeServer.totalSeconds = 86400L * 24;
        foreach (var lent in (Type[])[typeof(Wing17OfHunter), typeof(Wing18OfSupporter)])
        {
            var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
            side.InitPlayer();
            Assert.Equal([lent, typeof(Wing1OfJustice)], side.sortSquads.Select(squad => squad.WingObject!.GetType()));
            side.Object.Destroy();
            TimeServer.totalSeconds += 86400;
        }
        TimeServer.totalSeconds = 0;
        Assert.Equal(0, CacheGame.GetSquadData(0).WingType);
    }

    [Fact]
    public void What_is_not_lent_stays_the_players_own()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 2, LeftDroneType = 1, RightDroneType = 1, WingType = 1 });
        // A -1 keeps the player's own part. The 5 replaces drone 1, and the 0 takes the wing off.
        QuibCacheGame.cacheSquad = new() { AircraftType = -1, LeftDroneType = -1, RightDroneType = 5, WingType = 0 };
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer();
        Assert.Equal((2, 1, 5), ((int)side.aircraft!.AircraftType, (int)side.leftWingman!.wingmanType, (int)side.rightWingman!.wingmanType));
        Assert.Equal(Rank.A, side.rightWingman.Rank);
        Assert.Null(side.wing);
    }
}
