namespace Quorvel.Game.Events;

/// <summary>What of summer goes with the player to every server.</summary>
public sealed class SummerParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("summer_season", typeof(SeasonRecord), WrapperSummer.RecordKey, SeasonRecord.OwnMembers) { RunKey = WrapperSummer.IdKey },
    ];
}
