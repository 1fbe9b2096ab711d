using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Services;

public class HouseCreditTests : LevelTest
{
    private const string Hard = GameContext.DIFFICULT_HARD;

    [Theory]
    [InlineData(5, Normal, LevelEnd.Won, 30)]
    [InlineData(7, Normal, LevelEnd.Won, 100)]
    [InlineData(14, Normal, LevelEnd.Won, 108)]
    [InlineData(301, Normal, LevelEnd.Won, 436)]
    [InlineData(7, Hard, LevelEnd.Won, 30)]
    [InlineData(7, Normal, LevelEnd.Lost, 30)]
    [InlineData(7, Normal, LevelEnd.Left, 0)]
    public void The_day_s_first_flight_and_each_world_s_new_boss_bring_credit_once(int level, string difficulty, LevelEnd end, int cents)
    {
        CacheGame.SetMaxLevel(difficulty, level);
        Assert.Equal(cents, Fly());
        Assert.Equal(end == LevelEnd.Left ? cents : 0, Fly());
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
