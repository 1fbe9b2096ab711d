/*
 * Stores type numbers for three separate sets: what is worn, what is tried out and what flies in
 * the tournament. Each set has its own keys, so a change in one leaves the others alone. Only the
 * setter of the worn ship also sends the choice on; the rest just store.
 */
namespace Quorvel.Game.Save;

/// <summary>Single choices: what is worn, what is tried out, what flies in the tournament.</summary>
public static partial class CacheGame
{
    /// <summary>
    /// The default is 1 because squads take ship type 0 as an empty place.
    /// </summary>
    public static int GetZizurShipUserSelected() => AntiCheat.GetIntConverted("ZizurShipUserSelected", "MayBayMangVaoChoi", 1);

    public static void SetZizurShipUserSelected(int type)
    {
        AntiCheat.SetIntConverted("MayBayMangVaoChoi", type);
        // OfNow is given no type, so the new one must be stored first. While GetMaxLevel3Difficult
        // is below 1, the choice is stored but not sent.
        if (GetMaxLevel3Difficult() >= 1) CSUpdateSelected.OfNow().Send(false);
    }

    /// <summary>
    /// The left and right keys differ only in Trai and Phai; mixing them up would swap the sides in
    /// existing saves.
    /// </summary>
    public static int GetWingManLeftUserSelected() => AntiCheat.GetIntConverted("SetWingManUserSelectedTrai", "MayBayphuTraiNguoiChoiSuDung");

    public static void SetWingManLeftUserSelected(int type) => AntiCheat.SetIntConverted("MayBayphuTraiNguoiChoiSuDung", type);

    public static int GetWingManRightUserSelected() => AntiCheat.GetIntConverted("SetWingManUserSelectedPhai", "MayBayphuPhaiNguoiChoiSuDung");

    public static void SetWingManRightUserSelected(int type) => AntiCheat.SetIntConverted("MayBayphuPhaiNguoiChoiSuDung", type);

    public static int GetWingUserSelected() => AntiCheat.GetInt("WingUserSelected");

    public static void SetWingUserSelected(int type) => AntiCheat.SetInt("WingUserSelected", type);

    public static int GetZizurShipUserTry() => AntiCheat.GetIntConverted("ZizurShipUserTry", "NguoiChoiThuMayBayNao");

    public static void SetZizurShipUserTry(int type) => AntiCheat.SetIntConverted("NguoiChoiThuMayBayNao", type);

    /// <summary>
    /// A try has a single drone, where the other two sets keep a left and a right one.
    /// </summary>
    public static int GetWingManUserTry() => AntiCheat.GetIntConverted("SettWingManUserTry", "MayBayphuChonChoiThu");

    public static void SetWingManUserTry(int type) => AntiCheat.SetIntConverted("MayBayphuChonChoiThu", type);

    public static int GetWingUserTry() => AntiCheat.GetInt("WingUserTry");

    public static void SetWingUserTry(int type) => AntiCheat.SetInt("WingUserTry", type);

    /// <summary>
    /// With nothing stored this is ship 1, whatever ship is worn outside the tournament.
    /// </summary>
    public static int GetZizurShipTournament() => AntiCheat.GetInt("SetZizurShipTournament", 1);

    public static void SetZizurShipTournament(int type) => AntiCheat.SetIntConverted("SetZizurShipTournament", type);

    public static int GetWingTournament() => AntiCheat.GetInt("SetWingTournament");

    public static void SetWingTournament(int type) => AntiCheat.SetIntConverted("SetWingTournament", type);

    public static int GetWingManLeftTournament() => AntiCheat.GetInt("SetWingManLeftTournament");

    public static void SetWingManLeftTournament(int type) => AntiCheat.SetIntConverted("SetWingManLeftTournament", type);

    public static int GetWingManRightTournament() => AntiCheat.GetInt("SetWingManRightTournament");

    public static void SetWingManRightTournament(int type) => AntiCheat.SetIntConverted("SetWingManRightTournament", type);
}
