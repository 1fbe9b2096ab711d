/*
 * Tells from the present state of the game which missions a player can work on. KeysOutOfReach
 * lists keys that cannot advance because there are no videos or nothing is left to upgrade, while
 * IsOpen asks whether the feature behind a mission is unlocked, by way of GateOf. No result is
 * kept here, so each call works it out afresh.
 */
namespace Quorvel.Game.Meta;

/// <summary>What only the game knows about the missions that a player can work on.</summary>
public static class MissionReach
{
    /// <summary>
    /// False only for HouseAds that are switched off; any other ad service counts as having videos.
    /// </summary>
    private static bool HasVideos => Outside.Services.Ads is not HouseAds { IsOn: false };

    public static string[] KeysOutOfReach()
    {
        (string Key, bool IsInReach)[] missions =
        [
            ("watch_a_ads", HasVideos),
            ("upgrade_aircraft_a_times", CanGrow(HangarShelf.Ships)),
            ("upgrade_drone_a_times", CanGrow(HangarShelf.Drones)),
            ("upgrade_wing_a_times", CanGrow(HangarShelf.Wings)),
        ];
        return [.. missions.Where(mission => !mission.IsInReach).Select(mission => mission.Key)];
    }

    /// <summary>
    /// The two video missions have no case in GateOf, so they get the default gate and need
    /// HasVideos as well.
    /// </summary>
    public static bool IsOpen(string mission) => GateOf(mission).IsOpen && (HasVideos || mission is not ("watch_a_ads" or "watch_number_ads_in_a_tower"));

    /// <summary>What has to be open before a player can work on it.</summary>
    public static Gate GateOf(string mission) => mission switch
    {
        "open_any_chest_a_times" => Gates.Chests,
        "spin_lucky_a_times" => Gates.Wheel,
        "exploration_a_times" => Gates.Exploration,
        "upgrade_wing_a_times" => Gates.Wing,
        "equip_number_engine" or "have_combo_engine_star" or "equip_number_engine_rare" => Gates.EngineChests,
        "play_endless_a_times" or "reach_a_waves_in_endless_mode" => Gates.Endless,
        "play_boss_assault_a_times" => Gates.BossAssault,
        "play_trial_mode_a_match" or "play_aircraft_trial_a_times" or "play_drone_trial_a_times" => Gates.Trials,
        "play_pvp_match" or "play_2vs2_or_tournament_a_match" or "defeat_a_opponent_in_pvp" => Gates.Arena,
        "equip_number_pilot" => Gates.Pilots,
        _ => default,
    };

    /// <summary>
    /// One type is enough. A type at its highest level still counts if it can evolve, and one not
    /// yet owned counts once it is earned.
    /// </summary>
    private static bool CanGrow(HangarShelf shelf) => shelf.Types.Any(type =>
        shelf.IsOwned(type) ? shelf.LevelOf(type) < shelf.HighestLevelOf(type) || HangarUpgrade.CanEvolve(shelf, type) : HangarUpgrade.IsEarned(shelf, type));
}
