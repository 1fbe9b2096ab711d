/*
 * Turns the stored name of an endless quest into the delegates that read and write its counter,
 * the terms of its texts and, for some kinds, a test of whether the player can do it.
 * RuvoCacheGame looks a kind up through Of whenever it needs progress, words or that test, and
 * keeps targets and slots itself. A record holds no progress of its own: its delegates go to the
 * save each time they are called, so building one anew is harmless. Ship, Drone, Wing, Kill and
 * Boss build the kinds that differ only by a number or an enemy.
 */
using static Quorvel.Game.Modes.TypeQuestEndless;
using static Quorvel.Game.Save.CacheGame;
using static Quorvel.Game.Save.WexoCacheGame;

namespace Quorvel.Game.Save;

/// <summary>The counter that measures a kind of endless quest, and the terms of its texts and of what it is about.</summary>
internal sealed record EndlessQuestKind(Func<int> Count, Action<int> Set, string Title, string Description, string Subject = "", Func<bool>? IsInReach = null)
{
    /// <summary>The ruler of world 1 ends the fifth wave, and each next one five waves more.</summary>
    private const int WavesARuler = 5;

    /// <summary>Whoever is open to the mode comes that far before long.</summary>
    private const int WavesForAll = 20;

    /// <summary>
    /// A name that parses to none ends in the last arm and gives null, which callers must expect.
    /// The setter of reach_new_wave is wrapped in a lambda because the method has a further
    /// optional parameter and does not fit Action&lt;int&gt; by itself; the lambda leaves force
    /// unset, while ResetCountForQuest sets it. Rulers are found by distance: kill_boss_world_3
    /// lies 2 after kill_boss_world_1, and 2 + 1 gives world 3. That holds only while the twenty
    /// members stand together and in order.
    /// </summary>
    public static EndlessQuestKind? Of(string? quest) => EnumUltils.Parse(quest, none) switch
    {
        start_endless => new(GetNumberPlayLevelEndless, SetNumberPlayLevelEndless, "quest_start_endless", "msg_endlses_quest_start_endless"),
        destroy_enemy => new(GetNumberEnemyKilled, SetNumberEnemyKilled, "quest_destroy_enemy", "msg_endless_quest_destroy_enemy"),
        destroy_boss => new(GetNumberBossKilled, SetNumberBossKilled, "quest_destroy_boss", "msg_endless_quest_destroy_boss"),
        skill_usage => new(GetNumberUsedSkillAirCraft, SetNumberUsedSkillAirCraft, "quest_skill_usage", "msg_endless_quest_skill_use_aircraft"),
        reach_new_wave => new(GetWavePassedLevelEndless, wave => SetWavePassedLevelEndless(wave), "quest_reach_new_wave", "msg_endless_quest_reach_new_wave"),
        receive_2000_gold => new(GetCoinCollectEndless, SetCoinCollectEndless, "quest_receive_gold", "msg_receive_2000_gold"),
        use_bata => Ship(1),
        use_vor_iriviv => Ship(2),
        use_ravu_de_doze => Ship(3),
        use_vuv_odar => Ship(6),
        use_rozerera_r => Ship(7),
        use_starbomb => Ship(8),
        use_ice_shard => Ship(9),
        use_thunder_bolt => Ship(10),
        use_atomic_blaster => Ship(11),
        use_galting => Drone(1),
        use_auto_galting => Drone(2),
        use_lazer => Drone(3),
        use_double_galting => Drone(4),
        use_homing_missle => Drone(5),
        use_splasher => Drone(6),
        use_lightning_blade => Drone(7),
        use_wing_of_justice => Wing(1),
        use_wing_of_redemption => Wing(2),
        use_wing_of_resolution => Wing(3),
        use_wing_of_destruction => Wing(4),
        use_wing_of_grace => Wing(5),
        kill_red_bee => Kill(EnemyEnum.Red_bee, "name_enemy_red_bee"),
        kill_green_frog => Kill(EnemyEnum.Green_frog, "name_enemy_green_frog"),
        kill_arrow_machine_green => Kill(EnemyEnum.Arrow_machine_green, "name_enemy_green_arrow_machine"),
        kill_arrow_machine_red => Kill(EnemyEnum.Arrow_machine_red, "name_enemy_red_arrow_machine"),
        kill_one_eye_green => Kill(EnemyEnum.One_eye_green, "name_enemy_green_one_eye"),
        kill_one_eye_red => Kill(EnemyEnum.One_eye_red, "name_enemy_red_one_eye"),
        kill_ufo_red => Kill(EnemyEnum.Ufo_red, "name_enemy_ufo"),
        kill_machine_gun_bug_yellow => Kill(EnemyEnum.Machine_gun_bug_yellow, "name_enemy_yellow_machine_gun_bug"),
        kill_reflect_laser_bug => Kill(EnemyEnum.Reflect_laser_bug, "name_enemy_reflect_laser"),
        kill_saw => Kill(EnemyEnum.Saw, "name_enemy_saw"),
        kill_king_crab => Kill(EnemyEnum.King_crab, "name_enemy_king_crab"),
        kill_spread_bug => Kill(EnemyEnum.Spread_bug, "name_enemy_spread_bug"),
        kill_split_shot_alien => Kill(EnemyEnum.Split_shot_alien, "name_enemy_split_shot_alien"),
        kill_saw_spinner => Kill(EnemyEnum.Saw_Spinner, "enemy_saw_spinner"),
        kill_vertical_laser => Kill(EnemyEnum.Vertical_laser, "enemy_vertical_laser"),
        kill_energy_cannon => Kill(EnemyEnum.Energy_canon, "enemy_energy_canon"),
        kill_heatshock => Kill(EnemyEnum.Heat_Sock, "enemy_heat_sock"),
        kill_cube_shooter => Kill(EnemyEnum.Cube_Shooter, "enemy_cube_shooter"),
        kill_cube_vortex => Kill(EnemyEnum.Cube_Vortex, "enemy_cube_vortex"),
        >= kill_boss_world_1 and <= kill_boss_world_20 and var boss => Boss(boss - kill_boss_world_1 + 1),
        _ => null,
    };

    /// <summary>
    /// Subject is itself a term and is translated before it goes into the text, so both follow the
    /// chosen language. For Ship(3), the translation of aircraft3_name replaces %{name}. A kind
    /// without a subject gets its text unchanged.
    /// </summary>
    public string Say(string term) =>
        Subject.Length == 0 ? LocalizationManager.GetTranslation(term)
            : LocalizationManager.GetTranslation(term).Replace("%{name}", LocalizationManager.GetTranslation(Subject));

    /// <summary>
    /// The setter takes the runs first and the type second. Both are int, so swapping them would
    /// compile and write to another ship's counter. The test of ownership runs when it is asked,
    /// not when the kind is built.
    /// </summary>
    private static EndlessQuestKind Ship(int type) =>
        new(() => GetNumberAirCraftUsed(type), runs => SetNumberAirCraftUsed(runs, type), "quest_use_aircraft", "msg_endless_quest_use_aircraft",
            $"aircraft{type}_name",
            () => GetZizurShipIsUnlocked(type) == 1);

    /// <summary>
    /// Drones go by the name of wingman in their terms and in the test of ownership. The title is
    /// the one for ships; only the description is their own.
    /// </summary>
    private static EndlessQuestKind Drone(int type) =>
        new(() => GetNumberDroneUsed(type), runs => SetNumberDroneUsed(runs, type), "quest_use_aircraft", "msg_endless_quest_use_drone", $"wingman{type}_name",
            () => GetWingManIsUnlocked(type) == 1);

    /// <summary>
    /// The counter belongs to one type of wing, so runs with another wing don't move it. As with
    /// ships and drones, only an unlock state of exactly 1 puts the quest in reach.
    /// </summary>
    private static EndlessQuestKind Wing(int type) =>
        new(() => GetNumberWingUsed(type), runs => SetNumberWingUsed(runs, type), "quest_use_aircraft", "msg_endless_quest_use_wing", $"wing{type}_name",
            () => GetWingIsUnlocked(type) == 1);

    /// <summary>
    /// Here the enemy comes first and the count second, the reverse of the three above. IsInReach
    /// stays null, which CanDoQuest takes as a yes. Boss adds its own test to such a kind: world 4
    /// needs wave 20 and passes for everybody, while world 5 needs wave 25 and so a highest wave of
    /// at least 20. Boss also builds the enemy's name from the world, and Enum.Parse throws if
    /// EnemyEnum has no such member.
    /// </summary>
    private static EndlessQuestKind Kill(EnemyEnum enemy, string name) =>
        new(() => GetNumberKill(enemy), kills => SetNumberKill(enemy, kills), "title_kill_enemy", "quest_kill_enemy", name);

    /// <summary>At most one ruler further than the player has ever come.</summary>
    private static EndlessQuestKind Boss(int world) => Kill(Enum.Parse<EnemyEnum>($"Boss_world_{world}"), $"name_enemy_boss_world_{world}") with
    {
        IsInReach = () => world * WavesARuler <= Math.Max(WavesForAll, GetHighestWaveEndless() + WavesARuler),
    };
}
