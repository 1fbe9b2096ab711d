namespace Quorvel.Game.Events;

/// <summary>A player's place in the gift lists, and the lists.</summary>
public sealed class BlackFriday
{
    public bool forceUpdate;
    public int eventId;

    /// <summary>For each list the place of its current gift.</summary>
    public int[] levelPack = [];
    public List<List<BlackGift>> blackPack = [];
    public long remainTimeEndEvent, timeStart;
    public int sequence, code;
}

/// <summary>A gift of a list: free, or a product of the store.</summary>
public sealed class BlackGift : AQData
{
    public int level;
    public string key = "", productId = "";
    public List<RewardInfo> reward = [];
}

/// <summary>The server's gift lists.</summary>
public sealed class SCEventBlackFriday : SCMessage
{
    public BlackFriday? info;

    public override string GetEvent() => Net.Events.EVENT_BLACKFRIDAY;

    public override void OnData()
    {
        if (status == ERROR) EventScreens.Refuse($"{message}\n{ScriptLocalization.error}0x0002");
        else if (info == null) EventScreens.Refuse($"{ScriptLocalization.error}0x0001");
        else
        {
            var lists = Simple.Center.Instance.GetOrCreate<WrapperBlackFriday>()!;
            lists.Set(info);
            lists.Init();
        }
    }
}

/// <summary>The record after a change, the change's name, and the same in words.</summary>
public sealed class CSUpdateBlackFriday(BlackFriday info, string action, string data) : CSMessage, IEventUpdate
{
    public string action = action, data = data;
    public BlackFriday info = info;

    public override string GetEvent() => Net.Events.EVENT_BLACK_FRIDAY_ACTION;
}
