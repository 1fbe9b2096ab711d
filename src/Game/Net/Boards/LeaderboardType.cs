/*
 * Names the boards and the ways to group them. The board numbers are written out because requests
 * carry them, so a changed number would ask for another board; a new board needs one not yet used.
 */
namespace Quorvel.Game.Social;

/// <summary>The number by which each board is asked for.</summary>
public enum LeaderboardType
{
    /// <summary>
    /// These run world, local, friend, while LeaderboardArea begins with local and LeaderboardMode
    /// with home. A cast or sum between the enums would pick the wrong board.
    /// </summary>
    world_pvp = 0, local_pvp = 1, friend_pvp = 2, world_home = 3, local_home = 4, friend_home = 5,
    world_tournament = 6, local_tournament = 7, friend_tournament = 8, world_2v2 = 9, local_2v2 = 10, friend_2v2 = 11,
    newbie = 12, weekly_event = 13, pvpCompetition = 14, summer_event = 15, halloween_event = 16, endless = 17,
    christmas_event = 18, ga_cha_christmas_event = 19, lunar_event = 20, zezi_ruvuzed_event = 21,
    daily_event_half_hour = 22, daily_event_one_hour = 23, daily_event_two_hour = 24,
    upgrade_event_upgrade_t1 = 25, upgrade_event_evolve_t1 = 26, upgrade_event_upgrade_t2 = 27, upgrade_event_evolve_t2 = 28,
    hunting_chicken = 29, mid_autumn = 30,
    duck_race_easy_day = 31, duck_race_easy_final = 32, duck_race_medium_day = 33, duck_race_medium_final = 34, duck_race_hard_day = 35,
    duck_race_hard_final = 36,
    event_7_day_campaign_day = 37, event_7_day_campaign_total = 38, event_7_day_aircraft_day = 39, event_7_day_aircraft_total = 40,
    /// <summary>
    /// Related names need not be neighbours: ga_cha_christmas_event is 19, its daily board 44.
    /// </summary>
    EVENT_CLIMBTOWER = 41, thanksgiving_daily = 42, thanksgiving_season = 43, ga_cha_christmas_event_daily = 44,
}

/// <summary>Who is on a board of players.</summary>
public enum LeaderboardArea { local, world, friend, newbie }

/// <summary>What a board ranks its players by.</summary>
public enum LeaderboardMode { home, pvp, _2v2, tournament, pvpCompetition }
