namespace Quorvel.Game.Combat;

/// <summary>A lesson's bullet: it always costs the same, breaks no shield, and flies on.</summary>
public sealed class EnemyBulletTutorialCollision : Behaviour
{
    private const int Damage = 100;

    protected override void OnTriggerEnter(Contact contact)
    {
        if (Aircraft.Of(contact.Object) is { CanBeHurt: true, aircraftUsingUltimateShield: false } ship) ship.TakeDamage(Damage);
    }
}
