namespace Quorvel.Game.Combat;

/// <summary>A shield around the ship that breaks at the first harm that touches it.</summary>
public abstract class OneHitShield : Behaviour
{
    protected Aircraft aircraft { get; private set; } = null!;

    protected override void OnWake() => aircraft = Object.GetInParent<Aircraft>() ?? throw new InvalidOperationException($"{Object} has no ship above it");

    protected override void OnTriggerEnter(Contact contact)
    {
        if (Breaks(contact, stays: false)) OnBrokenBy(contact);
    }

    protected override void OnTriggerStay(Contact contact) => Breaks(contact, stays: true);

    protected virtual void OnBrokenBy(Contact contact)
    {
    }

    private bool Breaks(Contact contact, bool stays) => aircraft.CanBeHurt && Aircraft.IsHarmful(contact, stays) && aircraft.BreakOneHitShield();
}

/// <summary>The bubble of the shield power-up.</summary>
public sealed class AircraftShieldItemPowerup : OneHitShield;
