namespace Quorvel.Game.Data;

/// <summary>What else a ship's type stands for.</summary>
public static class AircraftTypeExtension
{
    /// <summary>The card that raises its rank; merged ships and those that don't fly have none.</summary>
    public static ItemTypeEnum getItemTypeEnumCard(this AircraftTypeEnum type) =>
        Enum.TryParse<ItemTypeEnum>($"Aircraft{(int)type}Card", out var card) ? card : ItemTypeEnum.None;
}
