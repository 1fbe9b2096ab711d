namespace Quorvel.Game.Events;

/// <summary>What of Zezi goes with the player to every server. Its missions never begin anew.</summary>
public sealed class ZeziRuvuzedParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("zezi_ruvuzed", typeof(SeasonRecord), nameof(WrapperZeziRuvuzed), [.. SeasonRecord.OwnMembers, nameof(SeasonRecord.stageMission)]),
    ];
}
