namespace Quorvel.Game.Combat;

/// <summary>The memberships: fire gives health, ice gives coins and a use of the skill.</summary>
public sealed class RoyaltyBonus : SquadBonus
{
    private const float Coins = 0.3f;
    private const float Health = 0.5f;

    public override void Begin(PlayerInit side)
    {
        if (RoyaltyCache.IsSubscribedRoyaltyIce) side.ChangeCoinPercentBonus(Coins);
    }

    public override void Give(Aircraft ship)
    {
        if (RoyaltyCache.IsSubscribedRoyaltyFire || OrrinCacheGame.IsAlreadyPurchasePremiumPack()) ship.ChangeHpMaxBonusPercent(Health);
        if (RoyaltyCache.IsSubscribedRoyaltyIce) ship.ChangeUsingSkillNumber(1);
    }
}
