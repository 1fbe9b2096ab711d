using Simple;

namespace Quorvel.Game.Events;

/// <summary>The day's three races; every list of theirs is in this order.</summary>
public static class DailyEventType
{
    public const int half_hour = 0, one_hour = 1, two_hour = 2;
    public const int Count = 3;
}

/// <summary>Where the player stands in a race.</summary>
public static class DailyStatePlayer
{
    public const int zero = 0, registering = 1, playing = 2, done = 3;
}

/// <summary>The server's word on the day's three races.</summary>
public sealed class DailyServer
{
    /// <summary>A group starts so long after its first racer has signed up.</summary>
    public const int SecondsInLobby = 120;

    public int[] isEnable = new int[DailyEventType.Count], statePlayer = new int[DailyEventType.Count], isDestroy = new int[DailyEventType.Count];

    /// <summary>Until the group that is gathering starts; without one, until it is too late for today.</summary>
    public long[] timeRemainRegister = new long[DailyEventType.Count];

    public long[] timeNextRegister = new long[DailyEventType.Count];

    public bool IsGathering(int type) => timeRemainRegister[type] is > 0 and <= SecondsInLobby;
}

/// <summary>The player's side of the day's three races.</summary>
public sealed class DailyClient
{
    public int score30m, score1h, score2h;

    /// <summary>Duels won in a row.</summary>
    public int[] dataExtra = new int[DailyEventType.Count];

    public int[] claimed = new int[DailyEventType.Count];
    public bool forceUpdate;
    public int sequence, season;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredDailyClient
{
    public int score30m, score1h, score2h;
    public int[] dataExtra = [], claimed = [];
    public bool forceUpdate;
    public int sequence, season;

    public ref int ScoreOf(int type) => ref type == DailyEventType.half_hour ? ref score30m : ref type == DailyEventType.one_hour ? ref score1h : ref score2h;
}

/// <summary>What a race is about, and how many seconds of it are left.</summary>
public sealed class DailyMissionData
{
    public string? key;
    public int value;
    public long timeRemain;
}

/// <summary>The state of all three races.</summary>
public sealed class SCDailyEventHome : SCMessage
{
    public DailyServer? server;
    public DailyClient? client;

    /// <summary>The races have not asked for attention during this visit at home.</summary>
    public static bool isFirstTime { get; set; } = true;

    protected override bool IsFrequent => true;

    public override string GetEvent() => Net.Events.DAILY_EVENT_HOME;

    public override void OnData()
    {
        if (status != SUCCESS || client == null) return;
        SetClock();
        var races = Center.Instance.GetOrCreate<DailyEventCenter>()!;
        races.OnCreated(server);
        races.SetClient(client);
        if (isFirstTime && HomeUIManager.Instance.OrNull() is { } home) EnqueueRaces(home, races.server);
        Messenger.Send(this);
    }

    // Signing up is open nearly all day; only a race that runs or is about to is worth a popup.
    private static void EnqueueRaces(HomeUIManager home, DailyServer races)
    {
        isFirstTime = false;
        for (var type = 0; type < DailyEventType.Count; type++)
            if (races.isEnable[type] == 1
                && (races.statePlayer[type] == DailyStatePlayer.playing || (races.statePlayer[type] == DailyStatePlayer.zero && races.IsGathering(type))))
                home.EnqueuePopup(StartupQueue.NewInfo, new(typeof(Popup_Daily_Event), type));
    }
}

public sealed class CSDailyEventRegister : CSMessage
{
    public const int Start = 0, Cancel = 1;

    public int eventType, startOrCancel;

    public override string GetEvent() => Net.Events.DAILY_EVENT_REGISTER;
}

public sealed class SCDailyEventRegister : SCMessage
{
    public int[]? statePlayer;

    public override string GetEvent() => Net.Events.DAILY_EVENT_REGISTER;

    public override void OnData()
    {
        if (status != SUCCESS || statePlayer is not { Length: DailyEventType.Count }) return;
        SetClock();
        Center.Instance.Get<DailyEventCenter>()?.NotifyRegister(statePlayer);
    }
}

public sealed class CSDailyUpdate : CSMessage, IEventUpdate
{
    public string action = "";
    public DailyClient? client;

    public override string GetEvent() => Net.Events.DAILY_EVENT_UPDATE;
}
