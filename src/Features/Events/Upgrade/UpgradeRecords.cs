using Simple;

namespace Quorvel.Game.Events;

/// <summary>What the player has taken in the shop's present period.</summary>
public class UpgradeClient
{
    public int sequence, id;
    public long remainTimeEndEvent;
    public bool forceUpdate;
    public int[]? packTime1, packTime2;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredUpgradeClient : UpgradeClient;

/// <summary>The refunds and the shop's hours, as the server has them for this player.</summary>
public sealed class UpgradeServer
{
    /// <summary>The data text of a refund.</summary>
    public const string Unclaimed = "1", Claimed = "0";

    /// <summary>For each tab, the score that each row asks for.</summary>
    public List<List<int>> level = [];

    /// <summary>The free pack and the two that are sold, each with one reward a row. A pack that is owned has a buy count of 0.</summary>
    public List<ItemShop> itemShopsTab0 = [], itemShopsTab1 = [], itemShopsTab2 = [], itemShopsTab3 = [];

    public bool isOpenShop, resetShop;
    public long remainTimeShop, nextTimeShop;
}

public sealed class SCUpgradeEvent : SCMessage
{
    public const int AIRCRAFT = 1, DRONE = 2, WING = 3;
    public const int LEVEL = 1, STAR = 2;

    public UpgradeServer? upgradeServer;
    public UpgradeClient? upgradeClient;

    public override string GetEvent() => Net.Events.UPGRADE_EVENT;

    public override void OnData()
    {
        if (status != SUCCESS || upgradeServer == null || upgradeClient == null) return;
        SetClock();
        Center.Instance.GetOrCreate<WrapperUpgrade>()!.Initialize(upgradeServer, upgradeClient);
    }
}

public sealed class CSUpdateUpgradeClient : CSMessage, IEventUpdate
{
    public string action = "";
    public UpgradeClient? client;

    public override string GetEvent() => Net.Events.UPGRADE_EVENT;
}

/// <summary>Asks for one refund.</summary>
public sealed class CSUpdateUpgradeQuestState : CSMessage
{
    public string action = "";
    public int indexTab, indexPack, indexElement;

    public void Ask() => OpenClaims.Ask(this, $"{indexTab} {indexPack} {indexElement}", $"{Belongings.Festival} {indexTab} {indexPack} {indexElement}");

    public override string GetEvent() => Net.Events.UPGRADE_EVENT_UPDATE;
}

/// <summary>The server has marked a refund as claimed, or refuses it.</summary>
public sealed class SCUpdateUpgradeQuestState : SCMessage
{
    public static readonly News<(int Tab, int Pack, int Element)> Answered = MessageID.UPDATE_STATE_UPGRADE_PACK;

    public int indexTab, indexPack, indexElement;

    /// <summary>What is paid. The event that says it too may have ended.</summary>
    public RewardInfo? refund;

    public override string GetEvent() => Net.Events.UPGRADE_EVENT_UPDATE;

    public override void OnData()
    {
        Popup_Waiting.Instance?.Disable(isError: status != SUCCESS);
        OpenClaims.Settle(this, $"{indexTab} {indexPack} {indexElement}", () =>
        {
            if ((refund ?? Center.Instance.Get<WrapperUpgrade>()?.RefundAt(indexTab, indexPack, indexElement)) is { } paid)
                RewardDesk.ClaimOne(new RewardInfo(paid.rs, paid.ra),
                    indexTab < 2 ? Why_SourceSink.UpgradeEventTier1 : Why_SourceSink.UpgradeEventTier2, Where_SourceSink.Event);
        });
        Messages.Send(Answered, (indexTab, indexPack, indexElement));
        if (status == SUCCESS) Center.Instance.Get<WrapperUpgrade>()?.MarkRefund(indexTab, indexPack, indexElement);
    }
}

/// <summary>One score level of the refund: the rewards of its three tracks, and which are claimed.</summary>
public sealed class DataItemUpgradeRefund
{
    public RewardInfo? rewardFree, reward10, reward50;
    public int stateFree, state10, state50;
}

/// <summary>A row of the perk tab.</summary>
public sealed class DataItemPerk
{
    public int level;
    public float percentBase, percentBonus;
    public string key = "", nameCard = "";
}
