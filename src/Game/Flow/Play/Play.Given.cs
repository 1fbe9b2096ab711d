using System.Globalization;

namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public static partial class GameContext
{
    public static string FormatNumber(decimal number) => number.ToString("N0", CultureInfo.CurrentCulture);

    public static string FormatNumber(float number) => number.ToString("N2", CultureInfo.CurrentCulture);

    public static List<WingTypeEnum> WINGS_TIER_2 => field ??= GetWing(2);

    public static List<WingmanTypeEnum> DRONES_TIER_2 => field ??= GetDrone(2);
}
