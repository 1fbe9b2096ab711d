namespace Quorvel.Game.Events;

/// <summary>What of the first seven days goes with the player to every server.</summary>
public sealed class SevenDaysParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("seven_days", typeof(Event7DaysClient), nameof(Event7DaysClient), nameof(Event7DaysClient.dayStart), nameof(Event7DaysClient.score),
            nameof(Event7DaysClient.stageMission), nameof(Event7DaysClient.timeChallenge), nameof(Event7DaysClient.timeBox),
            nameof(Event7DaysClient.checkPointReward)),
    ];
}
