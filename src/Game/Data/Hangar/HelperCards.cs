namespace Quorvel.Game.Data;

public static class WingmanTypeExtension
{
    /// <summary>The card that raises a drone's rank; merged drones have none.</summary>
    public static ItemTypeEnum getItemTypeEnumCard(this WingmanTypeEnum type) =>
        Enum.TryParse<ItemTypeEnum>($"Drone{(int)type}Card", out var card) ? card : ItemTypeEnum.None;
}

public static class WingTypeExtension
{
    /// <summary>The card that raises a wing's rank; merged wings have none.</summary>
    public static ItemTypeEnum getItemTypeEnumCard(this WingTypeEnum type) =>
        Enum.TryParse<ItemTypeEnum>($"Wing{(int)type}Card", out var card) ? card : ItemTypeEnum.None;
}
