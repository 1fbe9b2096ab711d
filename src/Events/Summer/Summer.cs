using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>The records of the summer.</summary>
public static class Summer
{
    /// <summary>Ice cream buys these, without a limit.</summary>
    public static readonly (RewardInfo Reward, int Price)[] CHARGE_SHOP =
    [
        (new(AircraftGeneralCard, 20), 1600), (new(DroneGeneralCard, 20), 1600), (new(WingGeneralCard, 20), 1600),
        (new(KeyGolden, 5), 600), (new(KeyMystic, 5), 600), (new(KeyEngine, 5), 600),
        (new(AircraftRandomCard, 50), 1000), (new(DroneRandomCard, 50), 1000), (new(WingRandomCard, 50), 1000),
        (new(ItemSelectBoxAircraftCard, 1, "25"), 1500), (new(ItemSelectBoxDroneCard, 1, "25"), 1500), (new(ItemSelectBoxWingCard, 1, "25"), 1500),
        (new(Gem, 100), 800), (new(Gold, 5000), 100), (new(Energy, 5000), 200),
    ];

    /// <summary>A player's summer.</summary>
    public struct Client
    {
        /// <summary>Spins since the last big prize, and since the last ultimate one.</summary>
        public int[]? timeSpin;

        public int sequence;
        public string? code;
        public long remainTimeEndReward, remainTimeEndEvent, playTimeLine;
        public string? endDate;

        /// <summary>The day on which the next new day begins: tomorrow's number.</summary>
        public int day;

        public int creams, creamsTier, tier, unlockAdvance, upgradeAdvance;
        public int[]? basicsReceived, advancesReceived1, advancesReceived2, advancesReceived3, progressAchievement, stageAchievement, progressMission,
            stageMission, packTime;
        public int clams, timePlay, iceCreamLeaderBoard;
        public bool forceUpdate;
    }

    /// <summary>The same, to work on.</summary>
    public sealed class ObscuredClient : SeasonRecord
    {
        public long remainTimeEndReward, playTimeLine;
        public int day, creams, creamsTier, clams, timePlay, iceCreamLeaderBoard;
        public int[]? timeSpin;

        public static implicit operator ObscuredClient(Client record) => Twin.Of<ObscuredClient>(record);

        public static implicit operator Client(ObscuredClient copy) => Twin.Of<Client>(copy);
    }

    /// <summary>The numbers that are the same in every run. A limit below 1 is none.</summary>
    public sealed class Server
    {
        public readonly string[] packKey = [EventSale.Ads, EventSale.Gem, "inapp_event_5_usd", "inapp_event_20_usd_2", "inapp_event_50_usd_2"];
        public readonly int[] packMaxTime = [1, 3, -1, -1, -1], packPrice = [0, 40, 0, 0, 0], packReward = [1, 2, 20, 96, 300],
            bonusIcescream = [0, 0, 40, 192, 600];
        public readonly int creamOpenOneChest = 300, gemUpdateTier = 100, iceCreamUpdateTier = 100, maxTimePlay = 3;
    }
}

/// <summary>The server's copy of the player's summer.</summary>
public sealed class SCSummer2022 : SCMessage
{
    public int eventId;
    public Summer.Client data;

    public override string GetEvent() => Net.Events.SUMMER_2022_EVENT;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        SetClock();
        Simple.Center.Instance.GetOrCreate<WrapperSummer>()!.Initialize(data, eventId);
    }
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSSummer2022_UpdateClient : CSMessage, IEventRecord
{
    public Summer.Client data;
    public string action = "";

    public override string GetEvent() => Net.Events.SUMMER_2022_UPDATE_CLIENT;
}
