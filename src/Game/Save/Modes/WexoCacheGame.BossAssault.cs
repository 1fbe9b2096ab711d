namespace Quorvel.Game.Save;

/// <summary>Today's boss assault: a run goes on at the wave, and with the boss, where the last one ended.</summary>
public static partial class WexoCacheGame
{
    private static int _selectedDifficulty, _selectedIn;

    /// <summary>The boss of the running level, after every hit.</summary>
    public static long currentHPBossAssaultCache { get; set; }

    /// <summary>Locked by the first run of a day; 0 is not locked, -1 a player who never came here.</summary>
    public static int DifficultBossAssault
    {
        get => Prefs.GetInt("DifficultBossAssault", -1);
        set => Prefs.SetInt("DifficultBossAssault", value);
    }

    /// <summary>What the assault's page has picked for the next run, 1 to 5; at first, and in another save, what is locked. A flight keeps its own.</summary>
    public static int CurrentDifficultBossAssaultSelected
    {
        get
        {
            if (_selectedDifficulty == 0 || _selectedIn != Prefs.Edition) CurrentDifficultBossAssaultSelected = Math.Max(1, DifficultBossAssault);
            return _selectedDifficulty;
        }
        set => (_selectedDifficulty, _selectedIn) = (value, Prefs.Edition);
    }

    public static float CoeffBossAssaultByDifficult() => CoeffBossAssaultByDifficult(CurrentDifficultBossAssaultSelected);

    public static float CoeffBossAssaultByDifficult(int difficulty) => difficulty switch { 2 => 7, 3 => 40, 4 => 94, 5 => 155, _ => 1 };

    public static int GetCurrentWaveBossAssault() => Prefs.GetSecureInt("CurrentWaveBossAssault", 1);

    public static void SetCurrentWaveBossAssault(int wave) => Prefs.SetSecureInt("CurrentWaveBossAssault", wave);

    /// <summary>In all runs so far.</summary>
    public static int GetWavesPassedBossAssault() => Prefs.GetSecureInt("WavesPassedBossAssault");

    public static void SetWavesPassedBossAssault(int waves) => Prefs.SetSecureInt("WavesPassedBossAssault", waves);

    public static long GetCurrentHPBossAssault() => Prefs.GetSecureLong("CurrentHpBossAssault");

    public static void SetCurrentHPBossAssault(long hp) => Prefs.SetSecureLong("CurrentHpBossAssault", hp);

    public static int GetHighestWaveBossAssault() => Prefs.GetSecureInt("HighestWaveBossAssault");

    public static void SetHighestWaveBossAssault(int wave) => Prefs.SetSecureInt("HighestWaveBossAssault", Math.Max(wave, GetHighestWaveBossAssault()));

    /// <summary>The bosses of the run, as JSON.</summary>
    public static string GetDataBossAssault() => AntiCheat.GetString("DataBossAssault");

    public static void SetDataBossAssault(string text) => AntiCheat.SetString("DataBossAssault", text);

    public static string GetDataWaveBossAssault() => AntiCheat.GetString("DataWaveBossAssault");

    public static void SetDataWaveBossAssault(string text) => AntiCheat.SetString("DataWaveBossAssault", text);

    /// <summary>-1 asks for a new background.</summary>
    public static int GetCurrentIndexBG() => Prefs.GetInt("CurrentIndexBG");

    public static void SetCurrentIndexBG(int index) => Prefs.SetInt("CurrentIndexBG", index);

    public static int GetTimePlayBossAssaultInDay() => Prefs.GetSecureInt("TimePlayBossAssaultInDay");

    public static void SetTimePlayBossAssaultInDay(int runs) => Prefs.SetSecureInt("TimePlayBossAssaultInDay", runs);

    public static string GetListAircraftUsedString() => AntiCheat.GetString("N_ListAircraftUsed");

    public static void SetListAircraftUsedString(string text) => AntiCheat.SetString("N_ListAircraftUsed", text);

    public static string GetListAircraftCanUseString() => AntiCheat.GetString("N_ListAircraftCanUseBoss");

    public static void SetListAircraftCanUseString(string text) => AntiCheat.SetString("N_ListAircraftCanUseBoss", text);

    public static List<int> GetListAircraftUsed() => StoredNumbers.Read(GetListAircraftUsedString());

    public static void ClearAircraftUsed() => SetListAircraftUsedString("");

    public static List<int> GetListAircraftCanUseBossAssault()
    {
        var ships = RuvoCacheGame.ReleasedShips();
        SetListAircraftCanUseString(StoredNumbers.Write(ships));
        return ships;
    }

    public static void ClearListAircraftCanUse() => SetListAircraftCanUseString("");

    /// <summary>A new day: a new run, all ships and attempts back, and the energy for skipping with them.</summary>
    public static void ClearDataBossAssault()
    {
        ClearDataBossAssaultInDay();
        ClearAircraftUsed();
        ClearListAircraftCanUse();
        SetTimePlayBossAssaultInDay(0);
        SetTimeBuyEnergy(EnergyRefills);
        SetEnergySkip(FullEnergy);
    }

    /// <summary>A new run on the same day.</summary>
    public static void ClearDataBossAssaultInDay()
    {
        DifficultBossAssault = 0;
        SetRewardResultBossAssault("");
        SetDataBossAssault("");
        SetCurrentWaveBossAssault(1);
        SetDataWaveBossAssault("");
        SetCurrentHPBossAssault(0);
        SetCurrentIndexBG(-1);
    }
}
