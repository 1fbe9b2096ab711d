namespace Quorvel.Game.Tests.Flow;

public class SessionTests : GameTest
{
    private readonly LevelManager _level;
    private readonly MainScene _session;

    public SessionTests()
    {
        Scenes.Open("Test");
        Flight.Choose(Flight.Current with { Mode = GameContext.ModeGamePlay.Campaign, Level = 1, Road = GameContext.DIFFICULT_NOMAL });
        BattleState.Begin();
        BattleLoot.Begin();
        Canvas.Create().Object.AddChild("popups").Add<InGameUIManager>();
        _session = new SceneObject("session").Add<MainScene>();
        _level = (LevelManager)new SceneObject("level").Add(new LevelManager { startLevelDelay = -1 });
        World.Run(0.1);
        _session.totalEnemy = 10;
    }

    [Fact]
    public void A_victory_is_saved_at_once_and_only_once()
    {
        Kill(10);
        BattleLoot.Current.Add(ItemTypeEnum.Gold, 120, default);
        _level.EndLevel(true);
        var gifts = FirstClear.GiftsOf(1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal).Where(gift => gift.Type == "Gold")
            .Sum(gift => gift.Amount);
        Assert.Equal((2, 1000 + 120 + gifts), (CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL), CacheGame.GetTotalCoin()));

        // Coins that fly home later, and every other way to leave, add only what is new.
        BattleLoot.Current.Add(ItemTypeEnum.Gold, 5, default);
        _session.BankAll();
        World.Run(7);
        Assert.True(PopupStack.IsTopType(typeof(PopupGameComplete)));
        World.Quit();
        Assert.Equal((2, 1000 + 125 + gifts), (CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL), CacheGame.GetTotalCoin()));
        Assert.Equal([1, 1, 1],
            Enumerable.Range(1, 3).Select(star => CacheGame.GetNumStarLevel(1, star, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal)));
    }

    [Fact]
    public void A_victory_over_too_few_enemies_shows_the_defeat_and_opens_no_level()
    {
        Kill(5);
        _level.EndLevel(true);
        World.Run(7);
        Assert.True(PopupStack.IsTopType(typeof(PopupGameLose)));
        Assert.Equal(1, CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
    }

    [Fact]
    public void A_lost_squad_is_brought_back_for_gems_and_the_fight_goes_on()
    {
        CacheGame.SetTotalGemRuvoQB(100);
        _level.AliveEnemy.Add(new SceneObject("boss").Add<Kit.Dummy>());
        _level.EndLevel(false);
        World.Run(1.6);
        Assert.Equal(0, Time.Scale);
        InGameUIManager.Instance!.PopupRevival!.Btn_UseGem();
        World.Run(1);
        Assert.Equal((1f, LevelState.PassAllWave, false), (Time.Scale, _level.State, _session.gameFinished));
        Assert.InRange(CacheGame.GetTotalGem(), 50, 99);
        Assert.False(PopupStageManager.isWaiting);
    }

    [Fact]
    public void Who_waits_too_long_has_lost_and_keeps_the_coins()
    {
        BattleLoot.Current.Add(ItemTypeEnum.Gold, 40, default);
        _level.EndLevel(false);
        World.Run(16);
        Assert.True(PopupStack.IsTopType(typeof(PopupGameLose)));
        Assert.Equal(1040, CacheGame.GetTotalCoin());
    }

    [Fact]
    public void The_pause_stands_still_until_the_player_goes_on()
    {
        _session.PauseButtonClick();
        World.Run(0.5);
        var now = Time.Now;
        World.Run(1);
        Assert.Equal(now, Time.Now);
        InGameUIManager.Instance!.PopupPause!.Resume();
        World.Step();
        InGameUIManager.Instance.PopupPause.BackListLevel();
        World.Run(1);
        Assert.True(Time.Now > now);
        Assert.False(_session.IsLeaving);
    }

    private void Kill(int enemies) => _level.EnemyKilled["Wasp"] = enemies;
}
