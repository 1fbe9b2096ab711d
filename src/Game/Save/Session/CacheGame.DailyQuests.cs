namespace Quorvel.Game.Save;

/// <summary>The quests of the day: which were drawn, how far they are, and their gift boxes.</summary>
public static partial class CacheGame
{
    /// <summary>1 when it is on today's list.</summary>
    public static int GetItemDailyQuestChooseShow(string kind) =>
        AntiCheat.GetIntConverted($"ItemDailyQuestChooseShow_{kind}", $"NhiemVu{kind}CoDuocSuDungKhong");

    public static void SetItemDailyQuestChooseShow(string kind, int value) => AntiCheat.SetIntConverted($"NhiemVu{kind}CoDuocSuDungKhong", value);

    public static int GetCompleteItemDailyQuest(string kind) =>
        AntiCheat.GetIntConverted($"CompleteItemDailyQuest_{kind}", $"DaHoanThanh{kind}1NhiemVuHangNgay");

    public static void SetCompleteItemDailyQuest(string kind, int value) => AntiCheat.SetIntConverted($"DaHoanThanh{kind}1NhiemVuHangNgay", value);

    public static int GetNumberDailyQuestAchieved(string kind) => AntiCheat.GetIntConverted($"NumberDailyQuest_{kind}", $"DaHoanThanh{kind}TrenMoiNhiemVu");

    /// <summary>A trial flight counts for nothing.</summary>
    public static void SetNumberDailyQuestAchieved(string kind, int value)
    {
        if (!IsTrial) AntiCheat.SetIntConverted($"DaHoanThanh{kind}TrenMoiNhiemVu", value);
    }

    public static int GetDateOpenDailyQuest() =>
        DayStamp.Read("NgayDangSuDung_NhiemVuHangNgay", AntiCheat.GetIntConverted("DateOpenDailyQuest", "NgayDangSuDung_NhiemVuHangNgay"));

    public static void SetDateOpenDailyQuest(int day)
    {
        AntiCheat.SetIntConverted("NgayDangSuDung_NhiemVuHangNgay", day);
        DayStamp.Note("NgayDangSuDung_NhiemVuHangNgay", day);
    }

    public static int GetTypeShowGiftBoxDailyQuest(int box) => AntiCheat.GetIntConverted($"TypeShowGiftBoxDailyQuest_{box}", $"TrangThai{box}HopQua");

    public static void SetTypeShowGiftBoxDailyQuest(int box, int state) => AntiCheat.SetIntConverted($"TrangThai{box}HopQua", state);

    /// <summary>The day of the month of the last visit; never that of today unless it was today.</summary>
    public static int GetLastDayOpenGame() => DayStamp.Read("NgayCuoiCungBatGame", AntiCheat.GetIntConverted("LastDayOpenGame", "NgayCuoiCungBatGame"));

    public static void SetLastDayOpenGame(int day)
    {
        AntiCheat.SetIntConverted("NgayCuoiCungBatGame", day);
        DayStamp.Note("NgayCuoiCungBatGame", day);
    }
}
