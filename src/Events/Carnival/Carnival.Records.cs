using Simple;

namespace Quorvel.Game.Events;

// Its records and messages.
public sealed partial class Carnival
{
    /// <summary>A player's carnival.</summary>
    public class Client
    {
        public int day;
        public bool forceUpdate;
        public int sequence;
        public string? code;

        /// <summary>Today's points.</summary>
        public int mark;

        public int stone;

        /// <summary>Rolls since the board was last reset.</summary>
        public int time;

        public List<HBPMissionData>? mData;

        /// <summary>For each slot of the board: 1 when it is won.</summary>
        public List<int>? rHomeStage;

        /// <summary>For each mark: 1 when it is claimed today.</summary>
        public List<int>? rStoneStage;

        public int id;
    }

    /// <summary>The same, to work on.</summary>
    public sealed class ObscuredCarnivalClient : Client;

    /// <summary>The carnival as the server has set it.</summary>
    public sealed class Server
    {
        /// <summary>0 while it is only announced.</summary>
        public int tag;

        public List<SMission> dailyMissions = [];

        /// <summary>The points that each mark asks for, rising.</summary>
        public List<int> mPoints = [];

        public List<RewardInfo> mRewards = [];
        public List<RewardInfo> iapRewards = [];
        public List<string> iapKeys = [];

        /// <summary>The stones that each roll costs.</summary>
        public List<int> homeValues = [];

        public List<RewardInfo> homeRewards = [];

        /// <summary>For each roll, the first and the last slot that it may win.</summary>
        public List<int> listMin = [], listMax = [];

        public List<int> homeWeight = [];
        public long remainTimeEndEvent, remainTimeEndReward;
    }

    public sealed class SMission
    {
        public string key = "";
        public RewardInfo reward = new();
        public int num, type;

        public static implicit operator HBPMissionReward(SMission mission) =>
            new() { key = mission.key, reward = [mission.reward], num = [mission.num], type = mission.type };
    }
}

public sealed class SCRioCarnival : SCMessage
{
    public Carnival.Client? client;
    public Carnival.Server? server;

    public override string GetEvent() => Net.Events.EVENT_RIO_CARNAVAL;

    public override void OnData()
    {
        if (status != SUCCESS || client == null) return;
        SetClock();
        var carnival = Center.Instance.GetOrCreate<Carnival>()!;
        carnival.OnCreated();
        if (server != null) carnival.Set(server);
        carnival.Set(client);
        carnival.Initialize();
        Messages.Send(LiveEventNews.Opened, carnival);
    }
}

/// <summary>The board has other rewards from now on.</summary>
public sealed class SCResetRioReward : SCMessage
{
    public List<RewardInfo>? homeRewards;

    public override string GetEvent() => Net.Events.EVENT_RIO_CARNAVAL_RESET_REWARD;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        if (homeRewards != null) Center.Instance.Get<Carnival>()?.ResetReward(homeRewards);
        Messages.Send(nameof(EventName.Event.OnUpdateData));
    }
}

public sealed class CSUpdateRioClient : CSMessage, IEventUpdate
{
    public string action;
    public Carnival.Client? client;

    public CSUpdateRioClient(string action, Carnival.Client? client)
    {
        if (client == null) Log.Error("==================== Client null");
        (this.action, this.client) = (action, client);
    }

    public override string GetEvent() => Net.Events.EVENT_RIO_CARNIVAL_CLIENT_UPDATE;
}

/// <summary>One mission has moved.</summary>
public sealed class CSUpdateRioMission(int sequence, string action, HBPMissionData mission) : CSMessage, IEventUpdate
{
    public int sequence = sequence;
    public string action = action;
    public List<HBPMissionData> mData = [mission];

    public override string GetEvent() => Net.Events.EVENT_RIO_CARNIVAL_MISSION_UPDATE;
}

/// <summary>Stones and points among rewards go to the carnival.</summary>
public sealed class CarnivalRewards : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds =>
    [
        RewardKind.KeptBy<Carnival>(ItemTypeEnum.RioStone,
            (carnival, grant) => carnival.AddStone(grant.Amount, send: true, grant.Why, grant.Where, grant.Detail)),
        RewardKind.KeptBy<Carnival>(ItemTypeEnum.RioPoint,
            (carnival, grant) => carnival.AddPoint(grant.Amount, send: true, grant.Why, grant.Where, grant.Detail)),
    ];
}
