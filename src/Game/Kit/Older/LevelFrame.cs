/*
 * Adapts an older level to the newer level interface by passing calls and events between the two.
 * Spawns and the player's kills go down into the older static counts, and wave figures are read
 * back up. State changes travel both ways through FollowFrame and FollowLevel, which subscribe to
 * each other's side on waking.
 */
using System.Collections;

namespace Tarnwell;

/// <summary>What the rest of the game sees of an older level. It plays no waves itself, and keeps both kinds of state in step.</summary>
[MadeByCode]
public sealed class LevelFrame : Quorvel.Game.Kit.LevelManager
{
    public required LevelManagerCore Level { get; init; }

    /// <summary>
    /// None for a level run by the clock, or before the last index is reached.
    /// </summary>
    protected override Quorvel.Game.Kit.WaveManager? LastWave =>
        Level is LevelManager { waveWithTime: null } level && level.currentWave == level.mWM.Count - 1 ? level.GetCurrentWave() as WaveManager : null;

    public override int WaveCount => (Level as LevelManager)?.totalWave ?? Level.mWM.Count;

    protected override void OnWake()
    {
        base.OnWake();
        OnGameStateChange += FollowFrame;
        Level.OnGameStateChange += FollowLevel;
    }

    // Only the older level knows when it is won.
    protected override void OnUpdate()
    {
        LookForDecision();
        ForgetLostEnemies();
    }

    public override void OnEnemySpawned(BaseEnemy enemy)
    {
        base.OnEnemySpawned(enemy);
        LevelManager.OnEnemySpawned(enemy.ID);
    }

    public override void OnEnemyDie(BaseEnemy enemy, EnemyKilledBy type)
    {
        base.OnEnemyDie(enemy, type);
        if (type == EnemyKilledBy.Player) LevelManager.OnEnemyDie(enemy.ID, enemy.score);
    }

    protected override IEnumerator FirstFrame()
    {
        // No yield here, so SetUp runs as soon as this is called, before the base routine takes
        // its first step.
        Level.SetUp();
        return base.FirstFrame();
    }

    protected override int GetTotalEnemy()
    {
        var total = 0;
        // OfType also skips the null places of cleared waves. Waves queued with AddWave for the
        // clock are not in this list.
        foreach (var wave in Level.mWM.OfType<WaveManager>())
        {
            var ofWave = wave.GetTotalEnemy();
            Log.Info($"=============== Total enemy : {ofWave}");
            total += ofWave;
        }
        return total;
    }

    private void FollowFrame()
    {
        var state = State switch { LevelState.Victory => GameStateType.Victory, LevelState.Defeat => GameStateType.GameOver, _ => GameStateType.Playing };
        // The older setter announces even an unchanged value, so the comparison keeps the two
        // handlers from calling each other endlessly. A stop from the server is not overwritten.
        if (state != Level.GameState && Level.GameState != GameStateType.StopFromServer) Level.GameState = state;
    }

    private void FollowLevel(GameStateType state)
    {
        if (state == GameStateType.StopFromServer) MainScene.Instance?.SetupStateFinishGame(state);
        if (state != GameStateType.Playing) EndLevel(state == GameStateType.Victory);
        else if (State == LevelState.Defeat) State = LevelState.Started;
    }
}
