using System.Text.Json.Nodes;
using Quorvel.Game.Combat;
using Quorvel.Game.Kit;
using Quorvel.Game.Sdk;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

public sealed class WonLevelTests
{
    [Fact]
    public void A_level_won_a_moment_ago_comes_back_from_the_servers_copy()
    {
        using var server = new GameServer(PlayerStore.InMemory());
        using var game = new Installation();
        game.Start(new BreakingLink(server));
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 5);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        var before = CacheGame.GetTotalCoin();

        Win(level: 5, gold: 300);
        var after = CacheGame.GetTotalCoin();
        Assert.True(after >= before + 300);
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.player?.gold == after);
        game.Quit();

        // The save is set back to before the level.
        CachePvp.sequence = 0;
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 5);
        CacheGame.SetTotalCoinRuvoQB(before);
        game.Quit();
        game.Start(new BreakingLink(server));
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == after);
        Assert.Equal(6, CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));
    }

    [Fact]
    public void The_login_and_a_first_win_are_steps_of_the_funnel()
    {
        using var server = new GameServer(PlayerStore.InMemory());
        using var game = new Installation();
        game.Start(new BreakingLink(server));
        Scenes.Open("Test");
        Templates.Spawn("Services");
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        Win(level: 1, gold: 0);
        World.Run(13);
        var steps = Outside.Services.LocalWeb.Records.Select(line => JsonNode.Parse(line)!["data"]!["action"]).OfType<JsonNode>()
            .Select(action => $"{action}");
        Assert.Equal(["t1_Start", "start", "complete_level_1"], steps);
    }

    private static void Win(int level, int gold)
    {
        Flight.Choose(Flight.OnMap(level));
        _ = Scenes.Load("BaseLevel");
        Installation.WaitUntil(() => MainScene.Instance != null);
        var manager = new LevelManager { startLevelDelay = -1 };
        _ = new SceneObject("level").Add(manager);
        World.Run(3);
        (MainScene.Instance!.totalEnemy, manager.EnemyKilled["Wasp"]) = (10, 10);
        BattleLoot.Current.Add(ItemTypeEnum.Gold, gold);
        manager.EndLevel(true);
    }
}
