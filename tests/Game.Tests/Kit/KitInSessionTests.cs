using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Kit;

public class KitInSessionTests : LevelTest
{
    [Fact]
    public void An_endless_run_counts_its_waves_and_ends_in_the_sessions_result()
    {
        Play(GameContext.ModeGamePlay.EndLess, "Endless");
        var level = (Tarnwell.LevelManager)Tarnwell.LevelManagerCore.Instance!;
        while (level.currentWave < 3 && Time.Now < 120)
        {
            World.Step();
            foreach (var enemy in Tarnwell.LevelManager.aliveEnemy.ToArray()) enemy.Die(EnemyKilledBy.Player);
        }

        AllPlayerManager.Ship!.TakeDamage(0, isDieSkipShield: true);
        World.Run(6);

        Assert.Equal((GameStateType.GameOver, LevelEnd.Lost, 4), (level.GameState, Session.Result?.End, Top.numWaveEndlessPassed));
        Assert.Equal(Tarnwell.LevelManager.Score, Loot.Score);
        _ = Assert.IsType<PopupGameLose>(PopupStack.Peek());
    }

    [Fact]
    public void A_rescued_pilot_counts_for_the_mission_and_brings_bonus_cards()
    {
        GameContext.levelCampaignType = GameContext.LevelCampaignType.RescuePilot;
        Open();
        BattlePools.EnemyPool.Spawn(Templates.Get("Castaway"), AllPlayerManager.Ship!.Object.Position).Need<BaseEnemy>().Restart();

        World.Run(5.5);

        Assert.Equal(("1/3", 0, 0), (MissionLevelCampaign.Instance!.panelProgressMissionCampaign.lRescuePilot.Text, Time.Scale, BattleState.HitsTaken));
        _ = Assert.IsType<PopupGameBonusCampaign>(PopupStack.Peek());
    }

    private static void Play(GameContext.ModeGamePlay mode, string level)
    {
        GameContext.modeGamePlay = mode;
        _ = Scenes.Load("BaseLevel");
        while (MainScene.Instance == null) World.Step();
        Session.Rules.BuildLevel(level)!.Active = true;
        World.Run(3);
    }
}
