/*
 * Gathers a snapshot of the account's resources, levels, cards, ranks and identity, together with
 * the reason it was taken. Load reads single values straight from the caches and the lists through
 * the static helpers, which copy them from PlayerDataUtil.Mirror. It fills an ObscuredAccountInfo,
 * and the implicit conversion turns that into the AccountInfo that the caller gets. Both classes
 * take their fields from AccountFigures, so a new figure is declared there and filled in Load.
 */
using System.Globalization;

namespace Quorvel.Game.Save;

/// <summary>A summary of what the account holds, so that support can follow how it came there.</summary>
public sealed class AccountInfo : AccountFigures
{
    /// <summary>A new record of this moment; the one it is called on stays empty.</summary>
    public AccountInfo Load(string why)
    {
        // The method promises an AccountInfo, so this return runs the implicit conversion below
        // once the initializer has finished.
        return new ObscuredAccountInfo
        {
            gold = CacheGame.GetTotalCoin(),
            gem = CacheGame.GetTotalGem(),
            energy = CacheGame.GetTotalEnergy(),
            expPilot = QuibCacheGame.GetTotalExp(),
            vip = CachePvp.myVipPoint,
            level = CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL),
            levelWing = WingLevel(),
            levelWingMan = WingManLevel(),
            levelAircraft = AirCraftLevel(),
            listAircraftCard = AirCraftCard(),
            listWingmanCard = WingManCard(),
            listWingCard = WingCard(),
            listRankAircraft = AirCraftRank(),
            listRankWingman = WingmanRank(),
            listRankWing = WingRank(),
            aircraftGeneralCard = OrrinCacheGame.GetZizurShipGeneralCards(),
            wingmanGeneralCard = OrrinCacheGame.GetWingmanGeneralCards(),
            wingGeneralCard = OrrinCacheGame.GetWingGeneralCards(),
            uniqueId = CachePvp.uniqueId,
            deviceId = CachePvp.deviceId,
            facebookId = CachePvp.FacebookId,
            localTime = WallClock.Now.ToString("dd/MM/yyyy HH:mm:ss", CultureInfo.InvariantCulture),
            why = why,
            version = AppConfig.Version,
            packName = AppConfig.PackageName,
        };
    }

    /// <summary>
    /// The spread makes a new array, so a later change to the mirror's list does not reach a
    /// summary already taken. The list must be there: the "!" only quiets the compiler, and
    /// spreading null throws. The same holds for the helpers below.
    /// </summary>
    public static int[] WingLevel() => [.. PlayerDataUtil.Mirror.listLevelWing!];

    public static int[] WingManLevel() => [.. PlayerDataUtil.Mirror.listLevelWingmanNew!];

    public static int[] AirCraftLevel() => [.. PlayerDataUtil.Mirror.listLevelPlane!];

    public static int[] AirCraftCard() => [.. PlayerDataUtil.Mirror.listZizurShipCard!];

    public static int[] WingManCard() => [.. PlayerDataUtil.Mirror.listWingmanCard!];

    public static int[] WingCard() => [.. PlayerDataUtil.Mirror.listWingCard!];

    public static int[] AirCraftRank() => [.. PlayerDataUtil.Mirror.listRankPlane!];

    public static int[] WingmanRank() => [.. PlayerDataUtil.Mirror.listRankWingman!];

    public static int[] WingRank() => [.. PlayerDataUtil.Mirror.listRankWing!];

    /// <summary>The summary while it is put together.</summary>
    public sealed class ObscuredAccountInfo : AccountFigures
    {
        /// <summary>
        /// The two classes are siblings, so a cast cannot turn one into the other: the result has
        /// to be another object.
        /// </summary>
        public static implicit operator AccountInfo(ObscuredAccountInfo copy) => Twin.Of<AccountInfo>(copy);
    }
}

/// <summary>What a summary of the account tells.</summary>
public abstract class AccountFigures
{
    public int gold;
    public int gem;
    public int energy;
    /// <summary>
    /// Only the experience not yet given to a pilot; what the pilots hold themselves is not in it.
    /// </summary>
    public int expPilot;
    public int vip;
    /// <summary>
    /// Load fills it from the normal difficulty alone, so progress on hard or hell does not show
    /// here.
    /// </summary>
    public long level;
    public int[]? levelWing;
    public int[]? levelWingMan;
    public int[]? levelAircraft;
    public int[]? listAircraftCard;
    public int[]? listWingmanCard;
    public int[]? listWingCard;
    public int[]? listRankAircraft;
    public int[]? listRankWingman;
    public int[]? listRankWing;
    public int aircraftGeneralCard;
    public int wingmanGeneralCard;
    public int wingGeneralCard;
    public string? uniqueId;
    public string? deviceId;
    public string? facebookId;

    /// <summary>The device's own clock.</summary>
    public string? localTime;

    public string? why;
    public string? version;
    public string? packName;
}
