namespace Quorvel.Game.Save;

/// <summary>Free surprise packs, what a royal member received, the tip on the curtain, and what the unlock sale may offer.</summary>
public static partial class WexoCacheGame
{
    private static readonly int[] rangeNewPlayerLevel3 = [12, 14, 15, 16, 17];
    private static readonly int[] rangeNewPlayerLevel10 = [1, 2, 3, 4, 5, 6, 7, 12, 14, 15, 16, 17];
    private static readonly int[] rangeNewPlayerLevelOld = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];

    private static readonly PerRun<int> Tip = new(() => 0);

    private static int _receiptsEdition;

    /// <summary>Daily rewards received, by the pack's key.</summary>
    public static Dictionary<string, int> listReceiveDaily { get; set; } = [];

    /// <summary>The number of the tip on the loading curtain.</summary>
    public static int indexToolTip
    {
        get => Tip.Value;
        private set => Tip.Value = value;
    }

    /// <summary>The pack whose purchase is on its way.</summary>
    public static string cacheKeyPack { get; set; } = "";

    public static List<AircraftTypeEnum> aircraftTypeEnumsSaleUnlock { get; } =
        [AircraftTypeEnum.RozereraR, AircraftTypeEnum.StarBomb, AircraftTypeEnum.IceShard, AircraftTypeEnum.AtomicBlaster, AircraftTypeEnum.SawBlade];

    public static List<WingmanTypeEnum> wingmanTypeEnumsSaleUnlock { get; } = [WingmanTypeEnum.LightningBlade, WingmanTypeEnum.Calamity,
        WingmanTypeEnum.Salvation];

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
        if (listReceiveDaily.Count > 0 && _receiptsEdition == Prefs.Edition) return;
        _receiptsEdition = Prefs.Edition;
        listReceiveDaily = StoredJson.Read<Dictionary<string, int>>("DailyReceiveReward", AntiCheat.GetString("DailyReceiveReward"))
            ?? new() { ["royalty_pack_ver_2"] = 0, ["royalty_pack_ver_2_ice_pack"] = 0 };
    }

    public static void SetDataReceiveDailyReward() => AntiCheat.SetString("DailyReceiveReward", StoredJson.Write(listReceiveDaily));

    /// <summary>Another tip than the last one, fitting how far the player is.</summary>
    public static void GetIndexToolTip(int highestLevel)
    {
        var tips = highestLevel <= 3 ? rangeNewPlayerLevel3 : highestLevel >= 10 ? rangeNewPlayerLevelOld : rangeNewPlayerLevel10;
        // The last tip comes twice as often as each of the others.
        var others = tips.Append(tips[^1]).Where(tip => tip != indexToolTip).ToArray();
        indexToolTip = others[Rng.Looks.Range(0, others.Length)];
    }
}
