/*
 * Checks when shop credit is earned, how it is worked out for older saves, and when the player is
 * told. Flights are opened and ended through LevelTest, and the change of HouseCredit.Balance
 * around them is compared in cents. The figures add up from 30 for the first finished flight of a
 * day and an amount for each world's boss beaten for the first time on the normal road.
 */
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Services;

public class HouseCreditTests : LevelTest
{
    private const string Hard = GameContext.DIFFICULT_HARD;

    [Fact]
    public void The_boss_of_an_extra_level_counts_for_his_worlds_missions_and_pays_no_credit()
    {
        CacheGame.SetMaxLevel(Normal, 85);
        Flight.Choose(Flight.Current with { Campaign = GameContext.LevelCampaignMode.Extra });
        List<(string, int)> ofWorlds = [];
        Simple.Center.Instance.Get<Quest>()!.CountedToward += (key, _, world) => ofWorlds.Add((key, world));
        // Level 84 is 12 times 7, the boss level of world 12. The mission counts for that world,
        // but the balance grows by the daily amount alone.
        Open(level: 84);
        Assert.True(GameContext.IsBossLevel);
        var before = HouseCredit.Balance;
        Win();
        World.Run(1);
        Assert.Equal(HouseCredit.OfDay, HouseCredit.Balance - before);
        Assert.Contains(("kill_boss_world_a_without_taking_damge", 12), ofWorlds);
    }

    [Fact]
    public void What_a_side_mode_brings_lies_over_no_result_and_is_told_at_home()
    {
        ((HouseStore)Outside.Services.Store).IsFree = false;
        // Fills the inventory with a hundred engines, so that the one taken in the flight finds no
        // room and causes the "Inventory full" notice.
        OrrinCacheGame.SyncEngine([.. Enumerable.Range(1, 100).Select(place => $"4_1_1_{place}_1")], EngineTypeEnum.MainGunDamage);
        Open(GameContext.ModeGamePlay.EndLess);
        BattleLoot.Current.TakeEngine(new BaseEngine("7", 3, EngineRarity.Epic, EngineTypeEnum.MainGunDamage));
        Session.levelManagerNew!.EndLevel(false);
        World.Run(3);
        var result = Assert.IsType<PopupGameLose>(PopupStack.Peek());
        Assert.False(Notifier.Instance!.Showing);
        result.ButtonRetry();
        World.Run(4);
        // Goes back page by page until home is on top, giving up after five pages so that a stuck
        // page cannot hang the test.
        for (var pages = 0; pages < 5 && !PopupStack.IsTopType(typeof(PopupHome)); pages++)
        {
            ((PopupBase)PopupStack.Peek()!).OnClickBtnBack();
            World.Run(1);
        }
        World.Run(1);
        Assert.StartsWith("Inventory full", Notifier.Instance!.lNotification.Text);
        // The notices come one after the other, so the credit is read after the first has had its
        // time.
        World.Run(5);
        Assert.Equal("Shop credit +¤0.30", Notifier.Instance!.lNotification.Text);
    }

    /// <summary>
    /// The level is the one the player has reached, not the last one beaten. At 14 just the boss of
    /// level 7 counts, for 70 cents; at 15 that of level 14 adds 71 and makes 141.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(14, 70)]
    [InlineData(15, 141)]
    [InlineData(GameContext.TOTAL_LEVEL + 1, 8750)]
    public void A_save_from_before_there_was_credit_has_that_of_the_bosses_it_has_beaten(int level, int cents)
    {
        CacheGame.SetMaxLevel(Normal, level);
        Assert.Equal(cents, HouseCredit.Balance);
        HouseCredit.Pay(cents);
        Assert.Equal(0, HouseCredit.Balance);
    }

    /// <summary>
    /// Level 7 won gives 30 + 70 = 100, and level 14 gives 30 + 71 = 101. On the hard road, or when
    /// the flight is lost, the 30 of the day remain; a flight that is left brings nothing.
    /// </summary>
    [Theory]
    [InlineData(5, Normal, LevelEnd.Won, 30)]
    [InlineData(7, Normal, LevelEnd.Won, 100)]
    [InlineData(14, Normal, LevelEnd.Won, 101)]
    [InlineData(301, Normal, LevelEnd.Won, 583)]
    [InlineData(7, Hard, LevelEnd.Won, 30)]
    [InlineData(7, Normal, LevelEnd.Lost, 30)]
    [InlineData(7, Normal, LevelEnd.Left, 0)]
    public void The_day_s_first_flight_and_each_world_s_new_boss_bring_credit_once(int level, string difficulty, LevelEnd end, int cents)
    {
        CacheGame.SetMaxLevel(difficulty, level);
        Assert.Equal(cents, Fly());
        Assert.Equal(end == LevelEnd.Left ? cents : 0, Fly());
        // A new day brings the 30 again, but not the boss's amount, since that boss has already
        // been paid for.
        WallClock.Set(() => new DateTime(2031, 5, 6, 7, 8, 9, DateTimeKind.Utc));
        Assert.Equal(end == LevelEnd.Left ? 0 : 30, Fly());
        WallClock.Set(null);

        int Fly()
        {
            Flight.Choose(Flight.Current with { Road = difficulty });
            var before = HouseCredit.Balance;
            Open(level: level);
            if (end == LevelEnd.Won) Win();
            else if (end == LevelEnd.Lost) Session.GiveUp();
            else Session.Leave(rules => rules.GoHome());
            World.Run(1);
            return HouseCredit.Balance - before;
        }
    }
}
