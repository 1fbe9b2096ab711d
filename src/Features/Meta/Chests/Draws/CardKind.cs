namespace Quorvel.Game.Meta;

/// <summary>Ships, drones or wings, as chests and wish lists know them. The save counts them from 0, the upgrade event from 1.</summary>
public sealed record CardKind(int Number, IReadOnlyList<ItemTypeEnum> Cards, string Perk)
{
    public static readonly CardKind Ships = new(0, CardManager.CardAirCraft, WrapperUpgrade.aircraftPerk);
    public static readonly CardKind Drones = new(1, CardManager.CardDrone, WrapperUpgrade.dronePerk);
    public static readonly CardKind Wings = new(2, CardManager.CardWing, WrapperUpgrade.wingPerk);
    public static readonly IReadOnlyList<CardKind> All = [Ships, Drones, Wings];

    /// <summary>The card that the upgrade event favours.</summary>
    public ItemTypeEnum PerkCard => (ItemTypeEnum)WrapperUpgrade.PERK[Perk].Card;

    public float PerkPercent(WrapperUpgrade? running) =>
        running?.GetPerkPercentLevel(Number + 1, WrapperUpgrade.PERK[Perk].Type, PanelChanceTagChest.key) ?? 0;
}
