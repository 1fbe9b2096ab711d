/*
 * Reads back the first-session and tutorial values, and keeps shop upgrade levels by item and kind
 * next to a separate backup number.
 */
namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class CacheGame
{
    /// <summary>
    /// HasFirstSessionGame asks only whether this key exists, so a stored 0 counts there.
    /// </summary>
    public static int GetFirtSessionGame() => Prefs.GetInt("SetFirtSessionGame");

    public static int GetTutorialGame() => Prefs.GetInt("userchoiTutorial");

    public static int GetCurrentLvShopUpgrade(string item, string kind) => AntiCheat.GetIntConverted($"Cur_{item}_{kind}", ShopUpgradeKey(item, kind));

    public static void SetCurrentLvShopUpgrade(string item, string kind, int level) => AntiCheat.SetIntConverted(ShopUpgradeKey(item, kind), level);

    public static int GetPowerShopUpgradeBackup() => Prefs.GetInt("PowerShopUpgradeBackup");

    public static void SetPowerShopUpgradeBackup(int value) => Prefs.SetInt("PowerShopUpgradeBackup", value);

    /// <summary>
    /// Getter and setter share this text; changing it cuts them off from levels stored under it.
    /// </summary>
    private static string ShopUpgradeKey(string item, string kind) => $"CapDo{item}LoaiVuKhithemTiChoDai{kind}MoiCap";
}
