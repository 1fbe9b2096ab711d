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

    [Fact]
    public void The_first_flight_ends_with_the_officer_s_word_and_its_gold_comes_home()
    {
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level1", FirstFlight.Prepare());
        World.Run(3);
        BattleLoot.Current.Add(ItemTypeEnum.Gold, 50);
        LevelManager.Instance!.EnemyKilled["Wasp"] = MainScene.Instance!.totalEnemy;
        LevelManager.Instance.EndLevel(true);
        World.Run(15);
        var won = (PopupGameComplete)PopupStack.Peek()!;
        Assert.True(won.objBtnHome.Active);
        Tap(won.objBtnHome.Need<Button>());
        var goodbye = Scenes.Find<PopupFinishTutorial>();
        Assert.NotNull(goodbye);
        Tap(goodbye.panelNPC.GetInChildren<Button>()!);
        World.Run(4);
        Assert.Equal((true, 2), (LoadingSceneManager.isHomeActive, CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL)));
        Assert.True(CacheGame.GetTotalCoin() >= 50);
    }
}
