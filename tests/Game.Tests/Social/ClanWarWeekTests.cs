using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanWarWeekTests : GameTest
{
    [Fact]
    public void A_level_that_is_locked_names_the_one_to_win_first()
    {
        CachePvp.clanwarInfo = new() { info = new() { phase = ClanWarInfo.Collection, levelCompleted = [1] } };
        var week = Templates.Spawn("WarWeek", PopupRoom.Open().Object).Need<DayCollection>();
        week.Object.Active = true;
        World.Run(0.1);
        week.ButtonLevel3();
        week.ButtonFightDeactive();
        Assert.Equal("Clear Level 2 first.", Notifier.Instance!.lNotification.Text);
    }

    public override void Dispose()
    {
        base.Dispose();
        CachePvp.clanwarInfo = null;
    }
}
