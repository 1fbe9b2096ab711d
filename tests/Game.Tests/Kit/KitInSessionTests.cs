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
        Flight.Choose(Flight.Current with { Kind = GameContext.LevelCampaignType.RescuePilot });
        Open();
        BattlePools.EnemyPool.Spawn(Templates.Get("Castaway"), AllPlayerManager.Ship!.Object.Position).Need<BaseEnemy>().Restart();

        World.Run(5.5);

        Assert.Equal(("1/3", 0, 0), (MissionLevelCampaign.Instance!.panelProgressMissionCampaign.lRescuePilot.Text, Time.Scale, BattleState.HitsTaken));
        _ = Assert.IsType<PopupGameBonusCampaign>(PopupStack.Peek());
    }

    [Fact]
    public void A_survival_levels_mission_counts_the_last_wave_too()
    {
        Flight.Choose(Flight.Current with { Kind = GameContext.LevelCampaignType.Survivor });

        Play(GameContext.ModeGamePlay.Campaign, () => OlderLevelTests.Build("<Level><Wave/></Level>"));

        Assert.Equal("1/10", MissionLevelCampaign.Instance!.panelProgressMissionCampaign.lSurvivor.Text);
    }

    [Fact]
    public void A_boss_that_a_feeder_has_made_stronger_shows_the_bars_of_its_new_health()
    {
        Play(GameContext.ModeGamePlay.Tournament,
            () => OlderLevelTests.Build(
                """<Level kit="Older"><Feeder><Stage><Wave><Boss enemy="BossW1"/></Wave></Stage><Plan stages="1" strength="0.064"/></Feeder></Level>"""));
        World.Run(6);

        var boss = Assert.IsAssignableFrom<BossAction>(Assert.Single(Tarnwell.LevelManager.aliveEnemy));
        var plain = BattleContext.EnemyRow(boss.iDGetData)!.hp[0];
        Assert.Equal(2 * plain, boss.maxHP, 2d);
        Assert.Equal(Math.Round(2d * plain / boss.hpHealthBar), boss.maxHP / boss.maxHpPhase);
        Assert.Contains($"{boss.numberHealbar}", PanelBossHealbar.Instance!.lNumberBarNew.Text);
        Assert.True(PanelBossHealbar.Instance.bgHealBarNew_Border.Object.ActiveInTree);
    }

    private static void Play(GameContext.ModeGamePlay mode, string level) => Play(mode, () => Session.Rules.BuildLevel(level)!);

    private static void Play(GameContext.ModeGamePlay mode, Func<SceneObject> build)
    {
        Flight.Choose(Flight.Current with { Mode = mode });
        _ = Scenes.Load("BaseLevel");
        while (MainScene.Instance == null) World.Step();
        build().Active = true;
        World.Run(3);
    }
}
