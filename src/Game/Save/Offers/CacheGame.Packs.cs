namespace Quorvel.Game.Save;

/// <summary>The seven-day login, packs bought and offered, and the date of the last purchase.</summary>
public static partial class CacheGame
{
    internal const int PackVideosADay = 5;

    /// <summary>1 not reached yet, 2 ready, 3 claimed.</summary>
    public static int GetStatusClaimDailyLogin(int indexDay) =>
        AntiCheat.GetIntConverted($"StatusClaimDailyLogin_{indexDay}", $"TrangThaiNhanQuaDangNhapMoiNgay{indexDay}", 1);

    public static void SetStatusClaimDailyLogin(int indexDay, int status) => AntiCheat.SetIntConverted($"TrangThaiNhanQuaDangNhapMoiNgay{indexDay}", status);

    public static int GetLastDayLogin() => DayStamp.Read("NgayCuoiCungDangNhap", AntiCheat.GetIntConverted("LastDayLogin_DailyLogin", "NgayCuoiCungDangNhap"));

    public static void SetLastDayLogin(int day)
    {
        AntiCheat.SetIntConverted("NgayCuoiCungDangNhap", day);
        DayStamp.Note("NgayCuoiCungDangNhap", day);
    }

    public static int GetTotalDayLogin() => AntiCheat.GetIntConverted("TotalDayLogin", "TongSoNgayDangNhap");

    public static void SetTotalDayLogin(int value) => AntiCheat.SetIntConverted("TongSoNgayDangNhap", value);

    public static int GetPurchasedStarterPack() => AntiCheat.GetIntConverted("PurchasedStarterPack", "DaMuaGoiKhoiDau");

    public static void SetPurchasedStarterPack(int value) => AntiCheat.SetIntConverted("DaMuaGoiKhoiDau", value);

    public static int GetPurchasedVIPPack() => AntiCheat.GetIntConverted("PurchasedVIPPack", "DaMuaGoiVipThanhCong");

    public static void SetPurchasedVIPPack(int value) => AntiCheat.SetIntConverted("DaMuaGoiVipThanhCong", value);

    public static void SetRemainWatchAdsToGetPackToday(int value) => AntiCheat.SetIntConverted("SoLanDuocXemAdNhanGoiKhuyenMai1Ngay", value);

    /// <summary>What steers the pack offers after levels.</summary>
    public static DataPopupTrigger DataPopupTrigger
    {
        get => StoredJson.Read<DataPopupTrigger>("DataPopupTrigger_", Prefs.GetText("DataPopupTrigger_")) ?? new DataPopupTrigger().ResetTrigger();
        set => Prefs.SetText("DataPopupTrigger_", StoredJson.Write(value));
    }

    /// <summary>Which offers that come only once were shown.</summary>
    public static DataTriggerOneShot DataTriggerOneShot
    {
        get => StoredJson.Read<DataTriggerOneShot>("DataTriggerOneShot_", Prefs.GetText("DataTriggerOneShot_")) ?? new DataTriggerOneShot();
        set
        {
            var shown = StoredJson.Write(value);
            Log.Info(shown);
            Prefs.SetText("DataTriggerOneShot_", shown);
        }
    }

    public static void SetLastBuyIAPDate() => AntiCheat.SetString("last_buy_iap_day", StoredJson.Write(CachePvp.dateTime));
}
