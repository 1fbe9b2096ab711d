/*
 * Plays short careers through Career, whose Begin comes before the first Fly, and checks the
 * results in CacheGame, the saved state that flights and spending share. One test follows a
 * newcomer from win to purchase to next win. The others write progress or ranks straight into
 * CacheGame, so that a late state is reached without playing up to it.
 */
namespace Quorvel.Game.Tests.Flow;

public class CareerTests : GameTest
{
    [Fact]
    public void A_newcomer_wins_spends_and_flies_on_stronger()
    {
        var career = new Career();
        career.Begin();
        Assert.Equal(LevelState.Victory, career.Fly(1).End);
        Assert.Equal(2, CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
        // Both are read before Spend: the coins to compare with, and the ship whose level must
        // rise above 1.
        var (gold, ship) = (CacheGame.GetTotalCoin(), CacheGame.GetSquadData(0).AircraftType);
        career.Spend();
        Assert.True(CacheGame.GetZizurShipLevel(ship) > 1 && CacheGame.GetTotalCoin() < gold);
        Assert.Equal(LevelState.Victory, career.Fly(2).End);
    }

    [Fact]
    public void A_harder_road_is_flown_though_home_leads_to_the_next_new_level()
    {
        var career = new Career();
        career.Begin();
        career.Fly(1);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 30);
        for (var flight = 0; flight < 2; flight++)
        {
            // Read anew for each flight, so the second follows whatever progress the first has
            // saved.
            var level = CacheGame.GetMaxLevel(GameContext.DIFFICULT_HARD);
            career.Fly(level, GameContext.DIFFICULT_HARD);
            Assert.Equal((GameContext.DIFFICULT_HARD, level), (GameContext.DIFFICULT_CAMPAIGN, GameContext.CURRENTLEVEL));
        }
    }

    [Fact]
    public void A_helper_of_the_highest_rank_stays_what_it_is()
    {
        var career = new Career();
        career.Begin();
        career.Fly(1);
        var squad = CacheGame.GetSquadData(0);
        squad.LeftDroneType = (int)WingmanTypeEnum.GatlingGun;
        CacheGame.SetSquadData(0, squad);
        CacheGame.SetZizurShipRank(squad.AircraftType, (int)Rank.X6);
        CacheGame.SetWingmanRank(squad.LeftDroneType, (int)Rank.X6);
        career.Spend();
        Assert.Equal((int)Rank.X6, CacheGame.GetWingmanRank(squad.LeftDroneType));
    }
}
