/*
 * Keeps the state of the daily trials in the save: the mode for each kind of unit, and texts
 * listing which ships and drones may fly and which have flown. ClearDataModeExtra starts a new day
 * by setting modes and emptying the lists; the lists of those allowed are then filled again when
 * they are next asked for. The ships' mode is drawn at random with a memory in Prefs that breaks
 * up repetition. Titles and banners are looked up by mode, and the flag of the welcome gift is
 * stored on its own.
 */
namespace Quorvel.Game.Save;

/// <summary>Which trial is played today with ships, drones and wings, who may fly it and who has; and the welcome gift.</summary>
public static partial class RuvoCacheGame
{
    /// <summary>
    /// Remembers a mode for DrawModeOfShips, and the next key counts how often it has come up
    /// again. Both outlast the daily clearing, or the count could never reach 2 from one day to the
    /// next.
    /// </summary>
    private const string RepeatedModeKey = "OldModeExtraAircraft";
    private const string RepeatsKey = "CountOldModeExtraAircraft";

    /// <summary>What is chosen on the screen of the trials.</summary>
    public static Type_Mode_Extra typeModeExtra => Flight.Current.TrialKind;

    /// <summary>A <see cref="Mode_Extra"/>.</summary>
    public static int GetTypeModeExtraAircraft() => AntiCheat.GetInt("N_TypeModeExtraAircraft");

    /// <summary>
    /// Stores the number of a Mode_Extra, so renumbering that enum would change the meaning of
    /// saved trials.
    /// </summary>
    public static void SetTypeModeExtraAircraft(int mode) => AntiCheat.SetInt("N_TypeModeExtraAircraft", mode);

    public static int GetTypeModeExtraDrone() => AntiCheat.GetInt("N_TypeModeExtraDrone");

    public static void SetTypeModeExtraDrone(int mode) => AntiCheat.SetInt("N_TypeModeExtraDrone", mode);

    public static int GetTypeModeExtraWing() => AntiCheat.GetInt("N_TypeModeExtraWing");

    public static void SetTypeModeExtraWing(int mode) => AntiCheat.SetInt("N_TypeModeExtraWing", mode);

    public static string GetListAircraftUsedString() => AntiCheat.GetString("N_ListAircraftUsedModeExtra");

    public static void SetListAircraftUsedString(string text) => AntiCheat.SetString("N_ListAircraftUsedModeExtra", text);

    public static string GetListAircraftCanUseString() => AntiCheat.GetString("N_ListAircraftCanUseModeExtra");

    public static void SetListAircraftCanUseString(string text) => AntiCheat.SetString("N_ListAircraftCanUseModeExtra", text);

    public static string GetListDroneUsedString() => AntiCheat.GetString("N_ListDroneUsedModeExtra");

    public static void SetListDroneUsedString(string text) => AntiCheat.SetString("N_ListDroneUsedModeExtra", text);

    public static string GetListDroneCanUseString() => AntiCheat.GetString("N_ListDroneCanUseModeExtra");

    public static void SetListDroneCanUseString(string text) => AntiCheat.SetString("N_ListDroneCanUseModeExtra", text);

    /// <summary>
    /// Each call parses the stored text, so adding to the returned list saves nothing; write
    /// through SetListAircraftUsedString.
    /// </summary>
    public static List<int> GetListAircraftUsed() => StoredNumbers.Read(GetListAircraftUsedString());

    public static List<int> GetListDroneUsed() => StoredNumbers.Read(GetListDroneUsedString());

    public static List<int> GetListAircraftCanUseTrial()
    {
        // Worked out anew on each call and written over the stored text, so a change in the
        // server's setting takes effect at once. With 12 ships in all and 2 held back, the list is
        // 1, 2, 3, 6, 7, 8, 9, 10.
        var ships = ReleasedShips();
        SetListAircraftCanUseString(StoredNumbers.Write(ships));
        return ships;
    }

    public static List<int> GetListDroneCanUse()
    {
        // Unlike the ships' list, this one is filled only while its text is empty. Whatever is
        // stored stays in force until it is cleared, even if TotalDrone grows meanwhile.
        if (GetListDroneCanUseString().Length == 0) SetListDroneCanUseString(StoredNumbers.Write(Enumerable.Range(1, AnticheatCache.TotalDrone)));
        return StoredNumbers.Read(GetListDroneCanUseString());
    }

    public static void ClearAircraftUsed() => SetListAircraftUsedString("");

    public static void ClearListAircraftCanUse() => SetListAircraftCanUseString("");

    public static void ClearDroneUsed() => SetListDroneUsedString("");

    public static void ClearListDroneCanUse() => SetListDroneCanUseString("");

    /// <summary>A new day: the trials are drawn, and everybody may fly again.</summary>
    public static void ClearDataModeExtra()
    {
        // The only mode drawn by chance here. Drones get a fixed one below, and the wings' mode
        // keeps its stored value.
        SetTypeModeExtraAircraft(DrawModeOfShips());
        SetTypeModeExtraDrone((int)Mode_Extra.Survive);
        ClearAircraftUsed();
        ClearListAircraftCanUse();
        ClearDroneUsed();
        // The emptied text is what makes GetListDroneCanUse write all drones again, by the number
        // of them at that time.
        ClearListDroneCanUse();
    }

    /// <summary>
    /// CommingSoon and any number outside the enum get the text for coming soon, so a stray stored
    /// value still has a title.
    /// </summary>
    public static string GetNameModeByType(Mode_Extra mode) => mode switch
    {
        Mode_Extra.Rescue => ScriptLocalization.title_mode_extra_rescue,
        Mode_Extra.Timer => ScriptLocalization.title_mode_extra_timer,
        Mode_Extra.Survive => ScriptLocalization.title_mode_extra_SBH,
        Mode_Extra.Stone_wall => ScriptLocalization.title_mode_extra_stone_wall,
        Mode_Extra.Boss_slayer => ScriptLocalization.title_mode_extra_boss_slayer,
        Mode_Extra.Overcome_obstacle => ScriptLocalization.title_mode_extra_overcome_obstacle,
        Mode_Extra.Road_rampage => ScriptLocalization.title_mode_extra_road_rampage,
        Mode_Extra.Kill_them_all => ScriptLocalization.title_mode_extra_kill_them_all,
        _ => ScriptLocalization.notifi_pvp_coming_soon,
    };

    /// <summary>Empty for a mode without a banner.</summary>
    public static string GetImageModeByType(Mode_Extra mode) => mode switch
    {
        Mode_Extra.Rescue => "UI5_Trial_Banner_Rescue",
        Mode_Extra.Timer => "UI5_Trial_Banner_Timerush",
        Mode_Extra.Survive => "UI5_Trial_Banner_Blackhole",
        _ => "",
    };

    /// <summary>
    /// Every number but 0 counts as claimed; clearing writes 0 instead of removing the key.
    /// </summary>
    public static bool IsClaimWelcomeGift() => AntiCheat.GetInt("CLAIM_WELCOME_GIFT") != 0;

    public static void SetClaimWelcomeGift() => AntiCheat.SetInt("CLAIM_WELCOME_GIFT", 1);

    public static void ClearClaimWelcomeGift() => AntiCheat.SetInt("CLAIM_WELCOME_GIFT", 0);

    /// <summary>Types 4 and 5 are no ships, and the server may hold the newest back.</summary>
    internal static List<int> ReleasedShips() =>
        [.. Enumerable.Range(1, Math.Max(0, AnticheatCache.TotalAirCraft - RemoteConfigManager.Config.removeNewAircraft)).Where(type => type is not (4 or 5))];

    // Every second time that the remembered mode is drawn, the other one takes its place.
    private static int DrawModeOfShips()
    {
        // The upper end of Range is exclusive, hence the + 1: the draw gives 0 or 1, Rescue or
        // Timer.
        var mode = Rng.Play.Range((int)Mode_Extra.Rescue, (int)Mode_Extra.Timer + 1);
        // The other mode is returned without touching either key, so the repeats counted need not
        // follow each other directly.
        if (mode != Prefs.GetInt(RepeatedModeKey)) return mode;
        var repeats = Prefs.GetInt(RepeatsKey) + 1;
        // 1 - mode swaps the two only because Rescue is 0 and Timer is 1. With Rescue remembered
        // and one repeat counted, drawing Rescue again makes 2: the count returns to 0, and Timer
        // is both returned and remembered.
        if (repeats >= 2) (repeats, mode) = (0, 1 - mode);
        Prefs.SetInt(RepeatsKey, repeats);
        // Changes the remembered mode only after a swap; on a first repeat it writes the same one
        // again.
        Prefs.SetInt(RepeatedModeKey, mode);
        return mode;
    }
}
