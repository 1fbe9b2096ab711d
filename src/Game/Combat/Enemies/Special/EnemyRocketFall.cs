/*
 * Each time it is enabled, one routine takes the enemy off its path, picks a column, warns, drops
 * it and ends its life as DeadZone once it is two units below the screen.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Waits above the screen over the player, shows where it will fall, and falls.</summary>
public sealed class EnemyRocketFall : Behaviour
{
    public float SecondsOfWarning = 1.1f;
    public float Speed = 13;

    private EnemyAction2017 _enemy = null!;

    protected override void OnWake() => _enemy = Object.Need<EnemyAction2017>();

    protected override void OnEnable() => _ = Run(Fall());

    private IEnumerator Fall()
    {
        // Its turn still places it in this step.
        yield return null;
        _enemy.M_SplineMove.StopMove();
        // The column is fixed before the warning, so the ship has that time to leave it. It stays
        // half a unit inside the screen's sides; with no ship, the enemy's own x is used.
        var x = Math.Clamp(BattleTargets.Player?.Position.X ?? Object.Position.X, -View.Width / 2 + 0.5f, View.Width / 2 - 0.5f);
        Object.Position = new Vector2(x, View.Height / 2 + 1.5f);
        Object.Rotation = 0;
        Fu.SpawnExplosion(EffectList.Instance?.WarningHazzard, new Vector2(x, View.Height / 2 - 1.5f));
        yield return Wait.Seconds(SecondsOfWarning);
        SoundManager.Play("MissileLaunch");
        while (Object.Position.Y > -View.Height / 2 - 2)
        {
            Object.Position -= new Vector2(0, Speed * Time.Delta);
            yield return null;
        }
        _enemy.Die(EnemyKilledBy.DeadZone);
    }
}
