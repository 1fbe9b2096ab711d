namespace Quorvel.Game.Combat;

/// <summary>A shield with health of its own, worn down by the enemies and shots that touch it. The shots fly on.</summary>
public abstract class GuardShield : Behaviour
{
    private double _openFrom;

    public long currentHP { get; private set; }

    /// <summary>Broken, or not raised yet.</summary>
    public bool die { get; protected set; } = true;

    /// <summary>Seconds after a hit in which it takes no other.</summary>
    protected abstract float collisionCountdown { get; }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (!die && Time.Now >= _openFrom && DamageOf(contact) is { } damage) TakeDamage(damage);
    }

    public void TakeDamage(long damage)
    {
        if (die) return;

        _openFrom = Time.Now + collisionCountdown;
        // What kills a ship outright has a damage of -1, and wears no shield.
        if (damage < 1) return;

        currentHP -= damage;
        if (currentHP < 1) Break();
        else Flicker();
    }

    protected void Raise(long health) => (currentHP, die, _openFrom) = (health, false, 0);

    protected abstract void Break();

    protected abstract void Flicker();

    private static long? DamageOf(Contact contact)
    {
        if (contact.Object.Layer == BattleLayers.Enemy) return contact.Object.GetInParent<BaseEnemy>()?.damageCrash;
        // Blades that have several lives pass it.
        var isHarmful = (Aircraft.IsHarmful(contact, stays: false) && contact.Tag != "EnemyBulletExtraLife")
            || contact.Tag is "Boss1" or "Boss2" or "Boss3" or "Boss4" or "Boss5" or "Boss7" or "Boss8" or "Boss9" or "Boss10";
        return isHarmful ? contact.Object.GetInParent<EnemyDamage>()?.Damage : null;
    }
}
