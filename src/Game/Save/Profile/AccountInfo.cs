using System.Globalization;

namespace Quorvel.Game.Save;

/// <summary>A summary of what the account holds, so that support can follow how it came there.</summary>
public sealed class AccountInfo
{
    public int gold;
    public int gem;
    public int energy;
    public int expPilot;
    public int vip;
    public long level;
    public int[]? levelWing;
    public int[]? levelWingMan;
    public int[]? levelAircraft;
    public int[]? listAircraftCard;
    public int[]? listWingmanCard;
    public int[]? listWingCard;
    public int[]? listRankAircraft;
    public int[]? listRankWingman;
    public int[]? listRankWing;
    public int aircraftGeneralCard;
    public int wingmanGeneralCard;
    public int wingGeneralCard;
    public string? uniqueId;
    public string? deviceId;
    public string? facebookId;

    /// <summary>The device's own clock.</summary>
    public string? localTime;

    public string? why;
    public string? version;
    public string? packName;

    /// <summary>A new record of this moment; the one it is called on stays empty.</summary>
    public AccountInfo Load(string why)
    {
        var profile = PlayerDataUtil.GetPlayerProfileData();
        return new AccountInfo
        {
            gold = CacheGame.GetTotalCoin(),
            gem = CacheGame.GetTotalGem(),
            energy = CacheGame.GetTotalEnergy(),
            vip = CachePvp.myVipPoint,
            level = CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL),
            levelWing = profile.listLevelWing,
            levelWingMan = profile.listLevelWingmanNew,
            levelAircraft = profile.listLevelPlane,
            listAircraftCard = profile.listZizurShipCard,
            listWingmanCard = profile.listWingmanCard,
            listWingCard = profile.listWingCard,
            listRankAircraft = profile.listRankPlane,
            listRankWingman = profile.listRankWingman,
            listRankWing = profile.listRankWing,
            aircraftGeneralCard = profile.zizurShipGeneralCard,
            wingmanGeneralCard = profile.wingmanGeneralCard,
            wingGeneralCard = profile.wingGeneralCard,
            uniqueId = CachePvp.uniqueId,
            deviceId = CachePvp.deviceId,
            facebookId = CachePvp.FacebookId,
            localTime = WallClock.Now.ToString("dd/MM/yyyy HH:mm:ss", CultureInfo.InvariantCulture),
            why = why,
            version = AppConfig.Version,
            packName = AppConfig.PackageName,
        };
    }
}
