namespace Quorvel.Game.Save;

/// <summary>Records of the side modes and the kill counts by kind of enemy.</summary>
public static partial class WexoCacheGame
{
    /// <summary>Kinds of enemies that are counted; the number is part of the save's keys.</summary>
    public enum EnemyEnum
    {
        None = 0, Red_bee = 1, Green_frog = 2, Arrow_machine_green = 3, Arrow_machine_red = 4, One_eye_green = 5,
        One_eye_red = 6, Ufo_red = 7, Machine_gun_bug_yellow = 8, Reflect_laser_bug = 9, Boss_world_1 = 10,
        Boss_world_2 = 11, Boss_world_3 = 12, Boss_world_4 = 13, Boss_world_5 = 14, Boss_world_6 = 15,
        Boss_world_7 = 16, Boss_world_8 = 17, Boss_world_9 = 18, Boss_world_10 = 19, Boss_world_11 = 20,
        Boss_world_12 = 21, Saw = 22, King_crab = 23, Spread_bug = 24, Split_shot_alien = 25, Saw_Spinner = 26,
        Vertical_laser = 27, Energy_canon = 28, Heat_Sock = 29, Cube_Shooter = 30, Cube_Vortex = 31,
        Boss_world_13 = 32, Boss_world_14 = 33, Boss_world_15 = 34, Boss_world_16 = 35, Boss_world_17 = 36,
        Boss_world_18 = 37, Boss_world_19 = 38, Boss_world_20 = 39,
    }
}
