namespace Quorvel.Game.Save;

/// <summary>Packs whose purchases are counted; the names are part of the save.</summary>
public enum IAPPackBuyNumType
{
    StarterPack = 0, PremiumPack = 1, VipPackSaleLv2 = 2, VipPackSaleLv3 = 3, CardPack5 = 4, CardPack10 = 5,
    CardPack20 = 6, EnginePack5 = 7, EnginePack20 = 8, EnginePack50 = 9, Aircraft9Pack = 10, Aircraft8Pack = 11,
    Aircraft7Pack = 12, Aircraft6Pack = 13, RoyaltyMembership7Days = 14, WingArtemisPack = 15, EngergyCombo_0 = 16,
    EngergyCombo_1 = 17, EngergyCombo_2 = 18, EngergyCombo_3 = 19, UpgradePack = 20, EvolvePack = 21,
}
