namespace Quorvel.Game.Save;

/// <summary>What was gained today; the home screen sets it back on a new day.</summary>
public static partial class CacheGame
{
    public static int GetNumEnergyGetToday() => AntiCheat.GetInt("TotalEnergyGetPerDay");

    public static void SetNumEnergyGetToday(int value) => AntiCheat.SetInt("TotalEnergyGetPerDay", value);

    public static int GetNumGemGetToday() => AntiCheat.GetIntConverted("SoGemmRoiRaHomNay", "TongSoGemmRoiRaHomNay");

    public static void SetNumGemGetToday(int value) => AntiCheat.SetIntConverted("TongSoGemmRoiRaHomNay", value);

    public static int GetNumCardGetToday() => AntiCheat.GetIntConverted("SoCardRoiRaHomNay", "TongSoCardRoiRaHomNay");

    public static void SetNumCardGetToday(int value) => AntiCheat.SetIntConverted("TongSoCardRoiRaHomNay", value);

    public static int GetNumberEngineToDay() => AntiCheat.GetInt("TongSoEngineRoiRaHomNay");

    public static void SetNumEngineToDay(int value) => AntiCheat.SetInt("TongSoEngineRoiRaHomNay", value);

    /// <summary>Videos for four times the gold, taken after won levels.</summary>
    public static int GetTotalShowX4CoinWin() => AntiCheat.GetIntConverted("TotalShowX3Coin", "SoLanHienThiX3Vang");

    public static void SetTotalShowX4CoinWin(int value) => AntiCheat.SetIntConverted("SoLanHienThiX3Vang", value);

    /// <summary>Videos for four times the gold, taken after lost levels.</summary>
    public static int GetTotalShowX4CoinLose() => AntiCheat.GetIntConverted("SoLanHienThiX4VangLosess", "SoLanHienThiX4VangLose");

    public static void SetTotalShowX4CoinLose(int value) => AntiCheat.SetIntConverted("SoLanHienThiX4VangLose", value);

    public static int GetNumItemEvent() => AntiCheat.GetInt("SetNumItemEvent_2");

    public static void SetNumItemEvent(int value) => AntiCheat.SetInt("SetNumItemEvent_2", value);
}
