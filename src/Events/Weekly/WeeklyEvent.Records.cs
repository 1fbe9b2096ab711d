using Simple;

namespace Quorvel.Game.Events;

// Its records, and what each source of medals is worth.
public sealed partial class WeeklyEvent
{
    /// <summary>
    /// Medals of one use while the day's count is up to 5, 10, 15 and beyond; and the last count at which a use is still counted, 0 for any.
    /// </summary>
    private static readonly Dictionary<string, (int[] Medals, int Cap)> keyData = new()
    {
        [Key.drop_campain_level] = ([120, 96, 72, 48], 0),
        [Key.drop_aircraft_trail] = ([60, 0, 0, 0], 6),
        [Key.drop_drone_trail] = ([60, 0, 0, 0], 6),
        [Key.drop_boss_assault] = ([60, 0, 0, 0], 6),
        [Key.drop_endless] = ([150, 75, 0, 0], 6),
        [Key.golden] = ([30], 0),
        [Key.mystic] = ([35], 0),
        [Key.engine] = ([40], 0),
        [Key.ticket] = ([20], 0),
        [Key.battle_pass_quest] = ([15], 0),
        [Key.complete_aircraft_trail] = ([50, 0, 0, 0], 6),
        [Key.complete_drone_trail] = ([50, 0, 0, 0], 6),
        [Key.complete_boss_assault] = ([50, 0, 0, 0], 6),
        [Key.complete_endless] = ([50, 50, 0, 0], 11),
        [Key.complete_pvp] = ([50, 50, 0, 0], 11),
        [Key.complete_2v2] = ([50, 50, 0, 0], 11),
        [Key.complete_tournament] = ([50, 50, 0, 0], 11),
        [Key.purchase_inapp_2] = ([5], 0),
        [Key.purchase_inapp_5] = ([10], 0),
        [Key.purchase_inapp_10] = ([25], 0),
        [Key.purchase_inapp_20] = ([50], 0),
        [Key.purchase_inapp_50] = ([125], 0),
        [Key.purchase_inapp_100] = ([250], 0),
    };

    /// <summary>The sources of medals.</summary>
    public static class Key
    {
        public const string drop_campain_level = "drop_campain_level", drop_aircraft_trail = "drop_aircraft_trail", drop_drone_trail = "drop_drone_trail",
            drop_boss_assault = "drop_boss_assault", drop_endless = "drop_endless",
            golden = "golden", mystic = "mystic", engine = "engine", ticket = "ticket", battle_pass_quest = "battle_pass_quest",
            complete_aircraft_trail = "complete_aircraft_trail", complete_drone_trail = "complete_drone_trail",
            complete_boss_assault = "complete_boss_assault",
            complete_endless = "complete_endless", complete_pvp = "complete_pvp", complete_2v2 = "complete_2v2", complete_tournament = "complete_tournament",
            purchase_inapp_2 = "purchase_inapp_2", purchase_inapp_5 = "purchase_inapp_5", purchase_inapp_10 = "purchase_inapp_10",
            purchase_inapp_20 = "purchase_inapp_20", purchase_inapp_50 = "purchase_inapp_50", purchase_inapp_100 = "purchase_inapp_100";
    }

    /// <summary>A player's week.</summary>
    public class Client
    {
        /// <summary>Today's uses of each of the server's keys.</summary>
        public List<int> listTime = [];

        public int medal;

        /// <summary>For each reward of the track: 0 open, 1 claimed, 2 claimed as the ship, drone or wing itself.</summary>
        public List<int> listReceived = [];

        public string? code;
        public bool forceUpdate;
        public int sequence, season, day, medalCollectInGame;
    }

    /// <summary>The same, to work on.</summary>
    public sealed class ObscuredClient : Client;

    /// <summary>The week as the server has set it.</summary>
    public class Server
    {
        /// <summary>0 before it begins.</summary>
        public int state;

        public long remainTime;
        public List<string> listKey = [];
        public List<int> listMedalRequired = [];

        /// <summary>A ship, drone or wing stands under its type's name, with its cards in the data text.</summary>
        public List<RewardInfo> listReward = [];

        public List<string> listKeyIAP = [];
        public List<int> listNumberIAP = [];
    }

    /// <summary>The same, to work on.</summary>
    public sealed class ObscuredServer : Server;
}

public sealed class SCWeeklyEvent : SCMessage
{
    public WeeklyEvent.Client? client;
    public WeeklyEvent.Server? server;

    public override string GetEvent() => Net.Events.WEEKLY_EVENT;

    public override void OnData()
    {
        if (status != SUCCESS || client == null) return;
        SetClock();
        var week = Center.Instance.GetOrCreate<WeeklyEvent>()!;
        week.OnCreated();
        if (server != null) week.server = Twin.Of<WeeklyEvent.ObscuredServer>(server);
        week.Set(client);
        week.Initialize();
        Messages.Send(nameof(EventName.Event.OnNewEvent));
    }
}

public sealed class CSWeeklyClientUpdate : CSMessage, IEventRecord
{
    public string action = "";
    public WeeklyEvent.Client? client;

    public override string GetEvent() => Net.Events.WEEKLY_EVENT_CLIENT_UPDATE;
}

public sealed class CSWeeklyMedalUpdate : CSMessage, IEventUpdate
{
    public string action = "";
    public int medal, sequence;

    public override string GetEvent() => Net.Events.WEEKLY_EVENT_MEDAL_UPDATE;
}

public sealed class CSWeeklyTimePlayUpdate : CSMessage, IEventUpdate
{
    public string action = "";
    public int index, time, sequence;

    public override string GetEvent() => Net.Events.WEEKLY_EVENT_TIME_PLAY_UPDATE;
}

/// <summary>Medals among rewards count for the week.</summary>
public sealed class WeeklyRewards : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds =>
        [RewardKind.KeptBy<WeeklyEvent>(ItemTypeEnum.WeeklyMedal, (week, grant) => week.Add(grant.Amount, grant.Why, grant.Where, grant.Detail))];
}
