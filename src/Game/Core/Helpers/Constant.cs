using System.Globalization;

namespace Quorvel.Game.Core;

/// <summary>Fixed values that many features share: caps, stars of chests, stored dates.</summary>
public static partial class Constant
{
    public const string TimeFormat = "dd/MM/yyyy HH:mm:ss";
    public const int levelRequireInternet = 35;

    public const Rank MAX_RANK_AIRCRAFT_APPLY = Rank.X6;
    public const Rank MAX_RANK_DRONE_APPLY = Rank.X6;
    public const Rank MAX_RANK_WING_APPLY = Rank.X6;
    public const Rank MAX_RANK_TIER_2_AIRCRAFT_APPLY = Rank.X;
    public const Rank MAX_RANK_TIER_2_DRONE_APPLY = Rank.X;
    public const Rank MAX_RANK_TIER_2_WING_APPLY = Rank.X;
    public const Rank RANK_TO_MERGE_TIER_2 = Rank.SSS;

    /// <summary>Percent that each rank of a parent beyond the needed one adds to a merged item.</summary>
    public const float BONUS_DAMAGE_BY_REDUNDANT_STAR = 4;

    public const int BETTING_AMOUNT_MIN = 100;
    public const int BETTING_AMOUNT_MIDDLE = 300;
    public const int BETTING_AMOUNT_MAX = 500;
    public const int MAX_OPEN_ADS_AIRCRAFT_DAY = 5;
    public const int MAX_OPEN_ADS_DRONE_DAY = 5;
    public const int MAX_OPEN_ADS_WING_DAY = 5;
    public const int EXTRA_STAR_UNLOCK_REQUIRE = 6;
    public const string RED = "FF0000";
    public const string GREEN = "00FF00";

    /// <summary>Stands for a date that was never set.</summary>
    public static readonly DateTime DefaultTime = new(2000, 1, 1);

    /// <summary>Stars of a world that open its first, second and third chest.</summary>
    public static readonly int[] STAR_UNLOCK_REQUIRE = [7, 14, 21];

    public static DateTime ParseTime(string text) =>
        DateTime.TryParseExact(text, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : DefaultTime;
}
