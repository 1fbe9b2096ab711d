namespace Quorvel.Game.Combat;

/// <summary>The memberships: fire gives health, ice gives coins and a use of the skill, the first generation all three.</summary>
public sealed class RoyaltyBonus : SquadBonus
{
    public const float Coins = 0.3f, Health = 0.5f;
    public const int SkillUses = 1;

    public override void Begin(PlayerInit side)
    {
        if (RoyaltyCache.IsSubscribedRoyaltyIce || RoyaltyCache.Runs(Membership.First)) side.ChangeCoinPercentBonus(Coins, "Royalty");
    }

    public override void Give(Aircraft ship)
    {
        if (RoyaltyCache.IsSubscribedRoyaltyFire || RoyaltyCache.Runs(Membership.First) || OrrinCacheGame.IsAlreadyPurchasePremiumPack())
            ship.ChangeHpMaxBonusPercent(Health);
        if (RoyaltyCache.IsSubscribedRoyaltyIce || RoyaltyCache.Runs(Membership.First)) ship.ChangeUsingSkillNumber(SkillUses);
    }
}
