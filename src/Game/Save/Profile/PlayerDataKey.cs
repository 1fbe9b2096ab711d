namespace Quorvel.Game.Save;

/// <summary>Names of single values that are told to the server by themselves.</summary>
public static partial class PlayerDataKey
{
    public const string SPIN_TICKETS = "spinTickets";
    public const string LAST_DAY_USE_VIDEO_SPIN = "lastDayUseVideoSpin";
    public const string LAST_DAY_USE_FREE_SPIN = "lastDayUseFreeSpin";
    public const string ALREADY_PURCHASE_PREMIUM_PACK = "alreadyPurchasePremiumPack";
}
