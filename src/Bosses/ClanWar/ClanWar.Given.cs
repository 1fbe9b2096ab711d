using Tarnwell.Demo;

namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public abstract partial class PhaseGun
{
    public void FinishTweenShootMainWeapon() => StopShootMainWeapon();

    /// <summary>No further gun of its list begins a pattern.</summary>
    public virtual void StopShootMainWeapon() => Silence(bulletData);
}

public abstract partial class SpawnPart
{
    // Those who are out are on their own.
    public void StopShootMainWeapon() { }

    public void FinishTweenShootMainWeapon() { }

    public void ChangeAnim_Atk_To_Idle() => Trigger(Idle);
}
