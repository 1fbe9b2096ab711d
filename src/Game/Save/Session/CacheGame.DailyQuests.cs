namespace Quorvel.Game.Save;

/// <summary>The quests of the day: which were drawn, how far they are, and their gift boxes.</summary>
public static partial class CacheGame
{
    /// <summary>1 when it is on today's list.</summary>
    public static int GetItemDailyQuestChooseShow(string kind) => AntiCheat.GetIntConverted($"ItemDailyQuestChooseShow_{kind}", $"NhiemVu{kind}CoDuocSuDungKhong");

    public static void SetItemDailyQuestChooseShow(string kind, int value) => AntiCheat.SetIntConverted($"NhiemVu{kind}CoDuocSuDungKhong", value);

    public static int GetCompleteItemDailyQuest(string kind) => AntiCheat.GetIntConverted($"CompleteItemDailyQuest_{kind}", $"DaHoanThanh{kind}1NhiemVuHangNgay");

    public static void SetCompleteItemDailyQuest(string kind, int value) => AntiCheat.SetIntConverted($"DaHoanThanh{kind}1NhiemVuHangNgay", value);

    public static int GetNumberDailyQuestAchieved(string kind) => AntiCheat.GetIntConverted($"NumberDailyQuest_{kind}", $"DaHoanThanh{kind}TrenMoiNhiemVu");

    /// <summary>A trial flight counts for nothing.</summary>
    public static void SetNumberDailyQuestAchieved(string kind, int value)
    {
        if (!IsTrial) AntiCheat.SetIntConverted($"DaHoanThanh{kind}TrenMoiNhiemVu", value);
    }

    public static int GetDateOpenDailyQuest() => AntiCheat.GetIntConverted("DateOpenDailyQuest", "NgayDangSuDung_NhiemVuHangNgay");

    public static void SetDateOpenDailyQuest(int value) => AntiCheat.SetIntConverted("NgayDangSuDung_NhiemVuHangNgay", value);

    public static int GetTypeShowGiftBoxDailyQuest(int box) => AntiCheat.GetIntConverted($"TypeShowGiftBoxDailyQuest_{box}", $"TrangThai{box}HopQua");

    public static void SetTypeShowGiftBoxDailyQuest(int box, int state) => AntiCheat.SetIntConverted($"TrangThai{box}HopQua", state);

    /// <summary>The day of the month of the last visit; whether a day is new is asked of the full date.</summary>
    public static int GetLastDayOpenGame() => AntiCheat.GetIntConverted("LastDayOpenGame", "NgayCuoiCungBatGame");

    public static void SetLastDayOpenGame(int value) => AntiCheat.SetIntConverted("NgayCuoiCungBatGame", value);
}
