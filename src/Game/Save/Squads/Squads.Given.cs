/*
 * Keeps three numbers through AntiCheat; the two weapon numbers are read from the old key only
 * while the new one is unwritten.
 */
namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class CacheGame
{
    /// <summary>
    /// A stored -1 reads as absent: then the scaled number under the bare key counts, else 1.
    /// </summary>
    public static int GetZizurShipUserSelectedExtraLevel() => AntiCheat.GetInt("MayBayMangVaoChoi_ExtraLevel", 1);

    public static void SetZizurShipUserSelectedExtraLevel(int type) => AntiCheat.SetInt("MayBayMangVaoChoi_ExtraLevel", type);

    public static int GetSecondaryWeaponSelected() => AntiCheat.GetIntConverted("SetSecondaryWeaponSelected", "VuKhiThu2DangSuDung");

    public static void SetSecondaryWeaponSelected(int index) => AntiCheat.SetIntConverted("VuKhiThu2DangSuDung", index);

    public static int GetSecondaryWeaponUserTry() => AntiCheat.GetIntConverted("SettSecondaryWeaponUserTry", "ThuVuKhiThu2Nao");

    /// <summary>
    /// 2 is stored as 3 + 2 * 3 = 9, which the getter turns back.
    /// </summary>
    public static void SetSecondaryWeaponUserTry(int index) => AntiCheat.SetIntConverted("ThuVuKhiThu2Nao", index);
}
