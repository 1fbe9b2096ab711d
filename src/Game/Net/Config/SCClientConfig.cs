namespace Quorvel.Game.Net;

/// <summary>Settings for advertisements, offers and duels.</summary>
public sealed class SCClientConfig : SCMessage
{
    public int ironsrcOfferWall;
    public int crossPromotionOfferWall;
    public long pvpSessionEndTime;
    public string? assetBundleUrl;
    public int isDebug;
    public int intertitialCountDown = 80;
    public int intertitiRatio;
    public bool isReplaceVideoByInter = true;
    public int videoTopCountDown = 3;
    public int videoTopMaxShownADay = 6;
    public int videoGoldCountDown;
    public int videoGemCountDown;
    public int videoCardCountDown;
    public int videoEnergyCountDown;
    public int videoGoldMaxShownADay = 3;
    public int videoGemMaxShownADay = 3;
    public int videoCardMaxShownADay = 3;
    public int videoEnergyMaxShownADay = 3;
    public int videoEndGameMaxShownADay = 6;
    public int vipPointForSendMail = 5;
    public int maxSwitchDevice = 5;
    public List<int> listGoldBet = [];
    public List<int> listGoldBet2vs2 = [];
    public int turnOnTeam = 1;

    /// <summary>What it costs to found a clan.</summary>
    public int gemToCreateTeam = 100;

    public string? forumAppId;
    public int indexAircraftSellCard;
    public int turnOnVideoEndGame = 1;
    public int levelOpenPopupRate = 10;
    public int countCanQuit = 3;
    public int levelUnlockCrossPromotion = 5;

    public override string GetEvent() => Events.CLIENT_CONFIG;

    public override void OnData()
    {
        if (status != SUCCESS)
        {
            if (NetManager.LogsMessages) Notifier.Tell($"SCClientConfig ----- status : {status} - {message}", clickSuccess: false);
            return;
        }
        if (isDebug == 1) NetManager.LogEverything();
        CachePvp.timeEndSession = pvpSessionEndTime;
        (CachePvp.listGoldBet, CachePvp.listGoldBet2vs2) = (listGoldBet, listGoldBet2vs2);
        CachePvp.assetBundleUrl = assetBundleUrl ?? "";
        CachePvp.sCClientConfig = this;
    }
}
