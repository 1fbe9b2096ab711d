namespace Quorvel.Game.Tests.Combat;

public class LentSquadTests : GameTest
{
    [Theory]
    [InlineData(9, AircraftTypeEnum.BataFD)]
    [InlineData(10, AircraftTypeEnum.VuvOdar)]
    public void Level_10_lends_everybody_a_grown_ship(int level, AircraftTypeEnum flown)
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = (int)AircraftTypeEnum.BataFD });
        GameContext.modeGamePlay = GameContext.ModeGamePlay.Campaign;
        (GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN) = (level, GameContext.DIFFICULT_NOMAL);
        LoadingSceneManager.Instance.LoadSceneBaseLevel($"Level{level}");
        World.Run(3);
        Assert.Equal(flown, AllPlayerManager.Ship!.AircraftType);
        Assert.Equal((int)AircraftTypeEnum.BataFD, CacheGame.GetSquadData(0).AircraftType);
    }
}
