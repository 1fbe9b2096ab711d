/*
 * StartFindPlayerAction takes the enemy off its path and runs Dive, once for each time it is
 * enabled. Dive turns towards the ship, fixes a goal, flies there, waits out timeBomb, starts the
 * gun and then kills its own enemy.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Looks at the ship for a moment, dives at where it was, and bursts into a ring of bullets there.</summary>
public sealed class ButterflyBombController : Behaviour
{
    public float timeBomb = 0.75f;
    public float secondsToLook = 1.5f;
    public float normalSpeed = 4;

    /// <summary>Fired where it bursts.</summary>
    public BrxShotCtrl? gunExp;

    private const float Growth = 1.2f;
    private const float Near = 0.2f;

    private EnemyAction2017 _enemy = null!;
    private bool _begun;

    protected override void OnWake() => _enemy = Object.Need<EnemyAction2017>();

    protected override void OnEnable() => _begun = false;

    public void StartFindPlayerAction()
    {
        if (_begun) return;
        _begun = true;
        _enemy.M_SplineMove.StopMove();
        _ = Run(Dive());
    }

    private IEnumerator Dive()
    {
        _enemy.Body?.WindUp(secondsToLook);
        for (var left = secondsToLook; left > 0; left -= Time.Delta)
        {
            if (BattleTargets.Player is { } ship) Object.Rotation = Angles.MoveTowards(Object.Rotation, Fu.LookAt2D(Object.Position - ship.Position), 180 * Time.Delta);
            yield return null;
        }
        // Read once, so the ship can still get out of the way. With no ship the goal lies six
        // units below.
        var goal = BattleTargets.Player?.Position ?? Object.Position - new Vector2(0, 6);
        // The pace gains 1.2 a second: with normalSpeed 4, a dive of one second has reached 8.8
        // units a second.
        for (var pace = 1f; Vector2.Distance(Object.Position, goal) > Near; pace += Growth * Time.Delta)
        {
            Object.Position += Step(goal - Object.Position, normalSpeed * pace * Time.Delta);
            yield return null;
        }
        _enemy.Body?.WindUp(timeBomb);
        yield return Wait.Seconds(timeBomb);
        gunExp?.StartShotRoutine();
        _enemy.Pool_EffectDie();
        yield return Wait.Seconds(0.05f);
        _enemy.Die(EnemyKilledBy.Player);
    }

    /// <summary>
    /// A step longer than what is left ends exactly on the goal, so a fast dive cannot overshoot
    /// and swing about it.
    /// </summary>
    private static Vector2 Step(Vector2 way, float length) => way.Length() <= length ? way : Vector2.Normalize(way) * length;
}
