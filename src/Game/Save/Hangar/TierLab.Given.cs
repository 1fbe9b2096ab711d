namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public static partial class TierLab
{
    /// <summary>The same by a ship's, drone's or wing's type.</summary>
    public static T[]? GetChild<T>(T type) where T : struct, Enum => GetChild(ShelfOf(type), HangarUnit.Of(type).Number)?.Select(As<T>).ToArray();

    public static T? GetParent<T>(T type) where T : struct, Enum => GetParent(ShelfOf(type), HangarUnit.Of(type).Number) is { } parent ? As<T>(parent) : null;

    private static HangarShelf ShelfOf(Enum type) =>
        type switch { AircraftTypeEnum => HangarShelf.Ships, WingTypeEnum => HangarShelf.Wings, _ => HangarShelf.Drones };

    private static T As<T>(int number) where T : struct, Enum => (T)Enum.ToObject(typeof(T), number);
}
