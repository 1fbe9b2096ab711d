namespace Quorvel.Game.Net;

/// <summary>Decides which changes of the save go up to the server, and makes sure that they are on the disk first.</summary>
public static partial class PvpUtil
{
    public const int TOTAL_LEVEL = GameContext.TOTAL_LEVEL;
    public const int PVP_VERSION = 15;
    public const int PVP_2V2_VERSION = 2;
    public const int MIN_VALUE_COIN_UPDATE = 50;
    public const string WHY_NEW_DAY = "HomeSccene";

    /// <summary>The player's state changed in a way that must be kept. Never in the middle of a level.</summary>
    public static void SendUpdatePlayer(string why, string where)
    {
        if (CachePvp.isForceUpdate || GameContext.isInGameCampaign) return;
        Prefs.Save();
        // That a day has turned is nothing that the player did.
        if (!IsHeard(isDeed: why != WHY_NEW_DAY)) return;
        // This machine's copy must never be older than the server's.
        Prefs.WhenKept(() =>
        {
            CachePvp.UnheardChanges = 0;
            var state = new CSUpdatePlayer(CachePvp.MyInfo, CachePvp.deviceId, why, where);
            CachePvp.ToldState = state.sequence;
            Prefs.Flush();
            state.Send(false);
        });
    }

    /// <summary>
    /// That a day has turned is nothing that the player did, and nor are its gifts, which each save gets by itself: before the login they do not make this one
    /// look further than another machine's.
    /// </summary>
    public static void ComesByItself(Action change) => Prefs.Together(() =>
    {
        var before = (CachePvp.sequence, CachePvp.UnheardChanges);
        change();
        if (!CachePvp.isConnectServer) (CachePvp.sequence, CachePvp.UnheardChanges) = before;
    });

    /// <summary>Gold changes all the time: only a new block of 50 is worth a word.</summary>
    public static void OnSetTotalCoin(int curCoin, int coin, Why_SourceSink itemType, Where_SourceSink itemId, bool isSendCS, string detail)
    {
        if (curCoin / MIN_VALUE_COIN_UPDATE != coin / MIN_VALUE_COIN_UPDATE) SendUpdateResourceCoin(curCoin, coin, itemType, itemId, isSendCS, detail);
    }

    public static void SendUpdateResourceCoin(int curCoin, int coin, Why_SourceSink why, Where_SourceSink where, bool isSendCS, string detail)
    {
        if (CachePvp.isForceUpdate) return;
        Prefs.Save();
        if (!IsHeard(isDeed: isSendCS)) return;
        LogServerManager.LogResource(coin < curCoin ? FlowType_SourceSink.Sink : FlowType_SourceSink.Source, why, where, Currency_SourceSink.Gold,
            Math.Abs(coin - curCoin), detail.Length > 0 ? detail : "ChangeGold", curCoin, coin);
        if (isSendCS && CacheGame.GetMaxLevel3Difficult() > 0) new CSUpdateResources(CSUpdateResources.TYPE_GOLD, coin, $"{why}", $"{where}").Send(false);
    }

    private static bool IsHeard(bool isDeed)
    {
        if (CachePvp.Code.Length == 0) return false;
        if (!CachePvp.isConnectServer && isDeed) CachePvp.UnheardChanges++;
        return CachePvp.isConnectServer;
    }
}
