namespace Quorvel.Game.Combat;

/// <summary>What the player brings into a level besides the squad: boosters switched on before it, and memberships.</summary>
internal static class SetUpBoosts
{
    private const float Booster = 0.25f;
    private const float RoyalCoins = 0.3f;

    public static void Apply(Aircraft ship)
    {
        if (CacheGameStatic.IsBoosterActived(BoosterType.ATKup)) ship.ChangeMainWeaponPowerPercent(Booster);
        if (CacheGameStatic.IsBoosterActived(BoosterType.SPDup)) ship.ChangeMainWeaponSpeedGunPercentForever(Booster);
        if (CacheGameStatic.IsBoosterActived(BoosterType.HPup) && GameContext.modeGamePlay != GameContext.ModeGamePlay.Events) ship.ChangeHpMaxBonusPercent(Booster);
    }

    public static void Apply(PlayerInit side)
    {
        if (RoyaltyCache.IsSubscribedRoyaltyIce) side.ChangeCoinPercentBonus(RoyalCoins);
    }
}
