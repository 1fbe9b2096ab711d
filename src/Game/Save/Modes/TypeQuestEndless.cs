/*
 * Names every kind of endless quest that a slot can hold, and EndlessQuestKind.Of gives a name its
 * counter and texts. Slots store the name and not the number, so a renamed member no longer
 * matches quests already saved.
 */
namespace Quorvel.Game.Modes;

/// <summary>Kinds of endless quests; the names are part of the save.</summary>
public enum TypeQuestEndless
{
    /// <summary>
    /// none must remain, since it is the fallback when a stored name is parsed.
    /// </summary>
    none, start_endless, destroy_enemy, destroy_boss, skill_usage, reach_new_wave, receive_2000_gold, use_bata, use_vor_iriviv,
    use_galting, use_auto_galting, use_ravu_de_doze, use_vuv_odar, use_lazer, use_double_galting, use_rozerera_r, use_starbomb,
    use_homing_missle, use_splasher, use_wing_of_redemption, use_ice_shard, use_thunder_bolt, use_lightning_blade,
    use_wing_of_resolution, use_wing_of_justice, use_wing_of_destruction, use_wing_of_grace, use_atomic_blaster, kill_red_bee,
    kill_green_frog, kill_arrow_machine_green, kill_arrow_machine_red, kill_one_eye_green, kill_one_eye_red, kill_ufo_red,
    kill_machine_gun_bug_yellow, kill_reflect_laser_bug, kill_saw, kill_king_crab, kill_spread_bug, kill_split_shot_alien,
    kill_saw_spinner, kill_vertical_laser, kill_energy_cannon, kill_heatshock, kill_laser_cannon, kill_cube_shooter,
    /// <summary>
    /// The rulers from here to kill_boss_world_20 must stay together and in order, because Of
    /// counts the world from the first: a member put in between would shift all later worlds by
    /// one.
    /// </summary>
    kill_cube_vortex, kill_boss_world_1, kill_boss_world_2, kill_boss_world_3, kill_boss_world_4, kill_boss_world_5,
    kill_boss_world_6, kill_boss_world_7, kill_boss_world_8, kill_boss_world_9, kill_boss_world_10, kill_boss_world_11,
    kill_boss_world_12, kill_boss_world_13, kill_boss_world_14, kill_boss_world_15, kill_boss_world_16, kill_boss_world_17,
    kill_boss_world_18, kill_boss_world_19, kill_boss_world_20,
}
