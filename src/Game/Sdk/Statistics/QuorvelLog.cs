using System.Globalization;

namespace Quorvel.Game.Sdk;

/// <summary>The game's door to the statistics: steps of new players, and a few events that tell where players come from.</summary>
public static class QuorvelLog
{
    internal static string NormalLevel => $"{CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL)}";

    internal static string Country => CachePvp.MyInfo.country ?? "";

    public static void FunnelLog(int maxPassedLevel, string funnelName, string action, int priority) => Outside.Try(() =>
    {
        // No step may overtake one that still waits, or it would be refused as out of order.
        DwhLogCache.Instance.Flush();
        (QuorvelMain.InitComplete ? DWHLog.Log : DwhLogCache.Instance).FunnelLog(maxPassedLevel, funnelName, action, priority);
    });

    public static void AppsFlyerLog(string eventName, Dictionary<string, string> parameters) => Outside.Services.Attribution.SendEvent(eventName, parameters);

    public static void AppsFlyerLogPassLevel(int level) => Outside.Try(() => AppsFlyerLog("PassLevel", new() { ["PassLevel_Level"] = $"{level}" }));

    public static void AppsFlyerLogBuyGem100(string productId) => Outside.Try(() => AppsFlyerLog("BuyGem100", new() { ["BuyGem100_Pack"] = productId }));

    public static void AppsFlyerLogFirstInApp(string productId) => Outside.Try(() => AppsFlyerLog("First_In_App", new()
    {
        ["CreateAccount_FirstInApp"] = OrrinCacheGame.GetTotalDaysSinceCreationDate().ToString(CultureInfo.InvariantCulture),
        ["Level_FirstInApp"] = NormalLevel,
        ["Country_FirstInApp"] = Country,
        ["Pack_FirstInApp"] = productId,
    }));

    public static void AppsFlyerLogBuyStarterPack() =>
        Outside.Try(() => AppsFlyerLog("Buy_Starter_Pack", new() { ["Level_BuyStarterPack"] = NormalLevel, ["Country_BuyStarterPack"] = Country }));
}
