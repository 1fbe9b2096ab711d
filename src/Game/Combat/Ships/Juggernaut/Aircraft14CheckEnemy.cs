/*
 * Keeps a list of breakable enemies, filled and emptied by trigger contacts, from which the
 * earliest arrival still in play can be asked.
 */
namespace Quorvel.Game.Combat;

/// <summary>A zone that knows the enemies inside it, in the order in which they came.</summary>
public sealed class Aircraft14CheckEnemy : Behaviour
{
    public List<EnemyCollisionBase> enemyCollisionBases { get; } = new(32);

    protected override void OnEnable() => enemyCollisionBases.Clear();

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Enemy() is { IsUnbreakable: false } enemy) enemyCollisionBases.Add(enemy);
    }

    protected override void OnTriggerExit(Contact contact)
    {
        if (contact.Enemy() is { } enemy) _ = enemyCollisionBases.Remove(enemy);
    }

    /// <summary>
    /// Drops enemies out of play from the front only; those farther back stay listed until they
    /// reach it. Null when nobody is left.
    /// </summary>
    public EnemyCollisionBase? First()
    {
        while (enemyCollisionBases is [{ InPlay: false }, ..]) enemyCollisionBases.RemoveAt(0);
        return enemyCollisionBases is [var first, ..] ? first : null;
    }
}
