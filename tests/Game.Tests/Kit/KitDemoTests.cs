using Tarnwell.Demo;

namespace Quorvel.Game.Tests.Kit;

public class KitDemoTests : GameTest
{
    [Fact]
    public void The_sample_boss_uncovers_its_hidden_gun_after_two_others_and_goes_down_with_the_last()
    {
        new SceneObject("session").Add<EffectList>();
        var turn = Templates.Spawn("KitDemoStage").GetInChildren<BattleshipAsTurn>()!;
        turn.StartTurn();
        var boss = turn.Object.GetInChildren<BossDemo1>()!;
        var hidden = boss.allGun.OfType<GunDemo1>().Single().Object.Need<Shape>();
        boss.MovePatrol();

        var seen = new List<bool>();
        while (boss.allGun is [var gun, ..])
        {
            World.Run(0.5f);
            Assert.Equal(boss.Object.ToWorld(gun.offsetToBody), gun.Object.Position);
            seen.Add(hidden.Enabled);
            gun.Die(EnemyKilledBy.Player);
        }
        World.Run(1.5f);
        Assert.True(boss.InPlay);
        World.Run(1);

        Assert.Equal([false, false, true, true], seen);
        Assert.False(boss.InPlay);
    }
}
