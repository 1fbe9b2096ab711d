namespace Quorvel.Game.Tests.Flow;

public class LowLifeTests : LevelTest
{
    [Fact]
    public void Who_wins_with_little_life_left_is_not_warned_any_more()
    {
        Open();
        var ship = AllPlayerManager.Ship!;
        ship.TakeDamage(ship.CurrentHP * 0.9f);
        World.Run(2);
        var danger = Scenes.Find<UIIngameTopInfo>()!.danger;
        Assert.True(danger.Alpha > 0);
        Win();
        World.Run(2);
        Assert.Equal(0, danger.Alpha);
    }
}
