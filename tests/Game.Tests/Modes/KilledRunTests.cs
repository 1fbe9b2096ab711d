using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Modes;

/// <summary>The game starts with the save that a run leaves when nothing ends it.</summary>
public class KilledRunTests : HomeTest
{
    private DateTime _now = new(2026, 3, 4, 23, 0, 0, DateTimeKind.Utc);

    [Theory]
    [InlineData(0)]
    [InlineData(2)] // the new day clears the run
    public void What_it_had_earned_is_paid_and_shown_once_at_the_next_start(int hoursLater)
    {
        WallClock.Set(() => _now);
        HomeScene.ChangeDataByDate();
        AssaultRun.Build();
        WexoCacheGame.DifficultBossAssault = 1;
        WexoCacheGame.SetCurrentWaveBossAssault(7);
        Trials.Earn(400);
        var before = Wealth();

        _now = _now.AddHours(hoursLater);
        StartAtHome(60);
        World.Run(2);
        var paid = Wealth();
        Assert.Equal(400, AnticheatCache.GetNumberResourceModeTrial());
        Assert.NotEqual(before, paid);
        Assert.True(PopupStack.IsTopType(typeof(PopupRewardItem)));

        ComeHomeAgain();
        HomeWays.Show(nameof(PopupLevelInfo), GameContext.ModeGamePlay.BossAssault);
        World.Run(2);
        Assert.Equal((400, paid), (AnticheatCache.GetNumberResourceModeTrial(), Wealth()));
    }

    private static (long Gold, long Gems, long Energy) Wealth() => (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), CacheGame.GetTotalEnergy());
}

public class KilledEndlessTests : LevelTest
{
    [Fact]
    public void A_passed_wave_is_in_the_save_at_once_and_the_end_pays_it_no_second_time()
    {
        Open(GameContext.ModeGamePlay.EndLess);
        var before = CacheGame.GetTotalCoin();
        Loot.Add(ItemTypeEnum.Gold, 70);
        Session.numberEnemyEndLessKilled = 9;
        Top.changeTextWaveInGame.OnNextWaveEndless(0);
        var kept = (before + Loot[ItemTypeEnum.Gold], 9);
        Assert.Equal(kept, (CacheGame.GetTotalCoin(), WexoCacheGame.GetNumberEnemyKilled()));

        World.Quit();
        Assert.Equal(kept, (CacheGame.GetTotalCoin(), WexoCacheGame.GetNumberEnemyKilled()));
    }
}
