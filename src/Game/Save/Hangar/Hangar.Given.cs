/*
 * Keeps the unlock state of secondary weapons in the save, with one setter that also sends a
 * player update and one that only writes.
 */
using Simple;

namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class CacheGame
{
    public static void SetSecondaryWeaponIsUnlocked(int indexSecondaryWeapon, int unlocked)
    {
        SetSecondaryWeaponIsUnlockedRuvoQB(indexSecondaryWeapon, unlocked);
        PvpUtil.SendUpdatePlayer("SetSecondaryWeaponIsUnlocked", "");
    }

    public static void SetSecondaryWeaponIsUnlockedRuvoQB(int indexSecondaryWeapon, int unlocked) =>
        AntiCheat.SetIntConverted(WeaponUnlockKey(indexSecondaryWeapon), unlocked);

    /// <summary>
    /// Reads with the converted form under the same key as the setter; the two must change
    /// together.
    /// </summary>
    public static int GetSecondaryWeaponIsUnlocked(int indexSecondaryWeapon) =>
        AntiCheat.GetIntConverted($"SetSecondaryWeaponIsUnlocked{indexSecondaryWeapon}", WeaponUnlockKey(indexSecondaryWeapon));

    private static string WeaponUnlockKey(int index) => $"VuKhiThu2MoKhoa{index}HayChua";
}
