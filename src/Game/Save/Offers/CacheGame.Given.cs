namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class CacheGame
{
    public static int CampaignLoseStreakForStarterPack
    {
        get => Prefs.GetInt("CampaignLoseStreak");
        set => Prefs.SetInt("CampaignLoseStreak", value);
    }

    /// <summary>The year 1 when nothing was ever bought.</summary>
    public static DateTime GetLastBuyIAPDate() =>
        StoredJson.Read<DateTime?[]>("last_buy_iap_day", $"[{AntiCheat.GetString("last_buy_iap_day")}]") is [{ } date] ? date : default;

    public static int GetRandomRewardConfig() => AntiCheat.GetInt("SoLanSuDungVideoHangNgay_MoiNgay_Config");

    public static void SetRandomRewardConfig(int value) => AntiCheat.SetInt("SoLanSuDungVideoHangNgay_MoiNgay_Config", value);

    public static int GetGoldRewardConfig() => AntiCheat.GetInt("SoLanSuDungVideoGoldHangNgay_MoiNgay_Config");

    public static void SetGoldRewardConfig(int value) => AntiCheat.SetInt("SoLanSuDungVideoGoldHangNgay_MoiNgay_Config", value);

    public static int GetGemRewardConfig() => AntiCheat.GetInt("SoLanSuDungVideoGemHangNgay_MoiNgay_Config");

    public static void SetGemRewardConfig(int value) => AntiCheat.SetInt("SoLanSuDungVideoGemHangNgay_MoiNgay_Config", value);

    public static int GetCardRewardConfig() => AntiCheat.GetInt("SoLanSuDungVideoCardHangNgay_MoiNgay_Config");

    public static void SetCardRewardConfig(int value) => AntiCheat.SetInt("SoLanSuDungVideoCardHangNgay_MoiNgay_Config", value);

    public static int GetEnergyRewardConfig() => AntiCheat.GetInt("SoLanSuDungVideoEnergyHangNgay_MoiNgay_Config");

    public static void SetEnergyRewardConfig(int value) => AntiCheat.SetInt("SoLanSuDungVideoEnergyHangNgay_MoiNgay_Config", value);

    public static int GetNumberWatchAdsToGetPack() => AntiCheat.GetIntConverted("SoLanDaXemAdsDeNhanGoiKhuyenMaiOld", "SoLanDaXemAdsDeNhanGoiKhuyenMai");

    public static void SetNumberWatchAdsToGetPack(int value) => AntiCheat.SetIntConverted("SoLanDaXemAdsDeNhanGoiKhuyenMai", value);

    public static int GetRemainWatchAdsToGetPackToday() =>
        AntiCheat.GetIntConverted("SoLanDuocXemAdNhanGoiKhuyenMai1NgayOld", "SoLanDuocXemAdNhanGoiKhuyenMai1Ngay", PackVideosADay);
}
