/*
 * Kills a boss under different modes, levels and killers, and compares which mission keys the
 * quest hub counts and which world numbers reach the server. Both hub events write into one list,
 * so the expected text also fixes their order.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Tests.Flow;
using Mode = Quorvel.Game.Flow.GameContext.ModeGamePlay;

namespace Quorvel.Game.Tests;

public class BossKillTests : LevelTest
{
    /// <summary>
    /// Level 14 ends world 2, so it adds "kill_boss_world_a:2" and a report of 2; level 13 ends
    /// none. A kill by the dead zone counts for no mission but is still reported to the server.
    /// </summary>
    [Theory]
    [InlineData(Mode.Campaign, 14, EnemyKilledBy.Player, "kill_boss_world_a:2 kill_a_boss_campain kill_most_bosses kill_bosses_fastest kill_boss", "2")]
    [InlineData(Mode.Campaign, 13, EnemyKilledBy.Player, "kill_a_boss_campain kill_most_bosses kill_bosses_fastest kill_boss", "")]
    [InlineData(Mode.Events, 14, EnemyKilledBy.Player, "defeat_number_bosses_1 defeat_number_bosses_2 kill_most_bosses kill_bosses_fastest kill_boss", "")]
    [InlineData(Mode.Campaign, 14, EnemyKilledBy.DeadZone, "", "2")]
    public void Missions_hear_of_the_players_kill_and_the_server_of_a_worlds_end(Mode mode, int level, EnemyKilledBy killedBy, string missions, string worlds)
    {
        Open(level: level);
        Session.StartMainScene();
        var (server, hub, told) = (GoOnline(), Simple.Center.Instance.Get<Quest>()!, new List<string>());
        // Replaces the mode after the scene has started and before the boss is brought, so the
        // kill is judged by it.
        Flight.Choose(Flight.Current with { Mode = mode, Event = TypeEvent.ClimbTower });
        hub.Counted += (key, _) => told.Add(key);
        hub.CountedToward += (key, _, world) => told.Add($"{key}:{world}");
        BossStage.Bring("BossW1").Die(killedBy);
        var reports = server.Heard.Where(heard => heard.Event == Quorvel.Game.Net.Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN);
        Assert.Equal((missions, worlds), (string.Join(' ', told), string.Join(' ', reports.Select(heard => heard.Body.GetProperty("indexWorld")))));
    }
}
