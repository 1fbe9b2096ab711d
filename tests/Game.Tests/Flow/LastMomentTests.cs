/*
 * Plays levels up to their last boss and checks what still counts once he is beaten. MeetBossOf
 * loads a level and clears the way until a boss appears, and Beat wears him down; each test then
 * adds its own late event and looks at the session's result. Both helpers keep refilling the
 * ship's health, so that the player's death cannot end the fight first.
 */
using Mode = Quorvel.Game.Flow.GameContext.ModeGamePlay;

namespace Quorvel.Game.Tests.Flow;

/// <summary>What coincides with the end of a fight must not cost the player.</summary>
public class LastMomentTests : LevelTest
{
    [Theory]
    [InlineData(Mode.Events, nameof(TypeEvent.Thanksgiving))]
    [InlineData(Mode.Events, nameof(TypeEvent.ClimbTower))]
    [InlineData(Mode.Extra, nameof(TypeEvent.Summer))]
    public void Neither_a_hit_nor_the_clock_takes_the_victory_from_whoever_has_beaten_the_last_boss(Mode mode, string typeEvent)
    {
        // The event has to be chosen before MeetBossOf loads the level.
        Flight.Choose(Flight.Current with { Event = typeEvent });
        var boss = MeetBossOf("LevelThanksGivingBoss1", mode);
        Beat(boss);
        // No time has passed since the last hit, so both the blow and the lost game fall before
        // the victory is settled.
        Assert.False(AllPlayerManager.Ship!.Hurt(1_000_000));
        Session.EndLevel(GameStateType.GameOver);
        World.Run(3);
        Assert.Equal(LevelEnd.Won, Session.Result?.End);
    }

    [Fact]
    public void Helpers_that_a_level_has_called_for_its_last_boss_leave_with_him()
    {
        Flight.Choose(Flight.OnMap(14));
        var boss = MeetBossOf("Level14", Mode.Campaign);
        // His heralds are part of the wave: without them gone, nothing is won.
        for (var second = 0; second < 12; second++)
        {
            World.Run(1);
            AllPlayerManager.Ship?.SetHpStart();
            foreach (var herald in LevelManager.Instance!.AliveEnemy.Where(enemy => enemy is not IBoss).ToArray()) herald.Die(EnemyKilledBy.Player);
        }

        // Called only after twelve seconds of clearing heralds, so these helpers are still about
        // when the boss falls.
        _ = FreeWave.StartTurn("helpers");
        World.Run(4);
        Beat(boss);
        World.Run(5);
        Assert.NotNull(Session.Result);
    }

    private BossAction MeetBossOf(string level, Mode mode)
    {
        LoadingSceneManager.Instance.LoadSceneBaseLevel(level, Flight.In(mode));
        for (var second = 0; second < 60; second++)
        {
            World.Run(1);
            AllPlayerManager.Ship?.SetHpStart();
            if (LevelManager.Instance?.AliveEnemy.OfType<BossAction>().FirstOrDefault() is { } boss) return boss;
            // Works on a copy, since a death may change the list being walked through.
            foreach (var enemy in LevelManager.Instance?.AliveEnemy.ToArray() ?? []) enemy.Die(EnemyKilledBy.Player);
        }

        throw new TimeoutException($"No boss came in {level}");
    }

    private static void Beat(BossAction boss)
    {
        for (var hits = 0; hits < 200 && !boss.IsBeaten; hits++)
        {
            BossStage.Wear(boss, 0.2f);
            AllPlayerManager.Ship!.SetHpStart();
            // Time stands still after the final hit, which leaves the caller in the very moment of
            // victory. After 200 hits the loop gives up without an error.
            if (!boss.IsBeaten) World.Run(0.1);
        }
    }
}
