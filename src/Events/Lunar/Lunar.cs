using Mp.Pvp;

namespace Quorvel.Game.Events;

/// <summary>A player's older lunar event, with the prices and packs that the server has set for it.</summary>
public sealed class Lunar
{
    public bool forceUpdate;
    public long remainTimeEndEvent, remainTimeEndReward;
    public ItemShop battleBasicPack = new(), battleUpgradeAdvancePack = new(), battleAdvancePack = new();
    public List<RewardInfo> smallRewardSlot = [], bigRewardSlot = [];
    public List<MissionAchievement2> achievement = [];
    public List<RewardInfo> chestReward = [];
    public List<ItemShop> shopPack = [];
    public string endDate = "11/01/2022";
    public string? code;

    /// <summary>Blossoms pay for levels; the currency is red envelopes.</summary>
    public int flower, flower_bonus, ticket, sequence, currency, tier, level, unlockAdvance, upgradeAdvance, lastDayLogin;

    public List<int> chestPercent = [];
    public int ticketPerSpin = 300, currencyOpenOneChest = 300, currencyUpdateTier = 200, gemUpdateTier = 200, gemToUnlockGift = 20, maxFlowerBonus = 8;
}

/// <summary>The server's copy of that record.</summary>
public sealed class SCEventLunar : SCMessage
{
    public Lunar? info;

    public override string GetEvent() => Net.Events.EVENT_LUNAR_NEW_YEAR;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        SetClock();
        if (info != null) EventCenter.GetToVerify<WrapperLunar>(EData.Type.lunar_new_year)?.Verify(info).Init();
    }
}

/// <summary>The whole record after a change, the change's name, and the same in words.</summary>
public sealed class CSUpdateLunar(Lunar info, string action, string data) : CSMessage, IEventUpdate
{
    public Lunar info = info;
    public string action = action, data = data;

    public override string GetEvent() => Net.Events.EVENT_LUNAR_NEW_YEAR_UPDATE;
}
