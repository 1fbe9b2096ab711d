namespace Quorvel.Game.Save;

/// <summary>Rewarded videos: how often each offer was used since the last reset, three times a day.</summary>
public static partial class CacheGame
{
    private const long SecondsBetweenResets = 28800;

    /// <summary>The server second at which the counters begin anew.</summary>
    public static long GetNextTimeResetAds() => Prefs.GetSecureLong("NextTimeResetAds");

    /// <summary>The next 8, 16 or 24 o'clock of the server's day.</summary>
    public static void SetNextTimeResetAds() => SetNextTimeResetAds((TimeServer.totalSeconds / SecondsBetweenResets + 1) * SecondsBetweenResets);

    public static void SetNextTimeResetAds(long second) => Prefs.SetSecureLong("NextTimeResetAds", second);

    public static int GetNumUseHourlyRewardOneDay() => AntiCheat.GetIntConverted("NumUseHourlyRewardOneDay", "SoLanSuDungVideoHangNgay_MoiNgay");

    public static void SetNumUseHourlyRewardOneDay(int value) => AntiCheat.SetIntConverted("SoLanSuDungVideoHangNgay_MoiNgay", value);

    public static int GetNumUseHourlyGoldRewardOneDay() => AntiCheat.GetIntConverted("NumUseHourlyRewardOneDayGold", "SoLanSuDungVideoGoldHangNgay_MoiNgay");

    public static void SetNumUseHourlyGoldRewardOneDay(int value) => AntiCheat.SetIntConverted("SoLanSuDungVideoGoldHangNgay_MoiNgay", value);

    public static int GetNumUseHourlyGemRewardOneDay() => AntiCheat.GetIntConverted("NumUseHourlyRewardOneDayGem", "SoLanSuDungVideoGemHangNgay_MoiNgay");

    public static void SetNumUseHourlyGemRewardOneDay(int value) => AntiCheat.SetIntConverted("SoLanSuDungVideoGemHangNgay_MoiNgay", value);

    public static int GetNumUseHourlyCardRewardOneDay() => AntiCheat.GetIntConverted("NumUseHourlyRewardOneDayCard", "SoLanSuDungVideoCardHangNgay_MoiNgay");

    public static void SetNumUseHourlyCardRewardOneDay(int value) => AntiCheat.SetIntConverted("SoLanSuDungVideoCardHangNgay_MoiNgay", value);

    public static int GetNumUseHourlyEnergyRewardOneDay() =>
        AntiCheat.GetIntConverted("NumUseHourlyRewardOneDayEnergy", "SoLanSuDungVideoEnergyHangNgay_MoiNgay");

    public static void SetNumUseHourlyEnergyRewardOneDay(int value) => AntiCheat.SetIntConverted("SoLanSuDungVideoEnergyHangNgay_MoiNgay", value);

    /// <summary>Videos watched after levels today.</summary>
    public static int GetNumUseVideoEndGameOneDay() => AntiCheat.GetInt("SoLanDaSuDungVideoEndGameMoiNgay");

    public static void SetNumUseVideoEndGameOneDay(int value) => AntiCheat.SetIntConverted("SoLanDaSuDungVideoEndGameMoiNgay", value);

    public static int GetIndexRandomVideoEndGameFirst() => AntiCheat.GetInt("ValueRandomVideoEndGameFirst", 1);

    public static void SetIndexRandomVideoEndGameFirst(int value) => AntiCheat.SetIntConverted("ValueRandomVideoEndGameFirst", value);
}
