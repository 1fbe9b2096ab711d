namespace Quorvel.Game.Events;

/// <summary>A player's first seven days.</summary>
public sealed class Event7DaysClient : CEvent
{
    public int dayStart, score, checkpointGem, purchase, scoreCampaign, scoreCampaignDay, scoreLevelAircraft, scoreLevelAircraftDay;
    public int[]? stageMission, progressMission, timeDaily, timeSupply, timeBox, timeChallenge, checkPointReward;
    public float iap;
    public long remainTimeEndReward;

    public override OCEvent ToOCEvent() => Twin.Of<ObscureEvent7DaysClient>(this);
}

/// <summary>The same, to work on.</summary>
public sealed class ObscureEvent7DaysClient : OCEvent
{
    public int dayStart, score, checkpointGem, purchase, scoreCampaign, scoreCampaignDay, scoreLevelAircraft, scoreLevelAircraftDay;
    public int[]? stageMission, progressMission, timeDaily, timeSupply, timeBox, timeChallenge, checkPointReward;
    public float iap;
    public long remainTimeEndReward;

    public override CEvent ToCEvent() => Twin.Of<Event7DaysClient>(this);
}
