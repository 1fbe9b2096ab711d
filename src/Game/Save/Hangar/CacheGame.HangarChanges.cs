/*
 * Stores a new unlock, rank or level of a ship, drone or wing and then spreads the news.
 * HangarShelf.SetLevel and SetRank lead here, and HangarUpgrade calls those inside Prefs.Together
 * along with the payment. Each announcing setter first calls its RuvoQB twin, which only writes
 * the save, and then a shared Tell method, so whoever reads the save on hearing the news finds the
 * new value. Ships alone also reach the IFollowsShips events.
 */
using Simple;

namespace Quorvel.Game.Save;

/// <summary>An event in the <see cref="Center"/> that scores what becomes of the player's ships.</summary>
public interface IFollowsShips
{
    /// <summary>None for what has not changed.</summary>
    void OnShipGrown(int ship, int? level, int? star);
}

/// <summary>Unlocking, levels and ranks. Each change is stored first; then ads, screens, missions and the server hear of it.</summary>
public static partial class CacheGame
{
    /// <summary>
    /// Followers get the level and star from the sheet row, not from the save: a begin_rank of 2 is
    /// told as star 3.
    /// </summary>
    public static void SetZizurShipIsUnlocked(int indexZizurShip, int unlocked)
    {
        SetZizurShipIsUnlockedRuvoQB(indexZizurShip, unlocked);
        var row = AircraftSheetSource.Get(indexZizurShip);
        TellUnlocked(HangarType.Aircraft, indexZizurShip, unlocked, row.tier, row.begin_rank);
        TellFollowers(indexZizurShip, level: row.base_level, star: row.begin_rank + 1);
    }

    public static void SetWingManIsUnlocked(int indexWingMan, int unlocked)
    {
        SetWingManIsUnlockedRuvoQB(indexWingMan, unlocked);
        var row = WingmanSheetSource.Get(indexWingMan);
        TellUnlocked(HangarType.Drone, indexWingMan, unlocked, row.tier, row.begin_rank);
    }

    public static void SetWingIsUnlocked(int index, int unlocked)
    {
        SetWingIsUnlockedRuvoQB(index, unlocked);
        var row = WingSheetSource.Get(index);
        TellUnlocked(HangarType.Wing, index, unlocked, row.tier, row.begin_rank);
    }

    /// <summary>
    /// The saved rank counts from one below the star, hence the + 1 for followers. Their level
    /// stays null because a new rank leaves it alone.
    /// </summary>
    public static void SetZizurShipRank(int type, int rank)
    {
        SetZizurShipRankRuvoQB(type, rank);
        TellRank(HangarType.Aircraft, type, rank, ((AircraftTypeEnum)type).tier());
        TellFollowers(type, star: rank + 1);
    }

    public static void SetWingmanRank(int type, int rank)
    {
        SetWingmanRankRuvoQB(type, rank);
        TellRank(HangarType.Drone, type, rank, ((WingmanTypeEnum)type).tier());
    }

    public static void SetWingRank(int type, int rank)
    {
        SetWingRankRuvoQB(type, rank);
        TellRank(HangarType.Wing, type, rank, ((WingTypeEnum)type).tier());
    }

    public static void SetZizurShipLevel(int type, int level)
    {
        SetZizurShipLevelRuvoQB(type, level);
        TellLevel(HangarType.Aircraft, type, level);
        TellFollowers(type, level: level);
    }

    public static void SetWingmanLevel(int type, int level)
    {
        SetWingmanLevelRuvoQB(type, level);
        TellLevel(HangarType.Drone, type, level);
    }

    public static void SetWingLevel(int type, int level)
    {
        SetWingLevelRuvoQB(type, level);
        TellLevel(HangarType.Wing, type, level);
    }

    /// <summary>
    /// Ships and drones go through SetIntConverted, wings through plain SetInt. A reader has to use
    /// the matching form.
    /// </summary>
    public static void SetZizurShipIsUnlockedRuvoQB(int indexZizurShip, int unlocked) => AntiCheat.SetIntConverted(ShipUnlockKey(indexZizurShip), unlocked);

    public static void SetWingManIsUnlockedRuvoQB(int indexWingMan, int unlocked) => AntiCheat.SetIntConverted(DroneUnlockKey(indexWingMan), unlocked);

    /// <summary>
    /// The text is the key in the save, so changing it would cut players off from wings they have
    /// already unlocked.
    /// </summary>
    public static void SetWingIsUnlockedRuvoQB(int index, int unlocked) => AntiCheat.SetInt($"UnlockWing_{index}", unlocked);

    public static void SetZizurShipRankRuvoQB(int type, int rank) => AntiCheat.SetInt(ShipRankKey(type), rank);

    public static void SetWingmanRankRuvoQB(int type, int rank) => AntiCheat.SetInt(DroneRankKey(type), rank);

    public static void SetWingRankRuvoQB(int type, int rank) => AntiCheat.SetInt(WingRankKey(type), rank);

    public static void SetZizurShipLevelRuvoQB(int type, int level) => AntiCheat.SetInt(ShipLevelKey(type), level);

    public static void SetWingmanLevelRuvoQB(int type, int level) => AntiCheat.SetInt(DroneLevelKey(type), level);

    public static void SetWingLevelRuvoQB(int type, int level) => AntiCheat.SetInt(WingLevelKey(type), level);

    private static void TellUnlocked(HangarType kind, int type, int unlocked, int tier, int beginRank)
    {
        IntertistialAdManager.Instance.ShowIntertistial(IntertistialAdManager.Localtion.Unlock);
        Messages.Send(MessageID.ON_HANGAR_ITEM_UNLOCK, (kind, type));
        ReportPlane(kind, CSUpdatePlane.ACTION_UNLOCK, type, unlocked);
        // Merged ones of the second tier stop here; watchers hear of the first tier only.
        if (tier == 1) HangarWatcher.Tell(watcher => watcher.OnUnlocked(kind, type, beginRank));
    }

    /// <summary>
    /// Listeners get different numbers: for a saved rank of 3 the message carries 4, while the
    /// server report and the watchers get 3.
    /// </summary>
    private static void TellRank(HangarType kind, int type, int rank, int tier)
    {
        Messages.Send(MessageID.ON_CHANGE_HANGAR_ITEM_RANK, (kind, type, rank + 1));
        CreditUpgrade("evolve", kind);
        ReportPlane(kind, CSUpdatePlane.ACTION_RANK_UP, type, rank);
        if (tier == 1) HangarWatcher.Tell(watcher => watcher.OnEvolved(kind, type, rank));
    }

    /// <summary>
    /// No watcher is told here. HangarUpgrade.Upgrade calls OnUpgraded itself, so a level set by
    /// another route does not count as bought.
    /// </summary>
    private static void TellLevel(HangarType kind, int type, int level)
    {
        Messages.Send(MessageID.ON_CHANGE_HANGAR_ITEM_LEVEL, (kind, type, level));
        // Only these exact levels show an ad; a jump from 14 to 16 would pass without one.
        if (level is 15 or 30) IntertistialAdManager.Instance.ShowIntertistial(IntertistialAdManager.Localtion.Upgrade);
        CreditUpgrade("upgrade", kind);
        ReportPlane(kind, CSUpdatePlane.ACTION_LEVEL_UP, type, level);
    }

    /// <summary>
    /// Builds the quest key from both words: "evolve" and Drone give "evolve_drone_a_times".
    /// LeftDrone or RightDrone would fall through to "wing", so callers must pass plain Drone.
    /// </summary>
    private static void CreditUpgrade(string what, HangarType kind)
    {
        var thing = kind switch { HangarType.Aircraft => "aircraft", HangarType.Drone => "drone", _ => "wing" };
        Center.Instance.GetOrCreate<Quest>()!.Add($"{what}_{thing}_a_times", 1, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
    }

    private static void ReportPlane(HangarType kind, int action, int type, int value)
    {
        // Until the player has a max level of at least 1, nothing is reported. The change itself
        // is already stored by then.
        if (GetMaxLevel3Difficult() < 1) return;
        var number = kind switch { HangarType.Aircraft => CSUpdatePlane.TYPE_AIRCRAFT, HangarType.Drone => CSUpdatePlane.TYPE_WINGMAN,
            _ => CSUpdatePlane.TYPE_WING };
        new CSUpdatePlane(number, action, type, value, "", "").Send(false);
    }

    /// <summary>
    /// A null level or star means unchanged, so callers name only what they have just set.
    /// </summary>
    private static void TellFollowers(int ship, int? level = null, int? star = null)
    {
        foreach (var follower in Center.Instance.All<IFollowsShips>()) follower.OnShipGrown(ship, level, star);
    }
}
