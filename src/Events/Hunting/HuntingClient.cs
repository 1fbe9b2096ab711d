namespace HuntingSeason;

/// <summary>A player's hunting season, as it is saved and sent.</summary>
public sealed class HuntingClient
{
    public int id, code, sequence;
    public long remainTimeEnd;
    public bool forceUpdate;
    public int day;
    public int[] packBulletTime = [], packSaleTime = [], exchangeChickenTime = [], progressMission = [], stageMission = [];

    /// <summary>Shots since the last golden chicken, and since the last green one.</summary>
    public int[] bulletTime = [];

    public int bullets, chickenThighs;

    /// <summary>The score: spending does not lower it.</summary>
    public int chickenThighsLeaderboard;

    public int chickens;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredHuntingClient
{
    public int id, code, sequence, day;
    public int[] packBulletTime = [], exchangeChickenTime = [], packSaleTime = [], progressMission = [], stageMission = [], bulletTime = [];
    public int bullets, chickenThighs, chickenThighsLeaderboard, chickens;
}

/// <summary>The server's copy of the record: it sets the clock and starts the season.</summary>
public sealed class SCHuntingHome : SCMessage
{
    public HuntingClient? huntingClient;

    public override string GetEvent() => Events.HUNTING_SEASON;

    public override void OnData()
    {
        if (status != SUCCESS || huntingClient == null) return;

        SetClock();
        Simple.Center.Instance.GetOrCreate<WrapperHuntingSeason>()!.Initialize(huntingClient);
    }
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSUpdateHuntingClient : CSMessage, IEventUpdate
{
    public string action = "";
    public HuntingClient? client;

    public override string GetEvent() => Events.HUNTING_SEASON_UPDATE;
}
