namespace Quorvel.Game.Combat;

/// <summary>The perks of the player's VIP level.</summary>
public sealed class VipBonus : SquadBonus
{
    private const float HeightOfGifts = 6;

    public override void Begin(PlayerInit side) => side.ChangeCoinPercentBonus(VipBonusValue.percentBonusCollectGold, "Vip");

    public override void Join(Squad squad)
    {
        // They would strengthen a ship that has no say in the trial of drones.
        if (!squad.AcObject.OnlyCarries) InitItemVip();
    }

    public override void Give(Aircraft ship)
    {
        ship.ChangeMainWeaponPowerPercent(VipBonusValue.percentBonusAircraftDamage);
        ship.ChangeUsingSkillNumber(VipBonusValue.useSkillAircraftBonus);
        ship.ChangeHpMaxBonusPercent(VipBonusValue.percentBonusAircraftHP);
    }

    public override void Give(Wingman drone) => drone.ChangeMainWeaponPowerPercent(VipBonusValue.percentBonusDroneDamage);

    public override void Give(Wing wing)
    {
        wing.ChangePowerPercent(VipBonusValue.percentBonusWingSkillDamage);
        wing.ChangeUsingSkillNumber(VipBonusValue.useSkillWingBonus);
    }

    /// <summary>Power-ups that wait at the start, so many for each squad.</summary>
    private static void InitItemVip()
    {
        if (EffectList.Instance?.ItemPowerUp is not { } item) return;
        for (var i = 0; i < VipBonusValue.itempPowerUpDrop; i++) _ = BattlePools.ItemPool.Spawn(item, new Vector2(i % 2 == 0 ? 1 : -1, HeightOfGifts));
    }
}
