namespace Quorvel.Game.Save;

/// <summary>Free surprise packs, what a royal member received, the tip on the curtain, and what the unlock sale may offer.</summary>
public static partial class WexoCacheGame
{
    private static readonly int[] TipsOfBeginners = [12, 14, 15, 16, 17];
    private static readonly int[] TipsOfNewPlayers = [1, 2, 3, 4, 5, 6, 7, 12, 14, 15, 16, 17];
    private static readonly int[] TipsOfOldPlayers = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];

    /// <summary>Rewards received today, by the pack's key.</summary>
    public static Dictionary<string, int> listReceiveDaily { get; set; } = [];

    /// <summary>The number of the tip on the loading curtain.</summary>
    public static int indexToolTip { get; private set; }

    /// <summary>The pack whose purchase is on its way.</summary>
    public static string cacheKeyPack { get; set; } = "";

    public static List<AircraftTypeEnum> aircraftTypeEnumsSaleUnlock { get; } =
        [AircraftTypeEnum.RozereraR, AircraftTypeEnum.StarBomb, AircraftTypeEnum.IceShard, AircraftTypeEnum.AtomicBlaster, AircraftTypeEnum.SawBlade];

    public static List<WingmanTypeEnum> wingmanTypeEnumsSaleUnlock { get; } = [WingmanTypeEnum.LightningBlade, WingmanTypeEnum.Calamity, WingmanTypeEnum.Salvation];

    public static List<WingTypeEnum> wingTypeEnumsSaleUnlock { get; } =
    [
        WingTypeEnum.WingOfRedemption, WingTypeEnum.WingOfGrace, WingTypeEnum.WingOfArtemis, WingTypeEnum.WingOfTheIllusion,
        WingTypeEnum.WingOfTransfusion, WingTypeEnum.WingOfCrystalShield, WingTypeEnum.WingOfSilverArmor,
    ];

    /// <summary>Daily 0, weekly 1, monthly 2; 1 when it was taken.</summary>
    public static int GetFreeSurprise(int index) => Prefs.GetSecureInt($"FreeSurprise{index}");

    public static void SetFreeSurprise(int index, int value) => Prefs.SetSecureInt($"FreeSurprise{index}", value);

    public static void GetDataReceiveDailyReward()
    {
        if (listReceiveDaily.Count > 0) return;
        listReceiveDaily = StoredJson.Read<Dictionary<string, int>>("DailyReceiveReward", AntiCheat.GetString("DailyReceiveReward"))
            ?? new() { ["royalty_pack_ver_2"] = 0, ["royalty_pack_ver_2_ice_pack"] = 0 };
    }

    public static void SetDataReceiveDailyReward() => AntiCheat.SetString("DailyReceiveReward", StoredJson.Write(listReceiveDaily));

    /// <summary>Another tip than the last one, fitting how far the player is.</summary>
    public static void GetIndexToolTip(int highestLevel)
    {
        var tips = highestLevel <= 3 ? TipsOfBeginners : highestLevel >= 10 ? TipsOfOldPlayers : TipsOfNewPlayers;
        var others = tips.Where(tip => tip != indexToolTip).ToArray();
        indexToolTip = others[Rng.Looks.Range(0, others.Length)];
    }
}
