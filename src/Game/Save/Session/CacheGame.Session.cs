namespace Quorvel.Game.Save;

/// <summary>First session, tutorial, items for the next level, endless runs, purchases and how the ship is steered.</summary>
public static partial class CacheGame
{
    public const string NUM_ITEM_POWERUP_USING = "NUM_ITEM_POWERUP_USING";

    public const int EndlessPlaysADay = 10;

    /// <summary>0 or 1: taken along to the next level.</summary>
    public static int numItemPowerUpUse
    {
        get => Prefs.GetInt(NUM_ITEM_POWERUP_USING);
        set => Prefs.SetInt(NUM_ITEM_POWERUP_USING, value);
    }

    public static int numUsingSkill
    {
        get => Prefs.GetInt("NUM_ITEM_SKILL_USING");
        set => Prefs.SetInt("NUM_ITEM_SKILL_USING", value);
    }

    public static int numLifeUpUse
    {
        get => Prefs.GetInt("NUM_ITEM_LIFE_USING");
        set => Prefs.SetInt("NUM_ITEM_LIFE_USING", value);
    }

    /// <summary>Power-ups that every level begins with.</summary>
    public static int AddPowerupStart
    {
        get => AntiCheat.GetInt("AddPowerupStart");
        set => AntiCheat.SetInt("AddPowerupStart", value);
    }

    /// <summary>A desktop has no advertising id of its own: the device's stands in.</summary>
    public static (string AdvertisingId, string UniqueId) RequestAdvertisingId() => DeviceIdentity.Read();

    public static bool HasFirstSessionGame() => Prefs.Has("SetFirtSessionGame");

    public static void SetFirtSessionGame(int value) => Prefs.SetInt("SetFirtSessionGame", value);

    public static void SetTutorialGame(int value) => Prefs.SetInt("userchoiTutorial", value);

    public static int GetTotalItemLife() => AntiCheat.GetIntConverted("TotalItemLife", "Tong_So_VatPham_Mang");

    public static void SetTotalItemLife(int value) => AntiCheat.SetIntConverted("Tong_So_VatPham_Mang", value);

    public static int GetTotalItemPowerUp() => AntiCheat.GetIntConverted("TotalItemPowerUp", "Tong_So_VatPham_SucManh");

    public static void SetTotalItemPowerUp(int value) => AntiCheat.SetIntConverted("Tong_So_VatPham_SucManh", value);

    public static int GetTotalItemActiveSkill() => AntiCheat.GetIntConverted("TotalItemTimeSphere", "Tong_So_VatPham_LamCham");

    public static void SetTotalItemActiveSkill(int value) => AntiCheat.SetIntConverted("Tong_So_VatPham_LamCham", value);

    public static int GetTotalPlayEndless() => AntiCheat.GetIntConverted("SetTotalPlayEndless", "TongLanChoi_CheDo_VoTan", EndlessPlaysADay);

    public static void SetTotalPlayEndless(int value) => AntiCheat.SetIntConverted("TongLanChoi_CheDo_VoTan", value);

    public static int GetMaxWavesEndlessReached() => AntiCheat.GetIntConverted("SetMaxWavesEndlessReached", "CapDo_EnNet_CaoNhat_DaChoi");

    public static void SetMaxWavesEndlessReached(int value) => AntiCheat.SetIntConverted("CapDo_EnNet_CaoNhat_DaChoi", value);

    /// <summary>1 after any purchase.</summary>
    public static int GetUsedInapp() => AntiCheat.GetIntConverted("UsedInapp", "DaNapTien_HayChua");

    public static void SetUsedInapp(int value) => AntiCheat.SetIntConverted("DaNapTien_HayChua", value);

    public static int GetBuyInfinityPack() => AntiCheat.GetIntConverted("UsedInappGoldFirstInfi", "DaNapTien_Goi_Infi");

    public static void SetBuyInfinityPack(int value) => AntiCheat.SetIntConverted("DaNapTien_Goi_Infi", value);

    public static void SetNumShowStarterPackInLose(int count) => AntiCheat.SetIntConverted("SoLanHienStarterPackKhiThua", count);

    /// <summary>How fast the ship follows the finger; 0, the first value, is the normal speed.</summary>
    public static float GetSpeedPlayer() => Prefs.GetFloat("SpeedPlayer_Scrollbar");

    public static void SetSpeedPlayer(float value) => Prefs.SetFloat("SpeedPlayer_Scrollbar", value);

    /// <summary>What the running level found for an event.</summary>
    public static class Event
    {
        /// <summary>The sock that was picked up; the result screens take it.</summary>
        public static TypeGiftEvent shockType { get; set; } = TypeGiftEvent.None;
    }
}
