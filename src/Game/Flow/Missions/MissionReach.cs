namespace Quorvel.Game.Meta;

/// <summary>What only the game knows about the missions that a player can work on.</summary>
public static class MissionReach
{
    public static string[] KeysOutOfReach()
    {
        (string Key, bool IsInReach)[] missions =
        [
            ("watch_a_ads", Outside.Services.Ads is not HouseAds { IsOn: false }),
            ("upgrade_aircraft_a_times", CanGrow(HangarShelf.Ships)),
            ("upgrade_drone_a_times", CanGrow(HangarShelf.Drones)),
            ("upgrade_wing_a_times", CanGrow(HangarShelf.Wings)),
        ];
        return [.. missions.Where(mission => !mission.IsInReach).Select(mission => mission.Key)];
    }

    /// <summary>The player has reached the level that opens what the mission is about.</summary>
    public static bool IsOpen(string mission) => mission switch
    {
        "spin_lucky_a_times" => HomeWays.BestLevel > Constant.UnlockLevel.LUCKY_WHEEL,
        "play_pvp_match" or "defeat_a_opponent_in_pvp" => HomeWays.BestLevel >= PopupHome.LevelOfArena,
        _ => ModeRules.All.FirstOrDefault(rules => rules.OwnMissions.Contains(mission))?.SideMode is not { } way || HomeWays.BestNormalLevel >= way.Level,
    };

    private static bool CanGrow(HangarShelf shelf) => shelf.Types.Any(type =>
        shelf.IsOwned(type) ? shelf.LevelOf(type) < shelf.HighestLevelOf(type) || HangarUpgrade.CanEvolve(shelf, type) : HangarUpgrade.IsEarned(shelf, type));
}
