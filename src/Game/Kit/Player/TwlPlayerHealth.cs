/*
 * Handles hits on the ship: each one that counts either brings it back under a shield or ends the
 * level. Movement, state and gun sit on the parent object, which is why it is the parent that gets
 * moved and locked.
 */
namespace Quorvel.Game.Kit;

/// <summary>The lives of the kit's ship; it sits on a child that takes the hits.</summary>
public class TwlPlayerHealth : APlayerHealth
{
    private const int UsualLives = 3;
    private const float SecondsToReturn = 1;

    public SceneObject? explosionPrefab;

    /// <summary>Where the next ship comes from, and the last one ends.</summary>
    public Vector2 spawnPos = new(0, -9);

    private Vector2 _startPos;
    private APlayerMove _move = null!;

    protected override void OnStart()
    {
        _move = Object.Parent!.Need<APlayerMove>();
        (_startPos, playerCanTakeDamage) = (_move.Object.Position, true);
        if (maxHP < 1) maxHP = UsualLives;
        CurrentHP = maxHP;
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (!contact.Tag.Contains(BattleTags.Enemy, StringComparison.Ordinal)) return;
        // Comes before the damage check, so a shielded ship still destroys enemies and uses up
        // bullets.
        if (contact.Tag == BattleTags.Enemy) contact.Object.Get<BaseEnemy>()?.Die(EnemyKilledBy.Player);
        else if (contact.Tag == BattleTags.EnemyBullet) contact.Object.Get<BrxBullet>()?.Release();
        if (!playerCanTakeDamage) return;
        // Tested before the life is taken, so the count is of spare ships: from 3, three hits
        // respawn and the fourth ends the game.
        if (CurrentHP < 1) Die();
        else Respawn();
        CurrentHP = Math.Max(0, CurrentHP - 1);
    }

    public override void Respawn()
    {
        _ = Fu.SpawnExplosion(explosionPrefab, Object.Position);
        // Steering stays locked during the flight in, and the shield below covers it if it lasts
        // longer.
        _ = _move.AutoMove(spawnPos, _startPos, SecondsToReturn);
        var state = _move.Object.Need<APlayerState>();
        state.SetShieldActive(state.itemActiveTime);
    }

    public virtual void Die() => GameOver();

    public virtual void GameOver()
    {
        EndLevel();
        (_move.Object.Position, _move.Enabled, playerCanTakeDamage) = (spawnPos, false, false);
        _move.Object.Need<APlayerAttack>().LockShot = true;
    }

    protected virtual void EndLevel()
    {
        if (LevelManager.Instance is { } level) level.EndLevel(false);
        else TwlLog.LogError("Không có LevelManager");
    }
}
