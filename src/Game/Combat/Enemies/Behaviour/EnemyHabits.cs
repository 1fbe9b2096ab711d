using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>What an enemy does of its own accord while its level has no other wish.</summary>
public sealed class EnemyHabits : Behaviour
{
    /// <summary>Seconds in view before the first attack, and between two: least and most. 0 never attacks.</summary>
    public Vector2 FirstAttack = new(0.8f, 2.5f);
    public Vector2 AttackEvery = new(2.5f, 4);

    /// <summary>How many of a kind attack at all, from 0 to 1.</summary>
    public float Share = 1;
    public bool StopsToShoot;

    /// <summary>What it does in place of a shot, and when a formation sends it out.</summary>
    public EventCalls Acts = new();
    public EventCalls WhenSent = new();

    /// <summary>Called once, in place of plain shots: starts a trick that keeps its own time. Not when its level starts it.</summary>
    public EventCalls Opens = new();

    /// <summary>Where a turn sends its enemies out, its trick waits for that.</summary>
    public bool OpensWhenSent;

    /// <summary>Called as soon as it is on its path, and in place of flying off when its turn is over.</summary>
    public EventCalls Enters = new(), Leaves = new();

    /// <summary>Sent out of a formation it charges at the ship; else it fires.</summary>
    public bool Dives;
    public float DiveSpeed = 8;

    public void Begin(EnemyAction2017 enemy)
    {
        if (!Enters.Empty && enemy.started == null) _ = Delay(Time.StepSeconds, () => Enters.Invoke());
        if (!Leaves.Empty) enemy.timeout ??= () => Leaves.Invoke();
        if (!Opens.Empty) _ = Run(Open(enemy));
        if ((Opens.Empty || !Acts.Empty) && AttackEvery.Y > 0 && Rng.Play.Chance(Share * Eagerness)) _ = Run(Attacks(enemy));
    }

    public void SendOut(EnemyAction2017 enemy)
    {
        if (!WhenSent.Empty) WhenSent.Invoke();
        else if (OpensWhenSent) Opens.Invoke();
        else if (Dives) enemy.AttackPlayer(DiveSpeed, DiveSpeed * 0.6f, Ease.InQuad, Ease.OutQuad);
        else if (Opens.Empty) enemy.Shoot();
    }

    private IEnumerator Open(EnemyAction2017 enemy)
    {
        if (enemy.started != null || (OpensWhenSent && enemy.MotherTurn is ITurnCanIntegrateEndless { NumberOfEnemySelected: > 0 })) yield break;
        while (!enemy.enemyInScreen) yield return null;
        yield return Wait.Seconds(Rng.Play.Range(FirstAttack.X, FirstAttack.Y));
        while (!enemy.isDoActionWhenDoPath || !CanBeSeenComing(enemy.Object.Position)) yield return null;
        if (enemy.MayAttack) Opens.Invoke();
    }

    private IEnumerator Attacks(EnemyAction2017 enemy)
    {
        var pause = Wait.Seconds(0.1f);
        while (!enemy.enemyInScreen) yield return pause;
        yield return pause.Again(Rng.Play.Range(FirstAttack.X, FirstAttack.Y));
        while (true)
        {
            // Nobody fires from below the player, from the border, or while a level binds it otherwise.
            if (enemy.enemyInScreen && enemy.isDoActionWhenDoPath && CanBeSeenComing(enemy.Object.Position))
            {
                enemy.enemyChangeGunIns?.GetTypeGunToShoot();
                if (Acts.Empty) enemy.Attack(StopsToShoot);
                else Acts.Invoke();
            }
            yield return pause.Again(Rng.Play.Range(AttackEvery.X, AttackEvery.Y) / Eagerness);
        }
    }

    // Later levels rest less between attacks.
    private static float Eagerness => MathF.Min(1.7f, 0.9f + 0.035f * GameContext.CURRENTLEVEL);

    private static bool CanBeSeenComing(Vector2 place) =>
        View.Holds(place, -0.3f) && place.Y > (BattleTargets.Player?.Position.Y ?? -View.Height / 2) + 2.5f;
}
