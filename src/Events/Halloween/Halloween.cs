namespace Quorvel.Game.Events;

/// <summary>The records of Halloween.</summary>
public static class Halloween
{
    /// <summary>A player's Halloween.</summary>
    public struct Client
    {
        public bool forceUpdate;
        public int sequence;
        public string? code;
        public long remainTimeEndEvent;
        public string? endDate;
        public int day, candies, candiesBattlePass, tier, unlockAdvance, upgradeAdvance;
        public int[]? basicsReceived, advancesReceived1, advancesReceived2, advancesReceived3, progressAchievement, stageAchievement, progressMission,
            stageMission, packTime;

        /// <summary>Smashes since each rare group was last drawn.</summary>
        public int[]? timeSpin;

        /// <summary>The day's offers of turns that were taken: for videos, for gems, and the videos watched.</summary>
        public int[]? timeBuyTurn;

        public int[]? saleTime, exchangeTime, progressCollection, stageCollection;
        public int brooms, timePlay, candiesLeaderBoard;
        public long playTimeLine;
    }

    /// <summary>The same, to work on.</summary>
    public sealed class ObscuredClient : SeasonRecord
    {
        public int day, candies, candiesBattlePass, brooms, timePlay, candiesLeaderBoard;
        public int[]? timeSpin, timeBuyTurn, saleTime, exchangeTime, progressCollection, stageCollection;
        public long playTimeLine;

        public static implicit operator ObscuredClient(Client record) => Twin.Of<ObscuredClient>(record);

        public static implicit operator Client(ObscuredClient copy) => Twin.Of<Client>(copy);
    }

    /// <summary>The numbers that are the same in every run. Packs 0 to 3 come back every day; a limit below 1 is none.</summary>
    public sealed class Server
    {
        public readonly string[] packKey = [EventSale.Ads, EventSale.Gem, EventSale.Gem, EventSale.Gem, "inapp_event_1_usd", "inapp_event_5_usd",
            "inapp_event_20_usd_2", "inapp_event_50_usd_2"];
        public readonly int[] packMaxTime = [1, 1, 1, 1, 1, -1, -1, -1], packPrice = [0, 40, 500, 1000, 0, 0, 0, 0];

        /// <summary>In brooms.</summary>
        public readonly int[] packReward = [5, 10, 125, 250, 125, 138, 650, 1750];

        public readonly int[] packBonusCandy = [0, 20, 250, 500, 0, 276, 1300, 3500];
        public readonly int candiesOpenOneChest = 300, gemUpdateTier = 100, maxTimePlay = 3, broomOpenOnePumpkin = 5;
    }
}
