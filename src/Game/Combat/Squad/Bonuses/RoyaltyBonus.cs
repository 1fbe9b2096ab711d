namespace Quorvel.Game.Combat;

/// <summary>The memberships: fire gives health, ice gives coins and a use of the skill, the first generation all three.</summary>
public sealed class RoyaltyBonus : SquadBonus
{
    private const float Coins = 0.3f;
    private const float Health = 0.5f;

    public override void Begin(PlayerInit side)
    {
        if (RoyaltyCache.IsSubscribedRoyaltyIce || RoyaltyCache.Runs(Membership.First)) side.ChangeCoinPercentBonus(Coins, "Royalty");
    }

    public override void Give(Aircraft ship)
    {
        if (RoyaltyCache.IsSubscribedRoyaltyFire || RoyaltyCache.Runs(Membership.First) || OrrinCacheGame.IsAlreadyPurchasePremiumPack())
            ship.ChangeHpMaxBonusPercent(Health);
        if (RoyaltyCache.IsSubscribedRoyaltyIce || RoyaltyCache.Runs(Membership.First)) ship.ChangeUsingSkillNumber(1);
    }
}
