/*
 * Checks that an echo has 11 to 13 percent of its ruler's health and that its death leaves the
 * level going, while the ruler, measured against itself, gives exactly 1 and ends the level.
 */
namespace Quorvel.Game.Tests;

public class RulerEchoTests : GameTest
{
    [Theory]
    [InlineData("EchoHornet", "BossW1", false)]
    [InlineData("EchoReaper", "BossW9", false)]
    [InlineData("BossW1", "BossW1", true)]
    public void An_echo_has_little_of_the_rulers_health_and_the_level_outlives_it(string kind, string ruler, bool endsLevel)
    {
        BossStage.Open(withPilot: false);
        World.Run(1);
        var whole = BossStage.Bring(ruler).maxHP;
        var boss = BossStage.Bring(kind);
        Assert.InRange((double)boss.maxHP / whole, endsLevel ? 1 : 0.11, endsLevel ? 1 : 0.13);
        boss.BeginDeath(EnemyKilledBy.Player);
        Assert.Equal((true, endsLevel), (boss.IsBeaten, BattleState.BossDead));
    }
}
