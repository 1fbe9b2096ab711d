/*
 * Holds the part of a player's state that travels to and from the server, as plain fields without
 * logic. CSUpdateClientData sends it, SCGetClientData hands on a pushed one, and DataSync carries
 * it beside the public Player record. Numbers start at 0, arrays and texts at null, so a reader
 * has to check for null and cannot tell a number that was left out from a stored zero.
 */
namespace Quorvel.Game.Net;

/// <summary>The rest of a player's state, kept by the server so that it comes back after a loss. Its names are known to saves and peers.</summary>
public sealed class ClientData
{
    /// <summary>Keys of missions that this player cannot work on just now; the server draws none of them.</summary>
    public string[]? missionsOutOfReach;

    /// <summary>
    /// The spelling is part of the format: under a corrected name the field would no longer match
    /// the saves and peers that know this one.
    /// </summary>
    public string[]? listPoweupOutGame;
    public int[]? miniChestLevelReceived;
    public int[]? chatEmoji;
    public int addPowerStart;
    public int[]? passiveCompensation;
    public string? dataShopTrial1Day;
    public string? dataShopTrial7Day;
    public string? dataShopTrial30Day;
    public int numberCountResetTrial;
    public int numberResourceTrial;
    /// <summary>
    /// Text, unlike long end times such as timex2GoldEnd, so it has to be parsed before the two can
    /// be compared.
    /// </summary>
    public string? timeStart1Day;
    public string? timeStart7Day;
    public string? timeStart30Day;
    public int totalShowX4CoinWin;
    public int totalShowX4CoinLose;
    public string? timePlayerLevelNormal;
    public string? timePlayerLevelHard;
    public string? timePlayerLevelHell;
    public int statusGoldBoxDailyPack;
    public int statusSilverDailyPack;
    public int isUnlockWingByIAP;
    public int[]? numAdsAircraftUnlock;
    public int[]? numAdsDroneUnlock;
    public int[]? numAdsWingUnlock;
    public int[]? timeOpenAdsAircraftDay;
    public int[]? timeOpenAdsDroneDay;
    public int[]? timeOpenAdsWingDay;
    /// <summary>
    /// Nothing here ties the length of this array to the counts and days above; an index has to be
    /// checked against each array on its own.
    /// </summary>
    public long[]? nextTimeResetAdsAircraft;
    public long[]? nextTimeResetAdsDrone;
    public long[]? nextTimeResetAdsWing;
    public int stepCacheTutorial;
    public int[]? statusLevelTutorial;
    public int unlockSquad2;
    public int unlockSquad3;
    public PlayerDataUtil.PlayerProfileData? profile;
    public int[]? numPassHard;
    public int[]? numPassHell;
    public int[]? numPassHardExtra;
    public int[]? numPassHellExtra;
    public int timePlayAssaultDay;
    public int timePlayTrialAircraftDay;
    public int timePlayTrialDroneDay;
    public int nWatchAdsInDay;
    public int coinLimitDay;
    public int cacheBigUpgrade_3;
    public int timeCollectEndless;
    public int[]? booster;
    public long[]? boosterTimerEnd;
    public long timex2GoldEnd;
    public long timex2GemEnd;
    public long timex2CardEnd;
    public long timex2EnergyEnd;
    public long timeUnlimitedGoldEnd;
    /// <summary>
    /// The implicit conversion from ObscuredStarBlueprint takes single elements, so an array of
    /// copies has to be converted one by one.
    /// </summary>
    public StarBlueprint[]? starBP;
    public RarityBlueprint[]? rarityBP;
    public long[]? avatarTime;
    public int[]? avatarStatus;
    public long[]? frameTime;
    public int[]? frameStatus;
    public ClientPilotData? pilotClientData;
    public RewardInfo[]? waitingItems;
    public int timeEngineEpic;
    public int timeEngineLegend;
    public int[]? freeSurprisePack;
    public int numberReset;
    public string? funnelLog;
    public int timeWatchAdsHighValue;
    public int[]? hightDiffOtherMode;
    public int energySkip;
    public int timeBuyEnergy;
    public int nWatchAdsInDaySkip;
    public int buyAircraftUnlock;
    public int resetConsent;

    /// <summary>Every value of the save that travels, whatever feature keeps it.</summary>
    public SortedDictionary<string, string>? save;
}
