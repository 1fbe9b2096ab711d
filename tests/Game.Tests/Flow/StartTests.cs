/*
 * Checks decisions made around the start of the game: which squads are kept, whether an update is
 * asked for, how long the first scene waits, and which home opens. Each test puts its saved data
 * or server answer in place first, then runs the step in question, and reads the result back.
 */
namespace Quorvel.Game.Tests.Flow;

public class StartTests : GameTest
{
    [Theory]
    [InlineData(5, 5, 0, 0, 0, 0)] // claimed twice: nobody keeps it
    [InlineData(5, 0, 5, 0, 0, 0)]
    [InlineData(1, 7, 0, 1, 0, 0)] // 7 is not owned
    [InlineData(1, 5, 0, 1, 5, 0)]
    public void Saved_squads_never_share_a_ship(int a, int b, int c, int keptA, int keptB, int keptC)
    {
        // Ships 1 and 5 are owned here, so a saved 7 becomes 0. Where 5 stands twice both places
        // become 0, yet the drone beside it stays.
        CacheGame.SetZizurShipIsUnlocked(1, 1);
        CacheGame.SetZizurShipIsUnlocked(5, 1);
        int[] ships = [a, b, c];
        for (var i = 0; i < 3; i++) CacheGame.SetSquadData(i, new SquadData { AircraftType = ships[i], LeftDroneType = 2 });
        SquadRepair.CheckDuplicateSquad();
        Assert.Equal([keptA, keptB, keptC], Enumerable.Range(0, 3).Select(i => CacheGame.GetSquadData(i).AircraftType));
        Assert.Equal(2, CacheGame.GetSquadData(0).LeftDroneType);
    }

    /// <summary>
    /// Versions compare part by part as numbers: 2.10 passes 2.9 because 10 is more than 9. An
    /// equal version is still asked to update, and one that cannot be read is let in.
    /// </summary>
    [Theory]
    [InlineData("2.9", "2.9", 0, ForceUpdateType.Update)]
    [InlineData("3.0", "2.9", 0, ForceUpdateType.Enable)]
    [InlineData("2.10", "2.9", 0, ForceUpdateType.Enable)]
    [InlineData("1.2.3", "1.2.4", 5, ForceUpdateType.Maintain)]
    [InlineData("what", "2.9", 0, ForceUpdateType.Enable)]
    public void The_server_can_ask_for_an_update(string own, string needed, int type, ForceUpdateType expected) =>
        Assert.Equal(expected, VersionConfig.GetForceUpdateType(new VersionConfig { version = needed, type = type }, own));

    [Fact]
    public void A_server_that_never_decides_is_waited_for_ten_seconds()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 4);
        _ = new SceneObject("tables").Add<ConfigLoaderInit>();
        _ = Scenes.Load("InitScene");
        World.Step();
        Messages.Send("StopCoroutineWait");

        // Still waiting after 9.5 seconds and at home after 11.5: the two runs enclose the limit
        // of ten.
        World.Run(9.5);
        Assert.True(LoadingSceneManager.isActiveScene("InitScene"));

        World.Run(2);
        Assert.True(LoadingSceneManager.isHomeActive);
    }

    [Fact]
    public void The_first_flight_counts_for_its_day()
    {
        FirstFlight.Prepare();
        // Set after Prepare, the 286 must outlast the change by date, so that call may not take
        // today for a new day.
        WexoCacheGame.SetCoinLimitDay(286);
        HomeScene.ChangeDataByDate();
        Assert.Equal(286, WexoCacheGame.GetCoinLimitDay());
    }

    [Fact]
    public void The_server_chooses_the_home_of_the_next_start()
    {
        Assert.Equal("Home", HomeAfterStart(group: 1));
        Assert.Equal("HomeAB", HomeAfterStart(group: -1));

        static string HomeAfterStart(int group)
        {
            new SCRemoteConfig { remoteConfigData = new() { ab_testing_home_new = group } }.OnData();
            _ = Scenes.Load("LoadStart");
            // The name is read after LoadStart has run with the new group, because the choice is
            // for the next start.
            World.Run(0.1);
            return GameContext.GetHomeSceneName();
        }
    }
}
