namespace Quorvel.Game.Combat;

/// <summary>What the player's portraits and frames add.</summary>
public sealed class LooksBonus : SquadBonus
{
    public override void Give(Aircraft ship)
    {
        ChangePowerByAvatarFrame(ship, AvatarManager.Instance.Buff);
        ChangePowerByAvatarFrame(ship, FrameManager.Instance.Buff);
    }

    public override void Give(Wingman drone) => drone.ChangeMainWeaponPowerPercent(AvatarManager.Instance.Buff.Drone + FrameManager.Instance.Buff.Drone);

    public override void Give(Wing wing) => wing.ChangePowerPercent(AvatarManager.Instance.Buff.Wing + FrameManager.Instance.Buff.Wing);

    private static void ChangePowerByAvatarFrame(Aircraft ship, (float Ship, float Drone, float Wing, float Health) buff)
    {
        ship.ChangeHpMaxBonusPercent(buff.Health);
        ship.ChangeMainWeaponPowerPercent(buff.Ship);
    }
}
