namespace Quorvel.Game.Tests.Flow;

public class BossBarTests : GameTest
{
    [Fact]
    public void The_seconds_under_the_bar_say_what_they_are_for()
    {
        var bar = Templates.Spawn("BossBars", Canvas.Create().Object).Need<PanelBossHealbar>();
        bar.ChangeTimeBossNewOverride(7);
        Assert.Equal("Hold out: 7 s", bar.lTimeBossOverrideNew.Text);
        bar.ChangeTimeBossNewOverride(7, healsAtEnd: true);
        Assert.Equal("Boss heals in 7 s", bar.lTimeBossOverrideNew.Text);
    }
}
