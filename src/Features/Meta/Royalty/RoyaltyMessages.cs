namespace Quorvel.Game.Meta;

/// <summary>What the server knows of a membership of the first generation.</summary>
public sealed class RoyaltyPackData
{
    public const int ACTIVE = 0, EXPIRE = 1;

    public bool gemDaily, goldenChest;
    public long timeRemain;
    public int status;
}

public sealed class SCGetRoyaltyPackInfo : SCMessage
{
    public static readonly News<SCGetRoyaltyPackInfo> News = new(nameof(EventName.RoyaltyPack.GetRoyaltyPackInfo));

    public bool auto;
    public RoyaltyPackData? data;
    public int type;

    public override string GetEvent() => Net.Events.GET_ROYALTY_PACK_INFO;

    public override void OnData() => Messages.Send(News, this);
}

public sealed class SCBuyRoyaltyPack : SCMessage
{
    public static readonly News<SCBuyRoyaltyPack> News = new(nameof(EventName.RoyaltyPack.BuyRoyaltyPack));

    public RoyaltyPackData? data;

    public override string GetEvent() => Net.Events.BUY_ROYALTY_PACK;

    public override void OnData() => Messages.Send(News, this);
}

public sealed class SCRoyaltyPackOpenChest : SCMessage
{
    public static readonly News<SCRoyaltyPackOpenChest> News = new(nameof(EventName.RoyaltyPack.RoyaltyPackOpenChest));

    public override string GetEvent() => Net.Events.ROYALTY_PACK_OPEN_CHEST;

    public override void OnData() => Messages.Send(News, this);
}

/// <summary>A member claims the day's reward.</summary>
public sealed class CSDailyReceiveReward : CSMessage
{
    public const string ROYALTY_PACK_VER_2_FIRE_PACK = "royalty_pack_ver_2", ROYALTY_PACK_VER_2_ICE_PACK = "royalty_pack_ver_2_ice_pack";

    public string? key;
    public Dictionary<string, int>? listReceive;
    public int sequence;

    public override string GetEvent() => Net.Events.DAILY_RECEIVE_REWARD;
}

/// <summary>The day's claims as the server counts them: at a login, on a new day, and in answer to a claim.</summary>
public sealed class SCDailyReceiveReward : SCMessage
{
    public Dictionary<string, int>? listReceive;
    public int sequence;
    public bool isNewDay;
    public string? key;

    public override string GetEvent() => Net.Events.DAILY_RECEIVE_REWARD;

    public override void OnData()
    {
        if (status == SUCCESS && listReceive != null) RoyaltyClaim.Merge(listReceive, isNewDay, (int)(timeServer / 1000 / TimeServer.SecondsPerDay));
    }
}

/// <summary>Marks the lucky box that a member may open for nothing.</summary>
public sealed class RoyaltyLuckyBoxFree : Behaviour;
