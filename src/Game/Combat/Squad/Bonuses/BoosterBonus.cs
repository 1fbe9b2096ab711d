namespace Quorvel.Game.Combat;

/// <summary>The boosters that were switched on before the level.</summary>
public sealed class BoosterBonus : SquadBonus
{
    public const float Share = 0.25f;

    /// <summary>Nobody pays for a faster recharge where no squad has a wing. The squads may not be built yet.</summary>
    public static bool Helps(BoosterType booster) =>
        booster != BoosterType.CDRup || SquadChoice.OfThisFight().Slots().Any(squad => squad is { AircraftType: > 0, WingType: > 0 });

    public override void Give(Aircraft ship) => ChangePowerupByBooster(ship);

    public override void Give(Wingman drone)
    {
        if (IsOn(BoosterType.ATKup)) drone.ChangeMainWeaponPowerPercent(Share);
        if (IsOn(BoosterType.SPDup)) drone.ChangeSpeedMainGun(Share);
    }

    /// <summary>Off the rest, in whole seconds.</summary>
    public override void Give(Wing wing)
    {
        if (IsOn(BoosterType.CDRup)) wing.ChangeUsingSkillCountdownTime(-(int)((int)wing.UsingSkillCountdownTime * Share));
    }

    private static void ChangePowerupByBooster(Aircraft ship)
    {
        if (IsOn(BoosterType.ATKup)) ship.ChangeMainWeaponPowerPercent(Share);
        if (IsOn(BoosterType.SPDup)) ship.ChangeMainWeaponSpeedGunPercentForever(Share);
        if (IsOn(BoosterType.HPup) && ModeRules.Now.TakesHealthBooster) ship.ChangeHpMaxBonusPercent(Share);
    }

    private static bool IsOn(BoosterType booster) => CacheGameStatic.IsBoosterActived(booster);
}
