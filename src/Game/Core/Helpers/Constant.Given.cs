/*
 * Offers the numbers of Gates under other names, for callers that look for them in Constant.
 * Nothing is stored here: each property reads its gate anew, so there is no second number to keep
 * in step. Being properties, they can't stand where the compiler wants a constant, such as a case
 * label or a default argument.
 */
namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls: it asks Gates.

public static partial class Constant
{
    public static int NUMLEVEL_WHEN_GET_POWERUP => Gates.Powerups.Number;
    public static int UNLOCK_RIGHT_WINGMAN_LEVEL => Gates.RightDrone.Number;
    public static int LEVEL_UNLOCK_GM_CHEST => Gates.Chests.Number;
    public static int LEVEL_UNLOCK_EXPLORATION => Gates.Exploration.Number;
    public static int LEVEL_UNLOCK_CHAT => Gates.Chat.Number;
    public static int LEVEL_UNLOCK_HARD => Gates.Hard.Number;
    public static int UNLOCK_WING_LEVEL => Gates.Wing.Number;
    public static int UNLOCK_QUEST_BATTLE_PASS => Gates.BattlePass.Number;
    public static int LEVEL_UNLOCK_1v1 => Gates.Duels.Number;
    public static int UNLOCK_LEVEL_SQUAD_2 => Gates.SecondSquad.Number;
    public static int LEVEL_UNLOCK_ENGINE => Gates.EngineChests.Number;
    public static int LEVEL_UNLOCK_2v2 => Gates.Teams.Number;
    public static int LEVEL_UNLOCK_HELL => Gates.Hell.Number;
    public static int LEVEL_UNLOCK_TOURNAMENT => Gates.Tournament.Number;
    public static int LEVEL_UNLOCK_CLAN => Gates.Clans.Number;
    public static int UNLOCK_LEVEL_SQUAD_3 => Gates.ThirdSquad.Number;
    public static int UNLOCK_PILOT => Gates.Pilots.Number;

    /// <summary>Levels that open the smaller features of the home screen.</summary>
    public static class UnlockLevel
    {
        /// <summary>
        /// Reached through the nested name, as in Constant.UnlockLevel.SOCIAL, and read from Gates
        /// in the same way.
        /// </summary>
        public static int LUCKY_WHEEL => Gates.Wheel.Number;
        public static int SOCIAL => Gates.Community.Number;
        public static int INVENTORIES => Gates.Inventory.Number;
    }
}
