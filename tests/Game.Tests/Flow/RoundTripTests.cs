namespace Quorvel.Game.Tests.Flow;

public class RoundTripTests : GameTest
{
    [Fact]
    public void From_home_into_a_level_and_back_to_the_next()
    {
        Flight.Choose(Flight.OnMap());
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 3);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level1", Flight.Current with { Level = 1, Road = GameContext.DIFFICULT_NOMAL });
        World.Run(3);
        var level = LevelManager.Instance!;
        Assert.NotNull(AllPlayerManager.Ship);
        Assert.True(level.AliveEnemy.Count > 0 || level.CurrentSequenceWaveIndex >= 0);

        level.EnemyKilled["Wasp"] = MainScene.Instance!.totalEnemy;
        level.EndLevel(true);
        World.Run(11);
        var won = (PopupGameComplete)PopupStack.Peek()!;
        Tap(won.objBtnNext.Get<Button>()!);
        World.Run(4);
        Assert.True(LoadingSceneManager.isHomeActive);
        Assert.Equal(2, GameContext.CURRENTLEVEL);
        Assert.True(PopupStack.IsTopType(typeof(PopupLevelPrepareInfo)), string.Join(' ', PopupStack.ToArray().Select(popup => popup.GetType().Name)));
    }
}
