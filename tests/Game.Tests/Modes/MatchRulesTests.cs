using Older = Tarnwell.LevelManager;

namespace Quorvel.Game.Tests.Modes;

/// <summary>Games of one version can meet in a match: both fly the same.</summary>
public sealed class MatchRulesTests : GameTest
{
    private const float SecondsToFall = 1.5f;
    private const int Left = 2;

    public override void Dispose()
    {
        Flight.Choose(Flight.OnMap());
        WaveCacheManager.Match = null;
        base.Dispose();
    }

    /// <summary>
    /// Somebody beats each enemy after the same time, but for the last two. When this fails, the same flying makes other points than before, and games of both
    /// kinds must not meet. If this version is out already, it rises as docs/server.md#versions says; in any case the new result belongs here.
    /// </summary>
    [Theory]
    [InlineData("PVPLevel", "1.1: wave 8, 2868166 health, 27236 points")]
    [InlineData("PVP2v2", "1.1: wave 5, 1746504 health, 16626 points")]
    public void A_match_is_what_it_was_when_this_version_came_out(string match, string result)
    {
        var isTeams = match == "PVP2v2";
        Flight.Choose(Flight.In(isTeams ? GameContext.ModeGamePlay.PVP2vs2 : GameContext.ModeGamePlay.pvp));
        Rng.Play.Seed(1);
        PvPDataHelper.Instance.TakeRoom("room", isTeams ? MatchKind.Teams : MatchKind.Duel, -1, null, [1, 2, 3], 1, 60);
        _ = Templates.Spawn(match);
        World.Step();
        var level = (Older)Older.Instance!;
        if (isTeams) level.NextWaveTime();
        else level.NextWave();
        var (met, health, points) = (new Dictionary<BaseEnemy, double>(), 0L, 0L);
        while (Time.Now < 40)
        {
            World.Step();
            foreach (var enemy in Older.aliveEnemy.ToArray())
            {
                if (met.TryAdd(enemy, Time.Now)) health += enemy.maxHP;
                if (Time.Now - met[enemy] < SecondsToFall || Older.aliveEnemy.Count <= Left) continue;
                points += enemy.score;
                enemy.Die(EnemyKilledBy.Player);
                met.Remove(enemy);
            }
        }
        Assert.Equal(result, $"{AppConfig.Version}: wave {level.currentWave}, {health} health, {points} points");
    }
}
