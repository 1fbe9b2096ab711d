namespace Quorvel.Game.Save;

/// <summary>Names of single values that are told to the server by themselves.</summary>
public static class PlayerDataKey
{
    public const string SPIN_TICKETS = "spinTickets";
    public const string LAST_DAY_USE_VIDEO_SPIN = "lastDayUseVideoSpin";
    public const string LAST_DAY_USE_FREE_SPIN = "lastDayUseFreeSpin";
    public const string KEY_OPEN_LUCKY_BOX = "keyOpenLuckyBox";
    public const string ALREADY_PURCHASE_PREMIUM_PACK = "alreadyPurchasePremiumPack";
    public const string ZIZUR_SHIP_GENERAL_CARD = "zizurShipGeneralCard";
}
