namespace Quorvel.Game.Combat;

/// <summary>A collection of avatars or frames whose owned pieces help in a fight; further ones register in the locator.</summary>
public interface ILooksBuff
{
    (float Ship, float Drone, float Wing, float Health) Buff { get; }
}

/// <summary>What the player's avatar and frame add.</summary>
public sealed class LooksBonus : SquadBonus
{
    private static IEnumerable<ILooksBuff> Looks => [AvatarManager.Instance, FrameManager.Instance, .. Simple.Center.Instance.All<ILooksBuff>()];

    public override void Give(Aircraft ship)
    {
        foreach (var look in Looks) ChangePowerByAvatarFrame(ship, look);
    }

    public override void Give(Wingman drone) => drone.ChangeMainWeaponPowerPercent(Looks.Sum(look => look.Buff.Drone));

    public override void Give(Wing wing) => wing.ChangePowerPercent(Looks.Sum(look => look.Buff.Wing));

    private static void ChangePowerByAvatarFrame(Aircraft ship, ILooksBuff look)
    {
        ship.ChangeHpMaxBonusPercent(look.Buff.Health);
        ship.ChangeMainWeaponPowerPercent(look.Buff.Ship);
    }
}
